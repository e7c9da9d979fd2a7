import AsyncStorage from '@react-native-async-storage/async-storage';

import type { PreferredLanguage } from '@/platform/deviceLocale/types';

let mockPreferred: PreferredLanguage | undefined;
let mockChinaEdition = false;
jest.mock('@/platform/deviceLocale/deviceLocale', () => ({ getPreferredLanguage: () => mockPreferred }));
jest.mock('@/platform/appRegion', () => ({ isCnRegion: () => mockChinaEdition }));

type LocaleStore = typeof import('./localeStore');

/** A start of the app, its stored record still loading. */
function start(): LocaleStore {
  let module!: LocaleStore;
  jest.isolateModules(() => {
    module = require('./localeStore');
  });
  return module;
}

async function started(): Promise<LocaleStore> {
  const store = start();
  await new Promise((resolve) => setTimeout(resolve, 0));
  return store;
}

beforeEach(async () => {
  mockPreferred = undefined;
  mockChinaEdition = false;
  await AsyncStorage.clear();
});

test.each<[PreferredLanguage, string]>([
  [{ languageCode: 'zh', regionCode: 'TW' }, 'zh-Hant'],
  [{ languageCode: 'zh', scriptCode: 'Hans', regionCode: 'HK' }, 'zh'],
  [{ languageCode: 'zh', scriptCode: 'Hant', regionCode: 'CN' }, 'zh-Hant'],
  [{ languageCode: 'zh' }, 'zh'],
  [{ languageCode: 'en', regionCode: 'TW' }, 'en'],
  [{ languageCode: 'th', regionCode: 'TH' }, 'en'],
])('a device preferring %j starts in %s', (preferred, displayLocale) => {
  mockPreferred = preferred;
  expect(start().getDisplayLocale()).toBe(displayLocale);
});

test('the China edition starts in Simplified Chinese on any device', () => {
  mockChinaEdition = true;
  mockPreferred = { languageCode: 'zh', regionCode: 'TW' };
  expect(start().getDisplayLocale()).toBe('zh');
});

test('a device that names no language starts in English, with a warning for the script only', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  expect(start().useLocaleStore.getState()).toMatchObject({ locale: 'en', script: 'Hans' });
  expect(warn).toHaveBeenCalledTimes(1);
  expect(warn.mock.calls[0][0]).toBe('[locale-store] getDeviceScript failed, falling back to "Hans":');
  warn.mockRestore();
});

test('a choice survives a restart, and what the record lacks comes from the device', async () => {
  mockPreferred = { languageCode: 'zh', regionCode: 'TW' };
  (await started()).useLocaleStore.getState().setLocale('en');
  expect(JSON.parse((await AsyncStorage.getItem('locale-store'))!)).toEqual({
    state: { locale: 'en', script: 'Hant' },
    version: 0,
  });
  expect((await started()).getLocale()).toBe('en');

  await AsyncStorage.setItem('locale-store', '{"state":{"locale":"zh"},"version":0}');
  expect((await started()).getDisplayLocale()).toBe('zh-Hant');
});

test('an unreadable record is told to every listener, early or late, and the initial values stay', async () => {
  mockPreferred = { languageCode: 'en' };
  await AsyncStorage.setItem('locale-store', '{broken');
  const store = start();
  const early = jest.fn();
  const removed = jest.fn();
  store.subscribeLocaleHydrationError(early);
  store.subscribeLocaleHydrationError(removed)();
  await new Promise((resolve) => setTimeout(resolve, 0));
  const late = jest.fn();
  store.subscribeLocaleHydrationError(late);
  expect(early).toHaveBeenCalledWith(expect.any(SyntaxError));
  expect(late).toHaveBeenCalledTimes(1);
  expect(removed).not.toHaveBeenCalled();
  expect(store.getLocale()).toBe('en');
});
