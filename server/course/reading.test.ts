import type { LearnedWord } from '../learning/learnedWords';
import { findWord } from '../content/wordBank';
import { courseLevels, findUnit } from './catalogue';
import { readerIn, readerWith } from './reading';

const done = { status: 'completed', subLessonProgress: {}, bestScores: {} } as const;
const read = (canRead: ReturnType<typeof readerWith>, words: string) =>
  words.split(' ').filter((thai) => canRead(findWord(thai)!));

test('a word can be read once all its signs were taught', () => {
  const words = 'ตา ยาย แดด ก่อน ข้าว';
  expect(read(readerWith({}, []), words)).toEqual([]);
  expect(read(readerWith({ LEVEL_2_UNIT_1: done }, []), words)).toEqual(['ตา', 'ยาย']);
  const all = Object.fromEntries(courseLevels[2].units.map(({ id }) => [id, done]));
  expect(read(readerWith(all, []), words)).toEqual(words.split(' '));
  expect(read(readerIn(findUnit('LEVEL_1_UNIT_13')!), words)).toEqual([]);
  expect(read(readerIn(findUnit('LEVEL_2_UNIT_2')!), words)).toEqual(['ตา', 'ยาย', 'แดด']);
});

test('who reads well in practice needs no lessons for it', () => {
  const answers = (right: number, wrong: number) =>
    Array.from({ length: right + wrong }, (_, index): LearnedWord => ({
      suspendedAt: null,
      meanings: {},
      wasRead: index < right,
    }));
  expect(read(readerWith({}, answers(14, 0)), 'ข้าว')).toEqual([]);
  expect(read(readerWith({}, answers(10, 10)), 'ข้าว')).toEqual([]);
  expect(read(readerWith({}, answers(18, 2)), 'ข้าว')).toEqual(['ข้าว']);
});
