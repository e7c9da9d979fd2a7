import { randomBytes } from 'node:crypto';
import {
  accessSync,
  chmodSync,
  constants,
  existsSync,
  mkdirSync,
  readFileSync,
  writeFileSync,
} from 'node:fs';
import path from 'node:path';

import { type ModelSettings, readModelSettings } from './models/modelSettings';
import { isDiskFull, StartProblem } from './startProblem';

export interface ServerConfig {
  port: number;
  /** Everything that must survive a restart lies here. */
  dataDir: string;
  /** The built web app; absent while the bundler serves it. */
  webDir: string;
  /** Address of the running bundler, in daily work. */
  bundler: string | null;
  appRegion: string;
  releaseChannel: string;
  signingKey: string;
  authSecret: string;
  /** Other origins that may call the API. The server's own always may. */
  allowedOrigins: string[];
  models: ModelSettings;
  /** Opens /api/test/…: reading codes and making replies fail. Never in use outside tests. */
  testControls: boolean;
}

const projectDir = path.join(__dirname, '..');

/** A key that the first start makes and later ones read. */
function storedKey(dataDir: string, name: string): string {
  const file = path.join(dataDir, name);
  // A crash can leave an empty file, and everybody knows an empty key.
  const stored = existsSync(file) ? readFileSync(file, 'utf8').trim() : '';
  if (stored) return stored;
  const key = randomBytes(32).toString('hex');
  writeFileSync(file, key, { mode: 0o600 });
  return key;
}

/** Only its owner may look into the data folder. */
function openDataDir(dataDir: string): string {
  try {
    mkdirSync(dataDir, { recursive: true });
    chmodSync(dataDir, 0o700);
    accessSync(dataDir, constants.R_OK | constants.W_OK);
  } catch (error) {
    if (isDiskFull(error)) throw error;
    const reason = (error as NodeJS.ErrnoException).code;
    throw new StartProblem(
      `The data folder ${dataDir} can't be used (${reason}). Name one that you can write to: ` +
        'DATA_DIR=/another/folder npm start',
    );
  }
  return dataDir;
}

type Environment = Record<string, string | undefined>;

export function dataDirOf(env: Environment = process.env): string {
  return path.resolve(projectDir, env.DATA_DIR || '.data');
}

function readPort(port: string): number {
  const isPort = /^\d+$/.test(port) && Number(port) >= 1 && Number(port) <= 65535;
  if (!isPort) throw new StartProblem(`PORT is "${port}", but has to be a number from 1 to 65535.`);
  return Number(port);
}

export function readConfig(env: Environment = process.env): ServerConfig {
  const port = readPort(env.PORT || '3000');
  const dataDir = openDataDir(dataDirOf(env));
  return {
    port,
    dataDir,
    webDir: path.resolve(projectDir, env.WEB_DIR || 'dist/web'),
    bundler: env.BUNDLER_URL || null,
    appRegion: env.APP_REGION || 'global',
    releaseChannel: env.RELEASE_CHANNEL || 'dev',
    signingKey: env.SIGNING_KEY || storedKey(dataDir, 'signing-key'),
    authSecret: env.AUTH_SECRET || storedKey(dataDir, 'auth-secret'),
    allowedOrigins: (env.ALLOWED_ORIGINS ?? '').split(/[\s,]+/).filter(Boolean),
    models: readModelSettings(env),
    testControls: env.TEST_CONTROLS === '1',
  };
}
