import { act, fireEvent, render, screen } from '@testing-library/react-native';
import * as mockReact from 'react';

import { apiClient } from '@/services/apiClient';
import { useCurrentWordListStore } from '@/stores/currentWordListStore';

import { fetchListenCounts, fetchListenPreview } from '../api';
import type { ListenPreview, ListenQueueCounts } from '../types';
import { ListenStartSheetContent } from './ListenStartSheetContent';

const mockPush = jest.fn();
jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  useRouter: () => ({ push: mockPush }),
  useFocusEffect: (effect: () => void) => mockReact.useEffect(effect, [effect]),
}));
jest.mock('../api');

const lists = ['food', 'travel'].map((id) => ({ id, name: id, learned: 3, total: 10 }));
const counts = (review: number, unlearned: number, learned: number): ListenQueueCounts => ({
  review,
  new: unlearned,
  learned,
  all: unlearned + learned,
});
const first = { wordId: 'w', senseKey: 'w-1', thai: 'น้ำ', meaning: 'water', origin: 'wordList' };
const preview = (resumed: boolean): ListenPreview => ({ resumed, startOrdinal: 37, total: 120, first });
const settled = () => act(() => new Promise((resolve) => setTimeout(resolve, 0)));
const press = async (control: string) => {
  fireEvent.press(screen.getByTestId(`listen-${control}`));
  await settled();
};

beforeEach(() => {
  jest.clearAllMocks();
  useCurrentWordListStore.getState().reset();
  jest.spyOn(apiClient, 'get').mockResolvedValue({ currentId: 'food', items: lists });
  jest.mocked(fetchListenCounts).mockResolvedValue(counts(0, 8, 5));
  jest.mocked(fetchListenPreview).mockResolvedValue(preview(false));
});

async function open(initialWordListId?: string) {
  render(<ListenStartSheetContent visible onClose={() => {}} initialWordListId={initialWordListId} />);
  await settled();
}
const started = () => mockPush.mock.lastCall[0].params;

test('begins with the list that the learner studies from, or with that of the page, and keeps a source that fits', async () => {
  await open();
  expect(fetchListenCounts).toHaveBeenLastCalledWith('food');
  expect(screen.getByTestId('listen-start-cta')).toHaveTextContent('Play · 5 words');
  await press('source-all');
  await press('book-travel');
  expect(screen.getByTestId('listen-start-cta')).toHaveTextContent('Play · 13 words');
  await press('start-cta');
  expect(started()).toEqual({ source: 'all', list: 'travel', shuffle: '0', fromStart: '0' });

  screen.unmount();
  await open('travel');
  expect(fetchListenCounts).toHaveBeenLastCalledWith('travel');
});

test('of a list whose counts come late, nothing of the last one is shown', async () => {
  await open();
  let answer = (_counts: ListenQueueCounts) => {};
  jest.mocked(fetchListenCounts).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await press('book-travel');
  expect(screen.getByTestId('listen-start-cta')).toHaveTextContent('No words to play');
  await press('book-all');
  answer(counts(99, 99, 99));
  await settled();
  expect(screen.getByTestId('listen-start-cta')).toHaveTextContent('Play · 5 words');
});

test('goes on where the last session was, unless the order is a new one', async () => {
  jest.mocked(fetchListenPreview).mockResolvedValue(preview(true));
  await open();
  expect(screen.getByTestId('listen-resume-row')).toHaveTextContent(/Last at word 37 \/ 120:.*น้ำ.*water/);
  expect(screen.getByTestId('listen-start-cta')).toHaveTextContent('Resume');
  await press('from-start');
  expect(started()).toMatchObject({ fromStart: '1' });

  fireEvent(screen.getByTestId('listen-shuffle'), 'valueChange', true);
  await settled();
  expect(screen.queryByTestId('listen-resume-row')).toBeNull();
  await press('start-cta');
  expect(started()).toMatchObject({ shuffle: '1', fromStart: '0' });
});

test('what failed to load can be asked for again', async () => {
  jest.mocked(fetchListenCounts).mockRejectedValueOnce(new Error('offline'));
  await open();
  expect(screen.getByTestId('listen-start-cta')).toHaveTextContent('No words to play');
  await press('start-reload');
  expect(screen.queryByTestId('listen-start-reload')).toBeNull();
  expect(screen.getByTestId('listen-start-cta')).toHaveTextContent('Play · 5 words');
});

test('with all lists in sight, a choice among them leaves the button that folds them', async () => {
  const items = ['food', 'travel', 'home', 'work'].map((id) => ({ ...lists[0], id, name: id }));
  jest.mocked(apiClient.get).mockResolvedValue({ currentId: 'food', items });
  await open();
  await press('book-more');
  await press('book-work');
  expect(screen.getByTestId('listen-book-more')).toHaveTextContent('Show less');
});
