import { randomBytes } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';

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
  /** Opens /api/test/…: reading codes and making replies fail. Never in use outside tests. */
  testControls: boolean;
}

const projectDir = path.join(__dirname, '..');

/** A key that the first start makes and later ones read. */
function storedKey(dataDir: string, name: string): string {
  const file = path.join(dataDir, name);
  if (!existsSync(file)) writeFileSync(file, randomBytes(32).toString('hex'), { mode: 0o600, flag: 'wx' });
  return readFileSync(file, 'utf8').trim();
}

export function readConfig(env: NodeJS.ProcessEnv = process.env): ServerConfig {
  const dataDir = path.resolve(projectDir, env.DATA_DIR || '.data');
  mkdirSync(dataDir, { recursive: true });
  return {
    port: Number(env.PORT || 3000),
    dataDir,
    webDir: path.resolve(projectDir, env.WEB_DIR || 'dist/web'),
    bundler: env.BUNDLER_URL || null,
    appRegion: env.APP_REGION || 'global',
    releaseChannel: env.RELEASE_CHANNEL || 'dev',
    signingKey: env.SIGNING_KEY || storedKey(dataDir, 'signing-key'),
    authSecret: env.AUTH_SECRET || storedKey(dataDir, 'auth-secret'),
    allowedOrigins: (env.ALLOWED_ORIGINS ?? '').split(',').filter(Boolean),
    testControls: env.TEST_CONTROLS === '1',
  };
}
