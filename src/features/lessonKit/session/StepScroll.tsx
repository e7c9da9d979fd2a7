import { type ReactNode, type RefObject, useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  View,
} from 'react-native';

import { afterTwoFrames } from '@/platform/afterTwoFrames';
import { useContentFocus } from '@/platform/pageFocus/pageFocus';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { scrollToRevealBottom, useKeepFocusedInputVisible } from '@/ui/layout/stepScrolling';

import {
  useCardSplitWindow,
  useQuestionScrollStyles,
  useWideQuestion,
  useWideQuestionPadding,
} from '../frame/questionLayout';
import { useQuestionScroll } from '../frame/questionScroll';
import {
  CourseV3ScrollControlProvider,
  CourseV3ScrollEndProvider,
  CourseV3ScrollLockProvider,
  HoldScrollEndProvider,
  type RevealBottom,
} from '../runtime/runtimeContext';

const SCROLL_SAMPLE_MS = 32;
/** Content that is this much too tall counts as seen. */
const FITS_TOLERANCE = 8;
const NEAR_END = 24;

interface StepScrollProps {
  isQuestion: boolean;
  /** The card may stand in two panes. */
  isSplit?: boolean;
  /** Below the card. What reveals the card's end shows it too when little is missing. */
  note?: ReactNode;
  onScrollBeginDrag?: () => void;
  children: ReactNode;
}

/** The scroll view around one step, and what the step can ask of it. */
export function StepScroll({
  isQuestion,
  isSplit = false,
  note,
  onScrollBeginDrag,
  children,
}: StepScrollProps) {
  const scroll = useQuestionScroll();
  const cardStyles = useColumnScrollStyles();
  const questionStyles = useQuestionScrollStyles();
  const columnStyles = isQuestion ? questionStyles : cardStyles;
  const padding = useStepPadding(isQuestion, isSplit);
  const scrollRef = useRef<ScrollView>(null);
  const [isLocked, setLocked] = useState(false);
  const noteRef = useRef<View>(null);
  const { innerViewRef, revealFocusedInput } = useKeepFocusedInputVisible(scrollRef);
  const reveal = useLastingReveal((view, secondary = noteRef.current) =>
    scrollToRevealBottom({ scrollView: scrollRef.current, content: innerViewRef.current }, view, secondary),
  );
  const end = useReachedEnd();
  useContentFocus(innerViewRef);

  return (
    <ScrollView
      ref={scrollRef}
      scrollEnabled={!isLocked}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={SCROLL_SAMPLE_MS}
      onScroll={end.onScroll}
      onScrollBeginDrag={onScrollBeginDrag}
      onLayout={(event) => {
        scroll.onViewportLayout(event);
        end.onLayout(event);
        revealFocusedInput();
        reveal.again();
      }}
      onContentSizeChange={(width, height) => {
        scroll.onContentSizeChange(width, height);
        end.onContentHeight(height);
      }}
      style={[{ flex: 1 }, columnStyles.style]}
      contentContainerStyle={[{ flexGrow: 1 }, columnStyles.contentContainerStyle]}
    >
      <View ref={innerViewRef} collapsable={false} style={[{ flexGrow: 1, paddingHorizontal: 16 }, padding]}>
        <View onLayout={scroll.onQuestionAreaLayout} style={{ flexGrow: 1 }}>
          <ScrollServices scrollRef={scrollRef} revealBottom={reveal.start}>
            <CourseV3ScrollLockProvider setScrollLocked={setLocked}>
              <CourseV3ScrollEndProvider reachedEnd={end.hasReached}>
                <HoldScrollEndProvider hold={end.hold}>{children}</HoldScrollEndProvider>
              </CourseV3ScrollEndProvider>
            </CourseV3ScrollLockProvider>
          </ScrollServices>
        </View>
        {note && (
          <View ref={noteRef} collapsable={false}>
            {note}
          </View>
        )}
      </View>
    </ScrollView>
  );
}

function useStepPadding(isQuestion: boolean, isSplit: boolean) {
  const isWideWindow = useWideQuestion();
  const splitWindow = useCardSplitWindow();
  const widePadding = useWideQuestionPadding();
  const isWide = (isWideWindow && isQuestion) || (splitWindow !== null && isSplit);
  return isWide ? widePadding : { paddingTop: 4, paddingBottom: 32 };
}

interface ScrollServicesProps {
  scrollRef: RefObject<ScrollView | null>;
  revealBottom: RevealBottom;
  children: ReactNode;
}

function ScrollServices({ scrollRef, revealBottom, children }: ScrollServicesProps) {
  return (
    <CourseV3ScrollControlProvider
      requestScrollToEnd={() => scrollRef.current?.scrollToEnd({ animated: true })}
      requestScrollToTop={() => scrollRef.current?.scrollTo({ y: 0, animated: true })}
      requestScrollToRevealBottom={revealBottom}
    >
      {children}
    </CourseV3ScrollControlProvider>
  );
}

interface LastingReveal {
  begin: () => () => void;
  cancel: () => void;
}

/** A reveal holds until it is called off: when the viewport changes, as by a keyboard, it is done again. */
function useLastingReveal(revealBottom: RevealBottom) {
  const latest = useRef<LastingReveal | null>(null);
  const start: RevealBottom = (view, secondary) => {
    latest.current?.cancel();
    const begin = () => revealBottom(view, secondary);
    const reveal: LastingReveal = { begin, cancel: begin() };
    latest.current = reveal;
    return () => {
      reveal.cancel();
      if (latest.current === reveal) latest.current = null;
    };
  };
  const again = () => {
    const reveal = latest.current;
    if (!reveal) return;
    reveal.cancel();
    reveal.cancel = reveal.begin();
  };
  return { start, again };
}

/** Whether the learner has seen the step to its end. */
function useReachedEnd() {
  const [hasReached, setReached] = useState(false);
  const heights = useRef({ viewport: 0, content: 0 });
  const holds = useRef(0);
  const check = () => {
    const { viewport, content } = heights.current;
    const fits = content > 0 && viewport > 0 && content <= viewport + FITS_TOLERANCE;
    if (fits && holds.current === 0) setReached(true);
  };
  return {
    hasReached,
    hold() {
      holds.current++;
      return () => {
        holds.current--;
        // Content that is as tall as before isn't measured anew.
        afterTwoFrames(check);
      };
    },
    onLayout({ nativeEvent }: LayoutChangeEvent) {
      heights.current.viewport = nativeEvent.layout.height;
      check();
    },
    onContentHeight(height: number) {
      heights.current.content = height;
      check();
    },
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
      if (contentOffset.y + layoutMeasurement.height >= contentSize.height - NEAR_END) setReached(true);
    },
  };
}
