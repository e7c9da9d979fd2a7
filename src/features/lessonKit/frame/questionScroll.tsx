/** What a session's scroll view measures, and whether its questions fit a phone. */
import {
  createContext,
  type ReactNode,
  use,
  useCallback,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import type { LayoutChangeEvent } from 'react-native';

import { watchKeyboard } from '@/platform/keyboard/keyboard';
import { trackQuestionPhoneFit } from '@/services/telemetry';
import { useWindowSize } from '@/ui/layout/windowTiers';

export interface QuestionScrollMetrics {
  viewportHeight: number;
  contentHeight: number;
}

export interface QuestionPhoneFit {
  /** A question of this session didn't fit, so those after it are drawn smaller. */
  overflowed: boolean;
  /** Asks to watch whether the question fits. Returns what takes that back. */
  claim: () => () => void;
}

export const QuestionScrollMetricsContext = createContext<QuestionScrollMetrics | null>(null);
export const QuestionPhoneFitContext = createContext<QuestionPhoneFit | null>(null);

export interface ScrollMetricsOptions {
  /** Watches every question, also those that don't ask for it. */
  fit?: boolean;
  /** What stands above the question in the viewport. */
  insetTop?: number;
  paused?: boolean;
  /** Measures on phones also while nobody asks whether the question fits. */
  measurePhone?: boolean;
  measureWide?: boolean;
  telemetry?: { host: string; questionType: string };
}

const UNMEASURED: QuestionScrollMetrics = { viewportHeight: 0, contentHeight: 0 };

interface QuestionArea {
  /** The question that it was measured for. */
  key: unknown;
  height: number;
}

/** The first question of the session that didn't fit. */
interface Overflow {
  questionKey: unknown;
  questionAreaHeight: number;
  viewportHeight: number;
}

function useKeyboardShown(): boolean {
  const [isShown, setShown] = useState(false);
  useEffect(() => watchKeyboard({ onShown: () => setShown(true), onHidden: () => setShown(false) }), []);
  return isShown;
}

/** `questionKey` changes from one question to the next. Attach the handlers to the scroll view and the question's box. */
export function useQuestionScrollMetrics(
  questionKey: unknown,
  {
    fit = false,
    insetTop = 0,
    paused = false,
    measurePhone = false,
    measureWide = true,
    telemetry,
  }: ScrollMetricsOptions = {},
) {
  const isPhone = useWindowSize().tier === 'compact';
  const keyboardShown = useKeyboardShown();
  const [claims, setClaims] = useState(0);
  const [overflow, setOverflow] = useState<Overflow | null>(null);
  const [heights, setHeights] = useState(UNMEASURED);
  const [area, setArea] = useState<QuestionArea | null>(null);
  if (!isPhone && overflow) setOverflow(null);

  // Once the phone was turned, all is measured anew: with a height of before, the question would seem too tall.
  const [wasPhone, setWasPhone] = useState(isPhone);
  if (wasPhone !== isPhone) {
    setWasPhone(isPhone);
    setHeights(UNMEASURED);
    setArea(null);
  }

  const watchesFit = isPhone && (fit || claims > 0);
  const isJudging = watchesFit && !overflow && !paused && !keyboardShown;
  const isRecording = isPhone ? measurePhone || isJudging : measureWide;

  // Layouts come at any time, and draw the screen anew only while somebody wants to know.
  const latest = useRef({ heights: UNMEASURED, area: null as QuestionArea | null });
  const wanted = useRef({ heights: false, area: false, questionKey });
  useLayoutEffect(() => {
    latest.current = { heights: UNMEASURED, area: null };
  }, [isPhone]);
  useLayoutEffect(() => {
    const before = wanted.current;
    wanted.current = { heights: isRecording, area: isJudging, questionKey };
    if (isRecording && !before.heights) setHeights(latest.current.heights);
    if (isJudging && !before.area) setArea(latest.current.area);
  }, [isRecording, isJudging, questionKey]);

  const keepHeights = (change: Partial<QuestionScrollMetrics>) => {
    const next = { ...latest.current.heights, ...change };
    latest.current.heights = next;
    if (!wanted.current.heights) return;
    setHeights((shown) =>
      shown.viewportHeight === next.viewportHeight && shown.contentHeight === next.contentHeight
        ? shown
        : next,
    );
  };

  const { viewportHeight, contentHeight } = heights;
  if (isJudging && area && area.key === questionKey && viewportHeight > 0) {
    const questionAreaHeight = insetTop + area.height;
    if (questionAreaHeight > viewportHeight) setOverflow({ questionKey, questionAreaHeight, viewportHeight });
  }
  useFitTelemetry({ questionKey, watchesFit, telemetry, overflow });

  // Questions hold their claim for as long as this stays the same function.
  const claim = useCallback(() => {
    setClaims((count) => count + 1);
    return () => setClaims((count) => count - 1);
  }, []);

  const isMeasured = viewportHeight > 0 && contentHeight > 0;
  return {
    metrics: isMeasured ? heights : null,
    phoneFit: { overflowed: isPhone && overflow !== null, claim },
    viewportHeight,
    contentHeight,
    onViewportLayout: ({ nativeEvent }: LayoutChangeEvent) =>
      keepHeights({ viewportHeight: nativeEvent.layout.height }),
    onContentSizeChange: (_width: number, height: number) => keepHeights({ contentHeight: height }),
    onQuestionAreaLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      const measured = { key: wanted.current.questionKey, height: nativeEvent.layout.height };
      latest.current.area = measured;
      if (wanted.current.area) setArea(measured);
    },
  };
}

interface FitTelemetry {
  questionKey: unknown;
  watchesFit: boolean;
  telemetry: ScrollMetricsOptions['telemetry'];
  overflow: Overflow | null;
}

/** One report a session: at the first question that doesn't fit, or in the end that all did. */
function useFitTelemetry({ questionKey, watchesFit, telemetry, overflow }: FitTelemetry) {
  const seen = useRef(new Set<unknown>());
  const isSent = useRef(false);
  const host = telemetry?.host;
  const questionType = telemetry?.questionType;

  useEffect(() => {
    if (host !== undefined && watchesFit) seen.current.add(questionKey);
  }, [host, watchesFit, questionKey]);

  useEffect(() => {
    if (host === undefined || !overflow || isSent.current) return;
    isSent.current = true;
    const keys = [...seen.current];
    trackQuestionPhoneFit({
      host,
      overflowed: true,
      firstOverflowQuestionType: questionType,
      firstOverflowIndex: keys.indexOf(overflow.questionKey),
      viewportHeight: overflow.viewportHeight,
      questionAreaHeight: overflow.questionAreaHeight,
      questionsSeen: keys.length,
    });
  }, [host, overflow, questionType]);

  useEffect(() => {
    const questions = seen.current;
    return () => {
      if (host === undefined || isSent.current || questions.size === 0) return;
      trackQuestionPhoneFit({ host, overflowed: false, questionsSeen: questions.size });
    };
  }, [host]);
}

type QuestionScroll = ReturnType<typeof useQuestionScrollMetrics>;

const QuestionScrollContext = createContext<QuestionScroll | null>(null);

interface QuestionScrollProviderProps {
  scroll: QuestionScroll;
  children?: ReactNode;
}

export function QuestionScrollProvider({ scroll, children }: QuestionScrollProviderProps) {
  return (
    <QuestionScrollContext value={scroll}>
      <QuestionScrollMetricsContext value={scroll.metrics}>
        <QuestionPhoneFitContext value={scroll.phoneFit}>{children}</QuestionPhoneFitContext>
      </QuestionScrollMetricsContext>
    </QuestionScrollContext>
  );
}

/** For the scroll view around the question: its handlers go to that view and to the question's box. */
export function useQuestionScroll(): QuestionScroll {
  const scroll = use(QuestionScrollContext);
  if (!scroll) throw new Error('useQuestionScroll() needs a <QuestionScrollProvider> around it');
  return scroll;
}
