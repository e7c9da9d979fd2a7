import { act, renderHook } from '@testing-library/react-native';

import { ApiError } from '@/services/apiClient';
import { getToast, pressToastButton, subscribeToast } from '@/stores/toastStore';

import { fetchWordListDetail, fetchWordListPage } from '../api';
import { suspendWord, suspendWords, undoSuspendWords, unsuspendWord } from '../suspendedWords/api';
import type { WordListEntry, WordListPage } from '../types';
import { createEntryPages } from './entryPages';
import { useMarkKnown } from './useMarkKnown';

beforeAll(() => void subscribeToast(() => {}));

jest.mock('../api');
jest.mock('../suspendedWords/api', () => ({
  ...jest.requireActual('../suspendedWords/api'),
  suspendWord: jest.fn(),
  suspendWords: jest.fn(),
  undoSuspendWords: jest.fn(),
  unsuspendWord: jest.fn(),
}));

const entryOf = (word: string): WordListEntry => ({
  id: `e-${word}`,
  globalWordId: word,
  globalWord: { thai: word },
  boundSense: { translations: { zh: '', en: '' } },
  progress: word === 'learned' ? { suspendedAt: null } : null,
});
const words = ['new', 'learned', 'third'];
const settled = () => act(() => new Promise((resolve) => setTimeout(resolve, 0)));

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(suspendWord).mockResolvedValue(undefined);
  jest.mocked(unsuspendWord).mockResolvedValue({ nextReview: null });
  jest.mocked(fetchWordListDetail).mockResolvedValue({ data: {} as WordListPage });
  jest
    .mocked(fetchWordListPage)
    .mockImplementation(async () => ({ data: { words: { data: words.map(entryOf) } } as WordListPage }));
});

async function open() {
  const pages = createEntryPages('list', '');
  pages.open();
  await settled();
  const { result } = renderHook(() => useMarkKnown(pages));
  const entry = (word: string) =>
    pages.store.getState().entries.find(({ globalWordId }) => globalWordId === word)!;
  return { pages, entry, marks: result.current };
}
async function undo() {
  act(() => pressToastButton(getToast()!));
  await settled();
}

test('a learned word gets its progress back when its mark is undone', async () => {
  jest.mocked(unsuspendWord).mockResolvedValue({ nextReview: '2027-01-02' });
  const { entry, marks } = await open();
  await act(() => marks.mark(entry('learned')));
  expect(entry('learned').progress?.suspendedAt).toEqual(expect.any(String));
  await undo();
  expect(unsuspendWord).toHaveBeenCalledWith('learned', { undo: true });
  expect(entry('learned').progress).toEqual({ suspendedAt: null });
});

test('an undo never overrides what happened to the word since', async () => {
  const { entry, marks } = await open();
  await act(() => marks.mark(entry('new')));
  const firstToast = getToast()!;
  await act(() => marks.unmark(entry('new')));
  await act(() => marks.mark(entry('new')));
  jest.mocked(unsuspendWord).mockClear();
  act(() => firstToast.actionButton!.onPress());
  await settled();
  expect(unsuspendWord).not.toHaveBeenCalled();
  expect(getToast()?.message).toBe('This word just changed, so this action was not applied.');
});

test('one change of a word at a time', async () => {
  const { entry, marks } = await open();
  await act(() => Promise.all([marks.mark(entry('new')), marks.mark(entry('new'))]));
  expect(suspendWord).toHaveBeenCalledTimes(1);
});

test('a word that another device has unmarked shows so, without an undo', async () => {
  const { entry, marks } = await open();
  await act(() => marks.mark(entry('new')));
  jest.mocked(unsuspendWord).mockRejectedValue(new ApiError(404, { code: 'WORD_NOT_SUSPENDED' }));
  await undo();
  expect(entry('new').progress).toBeNull();
  expect(getToast()?.action).not.toBe('error');

  await act(() => marks.mark(entry('new')));
  await act(() => marks.unmark(entry('new')));
  expect(entry('new').progress).toEqual({ suspendedAt: null });
  expect(getToast()).toMatchObject({ action: 'info', actionButton: undefined });
});

test('a batch marks what the server took, and its undo loads the list again when words were left out', async () => {
  const { entry, marks } = await open();
  jest
    .mocked(suspendWords)
    .mockResolvedValue({ suspendedIds: ['new', 'learned'], skippedIds: ['third'], suspendedAt: 'now' });
  await act(() => marks.markAll(words));
  expect(words.map((word) => entry(word).progress?.suspendedAt)).toEqual(['now', 'now', undefined]);
  expect(getToast()?.message).toBe(
    'Marked 2 words as mastered. 1 word is no longer available and was skipped',
  );

  jest
    .mocked(undoSuspendWords)
    .mockResolvedValue({ restoredIds: ['learned'], deletedIds: [], skippedIds: ['new'] });
  jest.mocked(fetchWordListPage).mockClear();
  await undo();
  expect(undoSuspendWords).toHaveBeenCalledWith(['new', 'learned']);
  expect(fetchWordListPage).toHaveBeenCalledTimes(1);
});
