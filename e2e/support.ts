/**
 * What a journey starts with. Each journey has a browser, an account and server faults of its own, so all of them run
 * side by side:
 *
 *   import { expect, test } from './support';
 *
 *   test('a look-up that failed can be tried again', async ({ page, faults }) => {
 *     await faults.add({ path: '/api/dictionary/lookup', status: 500 });
 *     await page.goto('/dictionary');
 *     …
 *   });
 *
 * The browser is signed in as somebody new, who reads English and has learned nothing yet. For journeys that begin
 * signed out: `test.use({ signedIn: false })`, in a file or a `test.describe`. Ask for more by name:
 * - `learner`: who is signed in.
 * - `account`: somebody else, with a password to sign in with.
 * - `api`: the server's answers to this learner, to prepare something or to check what was stored:
 *   `await api.post('/api/user/ai-consent', { consent: true })`, which AI features want before they answer.
 * - `faults`: makes replies to this journey fail or wait: the next one, or with `always` all until `faults.clear()`.
 * - `sounds`: what the browser played so far: `await expect.poll(() => sounds).toEqual([{ text: 'น้ำ', state: 'finished' }])`.
 * - `travelTo`: sets another date for this learner, on the server and in the browser. Call it before the first page opens:
 *   `await travelTo('2030-01-01T08:00:00')`.
 * - `learnWords`: makes the learner have learned so many words of the word bank, today: `await learnWords(30)`. They are due
 *   the day after.
 * - `lastCode`: the code that was last sent to an e-mail address or phone number.
 * - `pageErrors`: what the page threw and nobody caught. A journey fails at its end when there is anything in it.
 *
 * `holdBack(page, url)` lets you act while a reply is still on its way.
 *
 * Files named *.cn.spec.ts run in the China edition: there the learner signed in by phone and agreed to the terms.
 * Wait for what a person would see (`await expect(…).toBeVisible()`), never for a time.
 *
 * On your own: npx playwright test e2e/yours.spec.ts. Each run starts its own servers, so others can run theirs at the same
 * time; --project=global starts one instead of two. They serve the build of `npm start` and `npm test`, or another that you
 * name: WEB_DIR=/tmp/your-build npx playwright test … (BUILD_FOR_WEB=1 npx expo export -p web --output-dir /tmp/your-build).
 */
import { randomUUID } from 'node:crypto';

import { expect, type Page, test as base } from '@playwright/test';

import { type Fault, JOURNEY_HEADER } from '../server/testControls';
import {
  type Account,
  type CallServer,
  createAccount,
  createCaller,
  type Learner,
  readLastCode,
  signInByPhone,
  signInNewLearner,
} from './accounts';
import { listenTo, type Sound } from './sounds';

export { expect, type Page } from '@playwright/test';

interface Api {
  get<T>(path: string): Promise<T>;
  post<T>(path: string, body?: unknown): Promise<T>;
  put<T>(path: string, body?: unknown): Promise<T>;
  patch<T>(path: string, body?: unknown): Promise<T>;
  delete<T>(path: string): Promise<T>;
}

interface Faults {
  add(fault: Fault): Promise<void>;
  clear(): Promise<void>;
}

interface Fixtures {
  signedIn: boolean;
  learner: Learner;
  account: Account;
  api: Api;
  faults: Faults;
  sounds: Sound[];
  travelTo: (date: string) => Promise<void>;
  learnWords: (count: number) => Promise<void>;
  lastCode: (to: string) => Promise<string>;
  pageErrors: Error[];
  /** For accounts and sessions, which have calls of their own: see accounts.ts. */
  callServer: CallServer;
}

/** The server takes calls of web pages for the signed-in person without a signature. */
const AS_WEB_PAGE = { 'X-App-Request-Source': 'webview-fetch' };

/** What the browser keeps after a first launch in which the China edition's terms were agreed to. */
const TERMS_AGREED = {
  name: 'cn-privacy-consent',
  value: JSON.stringify({ state: { launchAccepted: true, consentVersion: 2 }, version: 2 }),
};

export const test = base.extend<Fixtures>({
  signedIn: [true, { option: true }],

  // oxlint-disable-next-line no-empty-pattern -- the runner reads from it what a fixture needs
  extraHTTPHeaders: async ({}, provide) => provide({ [JOURNEY_HEADER]: randomUUID() }),

  storageState: async ({ baseURL, signedIn }, provide, { project }) => {
    const localStorage = signedIn && project.name === 'cn' ? [TERMS_AGREED] : [];
    await provide({ cookies: [], origins: [{ origin: baseURL!, localStorage }] });
  },

  callServer: async ({ context, baseURL }, provide) => provide(createCaller(context.request, baseURL!)),

  account: async ({ callServer }, provide) => provide(await createAccount(callServer)),

  learner: [
    async ({ callServer, signedIn }, provide, { project }) => {
      if (!signedIn) return provide({ id: '', name: '', email: '', phoneNumber: null });
      const signInSomebody = project.name === 'cn' ? signInByPhone : signInNewLearner;
      return provide(await signInSomebody(callServer));
    },
    { auto: true },
  ],

  api: async ({ callServer }, provide) =>
    provide({
      get: (path) => callServer('GET', path, undefined, AS_WEB_PAGE),
      post: (path, body) => callServer('POST', path, body, AS_WEB_PAGE),
      put: (path, body) => callServer('PUT', path, body, AS_WEB_PAGE),
      patch: (path, body) => callServer('PATCH', path, body, AS_WEB_PAGE),
      delete: (path) => callServer('DELETE', path, undefined, AS_WEB_PAGE),
    }),

  faults: async ({ callServer }, provide) => {
    const clear = () => callServer<void>('DELETE', '/api/test/faults');
    await provide({ add: (fault) => callServer<void>('POST', '/api/test/faults', fault), clear });
    await clear();
  },

  sounds: async ({ context }, provide) => provide(await listenTo(context)),

  travelTo: async ({ context, callServer, learner: _signedInBefore }, provide) =>
    provide(async (date) => {
      await callServer('POST', '/api/test/date', { date: new Date(date) });
      await context.clock.install({ time: new Date(date) });
    }),

  learnWords: async ({ callServer, learner: _signedInBefore }, provide) =>
    provide((count) => callServer('POST', '/api/test/learned-words', { count })),

  lastCode: async ({ callServer }, provide) => provide((to) => readLastCode(callServer, to)),

  pageErrors: [
    async ({ context }, provide) => {
      const errors: Error[] = [];
      context.on('weberror', (thrown) => errors.push(thrown.error()));
      await provide(errors);
      expect(errors, 'errors that nobody caught').toEqual([]);
    },
    { auto: true },
  ],
});

/** Keeps back the next thing that the page asks for there, until the function that it gives is called. */
export async function holdBack(page: Page, url: string): Promise<() => void> {
  let letGo = () => {};
  const released = new Promise<void>((resolve) => (letGo = resolve));
  let isFirst = true;
  await page.route(url, async (route) => {
    const waits = isFirst;
    isFirst = false;
    if (waits) await released;
    await route.continue();
  });
  return letGo;
}

/** Holds a button to speak. It takes no press while the microphone still ends a recording, which lasts on a busy machine. */
export async function startSpeaking(page: Page, testID: string): Promise<void> {
  // Waits until the page has stopped scrolling.
  await page.getByTestId(testID).hover();
  await expect(async () => {
    await page.mouse.up();
    await page.mouse.down();
    await expect(page.getByTestId('recording-overlay')).toBeVisible({ timeout: 1000 });
  }).toPass();
}
