import { ApiError, apiClient, notifyUnauthorized, TimeoutError, tokenBridge } from '@/services/apiClient';

import { type SessionUser, useAuthStore } from './authStore';

jest.mock('@/services/apiClient', () => ({
  ...jest.requireActual('@/services/apiErrors'),
  ...jest.requireActual('@/services/tokenBridge'),
  apiClient: { get: jest.fn() },
  notifyUnauthorized: jest.fn(),
}));
jest.mock('@/services/telemetry/loggers', () => ({ authLogger: { info: jest.fn(), warn: jest.fn() } }));

const get = jest.mocked(apiClient.get);
const ANAN: SessionUser = {
  id: 'u1',
  email: 'anan@example.com',
  name: 'Anan',
  phoneNumberVerified: false,
  wechatVerified: false,
  roles: ['learner'],
};
const { fetchUser, clear } = useAuthStore.getState();

beforeEach(() => {
  jest.clearAllMocks();
  clear();
  tokenBridge.set('token');
});

test('a user is loaded, and the same one again changes nothing for readers', async () => {
  get.mockImplementation(async () => ({ session: {}, user: structuredClone(ANAN) }));
  await expect(fetchUser()).resolves.toBe(true);
  expect(useAuthStore.getState()).toMatchObject({ user: ANAN, isLoading: false });

  const onChange = jest.fn();
  const stop = useAuthStore.subscribe(onChange);
  await expect(fetchUser(true)).resolves.toBe(true);
  stop();
  expect(onChange).not.toHaveBeenCalled();
  expect(get.mock.calls.map(([path]) => path)).toEqual([
    '/api/auth/get-session',
    '/api/auth/get-session?disableCookieCache=true',
  ]);
});

test.each([
  ['no session', null, 1],
  ['a 401', new ApiError(401), 0], // the API client has told the sign-out handler already
])('%s signs out', async (_case, outcome, notified) => {
  useAuthStore.setState({ user: ANAN });
  get.mockImplementation(async () => {
    if (outcome instanceof Error) throw outcome;
    return outcome;
  });
  await expect(fetchUser()).resolves.toBe(false);
  expect([useAuthStore.getState().user, tokenBridge.get()]).toEqual([null, null]);
  expect(notifyUnauthorized).toHaveBeenCalledTimes(notified);
});

test('a time-out keeps a known user, and is told only when there is none', async () => {
  get.mockRejectedValue(new TimeoutError('/api/auth/get-session', 30_000));
  useAuthStore.setState({ user: ANAN });
  await expect(fetchUser()).resolves.toBe(false);
  expect(useAuthStore.getState()).toMatchObject({ user: ANAN, userFetchFailed: false });

  clear();
  await expect(fetchUser()).resolves.toBe(false);
  expect(useAuthStore.getState()).toMatchObject({ user: null, isLoading: false, userFetchFailed: true });
});

test('an answer for a token that has been replaced is dropped', async () => {
  get.mockImplementation(async () => {
    tokenBridge.set('another');
    return { user: ANAN };
  });
  await expect(fetchUser()).resolves.toBe(false);
  expect(useAuthStore.getState()).toMatchObject({ user: null, isLoading: false });
  expect(tokenBridge.get()).toBe('another');
});
