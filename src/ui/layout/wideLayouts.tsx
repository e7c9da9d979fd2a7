import type { ComponentProps, ReactNode } from 'react';
import { ScrollView, type ScrollViewProps, View } from 'react-native';

import { ColumnScrollArea, useContentAreaWidth, useSideNavWidth } from './contentColumns';
import {
  WIDE_DASHBOARD_COLUMN_GAP,
  WIDE_DASHBOARD_GUTTER,
  WIDE_DASHBOARD_MAIN_WIDTH,
  WIDE_DASHBOARD_SECONDARY_WIDTH,
  WIDE_DASHBOARD_SPLIT_CONTENT_WIDTH,
} from './layoutConstants';
import { getHomeWideLayout, getTabWideLayout, isListDetailSplit, type WideLayout } from './tabLayout';
import { partTestID } from './testIds';
import { useWindowSize } from './windowTiers';

export const useListDetailSplit = () => isListDetailSplit(useContentAreaWidth(), useSideNavWidth());
export const useTabWideLayout = () => getTabWideLayout(useWindowSize().width, useContentAreaWidth());
export const useHomeWideLayout = () => getHomeWideLayout(useWindowSize().width, useContentAreaWidth());

const SINGLE_GUTTER = 24;
/** What other pages keep at each side of their column. */
const COLUMN_INSET = 20;

/** Around the top bar of a page that has such a frame: its buttons stand above the frame's content. */
export function WideDashboardBar({ layout, children }: { layout: WideLayout; children?: ReactNode }) {
  const contentWidth =
    layout === 'split' ? WIDE_DASHBOARD_SPLIT_CONTENT_WIDTH : WIDE_DASHBOARD_MAIN_WIDTH - 2 * SINGLE_GUTTER;
  return <ColumnScrollArea maxWidth={contentWidth + 2 * COLUMN_INSET}>{children}</ColumnScrollArea>;
}

interface WideDashboardFrameProps {
  layout: WideLayout;
  contentContainerStyle?: ScrollViewProps['contentContainerStyle'];
  refreshControl?: ScrollViewProps['refreshControl'];
  onScroll?: ScrollViewProps['onScroll'];
  scrollRootProps?: ComponentProps<typeof ScrollView>;
  gap?: number;
  testID?: string;
  children?: ReactNode;
}

export function WideDashboardFrame({
  layout,
  contentContainerStyle,
  refreshControl,
  onScroll,
  scrollRootProps,
  gap,
  testID,
  children,
}: WideDashboardFrameProps) {
  const frame =
    layout === 'split'
      ? {
          maxWidth: WIDE_DASHBOARD_SPLIT_CONTENT_WIDTH + 2 * WIDE_DASHBOARD_GUTTER,
          paddingHorizontal: WIDE_DASHBOARD_GUTTER,
        }
      : { maxWidth: WIDE_DASHBOARD_MAIN_WIDTH, paddingHorizontal: SINGLE_GUTTER };
  return (
    <ScrollView
      style={{ flex: 1 }}
      contentContainerStyle={[contentContainerStyle, { alignItems: 'center' }]}
      refreshControl={refreshControl}
      {...(onScroll && { onScroll, scrollEventThrottle: 16 })}
      {...scrollRootProps}
    >
      <View testID={testID} style={[{ width: '100%', gap }, frame]}>
        {children}
      </View>
    </ScrollView>
  );
}

interface WideDashboardColumnsProps {
  layout: WideLayout;
  main: ReactNode;
  secondary: ReactNode;
  testID?: string;
}

const STACK_GAP = 20;

export function WideDashboardColumns({ layout, main, secondary, testID }: WideDashboardColumnsProps) {
  if (layout === 'single') {
    return (
      <View testID={partTestID(testID, '-single')} style={{ gap: STACK_GAP }}>
        <View style={{ gap: STACK_GAP }}>{main}</View>
        <View style={{ gap: STACK_GAP }}>{secondary}</View>
      </View>
    );
  }
  return (
    <View
      testID={partTestID(testID, '-split')}
      style={{ flexDirection: 'row', alignItems: 'flex-start', gap: WIDE_DASHBOARD_COLUMN_GAP }}
    >
      <View
        testID={partTestID(testID, '-main')}
        style={{
          flexGrow: 1,
          flexShrink: 1,
          flexBasis: 0,
          minWidth: 0,
          maxWidth: WIDE_DASHBOARD_MAIN_WIDTH,
          gap: STACK_GAP,
        }}
      >
        {main}
      </View>
      <View
        testID={partTestID(testID, '-secondary')}
        style={{ width: WIDE_DASHBOARD_SECONDARY_WIDTH, gap: STACK_GAP }}
      >
        {secondary}
      </View>
    </View>
  );
}
