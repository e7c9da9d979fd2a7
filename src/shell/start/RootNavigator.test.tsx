import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { authLogger } from '@/services/telemetry';

import { RootNavigator } from './RootNavigator';

const mockRefetch = jest.fn(async () => {});
let mockSession = { isResolved: false, sessionFailed: false, token: null, refetchSession: mockRefetch };
jest.mock('@/auth/SessionProvider', () => ({ useSession: () => mockSession }));

jest.mock('expo-router', () => {
  const { Text } = jest.requireActual('react-native');
  const Stack = () => <Text>the app</Text>;
  Stack.Screen = () => null;
  Stack.Protected = () => null;
  const container = { addListener: () => () => {}, isReady: () => false };
  return { ...jest.requireActual('expo-router'), Stack, useNavigationContainerRef: () => container };
});

const logError = jest.spyOn(authLogger, 'error').mockImplementation(() => {});
const draw = () => render(<RootNavigator />);
const isRetryPage = () => screen.queryByTestId('session-resolve-error') !== null;

beforeEach(() => {
  jest.useFakeTimers();
  mockSession = { ...mockSession, isResolved: false, sessionFailed: false };
  logError.mockClear();
});
afterEach(() => jest.useRealTimers());

test('offers to try again after ten seconds, and again ten seconds after that', () => {
  draw();
  act(() => jest.advanceTimersByTime(9_999));
  expect(isRetryPage()).toBe(false);
  act(() => jest.advanceTimersByTime(1));
  expect(isRetryPage()).toBe(true);
  expect(logError).toHaveBeenCalledWith('Initial session resolution failed', { reason: 'timeout' });

  fireEvent.press(screen.getByTestId('session-resolve-error-retry'));
  expect(mockRefetch).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('session-resolving')).toBeTruthy();
  act(() => jest.advanceTimersByTime(9_999));
  expect(isRetryPage()).toBe(false);
  act(() => jest.advanceTimersByTime(1));
  expect(isRetryPage()).toBe(true);
});

test('a failed session call shows at once, and a late answer still opens the app', () => {
  mockSession = { ...mockSession, sessionFailed: true };
  const { rerender } = draw();
  expect(isRetryPage()).toBe(true);
  expect(logError).toHaveBeenCalledWith('Initial session resolution failed', { reason: 'error' });

  mockSession = { ...mockSession, sessionFailed: false, isResolved: true };
  rerender(<RootNavigator />);
  expect(screen.getByText('the app')).toBeTruthy();
});
