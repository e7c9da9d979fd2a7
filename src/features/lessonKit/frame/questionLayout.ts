/** How much room a question has. */
import { createContext, use } from 'react';
import type { ViewStyle } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { tabGlassHeaderCenterMaxWidth } from '@/ui/header/glassHeaderGeometry';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { useContentColumnWidth, useShortWindow } from '@/ui/layout/contentSize';
import {
  LOWEST_UPRIGHT_WINDOW,
  WIDE_QUESTION_BOTTOM_PADDING,
  WIDE_QUESTION_TOP_PADDING,
} from '@/ui/layout/layoutConstants';
import { getContentAreaWidth } from '@/ui/layout/tabLayout';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { useCardSplitWindow } from '@/ui/states/questionColumn';

import { QuestionPhoneFitContext } from './questionScroll';

export {
  cardSplitFabInPane,
  useCardSplitWindow,
  useWideFooterRowStyle,
  WIDE_QUESTION_COLUMN_STYLE,
  WIDE_QUESTION_COLUMN_WIDTH,
} from '@/ui/states/questionColumn';

/** Of heroes over short questions. */
export const COMPACT_HERO_PADDING = 16;

export const useWideQuestion = () => useWindowSize().tier !== 'compact';

/** A phone that is low or lies on its side, or on which a question of this session didn't fit. */
export function useCompactPhoneQuestion(): boolean {
  const isShort = useShortWindow();
  const isWide = useWideQuestion();
  const isBeside = useAnswersBeside();
  const hasOverflowed = use(QuestionPhoneFitContext)?.overflowed === true;
  return isBeside || (!isWide && (isShort || hasOverflowed));
}

export function useCompactQuestion(): boolean {
  const isWide = useWideQuestion();
  return useCompactPhoneQuestion() || isWide;
}

export function useShortQuestion(): boolean {
  const isShort = useShortWindow();
  return useCompactPhoneQuestion() || isShort;
}

export function useShortWideQuestion(): boolean {
  const isWide = useWideQuestion();
  return useShortWindow() && isWide;
}

/** On a phone lying on its side, where answers below their question would be out of sight. */
export function useAnswersBeside(): boolean {
  const isLow = useWindowSize().height < LOWEST_UPRIGHT_WINDOW;
  return useWideQuestion() && isLow;
}

/** Above and below a question in wide windows. */
export function useWideQuestionPadding() {
  const isBeside = useAnswersBeside();
  return {
    paddingTop: isBeside ? WIDE_QUESTION_BOTTOM_PADDING : WIDE_QUESTION_TOP_PADDING,
    paddingBottom: WIDE_QUESTION_BOTTOM_PADDING,
  };
}

/** Of the window, beside notches. */
export function usePageWidth(): number {
  const { width } = useWindowSize();
  return getContentAreaWidth(width, 0, useSafeAreaInsets());
}

/** Lets the scroll view around a question span the page, as `useColumnScrollStyles`. Answers beside it take the whole width. */
export function useQuestionScrollStyles() {
  const { style, contentContainerStyle } = useColumnScrollStyles();
  const isBeside = useAnswersBeside();
  return { style, contentContainerStyle: isBeside ? undefined : contentContainerStyle };
}

/** Of a session's footer and feedback: as wide as what stands above. */
export function useSessionRowStyle(): ViewStyle | undefined {
  return useAnswersBeside() ? { maxWidth: '100%' } : undefined;
}

/** A wide window's width for the question alone. */
export function useWideQuestionPane(): boolean {
  const isBeside = useAnswersBeside();
  return useWideQuestion() && !isBeside;
}

export const useCardSplitFrame = () => useCardSplitWindow()?.frameWidth ?? null;

/** Of the progress bar between a header's two buttons. */
export const useHeaderProgressWidth = () =>
  tabGlassHeaderCenterMaxWidth(useContentColumnWidth(), { left: 1, right: 1 });

/** Whether the card's kind may stand in two panes. */
export const CardSplitDeclaredContext = createContext(false);
/** Whether the card does. */
export const CardSplitContext = createContext(false);
export const useInCardSplit = () => use(CardSplitContext);

export interface QuestionAnswerSpace {
  width: number;
  /** The height that the answers could take without the page scrolling. */
  available: number | null;
  /** The height that they take. */
  used: number;
}

export const QuestionAnswerSpaceContext = createContext<QuestionAnswerSpace | null>(null);
export const useQuestionAnswerSpace = () => use(QuestionAnswerSpaceContext);
