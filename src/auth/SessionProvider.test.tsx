import { act, renderHook } from '@testing-library/react-native';
import { useEffect } from 'react';
import { create } from 'zustand';

import * as appRegion from '@/platform/appRegion';
import { apiClient, notifyUnauthorized, tokenBridge } from '@/services/apiClient';
import { authLogger } from '@/services/telemetry';
import { useAiConsentStore } from '@/stores/aiConsentStore';
import { type SessionUser, useAuthStore } from '@/stores/authStore';
import { userChangeSlot } from '@/stores/userChange';

import * as accountService from './accountService';
import type { SessionQuery } from './authClient';
import { expectSession } from './sessionArrival';
import { SessionProvider, useSession } from './SessionProvider';

const mockQuery = create<SessionQuery>(() => ({
  data: null,
  isPending: true,
  isRefetching: true,
  error: null,
  refetch: async () => {},
}));
jest.mock('./authClient', () => ({ useSession: () => mockQuery() }));

const person = (id: string, phoneNumberVerified = true): SessionUser => ({
  id,
  email: `${id}@example.com`,
  name: id,
  phoneNumberVerified,
  wechatVerified: false,
});

const report = (state: Partial<SessionQuery>) =>
  act(async () => mockQuery.setState({ isPending: false, isRefetching: false, error: null, ...state }));
const answerWith = (token: string, user: SessionUser) => report({ data: { session: { token }, user } });
const screensClosed = () => act(() => new Promise((resolve) => setTimeout(resolve, 10)));
const fail = () => report({ error: { status: 503, message: 'Down' } });

/** The server's replies to requests for the user record, oldest first; each is given by hand. */
let userRequests: { path: string; reply: (user: SessionUser | null) => Promise<void> }[];
let onUserChange: jest.Mock;
let signOutOnServer: jest.SpyInstance;
let stopListening: () => void;

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();
  mockQuery.setState(mockQuery.getInitialState(), true);
  useAuthStore.getState().clear();
  tokenBridge.set(null);
  userRequests = [];
  jest.spyOn(apiClient, 'get').mockImplementation((path) => {
    if (!path.includes('get-session')) return new Promise(() => {});
    return new Promise((resolve) => {
      const reply = (user: SessionUser | null) => act(async () => resolve((user && { user }) as never));
      userRequests.push({ path, reply });
    });
  });
  signOutOnServer = jest.spyOn(accountService, 'signOut').mockResolvedValue();
  onUserChange = jest.fn();
  stopListening = userChangeSlot.add(onUserChange);
});
afterEach(() => {
  stopListening();
  jest.restoreAllMocks();
});

const start = () => renderHook(useSession, { wrapper: SessionProvider }).result;

test('a failed first call leaves the question open until one succeeds', async () => {
  const session = start();
  await fail();
  expect(session.current).toMatchObject({ token: null, isResolved: false, sessionFailed: true });
  await answerWith('a1', person('anna'));
  expect(session.current).toMatchObject({ token: 'a1', isResolved: true, sessionFailed: false });
  expect(tokenBridge.get()).toBe('a1');
});

test('later failures sign nobody out and are logged once', async () => {
  const warn = jest.spyOn(authLogger, 'warn').mockImplementation();
  const session = start();
  await answerWith('a1', person('anna'));
  await fail();
  await fail();
  expect(session.current).toMatchObject({ token: 'a1', isResolved: true, sessionFailed: true });
  expect(warn).toHaveBeenCalledTimes(1);
});

test('after a sign-out without network nothing of the old account comes back', async () => {
  const session = start();
  await answerWith('a1', person('anna'));
  const lateReply = userRequests[0];
  signOutOnServer.mockReturnValue(new Promise(() => {}));
  await act(async () => void session.current.signOut());
  expect(session.current.token).toBeNull();
  expect(tokenBridge.get()).toBeNull();

  await answerWith('a1', { ...person('anna'), name: 'Still there' });
  await lateReply.reply(person('anna'));
  expect(session.current.token).toBeNull();
  expect(useAuthStore.getState().user).toBeNull();

  await answerWith('b1', person('ben'));
  await userRequests.at(-1)!.reply(person('ben'));
  expect(session.current.token).toBe('b1');
  expect(useAuthStore.getState().user?.id).toBe('ben');
});

test('a new token of the same person keeps their state, another person finds none', async () => {
  start();
  await answerWith('a1', person('anna'));
  await userRequests[0].reply(person('anna'));
  onUserChange.mockClear();
  await answerWith('a2', person('anna'));
  expect(onUserChange).not.toHaveBeenCalled();
  expect(useAuthStore.getState().user?.id).toBe('anna');
  expect(userRequests.at(-1)!.path).toContain('disableCookieCache');

  await answerWith('b1', person('ben'));
  await screensClosed();
  expect(onUserChange).toHaveBeenCalledTimes(1);
  expect(useAuthStore.getState().user).toBeNull();
});

test('screens close before they go on under an account from another tab', async () => {
  const tokens: (string | null)[] = [];
  renderHook(
    () => {
      const { token } = useSession();
      useEffect(() => void tokens.push(token), [token]);
    },
    { wrapper: SessionProvider },
  );
  await answerWith('a1', person('anna'));
  await answerWith('a2', person('anna'));
  await answerWith('b1', person('ben'));
  await screensClosed();
  expect(tokens).toEqual([null, 'a1', 'a2', null, 'b1']);
  expect(tokenBridge.get()).toBe('b1');

  // Who signs in here has screens of their own that lead on.
  useAiConsentStore.setState({ hasConsent: true });
  expectSession();
  await answerWith('c1', person('chai'));
  expect(tokens.slice(-2)).toEqual(['b1', 'c1']);
  expect(useAiConsentStore.getState().hasConsent).toBe(false);
});

test("a user record that the device kept doesn't show under another account", async () => {
  start();
  await act(async () => useAuthStore.setState({ user: person('anna') }));
  await answerWith('b1', person('ben'));
  expect(useAuthStore.getState().user).toBeNull();
});

test('a 401 signs out here at once and on the server only once', async () => {
  const session = start();
  await answerWith('a1', person('anna'));
  signOutOnServer.mockReturnValue(new Promise(() => {}));
  await act(async () => {
    notifyUnauthorized();
    notifyUnauthorized();
  });
  expect(session.current.token).toBeNull();
  expect(signOutOnServer).toHaveBeenCalledTimes(1);
});

test('China edition: only a restored session without a verified phone is ended', async () => {
  jest.spyOn(appRegion, 'isCnRegion').mockReturnValue(true);
  const session = start();
  await answerWith('a1', person('anna', false));
  expect(signOutOnServer).not.toHaveBeenCalled();
  await userRequests[0].reply(person('anna', false));
  expect(signOutOnServer).toHaveBeenCalledTimes(1);
  expect(session.current.token).toBeNull();

  await answerWith('b1', person('ben', false));
  await userRequests.at(-1)!.reply(person('ben', false));
  expect(session.current).toMatchObject({ token: 'b1', isUnboundRestoredSession: false });
  expect(signOutOnServer).toHaveBeenCalledTimes(1);
});
