import { fireEvent, screen } from '@testing-library/react-native';

import type { CourseV3Question, ToneDecision } from '@/features/courseContent/cardTypes';
import { textIn } from '@/features/courseContent/testUnit';
import { captureError } from '@/services/telemetry';

import { check, PHONE, setWindow, showQuestion, tap } from './testQuestion';
import { needsCompactKeyboard } from './typed/KeyboardFitProbe';

jest.mock('@/services/telemetry/errorCapture', () => ({
  ...jest.requireActual('@/services/telemetry/errorCapture'),
  captureError: jest.fn(),
}));

const asked = { id: 'q', question: textIn('?') };

beforeEach(() => {
  jest.useFakeTimers();
  setWindow(PHONE);
});
afterEach(() => jest.useRealTimers());

test('a question about a word does not name it when that is the answer', () => {
  showQuestion({
    ...asked,
    type: 'concept_choice',
    targetSlug: 'w-หมา',
    options: [
      { id: 'a', isCorrect: true, slug: 'w-หมา' },
      { id: 'b', isCorrect: false, slug: 'w-แมว' },
    ],
  });
  expect(screen.queryByText('หมา')).toBeNull();
  expect(screen.queryByLabelText('Play prompt audio')).toBeNull();
  expect(captureError).toHaveBeenCalledTimes(1);
  expect(captureError).toHaveBeenCalledWith(expect.any(Error), 'validation', {
    questionId: 'q',
    targetSlug: 'w-หมา',
  });
});

test('a sentence is built out of pieces, which can be taken back', () => {
  jest.spyOn(Math, 'random').mockReturnValue(0.999); // leaves the pieces in order
  const { onAnswer } = showQuestion({
    ...asked,
    type: 'assemble_thai',
    sentenceId: 's1',
    distractors: ['หมา'],
  });
  expect(screen.getByTestId('course-v3-check')).toBeDisabled();
  for (const index of [0, 3, 1, 2]) tap(`course-v3-assemble-choice-${index}`);
  expect(screen.getByTestId('course-v3-assemble-choice-3')).toBeDisabled();
  tap('course-v3-assemble-answer-1');
  expect(screen.getByTestId('course-v3-assemble-choice-3')).toBeEnabled();
  check();
  expect(onAnswer.mock.calls).toEqual([[true, ['แมว', 'กิน', 'ปลา']]]);
});

test('a missing word shows in its place, and is sent as it is written', () => {
  const { onAnswer } = showQuestion({
    ...asked,
    type: 'sentence_cloze',
    sentenceId: 's1',
    blankIndex: 1,
    distractors: ['ำ'],
  });
  tap('course-v3-cloze-tile-ำ');
  expect(screen.getByTestId('course-v3-cloze-blank')).toHaveTextContent('◌ำ');
  tap('course-v3-cloze-tile-กิน');
  check();
  expect(onAnswer.mock.calls).toEqual([[true, 'กิน']]);
});

test.each([
  [' 15 ', [true, '15']],
  ['015', [false, '015']],
])('the number %j', (typed, answer) => {
  const { onAnswer } = showQuestion({
    ...asked,
    type: 'audio_to_number',
    targetSlug: 'w-หมา',
    expected: '15',
  });
  const field = screen.getByTestId('course-v3-number-input');
  fireEvent.changeText(field, '  ');
  fireEvent(field, 'submitEditing');
  expect(screen.getByTestId('course-v3-check')).toBeDisabled();
  fireEvent.changeText(field, typed);
  fireEvent(field, 'submitEditing');
  expect(onAnswer.mock.calls).toEqual([answer]);
});

test('a reply keeps its bare Thai in the answer', () => {
  const question: CourseV3Question = {
    ...asked,
    type: 'dialogue_reply',
    stimulus: { thai: 'ไปไหม', ipa: 'bpai mai', translations: textIn('Coming?'), speaker: 'male' },
    options: [
      { id: 'yes', isCorrect: true, thai: 'ไป', text: textIn('Yes') },
      { id: 'odd', isCorrect: false, thai: 'ำ', text: textIn('Odd') },
    ],
  };
  const { onAnswer } = showQuestion(question);
  tap('course-v3-option-odd');
  check();
  expect(onAnswer.mock.calls).toEqual([[false, 'odd']]);
  expect(screen.getByTestId('course-v3-reply-answer')).toHaveTextContent('ไป');
  expect(screen.getByTestId('feedback-drawer')).toHaveTextContent(/(?<!◌)ำ（Odd）/);
});

test('the tone rule is walked step by step, and only the tone counts', () => {
  const decision: ToneDecision = {
    mark: 'none',
    initialClass: 'C',
    liveDead: 'dead',
    vowelLength: 'short',
    tone: 'high',
  };
  const { onAnswer } = showQuestion({ ...asked, type: 'tone_decision', targetSlug: 'w-หมา', decision });
  tap('course-v3-tone-mark-mai-ek');
  expect(screen.getByTestId('course-v3-tone-mark-mai-ek')).toBeDisabled();
  tap('course-v3-tone-mark-none');
  tap('course-v3-tone-class-C');
  tap('course-v3-tone-liveDead-dead');
  tap('course-v3-tone-vowelLength-short');
  expect(screen.getByTestId('course-v3-tone-trail')).toHaveTextContent(
    'No markC low classDead (stops short)Short vowel',
  );
  expect(onAnswer).not.toHaveBeenCalled();
  tap('course-v3-tone-tone-low');
  expect(onAnswer.mock.calls).toEqual([[false, 'low']]);
});

test('a double tap on a step of the tone rule does not answer the next', () => {
  const decision: ToneDecision = {
    mark: 'mai-ek',
    initialClass: 'B',
    liveDead: 'live',
    vowelLength: 'long',
    tone: 'low',
  };
  const question: CourseV3Question = { ...asked, type: 'tone_decision', targetSlug: 'w-หมา', decision };
  const { onAnswer } = showQuestion({ ...question, presetMark: true });
  const tapAt = (timestamp: number, testID: string) =>
    fireEvent.press(screen.getByTestId(testID), { nativeEvent: { timestamp } });
  tapAt(1000, 'course-v3-tone-class-B');
  tapAt(1200, 'course-v3-tone-tone-mid');
  expect(onAnswer).not.toHaveBeenCalled();
  tapAt(3000, 'course-v3-tone-tone-low');
  expect(onAnswer.mock.calls).toEqual([[true, 'low']]);
});

test('a word is typed on the docked keyboard, which goes once it is answered', () => {
  const { onAnswer } = showQuestion({
    ...asked,
    type: 'meaning_to_writing',
    targetSlug: 'w-หมา',
    expected: 'มา',
  });
  for (const key of ['Comma', 'KeyK', 'KeyK']) tap(`thai-key-${key}`);
  check();
  expect(onAnswer.mock.calls).toEqual([[false, 'มาา']]);
  expect(screen.getByTestId('course-v3-meaning-writing-wrong')).toBeVisible();
  expect(screen.queryByTestId('thai-keyboard-dock')).toBeNull();
});

test.each([
  [false, { slack: -1, hasAvailableChanged: false }, true],
  [false, { slack: 0, hasAvailableChanged: true }, false],
  [true, { slack: 88, hasAvailableChanged: false }, true],
  [true, { slack: 87, hasAvailableChanged: true }, true],
  [true, { slack: 88, hasAvailableChanged: true }, false],
])('a keyboard that is compact: %s, with %j, becomes so: %s', (isCompact, fit, next) => {
  expect(needsCompactKeyboard(isCompact, fit)).toBe(next);
});
