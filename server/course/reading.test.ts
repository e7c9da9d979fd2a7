import { composeUnit } from '../content/course/compose';
import { writtenLessons } from '../content/course/plan';
import { findWord } from '../content/wordBank';
import type { LearnedWord } from '../learning/learnedWords';
import { courseLevels, findUnit } from './catalogue';
import { lessonsOf } from './lessons';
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

test('made lessons offer no answers in letters that come later', () => {
  const IN_SCRIPT = ['audio_to_thai', 'meaning_to_thai'];
  const early = courseLevels.slice(1, 3).flatMap(({ units }) =>
    units.flatMap((unit) => {
      if (!('words' in unit.plan) || writtenLessons(unit.id).length > 0) return [];
      const { subLessons } = composeUnit(unit.plan, lessonsOf(unit).slice(0, 3));
      const canRead = readerIn(unit);
      return subLessons.flatMap(({ flow }) =>
        flow.flatMap(({ card }) => {
          if (card.kind !== 'question' || !IN_SCRIPT.includes(card.question.type)) return [];
          const options = 'options' in card.question ? card.question.options : [];
          const unread = options.filter(
            (option) => !canRead(findWord(('thai' in option && option.thai) || '')!),
          );
          return unread.length > 0 ? [`${unit.id}: ${card.question.id}`] : [];
        }),
      );
    }),
  );
  expect(early).toEqual([]);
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
