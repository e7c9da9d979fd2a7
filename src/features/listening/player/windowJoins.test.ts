import type { ListenQueuePage } from '../types';
import { itemOf } from './testQueue';
import { appendWindow, prependWindow } from './windowJoins';

const itemsFrom = (first: number, count: number) =>
  Array.from({ length: count }, (_, index) => itemOf(`w${first + index}`));

const windowOf = (length: number, index: number) => ({
  queue: itemsFrom(1000, length),
  index,
  startOrdinal: 1000,
  hasPrevious: false,
  prevBeforeWordId: null,
  hasMore: false,
  nextAfterWordId: null,
});

const pageOf = (first: number, count: number): ListenQueuePage => ({
  items: itemsFrom(first, count),
  startOrdinal: first,
  total: 9000,
  hasPrevious: true,
  prevBeforeWordId: `w${first}`,
  hasMore: true,
  nextAfterWordId: `w${first + count - 1}`,
  resumed: false,
});

test.each([
  ['as many as are too many', 2990, 100, null, 10],
  ['none before the current word', 3040, 5, null, 5],
  ['none before the word that is on its way', 2990, 100, 4, 4],
  ['none while an earlier word is on its way', 2990, 100, -1, 0],
])('words after the window push out %s', (_what, length, index, pending, dropped) => {
  const { fields, shift } = appendWindow(windowOf(length, index), pageOf(1000 + length, 20), pending);
  expect(shift + dropped).toBe(0);
  expect(fields).toMatchObject({ index: index - dropped, startOrdinal: 1000 + dropped, hasMore: true });
  expect(fields.queue).toHaveLength(length + 20 - dropped);
  expect(fields.prevBeforeWordId).toBe(dropped > 0 ? `w${1000 + dropped}` : undefined);
});

test.each([
  ['as many as are too many', 2990, 0, null, 10],
  ['none after the current word', 3000, 2995, null, 4],
  ['none after the word that is on its way', 3000, 0, 2998, 1],
])('words before the window push out %s', (_what, length, index, pending, dropped) => {
  const { fields, shift } = prependWindow(windowOf(length, index), pageOf(980, 20), pending);
  expect(shift).toBe(20);
  expect(fields).toMatchObject({ index: index + 20, startOrdinal: 980, hasPrevious: true });
  expect(fields.queue).toHaveLength(length + 20 - dropped);
  expect(fields.nextAfterWordId).toBe(fields.queue!.at(-1)!.wordId);
});
