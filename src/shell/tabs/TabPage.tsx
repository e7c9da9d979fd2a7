import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { TabSceneColumn } from '@/ui/header/TabSceneColumn';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { TAB_ROOT_BOTTOM_GAP, WIDE_CONTENT_COLUMN_STYLE } from '@/ui/layout/layoutConstants';
import { tabRootPaddingTop, type TabRouteName } from '@/ui/layout/tabLayout';
import { useHasBottomTabBar } from '@/ui/layout/windowTiers';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { PageSheet } from '@/ui/sheet/PageSheet';

interface TabPageProps {
  routeName: TabRouteName;
  title: string;
  /** Between the title and the sheet. */
  intro?: ReactNode;
  /** The tab's stack draws a header, which keeps clear of the status bar already. */
  belowHeader?: boolean;
  children?: ReactNode;
}

/** A tab's large title above a sheet of rows. */
export function TabPage({ routeName, title, intro, belowHeader = false, children }: TabPageProps) {
  const { top } = useSafeAreaInsets();
  const column = useColumnScrollStyles();
  const compact = useHasBottomTabBar();
  return (
    <TabSceneColumn routeName={routeName}>
      <ScrollView
        testID={`tab-page-${routeName}`}
        style={[{ flex: 1 }, column.style]}
        contentContainerStyle={[
          {
            flexGrow: 1,
            gap: 20,
            paddingBottom: compact ? 0 : TAB_ROOT_BOTTOM_GAP,
            paddingTop: belowHeader ? 8 : tabRootPaddingTop(top),
          },
          WIDE_CONTENT_COLUMN_STYLE,
          column.contentContainerStyle,
        ]}
      >
        <NumberHero title={title} style={{ paddingHorizontal: 24 }} />
        {intro}
        <PageSheet style={{ flexGrow: compact ? 1 : 0, gap: 16, paddingBottom: compact ? 24 : undefined }}>
          {children}
        </PageSheet>
      </ScrollView>
    </TabSceneColumn>
  );
}
