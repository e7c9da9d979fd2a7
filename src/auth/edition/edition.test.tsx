import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { useLocaleStore } from '@/locales/localeStore';
import { openUrl } from '@/platform/openUrl/openUrl';

import {
  EDITION_BANNER_DISMISS_TTL_MS,
  editionPageUrl,
  isBannerDismissed,
  isEditionMismatch,
  useEditionBannerStore,
} from './edition';
import { EditionBanner } from './EditionBanner';

jest.mock('@/platform/openUrl/openUrl', () => ({ openUrl: jest.fn() }));

test.each([
  ['global', 'Asia/Shanghai', true],
  ['global', 'Europe/Berlin', false],
  ['global', null, false],
  ['cn', 'Asia/Shanghai', false],
  ['cn', 'Asia/Hong_Kong', true],
  ['cn', '', false],
] as const)('the %s edition in %s: mismatch %s', (region, zone, expected) => {
  expect(isEditionMismatch(region, zone)).toBe(expected);
});

test.each([
  ['global', 'en', 'https://velmarion.example/download'],
  ['global', 'zh', 'https://velmarion.example/zh/download'],
  ['cn', 'zh', 'https://cn.velmarion.example/download'],
  ['cn', 'en', 'https://cn.velmarion.example/en/download'],
] as const)('the download page of %s in %s', (region, language, url) => {
  expect(editionPageUrl(region, language, '/download')).toBe(url);
});

test('a dismissal holds for less than 30 days', () => {
  expect(isBannerDismissed(1, EDITION_BANNER_DISMISS_TTL_MS)).toBe(true);
  expect(isBannerDismissed(1, EDITION_BANNER_DISMISS_TTL_MS + 1)).toBe(false);
});

test('the banner leads to the other edition, tells when that fails, and goes for good when dismissed', async () => {
  jest
    .spyOn(Intl.DateTimeFormat.prototype, 'resolvedOptions')
    .mockReturnValue({ timeZone: 'Asia/Shanghai' } as Intl.ResolvedDateTimeFormatOptions);
  jest.mocked(openUrl).mockRejectedValueOnce(new Error('no browser'));
  useLocaleStore.setState({ locale: 'en' });
  await waitFor(() => expect(useEditionBannerStore.getState().hydrated).toBe(true));

  render(<EditionBanner region="global" />);
  fireEvent.press(screen.getByTestId('edition-banner-download'));
  expect(openUrl).toHaveBeenCalledWith('https://cn.velmarion.example/en/download');
  expect(await screen.findByText('Network error, please try again later')).toBeTruthy();

  fireEvent.press(screen.getByTestId('edition-banner-dismiss'));
  expect(screen.queryByTestId('edition-banner')).toBeNull();
});
