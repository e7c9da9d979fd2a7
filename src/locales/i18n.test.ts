import AsyncStorage from '@react-native-async-storage/async-storage';

import type { TextNamespace } from './namespaces';

let mockHantLoad: () => Promise<void> = async () => {};
jest.mock('./hant/loader', () => ({
  loadHant: () => mockHantLoad(),
  getHantResources: () => require('./hant/tables').HANT_RESOURCES,
}));

function start() {
  let catalogue!: typeof import('./i18n');
  let store!: typeof import('./localeStore');
  jest.isolateModules(() => {
    catalogue = require('./i18n');
    store = require('./localeStore');
  });
  return { ...catalogue, ...store };
}

beforeEach(async () => {
  mockHantLoad = async () => {};
  await AsyncStorage.clear();
});

test('texts take their values as they are and keep placeholders without one', () => {
  const { i18n } = start();
  const { t } = i18n;
  void i18n.changeLanguage('en');
  expect(t('settings:learnedWords.unitWords', { count: 1 })).toBe('word');
  expect(t('settings:learnedWords.unitWords', { count: 0 })).toBe('words');
  expect(t('leaderboard:native.game.totalPlayers', { count: 2 })).toBe('2 players');
  expect(t('auth:cnAuth.social.wechatAccountConflict')).toContain('support@velmarion.example');
  expect(t('common:edition.app.youAreOn', { edition: '<b>&{name} $t(common:retry)' })).toBe(
    'You are on Velmarion <b>&{name} $t(common:retry).',
  );
  expect(t('common:edition.app.youAreOn')).toBe('You are on Velmarion {edition}.');
});

test('a text that English lacks shows in Simplified Chinese, one that no table has shows its default or key', () => {
  const { i18n } = start();
  void i18n.changeLanguage('en');
  const read = i18n.t as (key: string, options?: object) => string;
  expect(read('home:footer.tagline')).toBe(read('home:footer.tagline', { lng: 'zh' }));
  expect(read('home:footer.tagline')).toMatch(/\p{Script=Han}/u);
  expect(read('common:no.such', { defaultValue: 'Otherwise' })).toBe('Otherwise');
  expect(read('common:no.such')).toBe('no.such');
});

test('Traditional Chinese: a failed load changes nothing, the next one works, and the way back keeps the script', async () => {
  const { i18n, setDisplayLocale, useLocaleStore } = start();
  await setDisplayLocale('en');
  mockHantLoad = () => Promise.reject(new Error('offline'));
  await expect(setDisplayLocale('zh-Hant')).rejects.toThrow('offline');
  expect([i18n.language, useLocaleStore.getState().locale]).toEqual(['en', 'en']);

  mockHantLoad = async () => {};
  await expect(setDisplayLocale('zh-Hant')).resolves.toBe(true);
  expect(i18n.t('common:retry')).toBe('重試');
  await setDisplayLocale('en');
  expect(useLocaleStore.getState()).toMatchObject({ locale: 'en', script: 'Hant' });
  expect(i18n.t('common:retry')).toBe('Retry');
});

test.each([
  ['succeeds', () => Promise.resolve()],
  ['fails', () => Promise.reject(new Error('offline'))],
])('the last choice wins when the overtaken load %s', async (_, end) => {
  const { i18n, setDisplayLocale, useLocaleStore } = start();
  let finish!: () => void;
  mockHantLoad = () => new Promise<void>((resolve) => (finish = resolve)).then(end);
  const overtaken = setDisplayLocale('zh-Hant');
  await expect(setDisplayLocale('zh')).resolves.toBe(true);
  finish();
  await expect(overtaken).resolves.toBe(false);
  expect(useLocaleStore.getState()).toMatchObject({ locale: 'zh', script: 'Hans' });
  expect(i18n.language).toBe('zh');
});

test('a stored Traditional display shows Simplified texts until its tables are here', async () => {
  await AsyncStorage.setItem('locale-store', '{"state":{"locale":"zh","script":"Hant"},"version":0}');
  const { getDisplayLocale, i18n, loadHantResources } = start();
  await new Promise((resolve) => setTimeout(resolve, 0));
  expect(getDisplayLocale()).toBe('zh-Hant');
  expect(i18n.language).not.toBe('zh-Hant');
  await loadHantResources();
  expect(i18n.language).toBe('zh-Hant');
});

test('on the web a namespace downloads with its first reader, again and again until it is here', async () => {
  jest.useFakeTimers();
  let failures = 2;
  const basics = { en: { title: 'Thai Basics' }, zh: { title: '泰语基础' } };
  jest.doMock('./startTables', () => jest.requireActual('./startTables.web'));
  jest.doMock('@/platform/downloadPart', () => jest.requireActual('@/platform/downloadPart.web'));
  jest.doMock('./textChunks', () => ({
    TEXT_CHUNKS: {
      basics: async () => {
        if (failures-- > 0) throw new Error('offline');
        return basics;
      },
    } satisfies Partial<Record<TextNamespace, () => Promise<typeof basics>>>,
  }));
  const { i18n, loadTexts, setDisplayLocale } = start();
  await setDisplayLocale('en');
  expect(i18n.hasLoadedNamespace('nav')).toBe(true);
  expect(i18n.hasLoadedNamespace('basics')).toBe(false);
  const loaded = loadTexts('basics');
  await jest.advanceTimersByTimeAsync(2000);
  await loaded;
  expect(i18n.t('basics:title')).toBe('Thai Basics');
  await setDisplayLocale('zh');
  expect(i18n.t('basics:title')).toBe('泰语基础');
  jest.useRealTimers();
});
