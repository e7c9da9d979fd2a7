import { DEFAULT_LISTEN_SETTINGS } from '../settings';
import { defaultListenSource, estimateMinutes, estimateWordSeconds, shownLists } from './startRules';

test.each([
  [{ review: 3, new: 12, learned: 5, all: 17 }, 'review'],
  [{ review: 0, new: 12, learned: 5, all: 17 }, 'learned'],
  [{ review: 0, new: 0, learned: 0, all: 0 }, 'new'],
])('of %j it offers %s first', (counts, source) => {
  expect(defaultListenSource(counts)).toBe(source);
});

test('says how long a session takes', () => {
  const quick = {
    ...DEFAULT_LISTEN_SETTINGS,
    repeat: 1,
    gap: 'short',
    playExample: false,
    playTranslation: false,
  } as const;
  expect(estimateWordSeconds(DEFAULT_LISTEN_SETTINGS)).toBeCloseTo(15.7);
  expect(estimateMinutes(100, DEFAULT_LISTEN_SETTINGS)).toBe(26);
  expect(estimateWordSeconds(quick)).toBeCloseTo(3.8);
  expect(estimateMinutes(0, quick)).toBe(1);
});

test.each([
  [3, null, '123'],
  [5, '5', '1235'],
  [5, '2', '123'],
  [4, '4', '1234'],
])('of %i lists with %s chosen it shows %s', (count, chosen, shown) => {
  const lists = Array.from({ length: count }, (_, index) => ({ id: String(index + 1) }));
  expect(
    shownLists(lists, chosen)
      .map(({ id }) => id)
      .join(''),
  ).toBe(shown);
});
