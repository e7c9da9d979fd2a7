import { act, screen } from '@testing-library/react-native';

import type { CourseV3Question } from '@/features/courseContent/cardTypes';
import { makeWord, textIn } from '@/features/courseContent/testUnit';

import { check, DESKTOP, PHONE, setWindow, showQuestion, tap } from './testQuestion';

const asked = { id: 'q', question: textIn('?') };
const choice: CourseV3Question = {
  ...asked,
  type: 'thai_to_meaning',
  targetSlug: 'w-หมา',
  options: [
    { id: 'dog', isCorrect: true, text: textIn('dog') },
    { id: 'cat', isCorrect: false, text: textIn('cat') },
  ],
};
const boundary: CourseV3Question = {
  ...asked,
  type: 'word_boundary',
  targetSlug: 'w-หมา',
  boundary: { correctSplit: ['มา', 'หมา'], meanings: { en: ['come', 'dog'] } as never },
};
const matching: CourseV3Question = {
  ...asked,
  type: 'matching',
  items: [{ slug: 'w-หมา' }, { slug: 'w-แมว' }],
};

beforeEach(() => {
  jest.useFakeTimers();
  setWindow(PHONE);
});
afterEach(() => jest.useRealTimers());

test('a wrong choice counts once and closes the question', () => {
  const { onAnswer, onComplete } = showQuestion(choice);
  tap('course-v3-option-cat');
  check();
  expect(onAnswer.mock.calls).toEqual([[false, 'cat']]);
  expect(screen.getByTestId('feedback-drawer')).toHaveTextContent(/cat.*dog/);
  expect(screen.queryByTestId('course-v3-check')).toBeNull();
  expect(onComplete).not.toHaveBeenCalled();
});

test('without feedback to right answers, a second press in a hurry skips nothing', () => {
  const { onAnswer, onComplete } = showQuestion(choice, { skipCorrectFeedback: true });
  tap('course-v3-option-dog');
  check();
  check();
  expect(onAnswer.mock.calls).toEqual([[true, 'dog']]);
  expect(onComplete).toHaveBeenCalledTimes(1);
  expect(screen.queryByTestId('course-v3-feedback')).toBeNull();
});

test('whoever gives up has answered wrongly', () => {
  const onReveal = jest.fn();
  const { onAnswer } = showQuestion(choice, { revealAnswer: { label: 'Show me', onReveal } });
  expect(screen.getByTestId('study-learn-reveal')).toHaveTextContent('Show me');
  tap('study-learn-reveal');
  expect(onAnswer.mock.calls).toEqual([[false]]);
  expect(onReveal).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('course-v3-feedback')).toBeVisible();
});

describe('cutting words', () => {
  const cutWronglyThenRight = () => {
    tap('course-v3-boundary-1');
    check();
    expect(screen.getByText('Wrong split — try again')).toBeVisible();
    tap('course-v3-boundary-retry');
    tap('course-v3-boundary-0');
    check();
  };

  test('a lesson counts the cut that is right in the end', () => {
    const { onAnswer } = showQuestion(boundary);
    cutWronglyThenRight();
    expect(onAnswer.mock.calls).toEqual([[true]]);
    expect(screen.queryByText('First try missed — added to review')).toBeNull();
  });

  test('a study session counts the first', () => {
    const { onAnswer } = showQuestion(boundary, { scoring: 'first-attempt' });
    cutWronglyThenRight();
    expect(onAnswer.mock.calls).toEqual([[false]]);
    expect(screen.getByText('First try missed — added to review')).toBeVisible();
  });
});

test('pairing takes as many tries as it needs, and ignores taps while a wrong pair is shown', () => {
  const { onAnswer, playAudio } = showQuestion(matching, { scoring: 'first-attempt' });
  tap('course-v3-match-thai-w-หมา');
  tap('course-v3-match-meaning-w-แมว');
  tap('course-v3-match-thai-w-แมว');
  expect(playAudio).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(500));

  tap('course-v3-match-meaning-w-หมา');
  tap('course-v3-match-thai-w-หมา');
  expect(screen.getByTestId('course-v3-match-progress')).toHaveTextContent('Matched 1/2');
  tap('course-v3-match-thai-w-แมว');
  expect(onAnswer).not.toHaveBeenCalled();
  tap('course-v3-match-meaning-w-แมว');
  expect(onAnswer.mock.calls).toEqual([[true]]);
});

test('on a wide window the feedback takes the footer, and the explanation opens from there', () => {
  setWindow(DESKTOP);
  showQuestion(choice);
  tap('course-v3-option-cat');
  check();
  expect(screen.getByTestId('feedback-band')).toBeVisible();
  expect(screen.queryByTestId('feedback-drawer')).toBeNull();
  tap('feedback-band-explain');
  expect(screen.getByTestId('feedback-drawer')).toBeVisible();
});

test('a question that checks itself keeps an inactive button in the wide footer', () => {
  setWindow(DESKTOP);
  showQuestion(matching);
  expect(screen.getByTestId('course-v3-check-inactive')).toBeDisabled();
});

test('a word with several meanings says which one is asked for', () => {
  const word = { ...makeWord('หมา'), allTranslations: [textIn('dog'), textIn('cur')], senseOrdinal: 2 };
  showQuestion(choice, { vocabIndex: new Map([['w-หมา', word]]), learnKind: 'sense' });
  expect(screen.getByTestId('sense-ordinal-badge')).toHaveTextContent('New sense 2/2');
});
