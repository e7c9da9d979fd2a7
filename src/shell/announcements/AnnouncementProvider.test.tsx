import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { Text } from 'react-native';

import { usePrivacyConsentStore } from '@/auth/privacy/privacyConsent';
import { useLocaleStore } from '@/locales/localeStore';
import * as appRegion from '@/platform/appRegion';

import { AnnouncementProvider, useAnnouncements } from './AnnouncementProvider';
import { useAnnouncementStore } from './announcementStore';

jest.mock('expo-router', () => ({ router: { push: jest.fn() } }));
jest.mock('@/locales/hant/importBundle', () => ({
  importBundle: async () => ({ toHant: (text: string) => text.replace('声调', '聲調') }),
}));
jest.mock('@/auth/SessionProvider', () => ({ useSession: () => ({ token: null, isLoading: false }) }));

const published = (day: number) => `2026-01-0${day}T00:00:00Z`;
const newer = {
  id: 'newer',
  type: 'system',
  title: 'Newer',
  content: 'A **bold** word',
  surface: 'modal',
  cta: { text: 'Read', href: '/help' },
  publishedAt: published(3),
};
const older = { ...newer, id: 'older', title: 'Older', cta: undefined, publishedAt: published(2) };
const classic = { ...newer, id: 'classic', requiresClassicProgress: true, publishedAt: published(5) };
const banner = { ...newer, id: 'banner', title: 'Banner', display: { banner: { dismissible: true } } };

function Banner() {
  const { bannerAnnouncement, announcementsLoaded, dismissBannerAnnouncement } = useAnnouncements();
  if (!announcementsLoaded) return null;
  return (
    <Text onPress={() => bannerAnnouncement && dismissBannerAnnouncement(bannerAnnouncement)}>
      {bannerAnnouncement?.title ?? 'No banner'}
    </Text>
  );
}

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

async function openApp(announcements: unknown[]) {
  globalThis.fetch = jest.fn(async () => Response.json({ announcements })) as typeof fetch;
  render(
    <AnnouncementProvider>
      <Banner />
    </AnnouncementProvider>,
  );
  await wait(10);
}

beforeEach(() => {
  jest.useFakeTimers();
  useLocaleStore.setState({ locale: 'en' });
  useAnnouncementStore.getState().clearAll();
});
afterEach(() => jest.useRealTimers());

test('shows the newest modal after a while, and the next one once it is closed', async () => {
  await openApp([older, classic, newer]);
  await wait(1400);
  expect(screen.queryByTestId('announcement-dialog')).toBeNull();
  await wait(200);
  expect(screen.getByTestId('announcement-title')).toHaveTextContent('Newer');

  fireEvent.press(screen.getByTestId('announcement-cta'));
  expect(router.push).toHaveBeenCalledWith('/webview/help');
  expect(screen.queryByTestId('announcement-dialog')).toBeNull();
  await wait(1600);
  expect(screen.getByTestId('announcement-title')).toHaveTextContent('Older');

  fireEvent.press(screen.getByTestId('announcement-got-it'));
  await wait(5000);
  expect(screen.queryByTestId('announcement-dialog')).toBeNull();
  expect(useAnnouncementStore.getState().viewedIds).toEqual(['modal:newer', 'modal:older']);
});

test('a modal that the user went past is not seen, but stays away until the next start', async () => {
  await openApp([newer, older]);
  await wait(1600);
  fireEvent.press(screen.getByTestId('announcement-dialog-backdrop'));
  await wait(5000);
  expect(screen.queryByTestId('announcement-dialog')).toBeNull();
  expect(useAnnouncementStore.getState().viewedIds).toEqual([]);
});

test('in the China edition a modal waits for the agreement to the terms', async () => {
  jest.spyOn(appRegion, 'isCnRegion').mockReturnValue(true);
  await openApp([newer]);
  await wait(5000);
  expect(screen.queryByTestId('announcement-dialog')).toBeNull();
  await act(async () => usePrivacyConsentStore.getState().acceptLaunch());
  await wait(1600);
  expect(screen.getByTestId('announcement-title')).toHaveTextContent('Newer');
  jest.restoreAllMocks();
});

test('a dismissed banner is gone for good', async () => {
  await openApp([banner]);
  fireEvent.press(screen.getByText('Banner'));
  expect(screen.getByText('No banner')).toBeTruthy();
  screen.unmount();
  await openApp([banner]);
  expect(screen.getByText('No banner')).toBeTruthy();
});

test('a change of the Chinese script changes what is announced', async () => {
  useLocaleStore.setState({ locale: 'zh', script: 'Hans' });
  await openApp([{ ...banner, title: '声调' }]);
  expect(screen.getByText('声调')).toBeTruthy();
  await act(async () => useLocaleStore.setState({ script: 'Hant' }));
  await wait(10);
  expect(screen.getByText('聲調')).toBeTruthy();
});
