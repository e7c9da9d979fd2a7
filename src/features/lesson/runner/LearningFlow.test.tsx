import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions, Pressable, View } from 'react-native';

import type { CourseV3Card } from '@/features/courseContent/cardTypes';
import { getCourseV3LevelTheme } from '@/features/courseContent/levelTheme';
import { makeWord, textIn, unitWith } from '@/features/courseContent/testUnit';
import type { CourseUnitV3 } from '@/features/courseContent/types';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { useFeedbackContextStore } from '@/features/lessonKit/feedback/feedbackContextStore';
import { loadTexts } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { PanelContentArea } from '@/ui/layout/contentColumns';

import { COURSE_V3_CARD_REGISTRY } from '../cards/cardRegistry';
import { LearningFlowV3Mobile } from './LearningFlow';
import type { LessonPersistResult } from './lessonSummary';

jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  Stack: {
    Screen: ({ options }: { options: Record<string, (props?: object) => React.ReactNode> }) => (
      <>
        {options.headerLeft?.({})}
        {options.headerTitle?.()}
      </>
    ),
  },
}));

jest.mock('@/services/audio/audioService', () => ({ audioService: {} }));
// The runner is the same for all cards: these two are enough.
jest.mock('../cards/cardRegistry', () => ({
  COURSE_V3_CARD_REGISTRY: {
    pattern_trainer: jest.requireActual('../trainers/PatternTrainerCard').PatternTrainerCard,
  },
}));
jest.mock('@/features/exercises/speaking/RecordingOverlay', () => ({ RecordingOverlay: () => null }));

/** Answers as often as the test wants, and then goes on. */
function FakeQuestion({ card, onAnswer, onComplete }: CourseV3CardProps<'question'>) {
  const button = (name: string, onPress: () => void) => (
    <Pressable accessibilityRole="button" accessibilityLabel={name} onPress={onPress} />
  );
  return (
    <View testID={card.question.id}>
      {button('right', () => onAnswer(true, 'a'))}
      {button('wrong', () => onAnswer(false, 'b'))}
      {button('go on', onComplete)}
    </View>
  );
}

const questionCard = (id: string): CourseV3Card => ({
  kind: 'question',
  question: { id, type: 'concept_choice', question: textIn('?'), options: [] },
});

const result = (more: Partial<LessonPersistResult> = {}): LessonPersistResult => ({
  passed: true,
  score: 100,
  xpAwarded: 10,
  unitJustCompleted: false,
  unitCompleted: false,
  progress: { subLessonProgress: { 1: true }, bestScores: {} },
  ...more,
});

beforeAll(async () => {
  useLocaleStore.setState({ locale: 'en' });
  await loadTexts('course', 'study');
  COURSE_V3_CARD_REGISTRY.question = FakeQuestion;
  const size = { width: 390, height: 844, scale: 1, fontScale: 1 };
  Dimensions.set({ window: size, screen: size });
});

const callbacks = { onExit: jest.fn(), onFinish: jest.fn(), onGoToSubLesson: jest.fn() };
beforeEach(() => jest.clearAllMocks());

function play(unit: CourseUnitV3, save: jest.Mock, subLessonOrder = 1) {
  render(
    <PanelContentArea width={390}>
      <LearningFlowV3Mobile
        {...callbacks}
        unit={unit}
        unitId="LEVEL_1_UNIT_2"
        subLessonOrder={subLessonOrder}
        locale="en"
        levelTheme={getCourseV3LevelTheme('LEVEL_1', false)}
        onPersistComplete={save}
        hasNextUnit
      />
    </PanelContentArea>,
  );
}

function twoLessons(...cards: CourseV3Card[]): CourseUnitV3 {
  const unit = unitWith(cards, [makeWord('น้ำ')]);
  unit.subLessons.push({ order: 2, titles: textIn('Second'), flow: [] });
  return unit;
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const settle = () => act(async () => {});

test('sends the first answer to each question once, and goes on to the next lesson', async () => {
  const save = jest.fn().mockResolvedValue(result());
  play(twoLessons(questionCard('q1'), questionCard('q2')), save);
  press('wrong');
  press('right');
  expect(useFeedbackContextStore.getState().context).toMatchObject({ area: 'course', flowStep: 1 });
  press('go on');
  expect(screen.getByTestId('q2')).toBeTruthy();
  expect(save).not.toHaveBeenCalled();
  press('right');
  press('go on');
  await settle();

  expect(save).toHaveBeenCalledTimes(1);
  expect(save.mock.calls[0][0]).toMatchObject({
    score: 50,
    answers: [
      { questionId: 'q1', answer: 'b' },
      { questionId: 'q2', answer: 'a' },
    ],
  });
  fireEvent.press(screen.getByTestId('course-complete-next-lesson-button'));
  await settle();
  expect(callbacks.onGoToSubLesson).toHaveBeenCalledWith(2);
});

test('a failed save says why and is one press from done; only then can the learner go', async () => {
  const save = jest.fn().mockRejectedValueOnce(new Error('No connection')).mockResolvedValue(result());
  play(twoLessons(questionCard('q1')), save);
  press('right');
  press('go on');
  await settle();
  expect(screen.getByRole('alert')).toHaveTextContent('No connection');
  expect(screen.queryByTestId('course-complete-back-to-course-button')).toBeNull();

  fireEvent.press(screen.getByTestId('course-v3-persist-retry'));
  expect(screen.getByText('Saving…')).toBeTruthy();
  await settle();
  expect(save).toHaveBeenCalledTimes(2);
  expect(screen.queryByTestId('course-v3-persist-status')).toBeNull();
  // A double tap must not lead two pages back.
  for (const timestamp of [1000, 1150]) {
    fireEvent.press(screen.getByRole('button', { name: 'Close' }), { nativeEvent: { timestamp } });
  }
  expect(callbacks.onExit).toHaveBeenCalledTimes(1);
});

test('“next” waits for the save, and stays where the server doesn’t let the learner pass', async () => {
  let answer = (_result: LessonPersistResult) => {};
  const save = jest.fn().mockReturnValue(new Promise((resolve) => (answer = resolve)));
  play(twoLessons(questionCard('q1')), save);
  press('right');
  press('go on');
  const next = screen.getByTestId('course-complete-next-lesson-button');
  fireEvent.press(next);
  fireEvent.press(next);
  await act(async () => answer(result({ passed: false })));
  expect(save).toHaveBeenCalledTimes(1);
  expect(callbacks.onGoToSubLesson).not.toHaveBeenCalled();
  expect(screen.queryByTestId('course-complete-next-lesson-button')).toBeNull();
});

test('who leaves while “next” waits for the save is not taken there', async () => {
  let answer = (_result: LessonPersistResult) => {};
  const save = jest.fn().mockReturnValue(new Promise((resolve) => (answer = resolve)));
  play(twoLessons(questionCard('q1')), save);
  press('go on');
  fireEvent.press(screen.getByTestId('course-complete-next-lesson-button'));
  screen.unmount();
  await act(async () => answer(result()));
  expect(callbacks.onGoToSubLesson).not.toHaveBeenCalled();
});

test('an earlier lesson that is still open comes first', async () => {
  const unit = twoLessons(questionCard('q1'));
  unit.subLessons[1].flow = [{ step: 1, card: questionCard('q3') }];
  const save = jest
    .fn()
    .mockResolvedValue(result({ progress: { subLessonProgress: { 2: true }, bestScores: {} } }));
  play(unit, save, 2);
  press('go on');
  await settle();
  expect(screen.getByTestId('course-complete-next-lesson-hint')).toHaveTextContent(/Finish lesson 1/);
  press('Finish lesson 1 first');
  expect(callbacks.onGoToSubLesson).toHaveBeenCalledWith(1);
});

test('the last lesson of a unit leads to the next unit, once', async () => {
  const save = jest.fn().mockResolvedValue(result({ unitCompleted: true, unitJustCompleted: true }));
  play(unitWith([questionCard('q1')]), save);
  press('go on');
  await settle();
  const next = screen.getByTestId('course-complete-next-unit-button');
  fireEvent.press(next);
  fireEvent.press(next);
  expect(callbacks.onFinish).toHaveBeenCalledTimes(1);
});

test('leaving midway asks first and saves nothing', async () => {
  const save = jest.fn();
  play(twoLessons(questionCard('q1')), save);
  await settle();
  press('Close');
  fireEvent.press(screen.getByTestId('exit-cancel-button'));
  expect(callbacks.onExit).not.toHaveBeenCalled();
  press('Close');
  fireEvent.press(screen.getByTestId('exit-confirm-button'));
  expect(callbacks.onExit).toHaveBeenCalledTimes(1);
  expect(save).not.toHaveBeenCalled();
});

test('who is asked while the lesson is being saved need not answer once it is', async () => {
  let answer = (_result: LessonPersistResult) => {};
  const save = jest.fn().mockReturnValue(new Promise((resolve) => (answer = resolve)));
  play(twoLessons(questionCard('q1')), save);
  press('go on');
  press('Close');
  expect(screen.getByTestId('exit-confirm-button')).toBeTruthy();
  await act(async () => answer(result()));
  expect(screen.queryByTestId('exit-confirm-button')).toBeNull();
});

test('trying again begins a new run with new answers', async () => {
  const save = jest.fn().mockResolvedValue(result({ score: 0 }));
  play(twoLessons(questionCard('q1')), save);
  press('wrong');
  press('go on');
  await settle();
  fireEvent.press(screen.getByTestId('course-complete-retry-lesson-button'));
  press('right');
  press('go on');
  await settle();
  expect(save.mock.calls.map(([summary]) => summary.score)).toEqual([0, 100]);
});

test('a step that goes on with a sentence from another device leads to the lesson that builds it', async () => {
  const tile = { id: 't', thai: 'ชา', ipa: 'chaa', translations: textIn('tea') };
  const steps = [{ position: 'suffix', ask: textIn('More?'), tiles: [tile] }];
  const grow = (trainerId: string, base: typeof tile | { trainerId: string }): CourseV3Card => ({
    kind: 'pattern_trainer',
    trainerId,
    intro: textIn('Build'),
    trainer: { mode: 'snowball', base, steps },
  });
  const unit = twoLessons(grow('later', { trainerId: 'earlier' }), questionCard('q1'));
  unit.subLessons[1].flow = [{ step: 1, card: grow('earlier', tile) }];
  play(unit, jest.fn());
  await settle();
  expect(screen.getByText('Please finish part 2')).toBeTruthy();
  fireEvent.press(screen.getByTestId('course-v3-trainer-missing-go'));
  expect(callbacks.onGoToSubLesson).toHaveBeenCalledWith(2);
  fireEvent.press(screen.getByTestId('course-v3-trainer-missing-skip'));
  expect(screen.getByTestId('q1')).toBeTruthy();
});
