import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions, Text } from 'react-native';

import { loadTexts } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { ApiError, apiClient } from '@/services/apiClient';
import { useNavigationStore } from '@/stores/navigationStore';
import { getToast } from '@/stores/toastStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TonalSurface } from '@/ui/surfaces/TonalSurface';

import { AiExplainCard } from './AiExplainCard';
import { AnswerFeedback } from './AnswerFeedback';
import type { AnswerFeedbackProps } from './answerFeedbackProps';
import { FeedbackBand } from './FeedbackBand';
import { useFeedbackContextStore } from './feedbackContextStore';
import { ReportIssueMenu } from './ReportIssueMenu';

const mockLastPlayed = jest.fn();
jest.mock('@/services/audio/audioService', () => ({
  audioService: { getLastPlayed: () => mockLastPlayed() },
}));

beforeAll(async () => {
  useLocaleStore.setState({ locale: 'en' });
  await loadTexts('study', 'training');
});
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  const size = { width: 390, height: 844, scale: 1, fontScale: 1 };
  Dimensions.set({ window: size, screen: size });
});
afterEach(() => jest.useRealTimers());

const wordInfo = { thai: 'น้ำ', chinese: 'water', ipa: 'náam' };

describe('the drawer', () => {
  const onContinue = jest.fn();
  const show = (props: Partial<AnswerFeedbackProps>) =>
    render(<AnswerFeedback isCorrect={false} onContinue={onContinue} wordInfo={wordInfo} {...props} />);
  const pressBeside = (timestamp?: number) =>
    fireEvent.press(screen.getByTestId('feedback-drawer-backdrop'), { nativeEvent: { timestamp } });

  test.each([
    ['a right answer', { isCorrect: true, onRetry: jest.fn() }, 1],
    ['a wrong answer', {}, 1],
    ['a wrong answer that can be tried again', { onRetry: jest.fn() }, 0],
    ['a busy host', { isCorrect: true, continueDisabled: true }, 0],
  ])('a tap beside it after %s', (_what, props, times) => {
    show(props);
    pressBeside();
    expect(onContinue).toHaveBeenCalledTimes(times);
  });

  test('stays when the answer was checked with a double tap', () => {
    render(<PrimaryButton tone="primary" testID="check" />);
    fireEvent.press(screen.getByTestId('check'), { nativeEvent: { timestamp: 1000 } });
    show({});
    pressBeside(1200);
    expect(onContinue).not.toHaveBeenCalled();
    pressBeside(2000);
    expect(onContinue).toHaveBeenCalledTimes(1);
  });

  test('shows both answers, and the meaning below the tested word', () => {
    show({ userAnswer: 'ไฟ', correctAnswer: ' น้ำ ' });
    expect(screen.getByTestId('feedback-user-answer')).toHaveTextContent(/ไฟ/);
    expect(screen.getByTestId('feedback-correct-answer')).toHaveTextContent(/water/);
  });

  test.each([
    ['ไฟ', 'line-through'],
    ['u', 'none'], // it would look like the right ʉ
  ] as const)('the wrong answer %s: %s', (userAnswer, textDecorationLine) => {
    show({ userAnswer, correctAnswer: 'ʉ' });
    expect(screen.getByText(userAnswer)).toHaveStyle({ textDecorationLine });
  });

  test('asks for the explanation with the first look at its tab, and never again', () => {
    const asked = jest.fn();
    const Explanation = () => {
      asked();
      return <Text>Because</Text>;
    };
    show({ aiContent: <Explanation /> });
    expect(screen.queryByText('Because')).toBeNull();
    for (const tab of ['ai', 'basic', 'ai']) fireEvent.press(screen.getByTestId(`feedback-segment-${tab}`));
    expect(screen.getByText('Because')).toBeTruthy();
    expect(asked).toHaveBeenCalledTimes(1);
  });

  test('in the middle of the screen it begins with the explanation, and only closes', () => {
    const onClose = jest.fn();
    show({ aiContent: <Text>Because</Text>, center: { width: 560, onClose } });
    expect(screen.getByText('Because')).toBeTruthy();
    pressBeside();
    expect(onClose).toHaveBeenCalledTimes(1);
    expect(onContinue).not.toHaveBeenCalled();
  });

  test('keeps the floating dictionary button away while it is open', () => {
    const openCount = () => useNavigationStore.getState().answerFeedbackOpenCount;
    const { unmount } = show({});
    expect(openCount()).toBe(1);
    unmount();
    expect(openCount()).toBe(0);
  });
});

test('the band names the wrong answer, the right one and its meaning', () => {
  render(
    <FeedbackBand
      isCorrect={false}
      onContinue={() => {}}
      userAnswer="ไฟ"
      correctAnswer="น้ำ"
      wordInfo={wordInfo}
    />,
  );
  expect(screen.getByTestId('feedback-band-answer-line')).toHaveProp(
    'accessibilityLabel',
    'Your Answer ไฟ Correct Answer น้ำ water',
  );
});

describe('an explanation', () => {
  const explainAnswer = jest.fn();
  const show = async (hint?: string) => {
    render(
      <TonalSurface tonal="danger">
        <AiExplainCard
          questionId="q"
          userAnswer="ไฟ"
          expectedAnswer="น้ำ"
          locale="en"
          hint={hint}
          explainAnswer={explainAnswer}
        />
      </TonalSurface>,
    );
    expect(screen.getByTestId('course-v3-ai-explain-loading')).toBeTruthy();
    await act(async () => {});
  };
  const result = () => screen.getByTestId('course-v3-ai-explain-result');

  test('that failed leaves the hint, and comes with one more press', async () => {
    explainAnswer.mockRejectedValueOnce(new Error('offline')).mockResolvedValue('Fire is hot.');
    await show('Think of drinking');
    expect(result()).toHaveTextContent('Think of drinking');
    const retry = screen.getByTestId('course-v3-ai-explain-retry');
    fireEvent.press(retry);
    fireEvent.press(retry);
    await act(async () => {});
    expect(result()).toHaveTextContent('Fire is hot.');
    expect(explainAnswer).toHaveBeenCalledTimes(2);
  });

  test('that the server refuses says why, and can’t be tried again', async () => {
    const problem = { code: 'DAILY_LIMIT_EXCEEDED', detail: 'Enough for today' };
    explainAnswer.mockRejectedValue(new ApiError(429, problem));
    await show('Think of drinking');
    expect(result()).toHaveTextContent('Enough for today');
    expect(screen.queryByTestId('course-v3-ai-explain-retry')).toBeNull();
  });
});

describe('reporting what is wrong', () => {
  const post = jest.spyOn(apiClient, 'post').mockResolvedValue(undefined);
  const onOpenChange = jest.fn();
  const open = () => {
    render(<ReportIssueMenu wordThai="น้ำ" speechScore={0} onOpenChange={onOpenChange} />);
    fireEvent.press(screen.getByRole('button', { name: 'Other Issue' }));
  };
  const choose = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));

  test.each([
    ['the word', 'น้ำ', { area: 'course', audioUrl: 'https://a/nam.mp3' }],
    ['another word', 'ไฟ', { area: 'course' }],
  ])('a bad sound names the recording if %s was heard last', async (_what, text, context) => {
    mockLastPlayed.mockReturnValue({ url: 'https://a/nam.mp3', text });
    useFeedbackContextStore.setState({ context: { area: 'course' } as never });
    open();
    await choose('Pronunciation');
    expect(post).toHaveBeenCalledWith(
      '/api/feedback',
      expect.objectContaining({
        description: 'Word report: pronunciation_issue (speech score 0)',
        context,
      }),
    );
    expect(getToast()?.message).toBe('Thanks for reporting!');
  });

  test('the form for anything else comes once the menu has gone', async () => {
    open();
    const other = screen.getAllByRole('button', { name: 'Other Issue' }).at(-1)!;
    await act(async () => fireEvent.press(other));
    expect(screen.queryByTestId('report-detail-dialog')).toBeNull();
    await act(async () => jest.advanceTimersByTime(300));
    expect(screen.getByTestId('report-detail-dialog')).toBeTruthy();
    expect(onOpenChange.mock.calls).toEqual([[true], [true]]);
  });
});
