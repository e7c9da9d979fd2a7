import { router } from 'expo-router';

import { useDictionaryUiStore } from '@/stores/dictionaryUiStore';

import { useDictionaryStore } from './dictionaryStore';
import { consumePendingAiLookup, openDictionaryLookupPage, triggerDictionaryLookup } from './quickLookup';
import { addToSearchHistory } from './search/searchHistory';
import { buildTikoAskPrompt, buildTutorAskUrl } from './tutorAskPrompt';

jest.mock('expo-router', () => ({ router: { navigate: jest.fn() } }));
jest.mock('./search/searchHistory');

const smartSearch = jest.fn(async () => {});
const aiSearch = jest.fn(async () => {});

beforeEach(() => {
  jest.clearAllMocks();
  useDictionaryStore.setState({
    smartSearch,
    aiSearch,
    loadUserPreferences: async () => {},
    searchQuery: '',
  });
  useDictionaryUiStore.setState({ isQuickSheetOpen: false });
});

test('a look-up opens the sheet and is remembered, blanks do nothing', () => {
  triggerDictionaryLookup('   ');
  expect(useDictionaryUiStore.getState().isQuickSheetOpen).toBe(false);
  triggerDictionaryLookup(' กิน ');
  expect(useDictionaryUiStore.getState().isQuickSheetOpen).toBe(true);
  expect(smartSearch).toHaveBeenCalledWith('กิน');
  expect(addToSearchHistory).toHaveBeenCalledTimes(1);
});

test('the dictionary page searches with AI when it was opened so, once', () => {
  openDictionaryLookupPage('กิน', { ai: true });
  expect(router.navigate).toHaveBeenCalledWith({ pathname: '/dictionary/lookup', params: { word: 'กิน' } });
  const ai = consumePendingAiLookup('กิน');
  triggerDictionaryLookup('กิน', { openSheet: false, ai });
  expect(aiSearch).toHaveBeenCalledWith('กิน');
  expect(useDictionaryStore.getState().searchQuery).toBe('กิน');
  expect(useDictionaryUiStore.getState().isQuickSheetOpen).toBe(false);
  expect(consumePendingAiLookup('กิน')).toBe(false);

  openDictionaryLookupPage('กิน', { ai: true });
  expect(consumePendingAiLookup('น้ำ')).toBe(false);
  expect(consumePendingAiLookup('กิน')).toBe(false);
});

test.each([
  ['Explain {word} and {word}', ' ไป ', 'Explain ไป and ไป'],
  ['Explain:', 'ไป', 'Explain: ไป'],
  ['', 'ไป', 'ไป'],
  ['Say {word}', '$&', 'Say $&'],
])('the template %j asks about %j', (template, word, prompt) => {
  expect(buildTikoAskPrompt(template, word)).toBe(prompt);
});

test('the question survives its address', () => {
  const url = new URL(buildTutorAskUrl('ไป & มา?'), 'http://app');
  expect(url.searchParams.get('ask')).toBe('ไป & มา?');
});
