import * as appRegion from '@/platform/appRegion';
import { getAppState } from '@/platform/appState/appState';
import { loadWechat } from '@/platform/wechat/wechat';
import { useAuthStore } from '@/stores/authStore';

import { authClient, waitForSessionToken } from '../authClient';
import { classifyWechatExchangeFailure, signInWithWechat } from './wechatSignIn';

jest.mock('../authClient', () => ({
  authClient: { $fetch: jest.fn() },
  getSessionToken: () => 'old',
  waitForSessionToken: jest.fn(async () => 'new'),
}));
jest.mock('@/platform/wechat/wechat', () => ({ loadWechat: jest.fn() }));
let mockAppStateListeners: ((state: string) => void)[] = [];
jest.mock('@/platform/appState/appState', () => ({
  getAppState: jest.fn(() => 'active'),
  subscribeAppState: (listener: (state: string) => void) => {
    mockAppStateListeners.push(listener);
    return () => {
      mockAppStateListeners = mockAppStateListeners.filter((other) => other !== listener);
    };
  },
}));

const exchange = authClient.$fetch as unknown as jest.Mock;
const sendAuthRequest = jest.fn();
const authorized = async ({ state }: { state: string }) => ({ errCode: 0, code: 'c1', state });
const user = { id: 'anna', phoneNumberVerified: false };

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  for (const level of ['log', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  (loadWechat as jest.Mock).mockResolvedValue({
    registerApp: async () => true,
    isWechatInstalled: async () => true,
    sendAuthRequest,
  });
  sendAuthRequest.mockImplementation(authorized);
  exchange.mockResolvedValue({ data: { user }, error: null });
});
afterEach(() => jest.useRealTimers());

test('signs in, and tells whether a phone number is missing', async () => {
  expect(await signInWithWechat()).toEqual({ success: true, requiresPhoneVerification: true });
  expect(waitForSessionToken).toHaveBeenCalledWith('old', 10_000);
});

test('before the user agreed to the terms nothing is asked of WeChat', async () => {
  const region = jest.spyOn(appRegion, 'isCnRegion').mockReturnValue(true);
  expect(await signInWithWechat()).toMatchObject({ success: false, error: expect.stringMatching(/accept/) });
  expect(loadWechat).not.toHaveBeenCalled();
  region.mockRestore();
});

test.each([
  [{ errCode: -2 }, { success: false, cancelled: true }],
  [{ errCode: -4 }, { success: false, error: 'WECHAT_AUTH_FAILED_-4' }],
  [
    { errCode: 0, code: 'c1', state: 'other' },
    { success: false, error: 'WECHAT_STATE_MISMATCH' },
  ],
])('WeChat answers %j', async (answer, result) => {
  sendAuthRequest.mockResolvedValue(answer);
  expect(await signInWithWechat()).toEqual(result);
  expect(exchange).not.toHaveBeenCalled();
});

test('who comes back without an answer has turned back, but only after three seconds in the app', async () => {
  sendAuthRequest.mockReturnValue(new Promise(() => {}));
  const onResult = jest.fn();
  void signInWithWechat().then(onResult);
  await jest.advanceTimersByTimeAsync(60_000);
  const goTo = (state: string) => mockAppStateListeners.forEach((listener) => listener(state));
  goTo('active');
  await jest.advanceTimersByTimeAsync(2_000);
  goTo('background');
  await jest.advanceTimersByTimeAsync(10_000);
  expect(onResult).not.toHaveBeenCalled();
  goTo('active');
  await jest.advanceTimersByTimeAsync(3_000);
  expect(onResult).toHaveBeenCalledWith({ success: false, cancelled: true });
  expect(mockAppStateListeners).toEqual([]);
});

test('an exchange without any answer is tried three times', async () => {
  exchange.mockReset();
  exchange.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  exchange.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  exchange.mockResolvedValueOnce({ data: { user }, error: null });
  const result = signInWithWechat();
  await jest.advanceTimersByTimeAsync(1_199);
  expect(exchange).toHaveBeenCalledTimes(2);
  await jest.advanceTimersByTimeAsync(1);
  expect(await result).toMatchObject({ success: true });
  exchange.mockRejectedValue(new TypeError('Failed to fetch'));
  const failing = signInWithWechat();
  await jest.advanceTimersByTimeAsync(1_200);
  expect(await failing).toEqual({ success: false, error: 'WECHAT_NETWORK_FAILED' });
});

test.each([
  [{ status: 503 }, 'WECHAT_SERVER_UNAVAILABLE'],
  [{ status: 404 }, 'WECHAT_ENDPOINT_MISSING'],
  [{ status: 400, error: 'WECHAT_CODE_INVALID' }, 'WECHAT_CODE_INVALID'],
  [null, 'WECHAT_EXCHANGE_FAILED'],
])('the refusal %j is %s', (failure, code) => {
  expect(classifyWechatExchangeFailure(failure)).toBe(code);
});

test('a link is for the account that asked for it', async () => {
  expect(await signInWithWechat('link')).toEqual({ success: false, error: 'UNAUTHORIZED' });
  const signIn = (id: string) => useAuthStore.setState({ user: { ...user, id } as never });
  signIn('anna');
  (getAppState as jest.Mock).mockReturnValueOnce('background').mockReturnValueOnce('background');
  const result = signInWithWechat('link');
  await jest.advanceTimersByTimeAsync(1_000);
  signIn('berta');
  await jest.advanceTimersByTimeAsync(1_000);
  expect(await result).toEqual({ success: false, error: 'UNAUTHORIZED' });
  expect(exchange).not.toHaveBeenCalled();
});
