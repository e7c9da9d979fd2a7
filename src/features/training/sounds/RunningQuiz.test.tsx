import { fireEvent, render, screen } from '@testing-library/react-native';
import { useStore } from 'zustand';

import { hapticError } from '@/stores/haptics';
import { ColumnContentAreaOnly } from '@/ui/layout/contentColumns';

import { createIpaTraining } from './ipaTraining';
import { RunningQuiz } from './RunningQuiz';

jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn() }));
jest.mock('@/stores/haptics');
jest.mock('@/features/lessonKit/session/QuizHeader', () => ({ QuizHeader: () => null }));
jest.mock('./api', () => ({ postSoundAnswer: async () => {} }));
jest.mock('./useWordAudio', () => ({ useWordAudio: () => ({ isPlaying: false }) }));

const QUESTION = {
  id: 'q1',
  word: { id: 'w-mot', thai: 'มด', ipa: 'mót', translation: 'ant' },
  thaiLetter: 'ม',
  maskedIpa: '_ót',
  options: ['m', 'n'],
  correctAnswer: 'm',
};

test('an answer is felt once, though the question and its feedback both tell how it was', () => {
  const { store, actions } = createIpaTraining('initials');
  store.setState({ phase: 'quiz', questions: [QUESTION] });
  function Quiz() {
    const training = { ...useStore(store), ...actions, currentQuestion: QUESTION, timeSpent: 0 };
    return <RunningQuiz type="initials" training={training} title="" onClose={() => {}} />;
  }
  render(
    <ColumnContentAreaOnly>
      <Quiz />
    </ColumnContentAreaOnly>,
  );
  fireEvent.press(screen.getByTestId('question-option-1'));
  expect(screen.getByTestId('feedback-title')).toBeTruthy();
  expect(hapticError).toHaveBeenCalledTimes(1);
});
