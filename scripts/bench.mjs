// npm run bench: how large and how fast the app is, beside an empty Expo Router app of the same versions that is
// built and measured in the same run. The ratios say more than the figures, which depend on the machine.
import { cpSync, mkdirSync, readdirSync, rmSync, statSync, symlinkSync } from 'node:fs';
import path from 'node:path';

import { measureGameFrames } from './bench/gameFrames.mjs';
import {
  ensureChromium,
  ensurePackages,
  ensureWebBuild,
  expo,
  projectDir,
  startServer,
  webDir,
} from './project.mjs';

const ROUNDS = 9;
const SLOW_ROUNDS = 5;
/** A simple phone far from the next mast: 150 ms there and back, 1.6 Mbit/s, a quarter of this processor. */
const SLOWED = 4;
const SLOW_LINE = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 100_000 };
const ports = { app: 4390, empty: 4391 };
const origins = { app: `http://localhost:${ports.app}`, empty: `http://localhost:${ports.empty}` };
const work = path.join(projectDir, 'dist/bench');
const emptyApp = path.join(work, 'empty');

/** Each page can be used once this control of it has been drawn. */
const pages = {
  empty: { url: `${origins.empty}/`, control: 'empty-page' },
  signIn: { url: `${origins.app}/login`, control: 'login-email-expand' },
  home: { url: `${origins.app}/`, control: 'dashboard-learn-pill', signedIn: true },
  lesson: {
    url: `${origins.app}/course/v3/LEVEL_0_UNIT_1/learn/1`,
    control: 'course-v3-continue',
    signedIn: true,
  },
};

/** Pages whose code comes in the downloads that screens share. */
const otherPages = {
  profile: { url: `${origins.app}/profile`, control: 'profile-hub-photos' },
  gallery: { url: `${origins.app}/cap/gallery`, control: 'cap-gallery-empty' },
};

const WORDS = ['กิน', 'บ้าน', 'น้ำ', 'แมว', 'ข้าว', 'โรงเรียน', 'ตลาด', 'สวย', 'ฝน'];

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
  const phones = ['--platform', 'android', '--platform', 'ios'];
  await Promise.all([
    expo(['export', ...phones, '--output-dir', path.join(work, 'phones')], { env: { BUILD_FOR_WEB: '' } }),
    expo(['export', ...phones, '--platform', 'web', '--output-dir', path.join(work, 'empty-all')], {
      cwd: emptyApp,
    }),
  ]);
}

/** Of the app and of the empty one. */
function phoneBundle(platform) {
  return ['phones', 'empty-all'].map((build) =>
    sizeOfBundles(path.join(work, build, '_expo/static/js', platform)),
  );
}

async function waitForServer(origin) {
  for (let attempt = 0; attempt < 300; attempt += 1) {
    const answers = await fetch(`${origin}/api/health`).then(
      (reply) => reply.ok,
      () => false,
    );
    if (answers) return;
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  throw new Error(`No server at ${origin}`);
}

const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

/** Runs in the page: notes the moment when the control has been drawn. */
function watchForControl(control) {
  const look = () => {
    if (document.querySelector(`[data-testid="${control}"]`)) globalThis.usableAt = performance.now();
    else requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
}

/** Runs in the page. What is fetched ahead for later pages doesn't count. */
function readMeasurement() {
  const downloads = [
    ...performance.getEntriesByType('navigation'),
    ...performance.getEntriesByType('resource'),
  ].filter((download) => download.responseEnd <= globalThis.usableAt);
  return {
    ms: globalThis.usableAt,
    bytes: downloads.reduce((sum, { transferSize }) => sum + transferSize, 0),
  };
}

/** Opens a page in a fresh profile. Gives the milliseconds until it can be used, and the bytes that this took. */
async function openOnce(browser, { url, control }, storageState, line) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, storageState });
  const page = await context.newPage();
  if (line) {
    const phone = await context.newCDPSession(page);
    await phone.send('Network.enable');
    await phone.send('Network.emulateNetworkConditions', line);
    await phone.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  }
  await page.addInitScript(watchForControl, control);
  await page.goto(url, { waitUntil: 'commit' });
  await page.waitForFunction(() => globalThis.usableAt !== undefined);
  const result = await page.evaluate(readMeasurement);
  await context.close();
  return result;
}

/** The pages take turns, so that whatever else the machine does meets them all. */
async function measurePages(browser, profile) {
  const rounds = { empty: [], signIn: [], home: [], lesson: [] };
  for (let round = 0; round <= ROUNDS; round += 1) {
    for (const [name, page] of Object.entries(pages)) {
      const result = await openOnce(browser, page, page.signedIn ? profile : undefined);
      // The first one finds the server cold.
      if (round > 0) rounds[name].push(result);
    }
  }
  const medians = Object.entries(rounds).map(([name, results]) => [
    name,
    { ms: median(results.map(({ ms }) => ms)), bytes: median(results.map(({ bytes }) => bytes)) },
  ]);
  return Object.fromEntries(medians);
}

async function measureOnSlowLine(browser, page, profile) {
  const times = [];
  for (let round = 0; round < SLOW_ROUNDS; round += 1) {
    times.push((await openOnce(browser, page, profile, SLOW_LINE)).ms);
  }
  return median(times);
}

/** From Enter to the drawn entry, in milliseconds. */
async function measureLookUp(browser, profile) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, storageState: profile });
  const page = await context.newPage();
  await page.goto(`${origins.app}/dictionary/lookup`);
  const times = [];
  for (const word of WORDS) {
    await page.getByTestId('dictionary-search-input').fill(word);
    const start = performance.now();
    await page.keyboard.press('Enter');
    await page.getByTestId('dictionary-entry-thai-word').filter({ hasText: word }).first().waitFor();
    times.push(performance.now() - start);
  }
  await context.close();
  return median(times);
}

/** From the press on a unit in its level's list to its drawn page, in milliseconds. Each unit is opened for the first time. */
async function measureUnit(browser, profile) {
  const context = await browser.newContext({
    baseURL: origins.app,
    viewport: { width: 390, height: 844 },
    storageState: profile,
  });
  const units = Array.from({ length: ROUNDS }, (_, index) => `LEVEL_1_UNIT_${index + 1}`);
  const before = [1, 2, 3, 4].map((order) => `LEVEL_0_UNIT_${order}`);
  const headers = { origin: origins.app };
  const reply = await context.request.post('/api/test/course', {
    data: { units: [...before, ...units] },
    headers,
  });
  if (!reply.ok()) throw new Error(`The units could not be opened: ${await reply.text()}`);
  const page = await context.newPage();
  await page.goto('/course/v3/level/LEVEL_1');
  const times = [];
  for (const unit of units) {
    const row = page.getByTestId(`course-v3-unit-${unit}`);
    await row.scrollIntoViewIfNeeded();
    const start = performance.now();
    await row.click();
    await page.getByTestId('course-v3-unit-screen').waitFor();
    times.push(performance.now() - start);
    await page.goBack();
  }
  await context.close();
  return median(times);
}

/** From the press on "Settings" in the profile tab to their list, in milliseconds. */
async function measureSettings(browser, profile) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, storageState: profile });
  const page = await context.newPage();
  const times = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    await page.goto(otherPages.profile.url);
    const row = page.getByRole('button', { name: 'Settings', exact: true });
    await row.waitFor();
    const start = performance.now();
    await row.click();
    await page.getByTestId('settings-nav-help').waitFor();
    times.push(performance.now() - start);
  }
  await context.close();
  return median(times);
}

/** From "Continue" to the next card of a lesson, in milliseconds. */
async function measureNextCard(browser, profile) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, storageState: profile });
  const page = await context.newPage();
  // Words alone, so that each card only wants that press.
  await page.route('**/units/LEVEL_0_UNIT_1/content*', async (route) => {
    const response = await route.fetch();
    const content = await response.json();
    const { subLessons, vocabulary } = content.unit;
    subLessons[0].flow = vocabulary.map(({ slug }, index) => ({
      step: index + 1,
      card: { kind: 'vocab', slug },
    }));
    await route.fulfill({ response, json: content });
  });
  await page.goto(pages.lesson.url);
  const times = [];
  for (let step = 1; step <= ROUNDS; step += 1) {
    const button = page.getByTestId(pages.lesson.control);
    await button.waitFor();
    const start = performance.now();
    await button.click();
    await page
      .getByTestId('progress-section-count')
      .filter({ hasText: `${step} /` })
      .waitFor();
    times.push(performance.now() - start);
  }
  await context.close();
  return median(times);
}

/** Opens the app as somebody who has learned the whole word bank yesterday. Gives the words too. */
async function openWithAllWords(browser, profile) {
  const context = await browser.newContext({
    baseURL: origins.app,
    viewport: { width: 390, height: 844 },
    storageState: profile,
  });
  const headers = { origin: origins.app, 'X-App-Request-Source': 'webview-fetch' };
  const call = async (method, route, data) => {
    const reply = await context.request.fetch(route, { method, data, headers });
    if (!reply.ok()) throw new Error(`${route}: ${await reply.text()}`);
    return reply.json();
  };
  await call('POST', '/api/test/learned-words', { count: 100_000 });
  await call('POST', '/api/test/date', { date: new Date(Date.now() + 86_400_000) });
  const words = [];
  for (let number = 1, hasMore = true; hasMore; number += 1) {
    const page = await call('GET', `/api/study/learned?filter=all&page=${number}&limit=100`);
    words.push(...page.entries.map(({ globalWord }) => globalWord.thai));
    hasMore = page.pagination.hasMore;
  }
  const { data: list } = await call('POST', '/api/word-lists', { name: 'All words', inputLocale: 'en' });
  await call('POST', `/api/word-lists/${list.id}/import`, {
    text: words.join('\n'),
    preview: false,
    locale: 'en',
  });
  return { page: await context.newPage(), listId: list.id, wordCount: words.length };
}

/** From "Start review" to the page with "Start Study", in milliseconds. */
async function measureReviewStart(page) {
  const times = [];
  await page.goto('/study');
  for (let round = 0; round < ROUNDS; round += 1) {
    const button = page.getByTestId('study-start-review');
    await button.waitFor();
    const start = performance.now();
    await button.click();
    await page.getByTestId('study-start').waitFor();
    times.push(performance.now() - start);
    await page.getByRole('button', { name: 'Close' }).click();
  }
  return median(times);
}

/** From a press on the tutor to the field where one can write, in milliseconds. */
async function measureTutor(page) {
  const times = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    await page.goto('/explore');
    const tutor = page.getByText('Tiko · AI Tutor');
    await tutor.waitFor();
    const start = performance.now();
    await tutor.click();
    await page.getByTestId('conversation-text-input').waitFor();
    times.push(performance.now() - start);
  }
  return median(times);
}

/** Runs in the page: notes the latest press, and the first sound after it. */
function watchForSound() {
  addEventListener(
    'click',
    () => Object.assign(globalThis, { pressedAt: performance.now(), soundAt: undefined }),
    true,
  );
  const play = HTMLMediaElement.prototype.play;
  HTMLMediaElement.prototype.play = function () {
    this.addEventListener('playing', () => (globalThis.soundAt ??= performance.now()), { once: true });
    return play.call(this);
  };
}

/** From "Play" in listen mode to the first sound, in milliseconds. Shuffled, so that each time it is a new one. */
async function measureFirstSound(page) {
  const times = [];
  await page.addInitScript(watchForSound);
  for (let round = 0; round < ROUNDS; round += 1) {
    await page.goto(pages.home.url);
    await page.getByTestId('listen-entry-row').click();
    await page.getByTestId('listen-shuffle').click();
    await page.getByTestId('listen-start-cta').click();
    await page.waitForFunction(() => globalThis.soundAt !== undefined);
    times.push(await page.evaluate(() => globalThis.soundAt - globalThis.pressedAt));
  }
  return median(times);
}

/** Runs in the page: scrolls a list to its end, further pages included, and gives the frames drawn a second. */
function scrollToEnd({ lastRow, pixelsPerSecond }) {
  let list = document.querySelector('[data-testid="word-row-0"]');
  while (!/auto|scroll/.test(getComputedStyle(list).overflowY)) list = list.parentElement;
  return new Promise((resolve) => {
    let frames = 0;
    let scrolledFor = 0;
    let before = performance.now();
    const step = (now) => {
      const top = list.scrollTop;
      list.scrollTop += ((now - before) * pixelsPerSecond) / 1000;
      // At the end of what has arrived the list stands still: that doesn't count.
      if (list.scrollTop > top) {
        frames += 1;
        scrolledFor += now - before;
      }
      before = now;
      if (document.querySelector(`[data-testid="${lastRow}"]`)) resolve((frames * 1000) / scrolledFor);
      else requestAnimationFrame(step);
    };
    requestAnimationFrame(step);
  });
}

/** Frames a second while a list of the whole word bank scrolls. */
async function measureScrolling(page, listId, wordCount) {
  await page.goto(`/word-lists/${listId}`);
  await page.getByTestId('word-row-0').waitFor();
  return page.evaluate(scrollToEnd, { lastRow: `word-row-${wordCount - 1}`, pixelsPerSecond: 4000 });
}

/** From the shutter to the boxes around the lines of a menu, in milliseconds. */
async function measureReading(browserType, executablePath, profile) {
  const film = path.join(projectDir, 'e2e/pictures/menu.mjpeg');
  const args = [
    '--use-fake-device-for-media-stream',
    '--use-fake-ui-for-media-stream',
    `--use-file-for-fake-video-capture=${film}`,
  ];
  const browser = await browserType.launch({ executablePath, args });
  const permissions = ['camera'];
  const viewport = { width: 390, height: 844 };
  const page = await browser.newPage({ viewport, storageState: profile, permissions });
  await page.goto(pages.home.url);
  await page.getByTestId('dashboard-camera-btn').click();
  const times = [];
  for (let round = 0; round < SLOW_ROUNDS; round += 1) {
    await page.waitForFunction(() => document.querySelector('video')?.videoWidth > 0);
    const start = performance.now();
    await page.getByTestId('cap-camera-shutter').click();
    await page.getByTestId('lens-line-0').waitFor();
    times.push(performance.now() - start);
    await page.getByTestId('lens-pick-another').click();
  }
  await browser.close();
  return median(times);
}

/** A signed-in browser profile, made through the account service as a new learner would. */
async function signedInProfile(browser) {
  const context = await browser.newContext({ baseURL: origins.app });
  const email = `bench-${Date.now()}@velmarion.example`;
  const post = async (route, data) => {
    const reply = await context.request.post(`/api/auth${route}`, { data, headers: { origin: origins.app } });
    if (!reply.ok()) throw new Error(`${route}: ${await reply.text()}`);
  };
  await post('/sign-up/email', { email, password: 'bench-password', name: 'Bench' });
  await post('/email-otp/send-verification-otp', { email, type: 'email-verification' });
  const { code } = await (await context.request.get(`/api/test/last-otp?to=${email}`)).json();
  await post('/email-otp/verify-email', { email, otp: code });
  await post('/sign-in/email', { email, password: 'bench-password' });
  // Once inside, the browser remembers who was here: that is how a learner comes back.
  const page = await context.newPage();
  await page.goto(pages.home.url);
  await page.getByTestId(pages.home.control).waitFor();
  await page.waitForFunction(() => localStorage.getItem('auth-store')?.includes('email'));
  const state = await context.storageState();
  await context.close();
  return state;
}

const kilobytes = (bytes) => `${Math.round(bytes / 1024)} KB`;
const milliseconds = (ms) => `${Math.round(ms)} ms`;
const framesPerSecond = (frames) => `${Math.round(frames)} frames/s`;

function printTable(rows) {
  const lines = [['', 'Velmarion', 'empty app', 'ratio']];
  for (const [name, format, value, baseline] of rows) {
    const comparison = baseline === undefined ? ['', ''] : [format(baseline), (value / baseline).toFixed(2)];
    lines.push([name, format(value), ...comparison]);
  }
  const widths = lines[0].map((_, column) => Math.max(...lines.map((line) => line[column].length)));
  for (const line of lines) console.log(line.map((cell, column) => cell.padEnd(widths[column])).join('   '));
}

console.log('Building both apps for the web and for phones (a few minutes)…');
await buildAll();
const serve = (name, dir) =>
  startServer(
    { PORT: ports[name], WEB_DIR: dir, DATA_DIR: path.join(work, `data-${name}`), TEST_CONTROLS: '1' },
    { stdio: 'ignore' },
  );
const servers = [serve('app', webDir), serve('empty', path.join(work, 'empty-all'))];
try {
  await Promise.all(Object.values(origins).map(waitForServer));
  const { chromium } = await import('@playwright/test');
  const executablePath = await ensureChromium();
  const browser = await chromium.launch({ executablePath });
  const profile = await signedInProfile(browser);
  const { empty, signIn, home, lesson } = await measurePages(browser, profile);
  const slowSignIn = await measureOnSlowLine(browser, pages.signIn);
  const slowHome = await measureOnSlowLine(browser, pages.home, profile);
  const slowLesson = await measureOnSlowLine(browser, pages.lesson, profile);
  const slowProfile = await measureOnSlowLine(browser, otherPages.profile, profile);
  const slowGallery = await measureOnSlowLine(browser, otherPages.gallery, profile);
  const lookUp = await measureLookUp(browser, profile);
  const unit = await measureUnit(browser, profile);
  const settings = await measureSettings(browser, profile);
  const nextCard = await measureNextCard(browser, profile);
  const { page, listId, wordCount } = await openWithAllWords(browser, profile);
  const reviewStart = await measureReviewStart(page);
  const tutor = await measureTutor(page);
  const firstSound = await measureFirstSound(page);
  const scrolling = await measureScrolling(page, listId, wordCount);
  const games = await measureGameFrames(page, pages.empty.url);
  await browser.close();
  const reading = await measureReading(chromium, executablePath, profile);
  printTable([
    ['Sign-in page, download', kilobytes, signIn.bytes, empty.bytes],
    ['Home tab, download', kilobytes, home.bytes, empty.bytes],
    ['First card of a lesson, download', kilobytes, lesson.bytes, empty.bytes],
    ['Android bundle', kilobytes, ...phoneBundle('android')],
    ['iOS bundle', kilobytes, ...phoneBundle('ios')],
    ['Sign-in page can be used', milliseconds, signIn.ms, empty.ms],
    ['Home tab can be used', milliseconds, home.ms, empty.ms],
    ['Sign-in page on a slow phone and line', milliseconds, slowSignIn],
    ['Home tab on a slow phone and line', milliseconds, slowHome],
    ['First card of a lesson on a slow phone and line', milliseconds, slowLesson],
    ['Profile tab on a slow phone and line', milliseconds, slowProfile],
    ['Photo gallery on a slow phone and line', milliseconds, slowGallery],
    ['Dictionary entry after Enter', milliseconds, lookUp],
    ['Course unit after a press', milliseconds, unit],
    ['List of settings after a press', milliseconds, settings],
    ['Next card of a lesson after "Continue"', milliseconds, nextCard],
    ['"Start Study" page after "Start review"', milliseconds, reviewStart],
    ['Tutor ready to write to after a press', milliseconds, tutor],
    ['First sound after "Play" in listen mode', milliseconds, firstSound],
    ['List of the whole word bank, scrolling', framesPerSecond, scrolling],
    ['Lines of a menu after the shutter', milliseconds, reading],
    ...Object.entries(games.frames).map(([gameId, frames]) => [
      `Moving tiles of ${gameId}, slowed processor`,
      framesPerSecond,
      frames,
      games.empty,
    ]),
  ]);
} finally {
  servers.forEach((server) => server.kill());
}
