/** Where the floating dictionary button shows, and where on the screen. */
import { FLOATING_BALL_SIZE, WIDE_DASHBOARD_SPLIT_CONTENT_WIDTH } from '@/ui/layout/layoutConstants';
import { getListDetailGeometry, isListDetailHostPath } from '@/ui/layout/listDetailRules';
import { floatingBallCompactBottom, getTabWideLayout, isListDetailSplit } from '@/ui/layout/tabLayout';
import { getWindowTier } from '@/ui/layout/windowTiers';
import { cardSplitFabInPane, WIDE_QUESTION_COLUMN_WIDTH } from '@/ui/states/questionColumn';
import { bottomTabBarTopFromScreenBottom } from '@/ui/toast/toastPlacement';

const ROUTES = ['/course', '/study', '/training', '/word-lists'];
const MARGIN = 16;
const ANCHOR_GAP = 8;

export function offersFloatingBall(path: string): boolean {
  return ROUTES.some((route) => path === route || path.startsWith(`${route}/`));
}

export interface BallSurroundings {
  windowWidth: number;
  insets: { bottom: number; right: number };
  contentAreaWidth: number;
  sideNavWidth: number;
  aboveBottomTabBar: boolean;
  /** Of the highest thing at the screen's bottom, 0 for none. */
  anchorHeight: number;
  path: string;
  segments: readonly string[];
  /** The screen shows a card in two panes. */
  besideSplitCard: boolean;
}

interface BallPlace {
  right: number;
  bottom: number;
}

export function floatingBallPlace(around: BallSurroundings): BallPlace {
  const { insets, anchorHeight, contentAreaWidth, besideSplitCard } = around;
  if (getWindowTier(around.windowWidth) === 'compact') {
    return {
      right: insets.right + MARGIN,
      bottom: Math.max(floatingBallCompactBottom(insets.bottom), anchorHeight + ANCHOR_GAP),
    };
  }

  const base = around.aboveBottomTabBar ? bottomTabBarTopFromScreenBottom(insets.bottom) : insets.bottom;
  const bottom = anchorHeight > 0 ? anchorHeight + ANCHOR_GAP : base + MARGIN;
  const { frameWidth } = getListDetailGeometry(contentAreaWidth);
  const sideOf = (width: number) => (contentAreaWidth - width) / 2;
  const inside = (width: number) => insets.right + sideOf(width) + MARGIN;
  const beside = (width: number) => sideOf(width) - FLOATING_BALL_SIZE - MARGIN;

  if (besideSplitCard) {
    return cardSplitFabInPane(contentAreaWidth, frameWidth)
      ? { right: inside(frameWidth), bottom: bottom + MARGIN }
      : { right: insets.right + beside(frameWidth), bottom };
  }
  if (isCourseSplit(around)) return { right: inside(WIDE_DASHBOARD_SPLIT_CONTENT_WIDTH), bottom };
  if (isListDetailPage(around)) return { right: inside(frameWidth), bottom };
  return { right: insets.right + Math.max(MARGIN, beside(WIDE_QUESTION_COLUMN_WIDTH)), bottom };
}

function isCourseSplit({ segments, windowWidth, contentAreaWidth }: BallSurroundings): boolean {
  const isCourseTab = segments[0] === '(tabs)' && segments[1] === 'course';
  return isCourseTab && getTabWideLayout(windowWidth, contentAreaWidth) === 'split';
}

function isListDetailPage({ contentAreaWidth, sideNavWidth, path }: BallSurroundings): boolean {
  const routeName = path.split('/')[1];
  return isListDetailSplit(contentAreaWidth, sideNavWidth) && isListDetailHostPath(routeName, path);
}
