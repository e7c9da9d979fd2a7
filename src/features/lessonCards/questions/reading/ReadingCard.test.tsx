import { render, screen } from '@testing-library/react-native';

import type { ReadingQuestion } from '@/features/courseContent/cardTypes';
import { getCourseV3LevelTheme } from '@/features/courseContent/levelTheme';
import { makeWord, textIn } from '@/features/courseContent/testUnit';
import { SessionFooterProvider } from '@/features/lessonKit/frame/sessionFooter';
import { SessionToneProvider } from '@/features/lessonKit/runtime/runtimeContext';
import type { ReadingQuizGroup } from '@/features/lessonKit/session/scoring';

import { PHONE, setWindow, tap } from '../testQuestion';
import { ReadingCard } from './ReadingCard';

function ask(id: string, subIndex: number) {
  const options = ['yes', 'no'].map((name) => ({
    id: `${id}-${name}`,
    isCorrect: name === 'yes',
    text: textIn(name),
  }));
  const question = {
    id,
    type: 'concept_choice',
    question: textIn(`About ${id}?`),
    options,
  } as ReadingQuestion;
  return { stepIndex: 4, subIndex, question };
}

const group: ReadingQuizGroup = {
  start: 4,
  end: 4,
  readingCard: { kind: 'reading', passageId: 'p' },
  title: textIn('A dog'),
  passage: { thai: 'หมามา', ipa: 'maa maa', translations: textIn('A dog comes.') },
  slugs: ['w-หมา', 'gone'],
  questions: [ask('one', 0), ask('two', 1)],
};

beforeEach(() => setWindow(PHONE));

test('all questions are answered in any order and handed in together', () => {
  const onAnswerAt = jest.fn();
  const onCompleteAll = jest.fn();
  render(
    <SessionToneProvider tone="level1">
      <SessionFooterProvider>
        <ReadingCard
          group={group}
          locale="en"
          levelTheme={getCourseV3LevelTheme('LEVEL_1', false)}
          sentences={[]}
          vocabIndex={new Map([['w-หมา', makeWord('หมา')]])}
          onAnswerAt={onAnswerAt}
          onCompleteAll={onCompleteAll}
        />
      </SessionFooterProvider>
    </SessionToneProvider>,
  );
  expect(screen.getByTestId('course-v3-reading-vocab').children).toHaveLength(1);
  tap('course-v3-quiz-next');
  tap('course-v3-quiz-option-two-no');
  expect(screen.getByTestId('course-v3-quiz-next')).toBeDisabled();
  tap('course-v3-quiz-prev');
  tap('course-v3-quiz-option-one-no');
  tap('course-v3-quiz-option-one-yes');
  tap('course-v3-quiz-next');
  tap('course-v3-quiz-submit');
  expect(onAnswerAt.mock.calls).toEqual([
    [4, 0, true, 'one-yes'],
    [4, 1, false, 'two-no'],
  ]);
  expect(screen.getByText('Score 1 / 2')).toBeVisible();
  tap('course-v3-continue');
  expect(onCompleteAll).toHaveBeenCalledTimes(1);
});
