import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import * as mockReact from 'react';
import { Dimensions } from 'react-native';

import { apiClient } from '@/services/apiClient';
import { ApiError } from '@/services/apiErrors';
import { getToast, subscribeToast } from '@/stores/toastStore';
import { ColumnContentAreaOnly } from '@/ui/layout/contentColumns';

import type { WordList } from '../types';
import { WordListScreen, type WordListTab } from './WordListScreen';

beforeAll(() => void subscribeToast(() => {}));

let mockComeBack: () => void;
jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  router: { push: jest.fn() },
  useFocusEffect(effect: () => void) {
    const [visits, setVisits] = mockReact.useState(0);
    mockReact.useEffect(() => {
      const before = mockComeBack;
      mockComeBack = () => {
        before?.();
        setVisits((count) => count + 1);
      };
    }, []);
    mockReact.useEffect(effect, [effect, visits]);
  },
}));

const list = (id: string, more: Partial<WordList> = {}) =>
  ({
    id,
    name: id,
    isOfficial: false,
    isSubscribed: false,
    wordCount: 5,
    learnedCount: 0,
    ...more,
  }) as WordList;

/** By path, or by its beginning. */
let replies: Record<string, unknown>;
let get: jest.SpyInstance;

beforeEach(() => {
  jest.clearAllMocks();
  mockComeBack = () => {};
  replies = {
    '/api/word-lists/public?tab=official': [list('Food', { isOfficial: true }), list('Travel'), list('Home')],
    '/api/word-lists/public?tab=community': [list('Zoo', { author: { name: '' } })],
    '/api/word-lists': [
      list('Mine', { isSubscribed: true, learnedCount: 3 }),
      list('Yours', { wordCount: 10 }),
    ],
  };
  get = jest.spyOn(apiClient, 'get').mockImplementation(async (path) => {
    const key = Object.keys(replies).find((beginning) => path.startsWith(beginning));
    const reply = replies[key!];
    if (reply instanceof Error) throw reply;
    return Array.isArray(reply) ? { data: reply } : reply;
  });
});
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const asked = () => get.mock.calls.map(([path]) => path as string);
const texts = (testID: string) =>
  screen.getAllByTestId(testID).map((element) => element.props.accessibilityLabel ?? element);

async function open(tab?: WordListTab) {
  jest.useFakeTimers();
  render(
    <ColumnContentAreaOnly>
      <WordListScreen initialSubTab={tab} />
    </ColumnContentAreaOnly>,
  );
  await pass(0);
}

test('shows the common lists and counts the learner’s own', async () => {
  await open();
  expect(texts('word-list-row')).toHaveLength(3);
  expect(screen.getByTestId('word-lists-tab-mine')).toHaveTextContent('My Lists 2');
  fireEvent.press(screen.getAllByTestId('word-list-row')[1]);
  expect(router.push).toHaveBeenCalledWith('/word-lists/Travel');

  replies['/api/word-lists'] = new Error('offline');
  await act(async () => mockComeBack());
  expect(screen.getByTestId('word-lists-tab-mine')).toHaveTextContent('My Lists');
  expect(texts('word-list-row')).toHaveLength(3);
});

test('pairs the rows on wide windows', async () => {
  const narrow = Dimensions.get('window');
  await act(async () => Dimensions.set({ window: { ...narrow, width: 1200 } }));
  await open();
  expect(screen.getAllByTestId('word-list-row-pair')).toHaveLength(2);
  await act(async () => Dimensions.set({ window: narrow }));
});

test('subscribes once for two quick presses, and says so when it fails', async () => {
  await open();
  let answer = () => {};
  const post = jest
    .spyOn(apiClient, 'post')
    .mockReturnValueOnce(new Promise((resolve) => (answer = () => resolve(undefined))));
  const [first, second] = screen.getAllByTestId('word-list-subscribe');
  fireEvent.press(first);
  fireEvent.press(first);
  expect(post.mock.calls).toEqual([['/api/word-lists/public', { listId: 'Food' }]]);
  expect(first).toHaveTextContent('Adding...');
  answer();
  await pass(0);
  expect(screen.getByTestId('word-list-unsubscribe')).toHaveTextContent('Added');

  post.mockRejectedValueOnce(new Error('offline'));
  fireEvent.press(second);
  await pass(0);
  expect(getToast()?.message).toBe('Failed to subscribe');
  expect(screen.getAllByTestId('word-list-subscribe')).toHaveLength(2);
});

test('shows a list as it is after it was added here and left on its own page', async () => {
  await open();
  jest.spyOn(apiClient, 'post').mockResolvedValue(undefined);
  const official = '/api/word-lists/public?tab=official';
  replies[official] = [list('Food', { isSubscribed: true })];
  replies['/api/word-lists'] = [list('Mine'), list('Yours'), list('Food')];
  fireEvent.press(screen.getAllByTestId('word-list-subscribe')[0]);
  await pass(0);
  expect(screen.getByTestId('word-list-unsubscribe')).toBeOnTheScreen();
  expect(screen.getByTestId('word-lists-tab-mine')).toHaveTextContent('My Lists 3');
  replies[official] = [list('Food')];
  await act(async () => mockComeBack());
  expect(screen.getByTestId('word-list-subscribe')).toBeOnTheScreen();
});

test('searches shared lists once the typing rests', async () => {
  await open('community');
  expect(screen.getByText('Anonymous User · 5 words')).toBeOnTheScreen();
  get.mockClear();
  const search = (text: string) => fireEvent.changeText(screen.getByTestId('community-search-input'), text);
  search('  street');
  await pass(300);
  search('street food ');
  await pass(349);
  expect(asked()).toEqual([]);
  fireEvent.press(screen.getByTestId('community-sort-most-words'));
  replies['/api/word-lists/public?tab=community'] = [];
  await pass(350);
  expect(asked()).toEqual([
    '/api/word-lists/public?tab=community&sortBy=wordCount&limit=48&page=1',
    '/api/word-lists/public?tab=community&sortBy=wordCount&limit=48&page=1&search=street+food',
  ]);
  expect(screen.getByText('No matching word lists found')).toBeOnTheScreen();
  fireEvent.press(screen.getByTestId('community-clear-search'));
  expect(screen.getByText('No word lists shared by users yet')).toBeOnTheScreen();
});

test('keeps shared lists when a later load fails', async () => {
  await open('community');
  replies['/api/word-lists/public?tab=community'] = new ApiError(500);
  fireEvent.press(screen.getByTestId('community-sort-most-words'));
  await pass(0);
  expect(screen.getByTestId('community-inline-error')).toHaveTextContent(/^Network error/);
  expect(texts('word-list-row')).toHaveLength(1);
  replies['/api/word-lists/public?tab=community'] = [list('Zoo'), list('Sea')];
  fireEvent.press(screen.getByTestId('community-inline-error-retry'));
  await pass(0);
  expect(screen.queryByTestId('community-inline-error')).toBeNull();
  expect(texts('word-list-row')).toHaveLength(2);
});

test('finds words in the learner’s lists, and shows the lists again while they type', async () => {
  await open('mine');
  expect(screen.getByTestId('my-lists-stats')).toHaveTextContent('2 lists · 15 words · 3 learned');
  const search = (text: string) => fireEvent.changeText(screen.getByTestId('my-lists-search-input'), text);
  replies = {
    '/api/word-lists/search?search=to%20eat': [
      {
        globalWordId: 'w',
        thai: 'กิน',
        translations: { zh: '吃', en: '' },
        wordLists: [{ id: 'Mine', name: 'Mine' }],
      },
    ],
    '/api/word-lists/search?search=to%20eatx': new ApiError(503, { detail: 'Busy, try later' }),
  };
  search(' to eat ');
  await pass(299);
  expect(screen.getByTestId('my-lists-sheet')).toBeOnTheScreen();
  await pass(1);
  expect(screen.getByTestId('my-lists-search-row-0')).toHaveTextContent(/กิน吃/);
  expect(screen.getByRole('link')).toHaveAccessibleName('Mine');

  search('to eatx');
  expect(screen.getByTestId('my-lists-sheet')).toBeOnTheScreen();
  delete replies['/api/word-lists/search?search=to%20eat'];
  await pass(300);
  expect(screen.getByText('Busy, try later')).toBeOnTheScreen();
});

test('a learner without lists is offered to make one', async () => {
  replies['/api/word-lists'] = { data: null };
  await open('mine');
  expect(screen.getByTestId('my-lists-stats')).toHaveTextContent('0 lists · 0 words');
  expect(screen.queryByTestId('my-lists-search-input')).toBeNull();
  fireEvent.press(screen.getByTestId('my-lists-create-empty'));
  jest.spyOn(apiClient, 'post').mockResolvedValue({ data: list('new') });
  fireEvent.changeText(screen.getByTestId('create-word-list-name'), 'Verbs');
  fireEvent.press(screen.getByTestId('create-word-list-submit'));
  await pass(0);
  expect(router.push).toHaveBeenCalledWith('/word-lists/new');
});
