import { act, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';

import { usePrivacyConsentStore } from '@/auth/privacy/privacyConsent';
import { isCnRegion } from '@/platform/appRegion';
import { keyValueStore } from '@/platform/keyValueStore';
import {
  captureError,
  configurePostHog,
  initGlobalErrorHandlers,
  initLogTransport,
} from '@/services/telemetry';
import { initPerfMonitor } from '@/services/telemetry/perfMonitor';
import { useThemeStore } from '@/ui/theme/themeStore';

import { RootLayout } from './RootLayout';

interface Wrapped {
  children: ReactNode;
}

let mockFonts: { ready: boolean; error: Error | null };
let mockAppState: string;
const mockAppStateListeners = new Set<(state: string) => void>();

jest.mock('@/platform/fonts/fonts', () => ({ useAppFonts: () => mockFonts }));
jest.mock('@/platform/appState/appState', () => ({
  getAppState: () => mockAppState,
  subscribeAppState(listener: (state: string) => void) {
    mockAppStateListeners.add(listener);
    return () => mockAppStateListeners.delete(listener);
  },
}));
jest.mock('@/platform/appRegion', () => ({
  ...jest.requireActual('@/platform/appRegion'),
  isCnRegion: jest.fn(() => false),
}));
jest.mock('@/services/telemetry', () => ({
  ...jest.requireActual('@/services/telemetry'),
  captureError: jest.fn(),
  configurePostHog: jest.fn(() => null),
  initGlobalErrorHandlers: jest.fn(),
  initLogTransport: jest.fn(),
}));
jest.mock('@/services/telemetry/perfMonitor', () => ({ markStartup: jest.fn(), initPerfMonitor: jest.fn() }));
jest.mock('@/platform/safeArea/safeArea', () => ({
  ...jest.requireActual('@/platform/safeArea/safeArea'),
  SafeAreaProvider: ({ children }: Wrapped) => children,
}));
jest.mock('@/platform/colorScheme/colorScheme', () => ({
  ...jest.requireActual('@/platform/colorScheme/colorScheme'),
  setStatusBar: jest.fn(),
}));
jest.mock('@/auth/SessionProvider', () => ({ SessionProvider: ({ children }: Wrapped) => children }));
jest.mock('../announcements/AnnouncementProvider', () => ({
  AnnouncementProvider: ({ children }: Wrapped) => children,
}));
jest.mock('../appVersion/AppVersionProvider', () => ({
  AppVersionProvider: ({ children }: Wrapped) => children,
}));
jest.mock('./AppContent', () => {
  const { Text } = jest.requireActual('react-native');
  return { AppContent: () => <Text>the app</Text> };
});

const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 100)));
const isAppShown = () => screen.queryByText('the app') !== null;

beforeEach(() => {
  mockFonts = { ready: true, error: null };
  mockAppState = 'active';
  jest.clearAllMocks();
});

test('starts with whatever fonts there are, and keeps the app through a change of theme', async () => {
  mockFonts = { ready: false, error: null };
  const { rerender } = render(<RootLayout />);
  await settle();
  expect(isAppShown()).toBe(false);

  mockFonts = { ready: true, error: new Error('no fonts') };
  rerender(<RootLayout />);
  expect(isAppShown()).toBe(true);
  expect(captureError).toHaveBeenCalledTimes(1);
  expect(captureError).toHaveBeenCalledWith(mockFonts.error, 'runtime', { scope: 'font-loading' });

  act(() => void useThemeStore.getState().setMode('dark'));
  expect(isAppShown()).toBe(true);
});

test('waits until the app is in sight', async () => {
  mockAppState = 'background';
  render(<RootLayout />);
  await settle();
  expect(isAppShown()).toBe(false);
  act(() => mockAppStateListeners.forEach((listener) => listener('active')));
  await settle();
  expect(isAppShown()).toBe(true);
});

test('starts in the default theme when the stored one cannot be read', async () => {
  jest.spyOn(keyValueStore, 'getItem').mockRejectedValue(new Error('storage is broken'));
  await useThemeStore.persist.rehydrate();
  render(<RootLayout />);
  await settle();
  expect(isAppShown()).toBe(true);
  expect(captureError).toHaveBeenCalledWith(expect.any(Error), 'runtime', { scope: 'theme-hydrate' });
  jest.restoreAllMocks();
  await useThemeStore.persist.rehydrate();
});

test('without an analytics service no other telemetry starts', async () => {
  render(<RootLayout />);
  await settle();
  expect(configurePostHog).toHaveBeenCalledTimes(1);
  expect(initGlobalErrorHandlers).not.toHaveBeenCalled();
});

test('the China edition sends nothing before the user has agreed', async () => {
  jest.mocked(isCnRegion).mockReturnValue(true);
  jest.mocked(configurePostHog).mockImplementation(() => {
    throw new Error('no log service');
  });
  const { rerender } = render(<RootLayout />);
  await settle();
  expect(configurePostHog).not.toHaveBeenCalled();

  act(() => void usePrivacyConsentStore.getState().acceptLaunch());
  rerender(<RootLayout />);
  expect(configurePostHog).toHaveBeenCalledTimes(1);
  expect(initGlobalErrorHandlers).toHaveBeenCalledTimes(1);
  expect(initPerfMonitor).toHaveBeenCalledTimes(1);
  expect(initLogTransport).not.toHaveBeenCalled();
  expect(isAppShown()).toBe(true);
});
