import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';

import { apiClient } from '@/services/apiClient';

import { localMidnightUtc, nextResetAt } from './boardDates';
import { usePagedBoard } from './usePagedBoard';
import { parseVariant, variantOf } from './variants';
import { XpBoard } from './XpBoard';
import { xpToTopTen } from './xpLeaderboard';

jest.mock('@/ui/layout/useOnReturn', () => ({ useOnReturn: () => {} }));
jest.mock('@/platform/settings/settings', () => ({
  readSettings: () => ({ xpEventStart: '2027-01-03T08:00:00Z', xpEventEnd: '2027-01-04T08:00:00Z' }),
}));

interface Page {
  rows: number[];
  hasMore: boolean;
}

function openBoard(keepsRows: boolean) {
  const loads: { offset: number; resolve: (page: Page) => void; reject: (error: Error) => void }[] = [];
  const hook = renderHook(
    ({ resetKey }: { resetKey: string }) =>
      usePagedBoard<Page, number>({
        resetKey,
        keepPrevious: () => keepsRows,
        load: (offset) =>
          new Promise((resolve, reject) => {
            loads.push({ offset, resolve, reject });
          }),
        entriesOf: ({ rows }) => rows,
      }),
    { initialProps: { resetKey: 'weekly' } },
  );
  const answer = (index: number, rows: number[], hasMore = false) =>
    act(async () => loads[index].resolve({ rows, hasMore }));
  return { ...hook, loads, answer };
}

test('further rows are asked for once at a time, and again after a failure', async () => {
  const { result, loads, answer } = openBoard(true);
  await answer(0, [1, 2], true);
  act(() => {
    result.current.loadMore();
    result.current.loadMore();
  });
  expect(loads.map(({ offset }) => offset)).toEqual([0, 2]);
  await act(async () => loads[1].reject(new Error('offline')));
  expect(result.current).toMatchObject({ entries: [1, 2], loadMoreFailed: true });
  act(() => result.current.loadMore());
  await answer(2, [3]);
  expect(result.current).toMatchObject({
    entries: [1, 2, 3],
    loadMoreFailed: false,
    page: { hasMore: false },
  });
});

test('a late answer never shows under another choice', async () => {
  const { result, rerender, answer } = openBoard(true);
  rerender({ resetKey: 'all' });
  await answer(0, [1]);
  expect(result.current.loading).toBe(true);
  await answer(1, [7]);
  expect(result.current).toMatchObject({ entries: [7], loadedKey: 'all', loading: false });
  rerender({ resetKey: 'weekly' });
  expect(result.current).toMatchObject({ entries: [7], refreshing: true });
});

test('another board begins empty, and a failure can be tried again', async () => {
  const { result, rerender, loads, answer } = openBoard(false);
  await answer(0, [1]);
  rerender({ resetKey: 'hard' });
  expect(result.current).toMatchObject({ entries: [], loading: true });
  await act(async () => loads[1].reject(new Error('offline')));
  expect(result.current).toMatchObject({ error: true, loading: false });
  act(() => result.current.retry());
  await answer(2, [2]);
  await waitFor(() => expect(result.current).toMatchObject({ entries: [2], error: false }));
});

test.each([
  ['memory-match', 'hard:infinite', { difficulty: 'hard', infiniteUsed: true }],
  ['syllable-match', 'std', { difficulty: null, infiniteUsed: false }],
  ['word-pair-match', 'expert', null],
  ['wordle', 'std:infinite', null],
  ['crossword', 'easy', null],
] as const)('%s has the board %s: %j', (gameId, variant, expected) => {
  if (expected === null) {
    expect(() => parseVariant(gameId, variant)).toThrow(gameId);
    return;
  }
  expect(parseVariant(gameId, variant)).toEqual(expected);
  expect(variantOf(gameId, expected)).toBe(variant);
});

test.each([
  ['2027-01-02T23:30:00Z', '2027-01-03T00:00:00.000Z'],
  ['2027-01-03T00:30:00Z', '2027-01-10T00:00:00.000Z'],
])('at %s the week ends at %s', (now, end) => {
  jest.useFakeTimers({ now: new Date(now) });
  expect(nextResetAt('weekly').toISOString()).toBe(end);
  jest.useRealTimers();
});

test('midnight of a calendar day, by the clock of a zone', () => {
  const midnight = (date: string, zone: string) => localMidnightUtc(new Date(date), zone).toISOString();
  expect(midnight('2027-03-10', 'Asia/Shanghai')).toBe('2027-03-09T16:00:00.000Z');
  // Clocks went forward in the night before.
  expect(midnight('2027-03-15', 'America/New_York')).toBe('2027-03-15T04:00:00.000Z');
});

test('what is missing to the top ten', () => {
  const entries = Array.from({ length: 10 }, (_, index) => ({
    rank: index + 1,
    username: 'Nok',
    totalXP: 570 - 10 * index,
    isMe: false,
  }));
  expect(xpToTopTen(entries, 25, 300)).toBe(181);
  expect(xpToTopTen(entries, 10, 480)).toBeNull();
  expect(xpToTopTen(entries.slice(0, 9), 12, 100)).toBeNull();
});

test('an event that begins while the board is open can be chosen there', async () => {
  jest.useFakeTimers({ now: new Date('2027-01-03T07:59:00Z') });
  jest.spyOn(apiClient, 'get').mockResolvedValue({ entries: [], hasMore: false });
  render(<XpBoard shell={{ layout: null, topBar: null, secondary: null }} />);
  expect(screen.queryByTestId('leaderboard-period-event')).toBeNull();
  jest.setSystemTime(new Date('2027-01-03T08:00:00Z'));
  await act(async () => fireEvent.press(screen.getByTestId('leaderboard-period-all')));
  expect(screen.getByTestId('leaderboard-period-event')).toBeTruthy();
  jest.useRealTimers();
});
