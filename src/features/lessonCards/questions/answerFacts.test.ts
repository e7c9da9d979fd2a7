import type { CourseV3Question } from '@/features/courseContent/cardTypes';
import { makeWord, textIn } from '@/features/courseContent/testUnit';
import { buildVocabIndexV3 } from '@/features/lessonKit/cards/unitIndex';

import {
  deriveExpectedAnswer,
  deriveFeedbackDisplay,
  deriveFeedbackWord,
  deriveSenseBack,
} from './answerFacts';
import { TEST_UNIT } from './testUnit';

const words = buildVocabIndexV3(TEST_UNIT);
const asked = { id: 'q', question: textIn('?') };
const choice = (option: object): CourseV3Question => ({
  ...asked,
  type: 'meaning_to_thai',
  targetSlug: 'w-หมา',
  options: [{ id: 'a', isCorrect: true, ...option } as never],
});
const cloze: CourseV3Question = {
  ...asked,
  type: 'sentence_cloze',
  sentenceId: 's1',
  blankIndex: 1,
  distractors: [],
};

test.each<[string, CourseV3Question]>([
  ['หมา（meaning of หมา）', choice({ slug: 'w-หมา' })],
  ['ปลา（fish）', choice({ thai: 'ปลา', text: textIn('fish') })],
  ['ปลา', choice({ thai: 'ปลา', text: textIn('ปลา') })],
  ['fish', choice({ text: textIn('fish') })],
  ['กิน（word กิน）', cloze],
  ['แมวกินปลา', { ...asked, type: 'assemble_audio', sentenceId: 's1' }],
  ['สวัสดี', { ...asked, type: 'speech_repeat', phraseId: 'p1' }],
  [
    'หมา → Rising tone (ǎ)',
    { ...asked, type: 'tone_decision', targetSlug: 'w-หมา', decision: { tone: 'rising' } as never },
  ],
])('the right answer reads %s', (expected, question) => {
  expect(deriveExpectedAnswer(question, TEST_UNIT, words, 'en', new Map())).toBe(expected);
});

test('a reference that leads nowhere names the question', () => {
  expect(() => deriveExpectedAnswer({ ...cloze, blankIndex: 9 }, TEST_UNIT, words, 'en', new Map())).toThrow(
    'sentence_cloze blankIndex 越出句子词表 {"questionId":"q","sentenceId":"s1","blankIndex":9}',
  );
});

test('the word of the feedback has a recording only where the unit has one', () => {
  expect(deriveFeedbackWord(cloze, TEST_UNIT, words, 'en')).toMatchObject({
    thai: 'กิน',
    audioPath: undefined,
  });
  const phrase: CourseV3Question = { ...asked, type: 'concept_choice', phraseId: 'p1', options: [] };
  expect(deriveFeedbackWord(phrase, TEST_UNIT, words, 'en')?.audioPath).toBe('audio/phrases/p1.mp3');
  const sentence: CourseV3Question = { ...asked, type: 'concept_choice', sentenceId: 's1', options: [] };
  expect(deriveFeedbackWord(sentence, TEST_UNIT, words, 'en')?.audioPath).toBe('audio/sentences/s1.mp3');
});

test.each([
  ['thai_to_meaning', false, undefined, { isCorrect: false, showFirstAttemptNote: false }],
  ['word_boundary', false, undefined, { isCorrect: true, showFirstAttemptNote: true }],
  ['speech_repeat', false, true, { isCorrect: true, showFirstAttemptNote: true, userAnswer: 'หมา' }],
  ['speech_repeat', false, false, { isCorrect: false, showFirstAttemptNote: false, userAnswer: 'หมา' }],
  ['speech_repeat', undefined, undefined, { isCorrect: true, showFirstAttemptNote: false }],
])('%s, first answer %s, then spoken %s', (questionType, firstCorrect, passed, display) => {
  const speechResult = passed === undefined ? undefined : { passed, recognizedText: 'หมา' };
  expect(deriveFeedbackDisplay({ questionType, firstCorrect, speechResult })).toEqual(display);
});

test.each([
  [{ senseOrdinal: 2 }, 3, { bound: 1, boundOrdinal: 2, senseCount: 3, isUserDefinedCard: false }],
  [
    { senseOrdinal: 2, hasUserEntry: true },
    4,
    { bound: 2, boundOrdinal: 2, senseCount: 3, isUserDefinedCard: false },
  ],
  [{ hasUserEntry: true }, 2, { bound: 0, boundOrdinal: 0, senseCount: 1, isUserDefinedCard: true }],
])('a study word with %j and %i meanings', (fields, count, { bound, ...expected }) => {
  const allTranslations = Array.from({ length: count }, (_, index) => textIn(`sense ${index}`));
  const studied = new Map([['w-หมา', { ...makeWord('หมา'), ...fields, allTranslations }]]);
  const senses = deriveSenseBack(choice({ slug: 'w-หมา' }), studied, 'en');
  expect(senses).toMatchObject(expected);
  expect(senses?.items.findIndex(({ isBound }) => isBound)).toBe(bound);
});
