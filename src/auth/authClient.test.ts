/*
 * Runs the account client against a live test server and checks what it stores, sends and forgets
 * over sign-in, sign-out, a new client, a change of server and a change of language. A replaced
 * `fetch` carries the client's requests into `browser`, whose cookies outlive any one client.
 * Accounts and faults are set up through separate test browsers, so the client's own session stays
 * untouched. `mockServer.origin` decides which server the client addresses. The last three tests
 * replace `fetch` once more and look at `lateBoundFetch` alone.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';

import { i18n } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { leaveCredential } from '@/platform/socialBrowser/socialBrowser';

import { startTestServer, type TestServer } from '../../server/accounts/startTestServer';
import { openTestBrowser, type TestBrowser } from '../../server/accounts/testBrowser';
import * as client from './authClient';
import type { SessionAtom } from './sessionTokenPlugin';

// Jest lifts this above the imports, so `authClient` is built with the browser variant, the one
// that works with local storage and cookies.
jest.mock('@/platform/socialBrowser/socialBrowser', () =>
  jest.requireActual('@/platform/socialBrowser/socialBrowser.web'),
);
/**
 * Jest lets a lifted factory refer to an outer variable only when its name begins with `mock`. The
 * origin is read at each call of `getApiBase`, so a test can move the client to another server
 * midway.
 */
const mockServer = { origin: '' };
jest.mock('@/platform/serverAddress', () => ({ getApiBase: () => mockServer.origin }));

const PASSWORD = 'long-enough-1';
let server: TestServer;
/** Shared by all tabs of one browser, as its local storage is. */
let browser: TestBrowser;

/** What is stored are its own properties, as in browsers. */
const createStorage = (): Storage =>
  Object.create({
    // The methods sit on the prototype, so `Object.keys(localStorage)` lists stored keys alone.
    // The reload test depends on that.
    getItem(this: Record<string, string>, key: string) {
      // A missing key gives null, as in browsers, and not undefined.
      return this[key] ?? null;
    },
    setItem(this: Record<string, string>, key: string, value: string) {
      this[key] = value;
    },
    removeItem(this: Record<string, string>, key: string) {
      delete this[key];
    },
  });

beforeAll(async () => {
  server = await startTestServer();
  mockServer.origin = server.origin;
});
afterAll(async () => {
  await server.stop();
  // The library lets go of its query a second after the last listener.
  await new Promise((resolve) => setTimeout(resolve, 1_100));
});

// Browser, client and storage are new for each test, but the server keeps its accounts. That is
// why each test registers addresses of its own.
beforeEach(async () => {
  browser = openTestBrowser(server.origin);
  client.resetAuthClient();
  globalThis.localStorage = createStorage();
  // Faults stay in the server beyond the test that set them: the one with the seventh account ends
  // while sign-outs still fail.
  await openTestBrowser(server.origin)('/api/test/faults', { method: 'DELETE' });
  const withoutCookies = openTestBrowser(server.origin);
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, init = {}) => {
    // A call that omits credentials goes to a browser of its own, so it can't carry the session
    // held in `browser`.
    const send = init.credentials === 'omit' ? withoutCookies : browser;
    // Browsers add the origin themselves, here it is put in by hand. `Headers` gives names in
    // lower case, so an origin set by the caller would replace this one.
    const headers = { origin: mockServer.origin, ...Object.fromEntries(new Headers(init.headers)) };
    const body = init.body ? JSON.parse(String(init.body)) : undefined;
    return send(String(address), { method: init.method, headers, body });
  });
});

/**
 * Signs up and verifies through a browser of its own, which leaves `browser` signed out. The code
 * can be read back only after it was sent, so the order of the calls matters.
 */
async function register(email: string, { origin } = server): Promise<void> {
  const anyone = openTestBrowser(origin);
  await anyone('/api/auth/sign-up/email', { body: { email, password: PASSWORD, name: 'Learner' } });
  await anyone('/api/auth/email-otp/send-verification-otp', { body: { email, type: 'email-verification' } });
  const { code } = await (await anyone(`/api/test/last-otp?to=${email}`)).json();
  const verified = await anyone('/api/auth/email-otp/verify-email', { body: { email, otp: code } });
  expect(verified.status).toBe(200);
}

/**
 * Until the faults are deleted, each sign-out at this server is answered with 503.
 */
const failSignOuts = ({ origin } = server) =>
  openTestBrowser(origin)('/api/test/faults', {
    body: { path: '/api/auth/sign-out', status: 503, always: true },
  });
const healServer = () => openTestBrowser(server.origin)('/api/test/faults', { method: 'DELETE' });

test('a sign-in reaches the session query and those who wait for its token', async () => {
  await register('first@example.com');
  const query = client.authClient.$store.atoms.session as unknown as SessionAtom;
  // The empty listener keeps the query observed. Only then can `waitForSessionToken` reject at
  // once, as checked below.
  const stop = query.subscribe(() => {});
  const reply = await client.signIn.email({ email: 'first@example.com', password: PASSWORD });
  client.notifySessionChanged();
  // One turn of the event loop lets work that the notification put off begin before the wait looks
  // at the query.
  await new Promise((resolve) => setTimeout(resolve, 0));
  expect(await client.waitForSessionToken(null, 5_000)).toBe(reply.data?.token);
  expect(client.getSessionToken()).toBe(reply.data?.token);
  // The token passed as the previous one is the current one and no fetch runs, so the wait rejects
  // without using up its five seconds.
  await expect(client.waitForSessionToken(client.getSessionToken(), 5_000)).rejects.toThrow(
    'SESSION_TOKEN_UNCHANGED',
  );
  await client.signOut();
  expect((await client.getSession()).data).toBeNull();
  stop();
});

test('a sign-out that the server missed holds after a reload', async () => {
  await register('second@example.com');
  await client.signIn.email({ email: 'second@example.com', password: PASSWORD });
  expect((await client.getSession()).data?.user.email).toBe('second@example.com');
  await failSignOuts();
  expect((await client.signOut()).error?.status).toBe(503);

  // Stands for the reload: the client is gone, while local storage and the cookies stay.
  client.resetAuthClient();
  // Only the sign-out path is made to fail, so a 503 here shows that the missed sign-out is tried
  // again before a session is handed out.
  expect((await client.getSession()).error?.status).toBe(503);
  await healServer();
  expect((await client.getSession()).data).toBeNull();
  // Asks with the browser's cookies, past the client: the session has to be over for the server
  // too, not just hidden by the client.
  expect(await (await browser('/api/auth/get-session')).json()).toBeNull();
  // What tells other tabs of a sign-in stays.
  expect(Object.keys(localStorage)).toEqual(['better-auth.message']);
});

test("a late sign-out in one tab doesn't end what another tab began", async () => {
  await register('third@example.com');
  await register('fourth@example.com');
  await client.signIn.email({ email: 'third@example.com', password: PASSWORD });
  await client.getSession();
  // Plays the other tab: it skips the client but shares its cookies, which now hold the fourth
  // account's session.
  await browser('/api/auth/sign-in/email', { body: { email: 'fourth@example.com', password: PASSWORD } });

  await failSignOuts();
  await client.signOut();
  await healServer();
  expect((await client.getSession()).data?.user.email).toBe('fourth@example.com');
});

// Cookies are kept by host and not by port, so without precautions the session of one server would
// travel to the other.
describe('with a second server on the same machine, which gets the same cookies', () => {
  let second: TestServer;
  beforeAll(async () => {
    second = await startTestServer();
  });
  afterAll(() => second.stop());
  // A test that fails halfway may leave the address on the second server, and the tests that
  // follow expect the first.
  afterEach(() => {
    mockServer.origin = server.origin;
  });

  // The order counts: the sign-out and the leaving must happen while the old address is in place,
  // and the calls are cleared last, so that `credentialsSent` lists only those made after the
  // move.
  async function turnTo({ origin }: TestServer) {
    await client.signOut();
    await leaveCredential(client.STORAGE_PREFIX);
    mockServer.origin = origin;
    client.resetAuthClient();
    jest.mocked(fetch).mockClear();
  }
  const credentialsSent = () => jest.mocked(fetch).mock.calls.map(([, init]) => init?.credentials);

  test('a sign-out that failed is made up for, and the other server never sees the session', async () => {
    await register('sixth@example.com');
    await client.signIn.email({ email: 'sixth@example.com', password: PASSWORD });
    await client.getSession();
    await failSignOuts();
    await turnTo(second);
    expect((await client.getSession()).data).toBeNull();
    // Exactly one request went out, and without cookies.
    expect(credentialsSent()).toEqual(['omit']);

    await healServer();
    await turnTo(server);
    expect((await client.getSession()).data).toBeNull();
    expect(await (await browser('/api/auth/get-session')).json()).toBeNull();
  });

  test('after a sign-in there, the first server is not sent that session either', async () => {
    await register('seventh@example.com');
    await register('eighth@example.com', second);
    await client.signIn.email({ email: 'seventh@example.com', password: PASSWORD });
    await client.getSession();
    await failSignOuts();
    await turnTo(second);
    await client.signIn.email({ email: 'eighth@example.com', password: PASSWORD });
    expect((await client.getSession()).data?.user.email).toBe('eighth@example.com');

    // The first server was never healed, so now both refuse sign-outs, and the eighth account's
    // session is still alive when the client turns back.
    await failSignOuts(second);
    await turnTo(server);
    expect((await client.getSession()).data).toBeNull();
    expect(credentialsSent()).toEqual(['omit']);
  });
});

test('screens follow the client that a change of language builds', async () => {
  await register('fifth@example.com');
  const { result, unmount } = renderHook(client.useSession);
  await waitFor(() => expect(result.current.isPending).toBe(false));
  // Takes whichever language isn't set, so that the client is rebuilt whatever the default is.
  const locale = useLocaleStore.getState().locale === 'zh' ? 'en' : 'zh';
  useLocaleStore.setState({ locale });
  // The hook was rendered with the old client. This sign-in is the first use after the change and
  // builds the new one.
  await act(async () => {
    await client.signIn.email({ email: 'fifth@example.com', password: PASSWORD });
  });
  expect(new Headers(jest.mocked(fetch).mock.lastCall![1]!.headers).get('X-App-Locale')).toBe(locale);
  await waitFor(() => expect(result.current.data?.user.email).toBe('fifth@example.com'));
  unmount();
});

test('a server that never answers fails the call after 30 seconds', async () => {
  jest.useFakeTimers();
  jest.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}));
  // The expectation is attached before the clock moves, otherwise the rejection would arrive with
  // nobody handling it.
  const answer = expect(client.lateBoundFetch(mockServer.origin)).rejects.toThrow(TypeError);
  await jest.advanceTimersByTimeAsync(30_000);
  await answer;
  // Later waits need the real clock, such as the one in `afterAll`.
  jest.useRealTimers();
});

test('a lost connection is told in the words of the app, whatever the platform calls it', async () => {
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('fetch failed: UnknownHostException'));
  await expect(client.lateBoundFetch(mockServer.origin)).rejects.toThrow(i18n.t('common:networkError'));
});

test("a web page in place of the server's answer counts as a lost connection", async () => {
  // A `Response` has status 200 by default, so only the content type gives the page away. The
  // charset shows that the start of the header is compared, not the whole.
  const page = new Response('<html></html>', { headers: { 'content-type': 'text/html; charset=utf-8' } });
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(page);
  await expect(client.lateBoundFetch(mockServer.origin)).rejects.toThrow(i18n.t('common:networkError'));
});
