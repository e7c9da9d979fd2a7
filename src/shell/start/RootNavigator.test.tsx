import { existsSync, readdirSync } from 'node:fs';
import path from 'node:path';

import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';

import { authLogger } from '@/services/telemetry';

import { RootNavigator } from './RootNavigator';

const mockRefetch = jest.fn(async () => {});
let mockSession = {
  isResolved: false,
  sessionFailed: false,
  token: null as string | null,
  refetchSession: mockRefetch,
};
jest.mock('@/auth/SessionProvider', () => ({ useSession: () => mockSession }));

jest.mock('expo-router', () => {
  const { Text } = jest.requireActual('react-native');
  const Stack = ({ children }: { children: ReactNode }) => children;
  Stack.Screen = ({ name }: { name: string }) => <Text testID="route">{name}</Text>;
  Stack.Protected = ({ guard, children }: { guard: boolean; children: ReactNode }) => guard && children;
  const container = { addListener: () => () => {}, isReady: () => false };
  return { ...jest.requireActual('expo-router'), Stack, useNavigationContainerRef: () => container };
});

const logError = jest.spyOn(authLogger, 'error').mockImplementation(() => {});
const draw = () => render(<RootNavigator />);
const isRetryPage = () => screen.queryByTestId('session-resolve-error') !== null;

beforeEach(() => {
  jest.useFakeTimers();
  mockSession = { ...mockSession, isResolved: false, sessionFailed: false, token: null };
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
  expect(screen.getByText('(auth)')).toBeTruthy();
});

const PAGES = path.join(__dirname, '../../app');

/** As the router names them: a folder with a layout is one route, any other belongs to its pages' names. */
function topLevelRoutes(folder = ''): string[] {
  return readdirSync(path.join(PAGES, folder), { withFileTypes: true }).flatMap((entry) => {
    const name = folder + entry.name;
    if (entry.isFile()) return name === '_layout.tsx' ? [] : name.replace('.tsx', '');
    return existsSync(path.join(PAGES, name, '_layout.tsx')) ? name : topLevelRoutes(`${name}/`);
  });
}

test('who is not signed in reaches only the pages for signing in, others every page', () => {
  const routes = () => screen.getAllByTestId('route').map(({ props }) => props.children);
  mockSession = { ...mockSession, isResolved: true };
  const { unmount } = draw();
  expect(routes()).toEqual(['(auth)']);
  unmount();
  mockSession = { ...mockSession, token: 'a-token' };
  draw();
  expect(routes().sort()).toEqual(topLevelRoutes().sort());
});
