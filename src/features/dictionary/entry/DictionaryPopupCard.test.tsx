import { act, fireEvent, render, screen } from '@testing-library/react-native';

import type { DictionaryLookupResponse } from '@/features/words/types';
import { useLocaleStore } from '@/locales/localeStore';
import { ApiError } from '@/services/apiClient';
import { showToast } from '@/stores/toastStore';
import { wordSavedSlot } from '@/stores/wordSaved';

import { lookupDictionaryWord, removeDictionaryWord, saveDictionaryWord } from '../api';
import { openDictionaryLookupPage } from '../quickLookup';
import { DictionaryPopupCard } from './DictionaryPopupCard';

jest.mock('../api');
jest.mock('@/services/audio/useAudio', () => ({
  useAudio: () => ({ play: jest.fn(), playingText: null, isPlaying: false }),
}));
jest.mock('../quickLookup', () => ({ openDictionaryLookupPage: jest.fn() }));
jest.mock('@/stores/toastStore', () => {
  const show = jest.fn();
  return { ...jest.requireActual('@/stores/toastStore'), showToast: show, useToast: () => ({ show }) };
});

const lookUp = jest.mocked(lookupDictionaryWord);
const save = jest.mocked(saveDictionaryWord);

function entryReply(thai: string, more: Partial<DictionaryLookupResponse> = {}): DictionaryLookupResponse {
  return { outcome: 'entry', data: { thai, senses: [{ translations: { en: `about ${thai}` } }] }, ...more };
}

const onClose = jest.fn();

async function open(word: string) {
  render(<DictionaryPopupCard visible word={word} onClose={onClose} />);
  await act(async () => {});
}

const press = (testID: string) => act(async () => fireEvent.press(screen.getByTestId(testID)));

beforeEach(async () => {
  jest.clearAllMocks();
  await act(async () => useLocaleStore.getState().setLocale('en'));
});

test('a chosen suggestion takes the word’s place, also for the AI search', async () => {
  lookUp.mockResolvedValueOnce({ outcome: 'suggestions', suggestions: [{ thai: 'กิน' }] });
  await open('กิม');
  lookUp.mockResolvedValueOnce({ outcome: 'not_found' });
  await act(async () => fireEvent.press(screen.getByText('กิน')));
  lookUp.mockResolvedValueOnce(entryReply('กิน', { isAiResult: true }));
  await press('dictionary-popup-ai-search-button');
  expect(lookUp.mock.calls.map(([request]) => request)).toEqual([
    { word: 'กิม' },
    { word: 'กิน' },
    { word: 'กิน', aiFallback: true },
  ]);

  await press('dictionary-popup-open-dictionary-button');
  expect(onClose).toHaveBeenCalled();
  expect(openDictionaryLookupPage).toHaveBeenCalledWith('กิน', { ai: true });
});

test('an AI search that failed is repeated with one press; who says no to AI keeps what was offered', async () => {
  lookUp.mockResolvedValueOnce({ outcome: 'suggestions', suggestions: [{ thai: 'กิน' }] });
  await open('กิม');
  lookUp.mockRejectedValueOnce(new ApiError(451, { code: 'AI_CONSENT_REQUIRED' }));
  await press('dictionary-popup-search-anyway-button');
  expect(screen.queryByText('กิน')).toBeOnTheScreen();

  lookUp.mockRejectedValueOnce(new ApiError(429));
  await press('dictionary-popup-search-anyway-button');
  expect(screen.queryByText('Too many searches. Please try again in a moment.')).toBeOnTheScreen();
  lookUp.mockResolvedValueOnce(entryReply('กิม', { isAiResult: true }));
  await act(async () => fireEvent.press(screen.getByText('Retry')));
  expect(lookUp).toHaveBeenLastCalledWith({ word: 'กิม', aiFallback: true });
  expect(screen.queryByText('about กิม')).toBeOnTheScreen();
});

test('a late reply for another word is dropped', async () => {
  let answerFirst: (reply: DictionaryLookupResponse) => void = () => {};
  lookUp.mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)));
  await open('หมา');
  lookUp.mockResolvedValueOnce(entryReply('แมว'));
  screen.rerender(<DictionaryPopupCard visible word="แมว" onClose={onClose} />);
  await act(async () => answerFirst(entryReply('หมา')));
  expect(screen.queryByText('about แมว')).toBeOnTheScreen();
  expect(screen.queryByText('about หมา')).toBeNull();
});

test('an AI entry is saved by its text, then known by its identifier, and can be removed again', async () => {
  const showElsewhere = jest.fn();
  const leave = wordSavedSlot.add(showElsewhere);
  lookUp.mockResolvedValueOnce(entryReply('กิน', { savable: true, isAiResult: true }));
  await open('กิน');
  save.mockResolvedValue({ globalWordId: 'w1' });
  await press('dictionary-popup-save-button');
  expect(save).toHaveBeenLastCalledWith({ thai: 'กิน', aiResult: true });

  // At first another list holds it still.
  jest.mocked(removeDictionaryWord).mockResolvedValueOnce(true).mockResolvedValueOnce(false);
  await press('dictionary-popup-save-button');
  expect(removeDictionaryWord).toHaveBeenCalledWith('กิน');
  await press('dictionary-popup-save-button');
  expect(save).toHaveBeenLastCalledWith({ globalWordId: 'w1' });
  await press('dictionary-popup-save-button');
  expect(showElsewhere.mock.calls).toEqual([
    ['w1', true],
    ['w1', true],
    ['w1', true],
    ['w1', false],
  ]);
  leave();
});

test.each([
  [new ApiError(403, { code: 'FULL', detail: 'Your word book is full' }), 'Your word book is full'],
  [new Error('offline'), 'Save failed'],
])('%s leaves the word unsaved and says why', async (failure, text) => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  lookUp.mockResolvedValueOnce(entryReply('กิน', { savable: true }));
  await open('กิน');
  save.mockRejectedValueOnce(failure);
  await press('dictionary-popup-save-button');
  expect(showToast).toHaveBeenCalledWith(text, 'error');
  expect(screen.getByTestId('dictionary-popup-save-button')).toBeEnabled();
  expect(screen.queryByText('Add to Word Book')).toBeOnTheScreen();
  warn.mockRestore();
});
