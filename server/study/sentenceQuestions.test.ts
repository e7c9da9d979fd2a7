import { buildStudyUnit } from '../../src/features/study/session/studyUnit';
import { taughtOrdinal } from '../content/course/taught';
import { findTaughtWord, wordById } from '../content/wordBank';
import { courseRoad } from '../course/catalogue';
import { type CanRead, readsAll } from '../course/reading';
import { walkUnit } from '../course/walkUnit';
import type { LearnedWord } from '../learning/learnedWords';
import type { Learner } from '../learning/learner';
import { canBeLeftOut } from './gaps';
import { metSentences } from './metSentences';
import { toVocabularyItem } from './questions';
import { type Asked, askInSentences } from './sentenceQuestions';

const UNITS = courseRoad.filter(({ plan }) => 'words' in plan).slice(0, 25);
const LESSONS = { 1: true, 2: true, 3: true, 4: true } as const;

const wordIds = UNITS.flatMap(({ plan }) => ('words' in plan ? plan.words : []));
const learned = new Map(
  wordIds.map((id): [string, LearnedWord] => [id, { suspendedAt: null, meanings: {} }]),
);
const met = metSentences(
  Object.fromEntries(
    UNITS.map(({ id }) => [id, { status: 'completed', subLessonProgress: LESSONS, bestScores: {} }]),
  ),
);

function asked(wordId: string, step: number): Asked {
  const word = wordById(wordId)!;
  const ordinal = taughtOrdinal(wordId);
  const key = `${wordId}-${ordinal}`;
  const card = { wordId, key, step, isFurtherSense: false };
  return { card, word, meaning: { key, ordinal, ...word.senses[ordinal - 1] } };
}

const ask = (step: number, canRead: CanRead) =>
  askInSentences(
    wordIds.map((id) => asked(id, step)),
    met,
    { learned, canRead },
    (index) => `q${index}`,
    Math.random,
  );

test.each([
  ['reads', readsAll],
  ['can’t read yet', () => false],
])('who %s is asked every third known word in a sentence that can be answered', (_, canRead) => {
  expect(ask(2, canRead).filter(Boolean)).toEqual([]);
  const made = ask(3, canRead).flatMap((each) => each ?? []);
  expect(made.length / wordIds.length).toBeGreaterThan(0.25);
  expect(made.length / wordIds.length).toBeLessThan(0.35);

  const flow = made.map(({ question }, index) => ({
    step: index + 1,
    card: { kind: 'question' as const, question },
  }));
  const unit = buildStudyUnit({
    vocabulary: wordIds.map((id) => {
      const { word, meaning } = asked(id, 3);
      return toVocabularyItem(word, meaning, { own: new Map() } as unknown as Learner, 'http://server');
    }),
    sentences: made.flatMap(({ sentences }) => sentences),
    practicalPhrases: made.flatMap(({ practicalPhrases }) => practicalPhrases),
  });
  const titles = unit.unit.titles;
  for (const locale of ['en', 'zh'] as const) {
    expect(walkUnit({ ...unit, subLessons: [{ order: 1, titles, flow }] }, locale).faults).toEqual([]);
  }
  const types = new Set(made.map(({ question }) => question.type));
  expect([...types].sort()).toEqual(
    canRead === readsAll
      ? ['assemble_audio', 'assemble_thai', 'concept_choice', 'sentence_cloze']
      : ['concept_choice'],
  );
});

test('sentences come from the lessons that were done, and hold learned words only', () => {
  const [unit] = UNITS;
  const first = { status: 'in_progress', subLessonProgress: { 1: true }, bestScores: {} } as const;
  const linesOf = (progress: Parameters<typeof metSentences>[0]) =>
    metSentences(progress).map(({ line: [thai] }) => thai);
  const met1 = linesOf({ [unit.id]: first });
  expect(met1.length).toBeGreaterThan(0);
  expect(linesOf({ [unit.id]: { ...first, subLessonProgress: LESSONS } }).length).toBeGreaterThan(
    met1.length,
  );
  expect(linesOf({ LEVEL_0_UNIT_99: first })).toEqual([]);

  const few = new Map([...learned].slice(0, 60));
  const questions = askInSentences(
    [...few.keys()].map((id) => asked(id, 5)),
    met,
    { learned: few, canRead: readsAll },
    String,
    Math.random,
  );
  const words = questions.flatMap((each) => each?.sentences ?? []).flatMap((sentence) => sentence.words);
  expect(words.length).toBeGreaterThan(0);
  const isKnown = (thai: string) => {
    const word = findTaughtWord(thai)!;
    return few.has(word.id) || word.syllables.length > 1;
  };
  expect(words.filter(({ thai }) => !isKnown(thai))).toEqual([]);
});

test.each([
  ['รถ', 'รถคันนี้ใหม่มาก', 'This car is very new.', '这辆车很新。', true],
  // Any classifier would do.
  ['อัน', 'อันนี้เท่าไรครับ', 'How much is this?', '这个多少钱？', false],
  ['ใส่กล่อง', 'ใส่กล่องกลับบ้านครับ', 'To take away, please.', '打包带走。', false],
])('whether %s can be left out of %s', (word, thai, en, zh, can) => {
  expect(canBeLeftOut(findTaughtWord(word)!, [thai, en, zh])).toBe(can);
});
