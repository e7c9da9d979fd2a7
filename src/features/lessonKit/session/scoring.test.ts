import type { CourseV3Card, CourseV3Question } from '@/features/courseContent/cardTypes';
import { textIn } from '@/features/courseContent/testUnit';
import type { CourseV3Sentence } from '@/features/courseContent/types';
import { summarizeLesson } from '@/features/lesson/runner/lessonSummary';

import {
  buildReadingQuizGroup,
  computeScore,
  evaluateSubLessonAnswerEvidence,
  isAnswerEvidenceCorrect,
  isPassedByScore,
  multiStepQuestionIndices,
  nextStep,
  progressPercent,
  questionAnswerKey,
  questionEntries,
  recordFirstAnswerAt,
  resolveEmbeddedQuestionType,
} from './scoring';

const options = [
  { id: 'a', isCorrect: true, text: textIn('right') },
  { id: 'b', isCorrect: false, text: textIn('wrong') },
];
const choice = (id: string) => ({ id, type: 'concept_choice', question: textIn('?'), options }) as const;
const ask = (question: CourseV3Question): CourseV3Card => ({ kind: 'question', question });
const matching = (id: string) => ask({ id, type: 'matching', question: textIn('?'), items: [] });
const word: CourseV3Card = { kind: 'vocab', slug: 'w' };
const reading: CourseV3Card = {
  kind: 'reading',
  passageId: 'p',
  questions: [choice('r1'), choice('r2')],
};
const flowOf = (...cards: CourseV3Card[]) => cards.map((card, index) => ({ step: index + 1, card }));

const sentence: CourseV3Sentence = {
  id: 's',
  thai: 'กินข้าว',
  ipa: 'gin khâao',
  translations: textIn('eat'),
  words: [{ thai: 'กิน' }, { thai: 'ข้าว' }],
};
const pools = { sentences: [sentence] };
const base = { id: 'q', question: textIn('?') };

test('only the first answer under a key counts', () => {
  const first = recordFirstAnswerAt({}, '3', false);
  expect(recordFirstAnswerAt(first, '3', true)).toBe(first);
});

test('each question below a reading has a key of its own', () => {
  const entries = questionEntries(flowOf(word, ask(choice('q')), reading));
  expect(entries.map(({ stepIndex, subIndex }) => questionAnswerKey(stepIndex, subIndex))).toEqual([
    '1',
    '2:0',
    '2:1',
  ]);
  expect(resolveEmbeddedQuestionType(reading, 1)).toBe('concept_choice');
  expect(() => resolveEmbeddedQuestionType(reading, 2)).toThrow('内嵌题下标');
});

test.each([
  [5, 0, { status: 'continue', stepIndex: 1 }],
  [5, 4, { status: 'completed' }],
  [5, 5, { status: 'completed', outOfRange: true }],
  [5, -1, { status: 'completed', outOfRange: true }],
  [0, 0, { status: 'completed' }],
])('of %i steps, after the one at %i', (length, index, expected) => {
  expect(nextStep(flowOf(...Array<CourseV3Card>(length).fill(word)), index)).toEqual(expected);
});

test.each([
  [1, false, 33],
  [2, false, 67],
  [9, false, 100],
  [0, true, 100],
])('at step %i of three, finished %s: %i %%', (index, finished, percent) => {
  expect(progressPercent(flowOf(word, word, word), index, finished)).toBe(percent);
});

test('a score leaves out what is tried until right; without scored questions there is none', () => {
  const flow = flowOf(ask(choice('1')), matching('2'), ask(choice('3')), reading);
  const answers = { '0': true, '1': true, '3:0': true, '3:1': false };
  expect(computeScore(flow, answers, multiStepQuestionIndices(flow))).toBe(50);
  expect(computeScore(flowOf(word, matching('2')), {}, new Set([1]))).toBeNull();
});

test.each([
  [undefined, 0, true],
  [{ mode: 'complete' } as const, 0, true],
  [{ mode: 'pass', passingScore: 80 } as const, 79, false],
  [{ mode: 'pass', passingScore: 80 } as const, 80, true],
  [{ mode: 'pass', passingScore: 80 } as const, null, true],
])('%j with a score of %p passes: %s', (completion, score, passed) => {
  expect(isPassedByScore(completion, score)).toBe(passed);
});

test('matching counts as right in the result, and is no answer to send', () => {
  const scored = Array.from({ length: 8 }, (_, index) => ask(choice(`q${index}`)));
  const flow = flowOf(...scored, matching('m1'), matching('m2'));
  const firstAnswers = Object.fromEntries(scored.map((_, index) => [index, index < 6]));
  const summary = summarizeLesson(
    { flow, completion: { mode: 'pass', passingScore: 80 } },
    { ...firstAnswers, '8': true },
    { '0': 'a', '7': 'b' },
  );
  expect(summary).toEqual({
    passed: false,
    score: 75,
    totalQuestions: 10,
    correctAnswers: 8,
    answers: [
      { questionId: 'q0', answer: 'a' },
      { questionId: 'q7', answer: 'b' },
    ],
  });
});

describe('answers, as the server judges them', () => {
  test.each<[string, CourseV3Question, unknown, boolean]>([
    ['an option', choice('q'), 'a', true],
    ['another option', choice('q'), 'b', false],
    [
      'a word',
      { ...base, type: 'sentence_cloze', sentenceId: 's', blankIndex: 1, distractors: [] },
      'ข้าว',
      true,
    ],
    ['pieces in order', { ...base, type: 'assemble_thai', sentenceId: 's' }, ['กิน', 'ข้าว'], true],
    ['pieces in another order', { ...base, type: 'assemble_thai', sentenceId: 's' }, ['ข้าว', 'กิน'], false],
    [
      'a number among spaces',
      { ...base, type: 'audio_to_number', targetSlug: 'w', expected: '15' },
      ' 15 ',
      true,
    ],
    [
      'a text whose sara am was typed in two parts',
      { ...base, type: 'meaning_to_writing', targetSlug: 'w', expected: 'น\u0E4D\u0E32' },
      'นำ',
      true,
    ],
    ['whatever for matching', { ...base, type: 'matching', items: [] }, '', false],
  ])('%s', (_what, question, answer, isCorrect) => {
    expect(isAnswerEvidenceCorrect(question, answer, pools)).toBe(isCorrect);
  });

  const lesson = { flow: flowOf(ask(choice('1')), ask(choice('2')), ask(choice('3')), matching('4')) };

  test('unanswered questions are wrong', () => {
    const answers = [{ questionId: '2', answer: 'a' }];
    expect(evaluateSubLessonAnswerEvidence(lesson, answers)).toEqual({
      score: 33,
      correctAnswers: 1,
      totalQuestions: 3,
    });
  });

  test.each([
    ['unknown', [{ questionId: '4', answer: 'a' }]],
    [
      'duplicate',
      [
        { questionId: '1', answer: 'a' },
        { questionId: '1', answer: 'b' },
      ],
    ],
  ])('an %s answer fails them all', (reason, answers) => {
    expect(() => evaluateSubLessonAnswerEvidence(lesson, answers)).toThrow(`${reason} question evidence`);
  });
});

test('a reading brings its passage, or stops the lesson', () => {
  const flow = flowOf(word, reading);
  const passages = [{ id: 'p', title: textIn('At the market'), passage: sentence }];
  expect(buildReadingQuizGroup(flow, 0, passages)).toBeNull();
  expect(buildReadingQuizGroup(flow, 1, passages)).toMatchObject({ start: 1, end: 1, slugs: [] });
  expect(() => buildReadingQuizGroup(flow, 1, [])).toThrow('readingPassages');
});
