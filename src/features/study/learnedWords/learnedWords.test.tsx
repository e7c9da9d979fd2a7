import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';

import { apiClient } from '@/services/apiClient';
import { ApiError } from '@/services/apiErrors';
import { getToast, pressToastButton, subscribeToast } from '@/stores/toastStore';
import { useUiStore } from '@/stores/uiStore';
import { ColumnContentAreaOnly } from '@/ui/layout/contentColumns';

import { LearnedWordsScreen } from './LearnedWordsScreen';
import { isMastered } from './mastery';
import type { LearnedFilter, LearnedWordEntry } from './types';

beforeAll(() => void subscribeToast(() => {}));

let mockParams: { word?: string };
const mockSetParams = jest.fn();
jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  Stack: { Screen: () => null },
  useLocalSearchParams: () => mockParams,
  useRouter: () => ({ setParams: mockSetParams }),
  usePathname: () => '/learned-words',
  useNavigation: () => ({}),
}));

jest.mock('@/services/audio/useAudio', () => ({
  useAudio: () => ({ playingText: null, play: jest.fn(), playFromUrl: jest.fn() }),
}));

const ALREADY_GONE = new ApiError(404, { code: 'WORD_NOT_SUSPENDED' });

/** What the server holds; it sorts and pages as the real one does. */
let learned: LearnedWordEntry[];
/** Words that had never been learned before they were marked. */
let unknown: Set<string>;
let get: jest.SpyInstance;

const word = (number: number): LearnedWordEntry => ({
  id: `row-${number}`,
  globalWord: { id: `w-${number}`, thai: `คำ${number}`, senses: [{ id: 's' }] },
  boundSense: { translations: { zh: `词${number}`, en: `word ${number}` } },
  suspendedAt: null,
  mastery: 20,
});

function answer(path: string) {
  const query = new URLSearchParams(path.split('?')[1]);
  const filter = query.get('filter') as LearnedFilter;
  const [page, limit] = ['page', 'limit'].map((name) => Number(query.get(name)));
  const found = learned.filter((entry) => filter === 'all' || isMastered(entry) === (filter === 'mastered'));
  return {
    entries: found.slice((page - 1) * limit, page * limit),
    stats: { total: learned.length, masteredCount: learned.filter(isMastered).length },
    pagination: { hasMore: found.length > page * limit },
  };
}

function setMark(path: string, suspendedAt: string | null) {
  const id = /[^/]+$/.exec(path.split('?')[0])![0];
  learned = learned.map((entry) => (entry.globalWord.id === id ? { ...entry, suspendedAt } : entry));
  if (suspendedAt || !unknown.has(id)) return { nextReview: '2030-01-01' };
  learned = learned.filter((entry) => entry.globalWord.id !== id);
  return { nextReview: null };
}

beforeEach(() => {
  mockParams = {};
  learned = Array.from({ length: 45 }, (_, index) => word(index));
  unknown = new Set();
  useUiStore.setState({ hasSeenMarkKnownConfirm: true });
  get = jest.spyOn(apiClient, 'get').mockImplementation(async (path) => answer(path));
  jest.spyOn(apiClient, 'put').mockImplementation(async (path) => setMark(path, '2029-12-31'));
  jest.spyOn(apiClient, 'delete').mockImplementation(async (path) => setMark(path, null));
});
afterEach(() => jest.restoreAllMocks());

const settled = () => act(() => new Promise((resolve) => setTimeout(resolve, 0)));
const list = () => screen.getByTestId('learned-words-list');
const rows = () => (list().props.data as LearnedWordEntry[]).map(({ globalWord }) => globalWord.id);
async function press(testID: string) {
  fireEvent.press(screen.getByTestId(testID));
  await settled();
}
async function open() {
  render(
    <ColumnContentAreaOnly>
      <LearnedWordsScreen />
    </ColumnContentAreaOnly>,
  );
  await settled();
}
async function scrollToEnd() {
  await act(async () => list().props.onEndReached());
  await settled();
}
const hero = () => screen.getByTestId('learned-words-hero');

test('a word that leaves the filter keeps its row, and no other word is skipped', async () => {
  await open();
  await press('learned-words-filter-learning');
  await press('word-mark-known-2');
  expect(rows()).toContain('w-2');
  expect(hero()).toHaveTextContent('Learned Words45words1Mastered');
  await scrollToEnd();
  expect(rows()).toHaveLength(21);
  await scrollToEnd();
  await scrollToEnd();
  expect(rows()).toEqual(Array.from({ length: 45 }, (_, index) => `w-${index}`));
  expect(screen.getByText('All 45 words shown')).toBeOnTheScreen();
});

test('no word is skipped when one is marked while a page is on its way', async () => {
  await open();
  await press('learned-words-filter-learning');
  let deliver = () => {};
  get.mockImplementationOnce((path) => {
    const reply = answer(path);
    return new Promise((resolve) => (deliver = () => resolve(reply)));
  });
  await act(async () => list().props.onEndReached());
  await press('word-mark-known-0');
  deliver();
  await settled();
  await scrollToEnd();
  await scrollToEnd();
  expect(rows()).toHaveLength(45);
});

test('marks are undone from their toasts, until something newer happens', async () => {
  unknown.add('w-0');
  await open();
  await press('word-mark-known-0');
  const undoMark = getToast()!;
  await press('word-unsuspend-0'); // it is a new word now
  expect(getToast()?.message).toBe("Unmarked. It's back in your new words.");
  expect(hero()).toHaveTextContent('Learned Words44words0Mastered');

  act(() => undoMark.actionButton!.onPress());
  await settled();
  expect(apiClient.delete).toHaveBeenCalledTimes(1);

  learned = [word(0), ...learned];
  act(() => pressToastButton(getToast()!));
  await settled();
  expect(hero()).toHaveTextContent('Learned Words45words1Mastered');
  expect(screen.getByTestId('word-unsuspend-0')).toBeOnTheScreen();
});

test('a mark that is gone already counts as taken back', async () => {
  learned[0].suspendedAt = '2029-01-01';
  await open();
  learned = learned.map((entry) => ({ ...entry, suspendedAt: null }));
  jest.mocked(apiClient.delete).mockRejectedValueOnce(ALREADY_GONE);
  await press('word-unsuspend-0');
  expect(getToast()?.message).toBe('This word is no longer marked as mastered.');
  expect(screen.getByTestId('word-mark-known-0')).toBeOnTheScreen();
  expect(hero()).toHaveTextContent('Learned Words45words0Mastered');
});

test('a failed first page can be tried again; a later failure keeps the rows', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  get.mockRejectedValueOnce(new Error('broken'));
  await open();
  expect(screen.getByTestId('learned-words-error')).toBeOnTheScreen();
  await press('learned-words-error-retry');
  expect(rows()).toHaveLength(20);
  get.mockRejectedValueOnce(new Error('broken'));
  await scrollToEnd();
  expect(getToast()?.message).toBe('Failed to load. Please try again later.');
  expect(rows()).toHaveLength(20);
  await scrollToEnd();
  expect(rows()).toHaveLength(40);
});

test('a first page that fails after a pull is no empty list', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  get.mockReturnValueOnce(new Promise(() => {})).mockRejectedValueOnce(new Error('broken'));
  await open();
  await act(async () => list().props.refreshControl.props.onRefresh());
  await settled();
  expect(screen.getByTestId('learned-words-error')).toBeOnTheScreen();
});

test('a wide window shows the word that the address names, else the first', async () => {
  const narrow = Dimensions.get('window');
  await act(async () => Dimensions.set({ window: { ...narrow, width: 1280 } }));
  mockParams = { word: 'row-3' };
  await open();
  expect(screen.getByTestId('learned-words-detail')).toHaveAccessibleName('คำ3');
  learned = learned.filter(({ id }) => id !== 'row-3');
  await act(async () => list().props.refreshControl.props.onRefresh());
  await settled();
  expect(screen.getByTestId('learned-words-detail')).toHaveAccessibleName('คำ0');
  expect(mockSetParams).toHaveBeenLastCalledWith({ word: 'row-0' });
  await act(async () => Dimensions.set({ window: narrow }));
});
