import { act, render, screen } from '@testing-library/react-native';

import { isCnRegion } from '@/platform/appRegion';
import { useAuthStore } from '@/stores/authStore';

import { preloadSlot } from '../slots';
import { TabLayout } from './TabLayout';

let mockUnbound = false;
jest.mock('@/auth/SessionProvider', () => ({
  useSession: () => ({ isUnboundRestoredSession: mockUnbound }),
}));
jest.mock('@/platform/appRegion', () => ({
  ...jest.requireActual('@/platform/appRegion'),
  isCnRegion: jest.fn(() => true),
}));
jest.mock('expo-router', () => {
  const { Text } = jest.requireActual('react-native');
  return {
    ...jest.requireActual('expo-router'),
    Redirect: ({ href }: { href: unknown }) => <Text>{JSON.stringify(href)}</Text>,
  };
});
jest.mock('expo-router/js-tabs', () => {
  const { Text } = jest.requireActual('react-native');
  const Tabs = () => <Text>the tabs</Text>;
  Tabs.Screen = () => null;
  return { Tabs };
});

const show = (user: object | null) => {
  useAuthStore.setState({ user: user as never, userFetchFailed: false });
  render(<TabLayout />);
};

beforeEach(() => {
  mockUnbound = false;
  jest.mocked(isCnRegion).mockReturnValue(true);
});

test('the global edition shows the tabs whoever the user is', () => {
  jest.mocked(isCnRegion).mockReturnValue(false);
  show(null);
  expect(screen.getByText('the tabs')).toBeTruthy();
});

test('the China edition waits for the user, and says so when they cannot be loaded', () => {
  show(null);
  expect(screen.queryByText('the tabs')).toBeNull();
  act(() => {
    useAuthStore.setState({ userFetchFailed: true });
  });
  expect(screen.getByTestId('tabs-profile-error-retry')).toBeTruthy();
});

test('the China edition asks for a phone number before anything else', () => {
  show({ phoneNumberVerified: false });
  expect(screen.getByText(/phone-otp.*"mode":"bind"/)).toBeTruthy();
});

test('a session from an earlier run without a phone number signs in anew', () => {
  mockUnbound = true;
  show({ phoneNumberVerified: false });
  expect(screen.getByText(/\(auth\)\/login/)).toBeTruthy();
});

test('fetches the next screens a moment later, unless the user has gone', async () => {
  jest.useFakeTimers();
  const preload = jest.fn(async () => {});
  const remove = preloadSlot.add(preload);
  const { unmount } = render(<TabLayout />);
  unmount();
  await jest.advanceTimersByTimeAsync(1000);
  expect(preload).not.toHaveBeenCalled();
  render(<TabLayout />);
  await jest.advanceTimersByTimeAsync(300);
  expect(preload).toHaveBeenCalledTimes(1);
  remove();
  jest.useRealTimers();
});
