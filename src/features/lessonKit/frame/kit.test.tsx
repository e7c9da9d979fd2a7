import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { Suspense, use } from 'react';
import { Dimensions, StyleSheet, Text, View } from 'react-native';

import { textIn } from '@/features/courseContent/testUnit';
import { captureError, trackQuestionPhoneFit } from '@/services/telemetry';
import { useUiStore } from '@/stores/uiStore';
import { PanelContentArea } from '@/ui/layout/contentColumns';

import { HeroAudio } from '../questionKit/HeroAudio';
import { OptionGrid } from '../questionKit/OptionGrid';
import { COMPACT_CELL } from '../questionKit/optionSizes';
import { QuestionHero } from '../questionKit/QuestionHero';
import { QuestionOption } from '../questionKit/QuestionOption';
import { CourseV3RuntimeProvider, SessionToneProvider } from '../runtime/runtimeContext';
import { AudioButton } from './AudioButton';
import { CardShell } from './CardShell';
import { ContinueButton } from './ContinueButton';
import { HeroThai } from './HeroText';
import { CardSplitDeclaredContext } from './questionLayout';
import { useQuestionScrollMetrics } from './questionScroll';
import {
  CardFooterContext,
  SessionFooterBand,
  SessionFooterProvider,
  useSessionQuestionScreen,
} from './sessionFooter';
import { SessionFooterDock } from './SessionFooterDock';

jest.mock('@/services/telemetry', () => ({
  ...jest.requireActual('@/services/telemetry'),
  captureError: jest.fn(),
  trackCourseV3AudioPlayed: jest.fn(),
  trackQuestionPhoneFit: jest.fn(),
}));

function resize(width: number, height = 800) {
  const size = { width, height, scale: 1, fontScale: 1 };
  Dimensions.set({ window: size, screen: size });
}
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  resize(390);
});
afterEach(() => jest.useRealTimers());

const layout = (width: number, height: number) => ({
  nativeEvent: { layout: { x: 0, y: 0, width, height } },
});
const measure = (testID: string, width: number, height = 40) =>
  fireEvent(screen.getByTestId(testID, { includeHiddenElements: true }), 'layout', layout(width, height));

describe('an audio button', () => {
  const playAudio = jest.fn();
  const show = () =>
    render(
      <CourseV3RuntimeProvider actions={{ playAudio }}>
        <AudioButton path="audio/a.mp3" autoPlay testID="play" label="Play" />
      </CourseV3RuntimeProvider>,
    );
  const wait = (ms: number) => act(async () => jest.advanceTimersByTime(ms));
  const isBusy = () => screen.getByTestId('play').props.accessibilityState?.busy;

  test('plays once by itself, if the learner wants that', async () => {
    playAudio.mockResolvedValue(undefined);
    show();
    await wait(299);
    expect(playAudio).not.toHaveBeenCalled();
    await wait(1);
    screen.rerender(<View />);
    expect(playAudio).toHaveBeenCalledTimes(1);

    useUiStore.setState({ autoPlay: false });
    show();
    await wait(1000);
    expect(playAudio).toHaveBeenCalledTimes(1);
    screen.unmount();
    useUiStore.setState({ autoPlay: true });
  });

  test('pressed again, it stays busy until the later play ends', async () => {
    const ends: (() => void)[] = [];
    playAudio.mockImplementation(() => new Promise<void>((resolve) => ends.push(resolve)));
    show();
    await wait(300);
    fireEvent.press(screen.getByTestId('play'));
    await act(async () => ends[0]());
    expect(isBusy()).toBe(true);
    await act(async () => ends[1]());
    expect(isBusy()).toBe(false);
  });

  test.each([
    ['reports a failure', new Error('404'), 1],
    [
      'takes it from a browser that wants a tap first',
      Object.assign(new Error('tap'), { code: 'PLAYBACK_REFUSED' }),
      0,
    ],
  ])('%s', async (_what, failure, reports) => {
    playAudio.mockRejectedValue(failure);
    show();
    await wait(300);
    expect(isBusy()).toBe(false);
    expect(captureError).toHaveBeenCalledTimes(reports);
  });
});

describe('the footer of a session', () => {
  const session = (inline = false) => (
    <PanelContentArea width={Dimensions.get('window').width}>
      <SessionFooterProvider>
        <View testID="card">
          <CardFooterContext value={true}>
            <ContinueButton onPress={() => {}} inline={inline}>
              Go on
            </ContinueButton>
          </CardFooterContext>
        </View>
        <SessionFooterDock />
      </SessionFooterProvider>
    </PanelContentArea>
  );
  const isInCard = () =>
    screen.getByTestId('card').findAllByProps({ testID: 'course-v3-continue' }).length > 0;

  test('takes the button of a card on wide windows only', () => {
    render(session());
    expect(isInCard()).toBe(true);
    expect(screen.queryByTestId('session-footer')).toBeNull();
    act(() => resize(1000));
    screen.rerender(session());
    expect(isInCard()).toBe(false);
    expect(screen.getByTestId('session-footer-submit')).toHaveTextContent('Go on');
    screen.rerender(session(true));
    expect(isInCard()).toBe(true);
  });

  const Question = () => {
    useSessionQuestionScreen();
    return null;
  };

  test('gives way to feedback on a question', () => {
    resize(1000);
    const session = (isAnswered: boolean) => (
      <SessionFooterProvider>
        <Question />
        {isAnswered && (
          <SessionFooterBand>
            <Text>Right</Text>
          </SessionFooterBand>
        )}
        <SessionFooterDock>
          <Text>Skip</Text>
        </SessionFooterDock>
      </SessionFooterProvider>
    );
    render(session(true));
    expect(screen.getByTestId('session-footer-band')).toHaveTextContent('Right');
    expect(screen.queryByText('Skip')).toBeNull();
    screen.rerender(session(false));
    expect(screen.getByTestId('session-footer')).toHaveTextContent('Skip');
  });

  test('keeps its place while it is empty, but not on a phone lying on its side', () => {
    resize(1000);
    render(
      <SessionFooterProvider>
        <Question />
        <SessionFooterDock />
      </SessionFooterProvider>,
    );
    expect(screen.getByTestId('session-footer')).toBeTruthy();
    act(() => resize(844, 390));
    expect(screen.queryByTestId('session-footer')).toBeNull();
  });

  test('leaves the question in place while the feedback waits for its texts', () => {
    resize(1000);
    const texts = new Promise<string>(() => {});
    const Feedback = () => <Text>{use(texts)}</Text>;
    render(
      <Suspense fallback={<Text>Loading</Text>}>
        <SessionFooterProvider>
          <Question />
          <SessionFooterBand>
            <Feedback />
          </SessionFooterBand>
          <SessionFooterDock />
        </SessionFooterProvider>
      </Suspense>,
    );
    expect(screen.getByTestId('session-footer-band')).toBeOnTheScreen();
    expect(screen.queryByText('Loading')).toBeNull();
  });
});

describe('whether questions fit the phone', () => {
  const watchQuestions = () =>
    renderHook(
      ({ question }: { question: number }) =>
        useQuestionScrollMetrics(question, {
          fit: true,
          insetTop: 56,
          telemetry: { host: 'study', questionType: 'matching' },
        }),
      { initialProps: { question: 1 } },
    );
  const area = (height: number) => layout(390, height) as never;

  test('the first that doesn’t makes all later ones smaller, and is reported once', () => {
    const { result, rerender, unmount } = watchQuestions();
    act(() => result.current.onViewportLayout(area(740)));
    act(() => result.current.onQuestionAreaLayout(area(684)));
    expect(result.current.phoneFit.overflowed).toBe(false);
    rerender({ question: 2 });
    act(() => result.current.onQuestionAreaLayout(area(685)));
    expect(result.current.phoneFit.overflowed).toBe(true);
    rerender({ question: 3 });
    unmount();
    expect(trackQuestionPhoneFit).toHaveBeenCalledTimes(1);
    expect(trackQuestionPhoneFit).toHaveBeenCalledWith(
      expect.objectContaining({ firstOverflowIndex: 1, questionAreaHeight: 741, questionsSeen: 2 }),
    );
  });

  test('heights of a phone on its side say nothing about the one held upright', () => {
    const { result } = watchQuestions();
    act(() => resize(844, 390));
    act(() => result.current.onViewportLayout(area(245)));
    act(() => result.current.onQuestionAreaLayout(area(229)));
    act(() => resize(390));
    act(() => result.current.onQuestionAreaLayout(area(500)));
    act(() => result.current.onViewportLayout(area(740)));
    expect(result.current.phoneFit.overflowed).toBe(false);
  });

  test('a height of the question before says nothing', () => {
    const { result, rerender, unmount } = watchQuestions();
    act(() => result.current.onQuestionAreaLayout(area(900)));
    rerender({ question: 2 });
    act(() => result.current.onViewportLayout(area(740)));
    expect(result.current.phoneFit.overflowed).toBe(false);
    unmount();
    expect(trackQuestionPhoneFit).toHaveBeenCalledWith({
      host: 'study',
      overflowed: false,
      questionsSeen: 2,
    });
  });
});

test('a card that may split stands in two panes only where there is room', () => {
  const card = () => (
    <SessionToneProvider tone="level1">
      <CardSplitDeclaredContext value={true}>
        <CardShell kind="phrase" locale="en" hero={<Text>สวัสดี</Text>}>
          <Text>Hello</Text>
        </CardShell>
      </CardSplitDeclaredContext>
    </SessionToneProvider>
  );
  render(card());
  expect(screen.queryByTestId('course-v3-card-split')).toBeNull();
  for (const [width, paneWidth] of [
    [1200, 544],
    [900, 414],
  ]) {
    act(() => resize(width, 700));
    screen.rerender(card());
    expect(StyleSheet.flatten(screen.getByTestId('course-v3-card-split-hero').props.style).width).toBe(
      paneWidth,
    );
  }
  act(() => resize(900, 1000));
  screen.rerender(card());
  expect(screen.queryByTestId('course-v3-card-split')).toBeNull();
});

test('a question’s sound stands beside its text until the text is too wide for that', () => {
  resize(390, 700);
  const question = { type: 'thai_to_meaning', question: textIn('What is it?') } as const;
  render(
    <SessionToneProvider tone="level1">
      <QuestionHero question={question} locale="en">
        <HeroThai text="ยินดีที่ได้รู้จัก" size="md" testID="thai" />
        <HeroAudio path="a.mp3" locale="en" />
      </QuestionHero>
    </SessionToneProvider>,
  );
  measure('question-hero-stimulus-row', 320);
  measure('question-hero-audio', 144, 64);
  measure('thai-measure', 255);
  expect(screen.getByTestId('question-hero-stimulus-row')).toBeTruthy();
  measure('thai-measure', 256);
  expect(screen.queryByTestId('question-hero-stimulus-row')).toBeNull();
});

test('options stand below each other while one of them is too long for its column', () => {
  resize(390, 700);
  const grid = (...texts: string[]) => (
    <OptionGrid layout="compact">
      {texts.map((text) => (
        <View key={text} style={COMPACT_CELL}>
          <QuestionOption
            thaiFont
            text={text}
            testID={text}
            isSelected={false}
            isCorrect={false}
            isChecked={false}
            onPress={() => {}}
          />
        </View>
      ))}
    </OptionGrid>
  );
  const isSingleColumn = () => screen.queryByTestId('option-grid-single-column') !== null;
  const long = 'ยินดีที่ได้รู้จัก';
  render(grid('มา', long));
  measure(`${long}-row`, 140);
  measure(`${long}-measure`, 130);
  expect(isSingleColumn()).toBe(false);
  // In a font that only stands in for its own.
  measure(`${long}-measure`, 150);
  expect(isSingleColumn()).toBe(true);
  measure(`${long}-row`, 320);
  measure(`${long}-measure`, 130);
  expect(isSingleColumn()).toBe(false);

  measure(`${long}-row`, 100);
  expect(isSingleColumn()).toBe(true);
  measure(`${long}-row`, 320);
  // The phone is turned.
  act(() => resize(844, 390));
  measure(`${long}-row`, 155);
  expect(isSingleColumn()).toBe(false);

  measure(`${long}-row`, 100);
  expect(isSingleColumn()).toBe(true);
  screen.rerender(grid('มา', 'ไป'));
  expect(isSingleColumn()).toBe(false);
});
