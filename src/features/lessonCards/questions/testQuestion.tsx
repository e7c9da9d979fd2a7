/** Shows questions in tests as a lesson or a study session does. */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Dimensions } from 'react-native';

import type { CourseV3Question } from '@/features/courseContent/cardTypes';
import { getCourseV3LevelTheme } from '@/features/courseContent/levelTheme';
import { QuestionHost } from '@/features/exercises/QuestionHost';
import { buildVocabIndexV3 } from '@/features/lessonKit/cards/unitIndex';
import { SessionFooterDock } from '@/features/lessonKit/frame/SessionFooterDock';
import { CourseV3RuntimeProvider, SessionToneProvider } from '@/features/lessonKit/runtime/runtimeContext';

import { QuestionCardV3 } from './QuestionCardV3';
import { TEST_UNIT } from './testUnit';

// It needs a device.
jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn() }));

export const PHONE = { width: 390, height: 844 };
export const DESKTOP = { width: 1280, height: 800 };

export function setWindow({ width, height }: typeof PHONE): void {
  act(() => Dimensions.set({ window: { width, height, scale: 1, fontScale: 1 } }));
}

type HostProps = Partial<ComponentProps<typeof QuestionCardV3>>;

export function showQuestion(question: CourseV3Question, host: HostProps = {}) {
  const onAnswer = jest.fn();
  const onComplete = jest.fn();
  const playAudio = jest.fn(async () => {});
  render(
    <CourseV3RuntimeProvider actions={{ playAudio, explainAnswer: () => new Promise(() => {}) }}>
      <SessionToneProvider tone="level1">
        <QuestionHost questionKey={question.id}>
          <QuestionCardV3
            card={{ kind: 'question', question }}
            unit={TEST_UNIT}
            vocabIndex={buildVocabIndexV3(TEST_UNIT)}
            locale="en"
            levelTheme={getCourseV3LevelTheme('LEVEL_1', false)}
            trainerArtifacts={new Map()}
            onAnswer={onAnswer}
            onComplete={onComplete}
            {...host}
          />
          <SessionFooterDock />
        </QuestionHost>
      </SessionToneProvider>
    </CourseV3RuntimeProvider>,
  );
  return { onAnswer, onComplete, playAudio };
}

export const tap = (testID: string) => fireEvent.press(screen.getByTestId(testID));
export const check = () => tap('course-v3-check');
