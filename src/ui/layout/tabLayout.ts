import {
  TAB_ROOT_BOTTOM_GAP,
  TAB_ROOT_TOP_GAP,
  WIDE_DASHBOARD_GUTTER,
  WIDE_DASHBOARD_SPLIT_CONTENT_WIDTH,
  WIDE_NAV_RAIL_WIDTH,
  WIDE_NAV_SIDEBAR_WIDTH,
} from './layoutConstants';
import { getWindowTier, type WindowTier } from './windowTiers';

export const TAB_ROUTE_NAMES = ['index', 'course', 'explore', 'profile'] as const;
export type TabRouteName = (typeof TAB_ROUTE_NAMES)[number];

/** Whether a wide screen shows its two columns side by side. */
export type WideLayout = 'single' | 'split';

const SIDE_NAV_WIDTHS: Record<WindowTier, number> = {
  compact: 0,
  medium: WIDE_NAV_RAIL_WIDTH,
  expanded: WIDE_NAV_SIDEBAR_WIDTH,
};

/** The width of the navigation beside the page; a tab bar drawn by the platform is never beside it. */
export function getTabNavWidth(tier: WindowTier, kind: 'js-tabs' | 'native-tabs'): number {
  return kind === 'js-tabs' ? SIDE_NAV_WIDTHS[tier] : 0;
}

export function getContentAreaWidth(
  windowWidth: number,
  sideNavWidth: number,
  insets: { left: number; right: number },
): number {
  return windowWidth - sideNavWidth - insets.left - insets.right;
}

export function tabRouteNameOf(segment: string): TabRouteName {
  if (segment === '(home)') return 'index';
  const name = TAB_ROUTE_NAMES.find((candidate) => candidate === segment);
  if (!name) throw new Error(`未知 Tab 路由：${segment}`);
  return name;
}

export const tabRootPaddingTop = (topInset: number) => topInset + TAB_ROOT_TOP_GAP;
export const useTabRootPaddingBottom = () => TAB_ROOT_BOTTOM_GAP;

/** How far above the screen's bottom the floating dictionary button sits on narrow windows. */
export const floatingBallCompactBottom = (bottomInset: number) => bottomInset + 112;

export function getTabWideLayout(windowWidth: number, contentWidth: number): WideLayout | null {
  if (getWindowTier(windowWidth) !== 'expanded') return null;
  return contentWidth >= WIDE_DASHBOARD_SPLIT_CONTENT_WIDTH + 2 * WIDE_DASHBOARD_GUTTER ? 'split' : 'single';
}

export function getHomeWideLayout(windowWidth: number, contentWidth: number): WideLayout | null {
  return getWindowTier(windowWidth) === 'medium' ? 'single' : getTabWideLayout(windowWidth, contentWidth);
}

export function isTabFullWidth(routeName: string, layout: WideLayout | null): boolean {
  if (routeName === 'index') return true;
  return layout === 'split' && (TAB_ROUTE_NAMES as readonly string[]).includes(routeName);
}

/** Beside the rail a list-detail page never splits: the panes would be too narrow. */
export function isListDetailSplit(contentWidth: number, sideNavWidth: number): boolean {
  return sideNavWidth !== WIDE_NAV_RAIL_WIDTH && contentWidth >= 860;
}
