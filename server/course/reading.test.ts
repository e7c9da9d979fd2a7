import { questionEntries } from '../../src/features/lessonKit/session/scoring';
import { findWord, wordById } from '../content/wordBank';
import type { LearnedWord } from '../learning/learnedWords';
import { courseLevels, findUnit } from './catalogue';
import { readerIn, readerWith } from './reading';
import { unitContent } from './unitContent';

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

test('no answers are written in letters that come later', () => {
  const IN_SCRIPT = [
    'audio_to_thai',
    'meaning_to_thai',
    'sentence_cloze',
    'assemble_thai',
    'assemble_audio',
    'assemble_word',
  ];
  const early = courseLevels.slice(1, 3).flatMap(({ units }) =>
    units.flatMap((unit) => {
      const canRead = readerIn(unit);
      // The scene that ends a reading unit may hold a few longer words.
      const lessons = unitContent(unit).content.subLessons.filter(
        ({ order }) => unit.level === 'LEVEL_1' || order < 4,
      );
      return lessons
        .flatMap(({ flow }) => questionEntries(flow))
        .filter(({ question }) => IN_SCRIPT.includes(question.type))
        .filter(({ question }) => {
          const options = 'options' in question ? question.options.flatMap(({ thai }) => thai ?? []) : [];
          const spare = 'distractors' in question ? (question.distractors ?? []) : [];
          const asked = question.type === 'assemble_word' ? [wordById(question.targetSlug)!] : [];
          const answers = [...options, ...spare].flatMap((thai) => findWord(thai) ?? []);
          return [...asked, ...answers].some((word) => !canRead(word));
        })
        .map(({ question }) => `${unit.id} ${question.id}`);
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
