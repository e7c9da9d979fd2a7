/*
 * Plays the one-tap sign-in through with the carrier's kit and the server client mocked, while the
 * auth store is the real one. The defaults set before each test make a sign-in succeed; a test
 * then queues single answers that are used up before those defaults. Results are checked together
 * with how often the carrier's page was closed and the server asked.
 */
import { VelmarionNumberAuth } from '@/platform/numberAuth/numberAuth';
import { useAuthStore } from '@/stores/authStore';

import { authClient, waitForSessionToken } from '../authClient';
import { retryPhoneOneTapSessionRefresh, signInWithPhoneOneTap } from './phoneOneTap';

jest.mock('../authClient', () => ({
  authClient: { $fetch: jest.fn() },
  // No session exists before the sign-in, so null is the token that a new one is compared with.
  getSessionToken: () => null,
  notifySessionChanged: jest.fn(),
  waitForSessionToken: jest.fn(async () => 'new'),
}));
jest.mock('@/platform/numberAuth/numberAuth', () => ({
  VelmarionNumberAuth: {
    getLoginToken: jest.fn(),
    hideLoading: jest.fn(),
    quit: jest.fn(() => true),
    addListener: () => ({ remove() {} }),
  },
}));

const carrier = VelmarionNumberAuth as unknown as Record<'getLoginToken' | 'hideLoading' | 'quit', jest.Mock>;
const server = authClient.$fetch as unknown as jest.Mock;
const signIn = () => signInWithPhoneOneTap('login', {} as never, 'Tap again');
const token = (value: string) => ({ status: 'success', token: value });
/**
 * Holds for one request only; the next gets the successful default again.
 */
const refuse = (error: object) => server.mockResolvedValueOnce({ data: null, error });

beforeEach(() => {
  // Clears the recorded calls but keeps the implementations, so `quit` still answers true and the
  // session still arrives.
  jest.clearAllMocks();
  for (const level of ['log', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  // The store is real and shared, so a user set by one test would still be signed in during the
  // next.
  useAuthStore.getState().clear();
  carrier.getLoginToken.mockResolvedValue(token('t1'));
  server.mockResolvedValue({ data: { isNewUser: true }, error: null });
});

test("signs in with the carrier's token and closes its page", async () => {
  expect(await signIn()).toEqual({ status: 'signed_in', isNewUser: true });
  expect(server.mock.calls[0][1]).toMatchObject({ body: '{"accessToken":"t1"}' });
  expect(carrier.quit).toHaveBeenCalled();
});

test('a network failure leaves the page open for another tap', async () => {
  server.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  carrier.hideLoading.mockResolvedValueOnce(token('t2'));
  expect(await signIn()).toMatchObject({ status: 'signed_in' });
  expect(carrier.hideLoading).toHaveBeenCalledWith('Tap again');
  // Once for two exchanges: the page is closed after the second, not on the retry.
  expect(carrier.quit).toHaveBeenCalledTimes(1);
  expect(server.mock.calls[1][1]).toMatchObject({ body: '{"accessToken":"t2"}' });
});

test.each([
  [
    { status: 400, code: 'ONE_TAP_TOKEN_INVALID', message: 'Again' },
    { status: 'fallback', message: 'Again' },
  ],
  [
    { status: 429, code: 'RATE_LIMITED', message: 'Later' },
    { status: 'rejected', message: 'Later' },
  ],
  [{ status: 400, code: 'NEW', message: 'Technical' }, { status: 'fallback' }],
])('the server refuses with %j', async (error, result) => {
  refuse(error);
  expect(await signIn()).toEqual(result);
  // False means that the user had closed the page already, so the same refusal now counts as a
  // cancellation and its message is not shown.
  carrier.quit.mockReturnValueOnce(false);
  refuse(error);
  expect(await signIn()).toEqual({ status: 'cancelled' });
});

// The last column is the number of times the page is closed. With ERR_BUSY it is 0, because the
// open page belongs to another request.
test.each([
  ['ERR_BUSY', 'cancelled', 0],
  ['ERR_QUIT', 'cancelled', 1],
  ['ERR_ELSE', 'fallback', 1],
])('the page fails with %s', async (code, status, closed) => {
  carrier.getLoginToken.mockRejectedValue(Object.assign(new Error(code), { code }));
  expect(await signIn()).toEqual({ status });
  expect(carrier.quit).toHaveBeenCalledTimes(closed);
});

test('a token is dropped when somebody else has signed in meanwhile', async () => {
  carrier.getLoginToken.mockImplementation(async () => {
    // The id changes from undefined to "berta" while the carrier's page is open, so the token must
    // not reach the server.
    useAuthStore.setState({ user: { id: 'berta' } as never });
    return token('t1');
  });
  expect(await signIn()).toEqual({ status: 'cancelled' });
  expect(server).not.toHaveBeenCalled();
});

test('a session that does not arrive can be fetched later, without another sign-in', async () => {
  // Nothing is pending yet, as each sign-in begins by forgetting an earlier pending refresh.
  await expect(retryPhoneOneTapSessionRefresh()).rejects.toThrow('PHONE_ONE_TAP_NO_PENDING_REFRESH');
  (waitForSessionToken as jest.Mock).mockRejectedValueOnce(new Error('SESSION_TOKEN_TIMEOUT'));
  expect(await signIn()).toEqual({ status: 'refresh_failed' });
  (waitForSessionToken as jest.Mock).mockRejectedValueOnce(new Error('SESSION_TOKEN_TIMEOUT'));
  // A failed retry keeps the refresh pending, which is why the next call can succeed instead of
  // throwing.
  expect(await retryPhoneOneTapSessionRefresh()).toBe(false);
  expect(await retryPhoneOneTapSessionRefresh()).toBe(true);
  expect(server).toHaveBeenCalledTimes(1);
});
