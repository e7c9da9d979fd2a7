import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { useFeedbackContextStore } from '@/features/lessonKit/feedback/feedbackContextStore';
import { i18n } from '@/locales/i18n';
import { ColumnContentAreaOnly } from '@/ui/layout/contentColumns';

import { TrainingExitModal } from './TrainingExitModal';
import { TrainingHeader } from './TrainingHeader';
import { NO_ANSWERS, sessionResultContent, withAnswer, withSkip } from './trainingStats';
import { useTrainingExit } from './useTrainingExit';

jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn() }));
const mockNavigation = { setOptions: jest.fn() };
jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  useNavigation: () => mockNavigation,
}));

test('a skipped question breaks the streak and lowers the accuracy', () => {
  const answered = [true, true, false, true].reduce(withAnswer, NO_ANSWERS);
  expect(withSkip(answered)).toEqual({ total: 5, correct: 3, streak: 0, maxStreak: 2 });
});

test.each([
  [0, 0, 0, 'stats.motivationNeedsPractice'],
  [2, 3, 67, 'stats.motivationFair'],
  [179, 200, 90, 'stats.motivationExcellent'],
] as const)('%i of %i are %i per cent', async (correct, total, accuracy, motivation) => {
  await i18n.loadNamespaces('training');
  const t = i18n.getFixedT(null, 'training');
  const content = sessionResultContent({ ...NO_ANSWERS, correct, total }, 60, t);
  expect(content).toMatchObject({ accuracy, description: t(motivation) });
  expect(content.secondary[0]).toMatchObject({ value: correct, unit: `/ ${total}` });
});

test('the progress says where the learner is, to them and to reports', () => {
  const header = (mode: 'normal' | 'continuous', index: number) => (
    <ColumnContentAreaOnly>
      <TrainingHeader inHeader mode={mode} currentIndex={index} totalQuestions={15} />
    </ColumnContentAreaOnly>
  );
  const { rerender, unmount } = render(header('normal', 2));
  expect(screen.getByTestId('progress-section-count')).toHaveTextContent('3 / 15');
  rerender(header('continuous', 6));
  expect(screen.getByLabelText('Completed 7 questions')).toHaveTextContent('7');
  expect(useFeedbackContextStore.getState().context).toEqual({
    area: 'training',
    mode: 'continuous',
    index: 6,
  });
  unmount();
  expect(useFeedbackContextStore.getState().context).toBeNull();
});

test('leaving asks only once something would be lost', () => {
  const leave = jest.fn();
  function Session({ active }: { active: boolean }) {
    const { requestExit, exitModalProps } = useTrainingExit({ active, onConfirmExit: leave });
    return (
      <>
        <Text onPress={requestExit}>Leave</Text>
        <TrainingExitModal {...exitModalProps} />
      </>
    );
  }
  const { rerender } = render(<Session active={false} />);
  fireEvent.press(screen.getByText('Leave'));
  expect(leave).toHaveBeenCalledTimes(1);

  rerender(<Session active />);
  expect(mockNavigation.setOptions).toHaveBeenLastCalledWith({ gestureEnabled: false });
  fireEvent.press(screen.getByText('Leave'));
  fireEvent.press(screen.getByTestId('exit-cancel-button'));
  expect(leave).toHaveBeenCalledTimes(1);
  expect(screen.queryByTestId('exit-confirm-dialog')).toBeNull();

  fireEvent.press(screen.getByText('Leave'));
  fireEvent.press(screen.getByTestId('exit-confirm-button'));
  expect(leave).toHaveBeenCalledTimes(2);
  expect(screen.queryByTestId('exit-confirm-dialog')).toBeNull();
});
