// npm run bench: how large and how fast the app is, beside an empty Expo Router app of the same versions that is
// built and measured in the same run. The ratios say more than the figures, which depend on the machine.
import { cpSync, mkdirSync, readdirSync, rmSync, statSync, symlinkSync } from 'node:fs';
import path from 'node:path';

import {
  ensureChromium,
  ensurePackages,
  ensureWebBuild,
  expo,
  projectDir,
  startServer,
  webDir,
} from './project.mjs';

const ROUNDS = 7;
const ports = { app: 4390, empty: 4391 };
const work = path.join(projectDir, 'dist/bench');
const emptyApp = path.join(work, 'empty');

function sizeOfBundles(dir) {
  return readdirSync(dir, { recursive: true, withFileTypes: true })
    .filter((entry) => /\.(hbc|js)$/.test(entry.name))
    .reduce((sum, entry) => sum + statSync(path.join(entry.parentPath ?? entry.path, entry.name)).size, 0);
}

async function buildAll() {
  await ensurePackages();
  await ensureWebBuild();
  rmSync(work, { recursive: true, force: true });
  mkdirSync(work, { recursive: true });
  cpSync(path.join(projectDir, 'scripts/bench/empty'), emptyApp, { recursive: true });
  symlinkSync(path.join(projectDir, 'node_modules'), path.join(emptyApp, 'node_modules'));
  const phoneSizes = {};
  await expo(['export', '--platform', 'web', '--output-dir', path.join(work, 'empty-web')], {
    cwd: emptyApp,
  });
  for (const platform of ['android', 'ios']) {
    const appDir = path.join(work, platform);
    const emptyDir = path.join(work, `empty-${platform}`);
    await expo(['export', '--platform', platform, '--output-dir', appDir], { env: { BUILD_FOR_WEB: '' } });
    await expo(['export', '--platform', platform, '--output-dir', emptyDir], { cwd: emptyApp });
    phoneSizes[platform] = [
      sizeOfBundles(path.join(appDir, '_expo')),
      sizeOfBundles(path.join(emptyDir, '_expo')),
    ];
  }
  return phoneSizes;
}

async function waitForServer(port) {
  for (let attempt = 0; attempt < 100; attempt += 1) {
    const answers = await fetch(`http://localhost:${port}/api/health`).then(
      (reply) => reply.ok,
      () => false,
    );
    if (answers) return;
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  throw new Error(`No server on port ${port}`);
}

const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

/** Opens a page in a fresh profile and waits until it can be used; gives milliseconds and bytes over the network. */
async function measurePage(browser, url, testId, storageState) {
  const rounds = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    const context = await browser.newContext({ viewport: { width: 390, height: 844 }, storageState });
    const page = await context.newPage();
    const session = await context.newCDPSession(page);
    await session.send('Network.enable');
    let bytes = 0;
    session.on('Network.loadingFinished', (event) => (bytes += event.encodedDataLength));
    const start = performance.now();
    await page.goto(url, { waitUntil: 'commit' });
    await page.getByTestId(testId).first().waitFor();
    rounds.push({ ms: performance.now() - start, bytes });
    await context.close();
  }
  return { ms: median(rounds.map((round) => round.ms)), bytes: median(rounds.map((round) => round.bytes)) };
}

/** A signed-in browser profile, made through the account service as a new learner would. */
async function signedInProfile(browser, origin) {
  const context = await browser.newContext({ baseURL: origin });
  const email = `bench-${Date.now()}@velmarion.example`;
  const post = async (route, data) => {
    const reply = await context.request.post(`/api/auth${route}`, { data, headers: { origin } });
    if (!reply.ok()) throw new Error(`${route}: ${await reply.text()}`);
  };
  await post('/sign-up/email', { email, password: 'bench-password', name: 'Bench' });
  await post('/email-otp/send-verification-otp', { email, type: 'email-verification' });
  const { code } = await (await context.request.get(`/api/test/last-otp?to=${email}`)).json();
  await post('/email-otp/verify-email', { email, otp: code });
  await post('/sign-in/email', { email, password: 'bench-password' });
  const state = await context.storageState();
  await context.close();
  return state;
}

const kilobytes = (bytes) => `${Math.round(bytes / 1024)} KB`;
const milliseconds = (ms) => `${Math.round(ms)} ms`;

function printTable(rows) {
  const lines = [['', 'Velmarion', 'empty app', 'ratio']];
  for (const [name, value, baseline, format] of rows) {
    lines.push([name, format(value), format(baseline), (value / baseline).toFixed(2)]);
  }
  const widths = lines[0].map((_, column) => Math.max(...lines.map((line) => line[column].length)));
  for (const line of lines) console.log(line.map((cell, column) => cell.padEnd(widths[column])).join('   '));
}

console.log('Building both apps (a few minutes)…');
const phoneSizes = await buildAll();
const servers = [
  startServer(
    { PORT: ports.app, WEB_DIR: webDir, DATA_DIR: path.join(work, 'data'), TEST_CONTROLS: '1' },
    { stdio: 'ignore' },
  ),
  startServer(
    { PORT: ports.empty, WEB_DIR: path.join(work, 'empty-web'), DATA_DIR: path.join(work, 'empty-data') },
    { stdio: 'ignore' },
  ),
];
try {
  await Promise.all(Object.values(ports).map(waitForServer));
  const { chromium } = await import('@playwright/test');
  const browser = await chromium.launch({ executablePath: await ensureChromium() });
  const app = `http://localhost:${ports.app}`;
  const empty = await measurePage(browser, `http://localhost:${ports.empty}/`, 'empty-page');
  const signIn = await measurePage(browser, `${app}/login`, 'login-submit-button');
  const home = await measurePage(browser, app, 'home-screen', await signedInProfile(browser, app));
  await browser.close();
  printTable([
    ['First load, sign-in page', signIn.bytes, empty.bytes, kilobytes],
    ['First load, home tab', home.bytes, empty.bytes, kilobytes],
    ['Android bundle', ...phoneSizes.android, kilobytes],
    ['iOS bundle', ...phoneSizes.ios, kilobytes],
    ['Sign-in page can be used', signIn.ms, empty.ms, milliseconds],
    ['Home tab can be used', home.ms, empty.ms, milliseconds],
  ]);
} finally {
  servers.forEach((server) => server.kill());
}
