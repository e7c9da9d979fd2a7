import { act, renderHook } from '@testing-library/react-native';

import { useLocaleStore } from '@/locales/localeStore';
import { keyValueStore } from '@/platform/keyValueStore';
import { ApiError } from '@/services/apiErrors';
import * as telemetry from '@/services/telemetry';
import { fetchUserPreferences } from '@/stores/userPreferences';

import * as api from '../api';
import { useDictionaryStore } from '../dictionaryStore';
import { getSearchHistory } from './searchHistory';
import { canBeLearned } from './searchRules';
import { useDictionarySearch } from './useDictionarySearch';

jest.mock('../api');
jest.mock('@/stores/userPreferences');
jest.mock('@/shell/routing/navigateTo', () => ({ navigateTo: jest.fn() }));
jest.mock('@/services/telemetry', () => ({
  studyLogger: { info: jest.fn(), warn: jest.fn() },
  trackDictionaryOpened: jest.fn(),
  trackDictionarySearch: jest.fn(),
  trackDictionaryResultViewed: jest.fn(),
  trackDictionaryAddedToWordbook: jest.fn(),
}));

const suggest = jest.mocked(api.fetchSuggestions);
const lookUp = jest.mocked(api.lookupDictionaryWord);
const lookUpReverse = jest.mocked(api.lookupReverse);

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

async function open(listDetail = false) {
  const { result } = renderHook(() => useDictionarySearch({ listDetail }));
  await wait(0);
  const type = (text: string) => act(() => result.current.handleChangeText(text));
  return { result, type };
}

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  useLocaleStore.setState({ locale: 'en' });
  await keyValueStore.removeItem('dictionary-search-history');
  useDictionaryStore.getState().reset();
  const preferences = { autoAnalyze: false, autoAddToWordbook: false, dictionaryPersonalNote: 'my note' };
  jest.mocked(fetchUserPreferences).mockResolvedValue({ data: preferences });
  suggest.mockImplementation(async (query) => ({ data: [{ thai: `${query}!` }] }));
  lookUp.mockImplementation(async ({ word }) => ({ outcome: 'entry', data: { thai: word }, savable: true }));
  lookUpReverse.mockResolvedValue({
    data: { chinese: 'eat', entries: [{ thai: 'กิน', origin: 'dictionary' }] },
  });
});
afterEach(() => jest.useRealTimers());

test('a pause in typing asks once, for the last text, and what is newer wins', async () => {
  const { result, type } = await open();
  for (const text of ['ก', 'กิ', 'กิน']) type(text);
  await wait(299);
  expect(suggest).not.toHaveBeenCalled();
  await wait(1);
  expect(suggest.mock.calls).toEqual([['กิน', expect.objectContaining({ limit: 10, locale: 'en' })]]);
  expect(result.current).toMatchObject({ showSuggestions: true, suggestions: [{ thai: 'กิน!' }] });

  let answerLate!: (reply: { data: { thai: string }[] }) => void;
  suggest.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
  type('น');
  await wait(300);
  type('น้ำ');
  await wait(300);
  answerLate({ data: [{ thai: 'late' }] });
  await wait(0);
  expect(result.current.suggestions).toEqual([{ thai: 'น้ำ!' }]);
});

test('a search is reported, remembered, and keeps suggestions away until the text changes', async () => {
  const { result, type } = await open();
  type('  สวัสดี  ');
  await act(() => result.current.handleSubmit());
  expect(lookUp).toHaveBeenCalledWith({ word: 'สวัสดี' });
  expect(telemetry.trackDictionarySearch).toHaveBeenCalledWith(6, 'thai_to_chinese');
  expect(telemetry.trackDictionaryResultViewed).toHaveBeenCalledTimes(1);
  expect(await getSearchHistory()).toEqual(['สวัสดี']);
  await wait(300);
  expect(result.current).toMatchObject({ showSuggestions: false, hasResults: true, history: ['สวัสดี'] });

  type('สวัส');
  await wait(300);
  expect(result.current).toMatchObject({ showSuggestions: true, hasResults: false, lookupResult: null });
  type('สวัสดี');
  expect(result.current).toMatchObject({ showSuggestions: false, lookupResult: { thai: 'สวัสดี' } });
});

test('an entry stays in sight though its word was asked for in another spelling', async () => {
  const { result } = await open();
  lookUp.mockResolvedValueOnce({ outcome: 'entry', data: { thai: 'แมว' } });
  await act(() => useDictionaryStore.getState().smartSearch('เเมว'));
  await wait(300);
  expect(result.current).toMatchObject({ showSuggestions: false, lookupResult: { thai: 'แมว' } });
});

test('a failure stays in sight until the text changes, and the same search is repeated with one press', async () => {
  const { result, type } = await open();
  type('eat');
  await act(() => result.current.handleSubmit());
  lookUpReverse.mockRejectedValueOnce(new ApiError(429));
  await act(() => result.current.handleAskAiReverse('eat'));
  await act(() => result.current.handleRetry());
  const asked = lookUpReverse.mock.calls.map(([{ aiFallback }]) => aiFallback);
  expect(asked).toEqual([false, true, true]);

  // From another screen, which doesn't say that the text has been searched.
  lookUp.mockRejectedValueOnce(new Error('offline'));
  await act(() => useDictionaryStore.getState().smartSearch('กิน'));
  await wait(300);
  expect(result.current).toMatchObject({ error: 'Lookup failed', showSuggestions: false });
  type('น้ำ');
  await wait(300);
  expect(result.current.showSuggestions).toBe(true);
  await act(() => result.current.handleRetry());
  expect(lookUp).toHaveBeenLastCalledWith({ word: 'น้ำ' });
});

test('clearing the box drops the answer, but not what the user set for all searches', async () => {
  const { result, type } = await open();
  type('กิน');
  await act(() => result.current.handleSubmit());
  type('   ');
  expect(result.current).toMatchObject({ searchQuery: '', lookupResult: null, showHistory: true });
  expect(useDictionaryStore.getState().userPersonalNote).toBe('my note');
});

test('beside a list, a candidate’s entry leaves the list in place and is asked for once', async () => {
  const { result, type } = await open(true);
  type('eat');
  await act(() => result.current.handleSubmit());
  await act(() => result.current.handleSelectReverseWord('กิน', 'dictionary'));
  await act(() => result.current.handleSelectReverseWord('กิน', 'dictionary'));
  expect(lookUp).toHaveBeenCalledTimes(1);
  expect(result.current).toMatchObject({
    searchQuery: 'eat',
    selected: { thai: 'กิน', origin: 'dictionary' },
    listReverseResult: { chinese: 'eat' },
    lookupResult: { thai: 'กิน' },
  });
});

test('a saved word opens the choice of lists', async () => {
  jest.mocked(api.saveDictionaryWord).mockResolvedValue({ globalWordId: 'w' });
  const { result, type } = await open();
  type('กิน');
  await act(() => result.current.handleSubmit());
  await act(() => result.current.handleSave());
  expect(telemetry.trackDictionaryAddedToWordbook).toHaveBeenCalledWith('กิน');
  expect(result.current.wordListPickerVisible).toBe(true);
  act(() => result.current.closeWordListPicker());
  await act(() => result.current.handleSave());
  expect(api.saveDictionaryWord).toHaveBeenCalledTimes(1);
  expect(result.current.wordListPickerVisible).toBe(true);
});

test.each([
  [{ zh: '', en: 'eat' }, 'zh', false],
  [{ zh: '吃' }, 'en', true],
  [{ zh: '吃', en: ' ' }, 'en', false],
  [undefined, 'en', false],
] as const)('with the meaning %j, learning in %s is possible: %s', (translations, locale, isPossible) => {
  const senses = translations && [{ translations }];
  expect(canBeLearned({ thai: 'กิน', senses }, locale)).toBe(isPossible);
});
