import { useContentAreaWidth } from './contentColumns';
import { WIDE_CONTENT_MAX_WIDTH, WIDE_QUESTION_SHORT_WINDOW_HEIGHT } from './layoutConstants';
import { useWindowSize } from './windowTiers';

/** How wide a page's column is. Only inside a page. */
export function useContentColumnWidth(): number {
  const contentAreaWidth = useContentAreaWidth();
  const { width, tier } = useWindowSize();
  return tier === 'compact' ? width : Math.min(contentAreaWidth, WIDE_CONTENT_MAX_WIDTH);
}

/** Too low for the roomy layouts. */
export const useShortWindow = () => useWindowSize().height < WIDE_QUESTION_SHORT_WINDOW_HEIGHT;
