import { WIDE_CONTENT_MAX_WIDTH } from '../layout/layoutConstants';
import { getContentAreaWidth, getTabNavWidth } from '../layout/tabLayout';
import { getWindowTier } from '../layout/windowTiers';

/** Above the bottom safe inset. */
export const APP_BOTTOM_TAB_BAR_HEIGHT = 49;

/** Kept between a toast and what lies below it. */
export const ANCHOR_CLEARANCE = 8;
const BARE_BOTTOM_GAP = 16;

/** The tab bar's top edge above the screen's bottom. */
export const bottomTabBarTopFromScreenBottom = (bottomInset: number) =>
  APP_BOTTOM_TAB_BAR_HEIGHT + bottomInset;

interface ToastSurroundings {
  bottomInset: number;
  /** Height of the highest anchor that this renderer heeds, 0 for none. */
  anchor: number;
  aboveBottomTabBar: boolean;
  keyboardBottom: number;
}

/** The toast's bottom edge above the screen's bottom. */
export function toastBottom({
  bottomInset,
  anchor,
  aboveBottomTabBar,
  keyboardBottom,
}: ToastSurroundings): number {
  let bottom = bottomInset + BARE_BOTTOM_GAP;
  if (anchor > 0) bottom = anchor + ANCHOR_CLEARANCE;
  else if (aboveBottomTabBar) bottom = bottomTabBarTopFromScreenBottom(bottomInset) + ANCHOR_CLEARANCE;
  return Math.max(bottom, keyboardBottom + ANCHOR_CLEARANCE);
}

/** The navigation that the root toast and the floating dictionary button keep clear of. */
export interface RootNavChrome {
  aboveBottomTabBar: boolean;
  sideNavWidth: number;
  contentAreaWidth: number;
  columnWidth: number;
}

export function rootNavChrome(
  windowWidth: number,
  insets: { left: number; right: number },
  insideTabs: boolean,
): RootNavChrome {
  const tier = getWindowTier(windowWidth);
  const sideNavWidth = insideTabs ? getTabNavWidth(tier, 'js-tabs') : 0;
  const contentAreaWidth = getContentAreaWidth(windowWidth, sideNavWidth, insets);
  return {
    aboveBottomTabBar: insideTabs && tier === 'compact',
    sideNavWidth,
    contentAreaWidth,
    columnWidth: tier === 'compact' ? windowWidth : Math.min(contentAreaWidth, WIDE_CONTENT_MAX_WIDTH),
  };
}
