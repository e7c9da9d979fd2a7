import { type ComponentProps, useState } from 'react';
import { RefreshControl, ScrollView, View, type ViewStyle } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useAuthStore } from '@/stores/authStore';
import { TabSceneColumn } from '@/ui/header/TabSceneColumn';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { tabRootPaddingTop, useTabRootPaddingBottom } from '@/ui/layout/tabLayout';
import { useTabWideLayout, WideDashboardColumns, WideDashboardFrame } from '@/ui/layout/wideLayouts';
import { useHasBottomTabBar } from '@/ui/layout/windowTiers';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useLearnerKey } from '../useLearnerKey';
import { useReloadOnVisit } from '../useReloadOnVisit';
import { ProfileHeader } from './ProfileHeader';
import { ProfileQuickSettingsPanel } from './ProfileQuickSettingsPanel';
import { ProfileRows } from './ProfileRows';
import { ProfileStatsPanel } from './ProfileStatsPanel';
import { useProfileStats } from './useProfileStats';

/** The learner's own page. */
export function ProfileTab() {
  return (
    <TabSceneColumn routeName="profile">
      <ProfileHubScreen key={useLearnerKey()} />
    </TabSceneColumn>
  );
}

type ScrollControl = ComponentProps<typeof ScrollView>['refreshControl'];

function useRefreshControl(reload: () => Promise<void>, offset: number): ScrollControl {
  const { surface } = useAppTheme();
  const [refreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    setRefreshing(true);
    await Promise.all([reload(), useAuthStore.getState().fetchUser(true)]);
    setRefreshing(false);
  };
  return (
    <RefreshControl
      refreshing={refreshing}
      onRefresh={() => void refresh()}
      progressViewOffset={offset}
      tintColor={surface.primaryAccent}
      colors={[surface.primaryAccent]}
    />
  );
}

export function ProfileHubScreen() {
  const stats = useProfileStats();
  const { top } = useSafeAreaInsets();
  const column = useColumnScrollStyles();
  const layout = useTabWideLayout();
  const compact = useHasBottomTabBar();
  const paddingTop = tabRootPaddingTop(top);
  const paddingBottom = useTabRootPaddingBottom();
  const refreshControl = useRefreshControl(stats.refetch, paddingTop);
  useReloadOnVisit('Profile', () => void stats.refetch());

  // On phones the sheet reaches the end of the page.
  const fill: ViewStyle | undefined = compact ? { flexGrow: 1, paddingBottom } : undefined;
  const rows = <ProfileRows stats={stats} style={fill} />;
  // Empty while it loads, so that what stands below keeps its place.
  const calendarData = stats.calendarData ?? (stats.isLoading ? [] : null);
  const panels = (
    <>
      <ProfileStatsPanel {...stats} calendarData={calendarData} />
      <ProfileQuickSettingsPanel />
    </>
  );
  if (layout === 'split') {
    return (
      <View testID="profile-hub" style={{ flex: 1 }}>
        <WideDashboardFrame
          layout="split"
          testID="profile-wide-column"
          contentContainerStyle={{ paddingTop, paddingBottom }}
          refreshControl={refreshControl}
        >
          <ProfileHeader stats={stats} wide style={{ paddingBottom: 24 }} />
          <WideDashboardColumns layout="split" testID="profile-wide" main={rows} secondary={panels} />
        </WideDashboardFrame>
      </View>
    );
  }
  return (
    <ScrollView
      testID="profile-hub"
      refreshControl={refreshControl}
      style={[{ flex: 1 }, column.style]}
      contentContainerStyle={[
        { flexGrow: 1, paddingTop, paddingBottom: compact ? 0 : paddingBottom },
        column.contentContainerStyle,
      ]}
    >
      <ProfileHeader
        stats={stats}
        wide={layout !== null}
        style={{ paddingHorizontal: 24, paddingBottom: 24 }}
      />
      {layout ? (
        <WideDashboardColumns layout="single" testID="profile-wide" main={rows} secondary={panels} />
      ) : (
        rows
      )}
    </ScrollView>
  );
}
