import { render } from '@testing-library/react-native';
import { router } from 'expo-router';

import * as appRegion from '@/platform/appRegion';
import { useAuthStore } from '@/stores/authStore';

import { AuthLayout } from './AuthLayout';

let mockSegments: string[];
let mockSession: object;
jest.mock('expo-router', () => {
  const Stack = Object.assign(() => null, { Screen: () => null });
  return {
    Stack,
    Redirect: jest.fn(() => null),
    router: { replace: jest.fn() },
    useSegments: () => mockSegments,
    useGlobalSearchParams: () => ({}),
    usePathname: () => '/',
  };
});
jest.mock('./SessionProvider', () => ({ useSession: () => mockSession }));
jest.mock('./authClient', () => ({}));

const HOME = '/(tabs)/(home)';
const BIND = { pathname: '/(auth)/phone-otp', params: { mode: 'bind' } };

test.each([
  ['a bound user', 'login', { user: true, bound: true }, HOME],
  ['an unbound user', 'register', { user: true }, BIND],
  ['an unbound user', 'phone-otp', { user: true }, null],
  ['an unbound user of an earlier run', 'phone-otp', { user: true, restored: true }, '/(auth)/login'],
  ['an unbound user of an earlier run', 'login', { user: true, restored: true }, null],
  ['somebody whose record is still loading', 'login', {}, null],
])('China edition: %s on the %s screen', (_, screen, who, target) => {
  const { user, bound, restored } = who as { user?: boolean; bound?: boolean; restored?: boolean };
  jest.spyOn(appRegion, 'isCnRegion').mockReturnValue(true);
  const { replace } = jest.mocked(router);
  replace.mockClear();
  mockSegments = ['(auth)', screen];
  mockSession = { token: 't', isLoading: false, isUnboundRestoredSession: Boolean(restored) };
  const record = { id: 'a', email: '', name: '', phoneNumberVerified: Boolean(bound), wechatVerified: false };
  useAuthStore.setState({ user: user ? record : null, isLoading: false });
  render(<AuthLayout />);
  expect(replace.mock.calls).toEqual(target ? [[target]] : []);
});
