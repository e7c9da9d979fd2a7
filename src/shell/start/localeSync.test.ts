import { act, renderHook, waitFor } from '@testing-library/react-native';

import { loadHantResources } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';

import { syncUiLocale, useLocaleReady } from './localeSync';

jest.mock('@/locales/i18n', () => ({ loadHantResources: jest.fn() }));
const mockLoadHant = jest.mocked(loadHantResources);

beforeEach(async () => {
  await useLocaleStore.persist.rehydrate();
  mockLoadHant.mockReset().mockResolvedValue(undefined);
});

test('waits for the Traditional texts only where they are shown', async () => {
  useLocaleStore.setState({ locale: 'en', script: 'Hant' });
  const english = renderHook(() => useLocaleReady());
  await waitFor(() => expect(english.result.current).toBe(true));
  expect(mockLoadHant).not.toHaveBeenCalled();

  let loaded = () => {};
  mockLoadHant.mockReturnValue(new Promise((resolve) => (loaded = () => resolve())));
  useLocaleStore.setState({ locale: 'zh' });
  const traditional = renderHook(() => useLocaleReady());
  expect(traditional.result.current).toBe(false);
  await act(async () => loaded());
  expect(traditional.result.current).toBe(true);
});

test('tells analytics the language on show, and only when it changes', () => {
  useLocaleStore.setState({ locale: 'en', script: 'Hans' });
  const register = jest.fn();
  syncUiLocale({ register });
  register.mockClear();
  useLocaleStore.setState({ script: 'Hant' }); // English has no script
  expect(register).not.toHaveBeenCalled();
  useLocaleStore.setState({ locale: 'zh' });
  expect(register).toHaveBeenCalledWith({ ui_locale: 'zh-Hant' });
});
