import { createContext, type ReactNode, use } from 'react';
import { View, type ViewStyle } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import { WIDE_CONTENT_COLUMN_STYLE, WIDE_CONTENT_MAX_WIDTH } from './layoutConstants';
import { getContentAreaWidth, getTabNavWidth } from './tabLayout';
import { useWindowSize } from './windowTiers';

/** How much room the page content has. */
interface ColumnContentArea {
  /** Beside the navigation and inside the safe area, or a pane's width. */
  contentAreaWidth: number;
  /** null: content may use the whole area. */
  columnMaxWidth: number | null;
  sideNavWidth: number;
}

export const ColumnContentAreaContext = createContext<ColumnContentArea | null>(null);

function useColumnContentArea(): ColumnContentArea {
  const area = use(ColumnContentAreaContext);
  if (!area) {
    throw new Error(
      '内容区 context 只在 CenteredScreen / PanelContentArea 内可读（根 Stack 页、TabSceneColumn / Tabs.screenLayout 已套）',
    );
  }
  return area;
}

export const useContentAreaWidth = () => useColumnContentArea().contentAreaWidth;
export const useSideNavWidth = () => useColumnContentArea().sideNavWidth;

interface CenteredScreenProps {
  children?: ReactNode;
  fullWidth?: boolean;
  besideWideNav?: boolean;
  /** The column holds a stack's header bar: as wide as the pages, but not filling the height. */
  header?: boolean;
  /** Drawn in the detail pane of a list-detail split, which has measured the room already. */
  inPane?: boolean;
  /** Screen readers of browsers jump to "main", the page's own content. */
  role?: 'main';
}

/** The page column of a screen. */
export function CenteredScreen({
  children,
  fullWidth = false,
  besideWideNav = false,
  header = false,
  inPane = false,
  role,
}: CenteredScreenProps) {
  const { width, tier } = useWindowSize();
  const insets = useSafeAreaInsets();
  const enclosing = use(ColumnContentAreaContext);

  const sideNavWidth = besideWideNav ? getTabNavWidth(tier, 'js-tabs') : 0;
  const contentAreaWidth = getContentAreaWidth(width, sideNavWidth, insets);
  const own = { contentAreaWidth, columnMaxWidth: fullWidth ? null : WIDE_CONTENT_MAX_WIDTH, sideNavWidth };

  // The navigation already covers the left edge.
  const left = sideNavWidth > 0 ? 0 : insets.left;
  const { right } = insets;
  const spansWidth = fullWidth || inPane;

  let insetStyle: ViewStyle | null = null;
  if (!inPane && (left !== 0 || right !== 0)) {
    insetStyle = fullWidth
      ? { paddingLeft: left, paddingRight: right }
      : { width: Math.min(WIDE_CONTENT_MAX_WIDTH, contentAreaWidth), marginLeft: left, marginRight: right };
  }

  return (
    <ColumnContentAreaContext value={inPane ? enclosing : own}>
      <View
        role={role}
        style={[
          spansWidth ? { width: '100%' } : WIDE_CONTENT_COLUMN_STYLE,
          !header && { flex: 1 },
          insetStyle,
        ]}
      >
        {children}
      </View>
    </ColumnContentAreaContext>
  );
}

/** The window's content area for stacks that draw their own header and columns. */
export function ColumnContentAreaOnly({ children }: { children?: ReactNode }) {
  const { width } = useWindowSize();
  const area = {
    contentAreaWidth: getContentAreaWidth(width, 0, useSafeAreaInsets()),
    columnMaxWidth: WIDE_CONTENT_MAX_WIDTH,
    sideNavWidth: 0,
  };
  return <ColumnContentAreaContext value={area}>{children}</ColumnContentAreaContext>;
}

/** Gives the scroll views inside another column limit; null lifts it. */
export function ColumnScrollArea({ maxWidth, children }: { maxWidth: number | null; children?: ReactNode }) {
  const { contentAreaWidth, sideNavWidth } = useColumnContentArea();
  const area = { contentAreaWidth, columnMaxWidth: maxWidth, sideNavWidth };
  return <ColumnContentAreaContext value={area}>{children}</ColumnContentAreaContext>;
}

/** The content area of a panel of known width. */
export function PanelContentArea({ width, children }: { width: number; children?: ReactNode }) {
  const area = { contentAreaWidth: width, columnMaxWidth: null, sideNavWidth: 0 };
  return <ColumnContentAreaContext value={area}>{children}</ColumnContentAreaContext>;
}

interface ColumnScrollStyles {
  style?: ViewStyle;
  contentContainerStyle?: ViewStyle;
}

const UNLIMITED: ColumnScrollStyles = {};

/** Lets a scroll view span the content area, so that it scrolls from everywhere, while its content stays in the column. */
export function useColumnScrollStyles(): ColumnScrollStyles {
  const { contentAreaWidth, columnMaxWidth } = useColumnContentArea();
  if (columnMaxWidth === null || contentAreaWidth <= columnMaxWidth) return UNLIMITED;
  return {
    style: { width: contentAreaWidth, alignSelf: 'center' },
    contentContainerStyle: { width: '100%', maxWidth: columnMaxWidth, alignSelf: 'center' },
  };
}
