import { EN } from '@/features/courseContent/texts/en';

import {
  checkWriteAnswer,
  getThaiCharacterClusters,
  isSpeechTextMatch,
  speechFeedbackText,
} from './thaiAnswers';

test.each([
  ['  น้ำ\t', 'น้ำ', true],
  ['น้\u0E4D\u0E32', 'น้\u0E33', true],
  ['หมา\u200Bแมว', 'หมาแมว', true],
  ['หมา\nแมว', 'หมา แมว', true],
  ['หมา แมว', 'หมาแมว', false],
  ['a', 'A', false],
])('typed %j for %j: %s', (typed, expected, isRight) => {
  expect(checkWriteAnswer(typed, expected)).toBe(isRight);
});

test.each([
  ['แมว กิน ปลา!', 'แมวกินปลา', true],
  ['「แมว」、กิน（ปลา）…', 'แมวกิน（ปลา）', true],
  ['แมวกินปลา&', 'แมวกินปลา', false],
  ['‘แมว’', 'แมว', false],
])('heard %j for %j: %s', (heard, target, matches) => {
  expect(isSpeechTextMatch(heard, target)).toBe(matches);
});

test.each([
  [{ passed: true, textMatched: true }, EN.speechGoodJob],
  [{ passed: true, textMatched: true, feedback: '' }, ''],
  [{ passed: false, textMatched: false }, EN.speechListenAgain],
  [{ passed: false, textMatched: true, feedback: 'Higher.' }, `${EN.speechTextRightScoreLow} Higher.`],
  [{ passed: false, textMatched: true, scoreBasis: 'accuracy' }, EN.speechTextRightAccuracyLow],
])('feedback to speech: %j', (verdict, line) => {
  expect(speechFeedbackText(EN, verdict)).toBe(line);
});

test.each([
  ['น้ำมา', ['น้ำ', 'มา']],
  ['เก่งๆ', ['เ', 'ก่', 'ง', 'ๆ']],
  ['จะ', ['จ', 'ะ']],
  ['\u0E48ก', ['\u0E48', 'ก']],
  ['', []],
])('clusters of %j', (text, clusters) => {
  expect(getThaiCharacterClusters(text)).toEqual(clusters);
});
