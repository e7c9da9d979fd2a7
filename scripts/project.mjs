// What the scripts share. Runs on a bare Node.js, before any package is installed.
import { execFileSync, spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';

import { ensureHantTables } from './hantTables.js';
import { packWebApp } from './packWebApp.mjs';

export const projectDir = path.join(path.dirname(fileURLToPath(import.meta.url)), '..');
export const webDir = path.join(projectDir, 'dist/web');

const inProject = (...names) => path.join(projectDir, ...names);

const running = new Set();
process.on('exit', () => running.forEach((child) => child.kill()));

/** Runs a program and gives its output once it has ended; fails with that output. It ends with this script, too. */
export function run(command, args, { env = {}, cwd = projectDir } = {}) {
  return new Promise((resolve, reject) => {
    const child = spawn(command, args, { cwd, env: { ...process.env, ...env } });
    running.add(child);
    let output = '';
    const collect = (data) => (output += data);
    child.stdout.on('data', collect);
    child.stderr.on('data', collect);
    child.on('error', reject);
    child.on('close', (code, signal) => {
      running.delete(child);
      if (code === 0) resolve(output);
      else reject(Object.assign(new Error(`${command} ${args.join(' ')}: ${signal ?? code}`), { output }));
    });
  });
}

/** Says what is going on and, in a terminal, for how long. */
async function withProgress(label, work) {
  const start = Date.now();
  const seconds = () => Math.round((Date.now() - start) / 1000);
  const { stdout } = process;
  const line = stdout.isTTY ? () => stdout.write(`\r${label}… ${seconds()} s`) : () => {};
  if (!stdout.isTTY) console.log(`${label}…`);
  line();
  const timer = setInterval(line, 1000);
  try {
    await work();
  } finally {
    clearInterval(timer);
    line();
    if (stdout.isTTY) stdout.write('\n');
  }
}

function contentHash(paths) {
  const hash = createHash('sha256');
  const add = (file) => {
    if (!existsSync(file)) return;
    if (statSync(file).isDirectory()) {
      for (const name of readdirSync(file).sort()) add(path.join(file, name));
    } else if (!/\.test\.tsx?$/.test(file)) {
      hash.update(path.relative(projectDir, file)).update(readFileSync(file));
    }
  };
  paths.forEach((name) => add(inProject(name)));
  return hash.digest('hex');
}

function isCurrent(stampFile, hash) {
  return existsSync(stampFile) && readFileSync(stampFile, 'utf8') === hash;
}

/** Installs the packages unless those of the present lock file are there. */
export async function ensurePackages() {
  const stamp = inProject('node_modules/.velmarion-lock');
  const lock = contentHash(['package-lock.json']);
  if (isCurrent(stamp, lock)) return;
  const npm = process.platform === 'win32' ? 'npm.cmd' : 'npm';
  await withProgress('Installing packages (once, about a minute)', () =>
    run(npm, ['ci', '--no-audit', '--no-fund']),
  );
  writeFileSync(stamp, lock);
}

export function expo(args, options = {}) {
  return run(process.execPath, [inProject('node_modules/expo/bin/cli'), ...args], {
    ...options,
    env: { CI: '1', EXPO_NO_TELEMETRY: '1', ...options.env },
  });
}

/** Builds the web app unless its sources are those of the last build. */
export async function ensureWebBuild() {
  ensureHantTables();
  const stamp = path.join(webDir, '.sources');
  const sources = contentHash([
    'src',
    'assets',
    'index.js',
    'app.config.js',
    'babel.config.js',
    'metro.config.js',
    'scripts/leanPackages',
    'scripts/namedNativeParts.js',
    'scripts/firstScreens.json',
    'scripts/packWebApp.mjs',
    'scripts/screenDownloads.js',
    'package-lock.json',
  ]);
  if (isCurrent(stamp, sources)) return;
  await withProgress('Building the web app (about half a minute)', async () => {
    await expo(['export', '--platform', 'web', '--output-dir', 'dist/web'], { env: { BUILD_FOR_WEB: '1' } });
    await packWebApp(webDir);
  });
  writeFileSync(stamp, sources);
}

/** Starts the local server; the caller ends it. */
export function startServer(env = {}, options = {}) {
  return spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
    cwd: projectDir,
    env: { ...process.env, ...env },
    stdio: 'inherit',
    ...options,
  });
}

function findOnPath(names) {
  for (const name of names) {
    try {
      return execFileSync('which', [name], { stdio: ['ignore', 'pipe', 'ignore'] })
        .toString()
        .trim();
    } catch {
      // Not there: try the next name.
    }
  }
  return null;
}

/** The browser for the journeys: from the setting CHROMIUM, or on the path; as root, installed when there is none. */
export async function ensureChromium() {
  const names = ['chromium', 'chromium-browser', 'google-chrome'];
  const found = process.env.CHROMIUM ?? findOnPath(names);
  if (found) return found;
  if (process.getuid?.() !== 0 || !findOnPath(['apt-get'])) {
    throw new Error('The browser tests need Chromium: install it, or name its program in CHROMIUM.');
  }
  console.log('Installing Chromium (once)…');
  await run('apt-get', ['update']);
  await run('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], {
    env: { DEBIAN_FRONTEND: 'noninteractive' },
  });
  return findOnPath(names);
}
