import type { ViewStyle } from 'react-native';

import { useCardSplitFrame, useWideQuestionPane, WIDE_QUESTION_COLUMN_STYLE } from '../frame/questionLayout';

/** How wide a card may be. */
export function useCardColumnStyle(isSplit: boolean): ViewStyle {
  const splitWidth = useCardSplitFrame();
  const isWide = useWideQuestionPane();
  if (isSplit && splitWidth !== null) return { width: splitWidth, alignSelf: 'center', flexGrow: 1 };
  return isWide ? { ...WIDE_QUESTION_COLUMN_STYLE, flexGrow: 1 } : { width: '100%', flexGrow: 1 };
}
