import { useContentAreaWidth } from './contentColumns';
import {
  LOW_FOOTER_SLOT_HEIGHT,
  LOWEST_UPRIGHT_WINDOW,
  WIDE_CONTENT_MAX_WIDTH,
  WIDE_FOOTER_SLOT_HEIGHT,
  WIDE_QUESTION_SHORT_WINDOW_HEIGHT,
} from './layoutConstants';
import { useWindowSize } from './windowTiers';

/** How wide a page's column is. Only inside a page. */
export function useContentColumnWidth(): number {
  const contentAreaWidth = useContentAreaWidth();
  const { width, tier } = useWindowSize();
  return tier === 'compact' ? width : Math.min(contentAreaWidth, WIDE_CONTENT_MAX_WIDTH);
}

/** Too low for the roomy layouts. */
export const useShortWindow = () => useWindowSize().height < WIDE_QUESTION_SHORT_WINDOW_HEIGHT;

/** On a phone lying on its side the roomy footer would cover the answers that it hands in. */
export const useFooterSlotHeight = () =>
  useWindowSize().height < LOWEST_UPRIGHT_WINDOW ? LOW_FOOTER_SLOT_HEIGHT : WIDE_FOOTER_SLOT_HEIGHT;
