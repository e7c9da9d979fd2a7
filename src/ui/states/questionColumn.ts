import type { ViewStyle } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import { FLOATING_BALL_SIZE } from '../layout/layoutConstants';
import { getListDetailGeometry } from '../layout/listDetailRules';
import { getContentAreaWidth, isListDetailSplit } from '../layout/tabLayout';
import { useWindowSize } from '../layout/windowTiers';

/** The column of questions and status pages on wide windows. */
export const WIDE_QUESTION_COLUMN_WIDTH = 600;
export const WIDE_QUESTION_COLUMN_STYLE = {
  width: '100%',
  maxWidth: WIDE_QUESTION_COLUMN_WIDTH,
  alignSelf: 'center',
} as const satisfies ViewStyle;

interface CardSplitWindow {
  /** Width of the two panes with their gap. */
  frameWidth: number;
  contentAreaWidth: number;
}

/** Set when the window has room for a card in two panes. */
export function useCardSplitWindow(): CardSplitWindow | null {
  const { width, height } = useWindowSize();
  const contentAreaWidth = getContentAreaWidth(width, 0, useSafeAreaInsets());
  if (width <= height || !isListDetailSplit(contentAreaWidth, 0)) return null;
  return { frameWidth: getListDetailGeometry(contentAreaWidth).frameWidth, contentAreaWidth };
}

/** Whether the margin beside the frame is too narrow for the floating dictionary button. */
export function cardSplitFabInPane(contentAreaWidth: number, frameWidth: number): boolean {
  return (contentAreaWidth - frameWidth) / 2 < FLOATING_BALL_SIZE + 32;
}

export function useWideFooterRowStyle(): ViewStyle {
  const split = useCardSplitWindow();
  return split ? { ...WIDE_QUESTION_COLUMN_STYLE, maxWidth: split.frameWidth } : WIDE_QUESTION_COLUMN_STYLE;
}
