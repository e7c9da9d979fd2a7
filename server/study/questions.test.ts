import { words } from '../content/wordBank';
import { readsAll } from '../course/reading';
import { chooseWritten } from './questions';

test.each([
  ['well known', 10, 3, readsAll, 1],
  ['well known', 20, 7, readsAll, 2],
  ['hardly known', 20, 2, readsAll, 0],
  ['unreadable', 20, 7, () => false, 0],
])('of a review of %s words, %i at step %i, a tenth is typed', (_, count, step, canRead, typed) => {
  const asked = words
    .slice(0, count)
    .map((word) => ({ word, card: { wordId: word.id, key: `${word.id}-1`, step, isFurtherSense: false } }));
  expect(chooseWritten(asked, canRead, Math.random).size).toBe(typed);
});
