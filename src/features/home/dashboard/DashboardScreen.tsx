import { Stack } from 'expo-router';
import type { ReactNode } from 'react';
import { RefreshControl, ScrollView, View } from 'react-native';

import { CurrentWordbookRow } from '@/features/wordLists/currentList/CurrentWordbookRow';
import { useTranslation } from '@/locales/i18n';
import { useAuthStore } from '@/stores/authStore';
import { useHeaderSlot } from '@/ui/header/headerSlots';
import { headerEdges } from '@/ui/header/stackHeaderOptions';
import { TabSceneColumn } from '@/ui/header/TabSceneColumn';
import { useContentAreaWidth } from '@/ui/layout/contentColumns';
import {
  WIDE_DASHBOARD_GUTTER,
  WIDE_DASHBOARD_MAIN_WIDTH,
  WIDE_DASHBOARD_SPLIT_CONTENT_WIDTH,
} from '@/ui/layout/layoutConstants';
import { useTabRootPaddingBottom, type WideLayout } from '@/ui/layout/tabLayout';
import { useHomeWideLayout, WideDashboardColumns, WideDashboardFrame } from '@/ui/layout/wideLayouts';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useLearnerKey } from '../useLearnerKey';
import { useUnreadMessagesCount } from '../useUnreadMessagesCount';
import { useAnnouncementBanner } from './AnnouncementBanner';
import { LookupEntryBar } from './LookupEntryBar';
import { Leaderboard, LatestCaptures } from './lowerSections';
import { MessagesButton } from './MessagesButton';
import { MissionCard } from './MissionCard';
import { PracticeSection } from './PracticeSection';
import { TodayHeader } from './TodayHeader';
import { TodayTiles } from './TodayTiles';
import { useDashboard } from './useDashboard';
import { weeklyCardHeight, WeeklyStudyCard } from './WeeklyStudyCard';

/** The first tab: what to do today. */
export function DashboardScreen() {
  return (
    <TabSceneColumn routeName="index">
      <DashboardContent key={useLearnerKey()} />
    </TabSceneColumn>
  );
}

const SIDE_MARGIN = 24;
const BANNER_MAX_WIDTH = 560;

export function DashboardContent() {
  const { surface } = useAppTheme();
  const layout = useHomeWideLayout();
  const dashboard = useDashboard();
  const { data, refetch } = dashboard;
  const banner = useAnnouncementBanner(data?.hasClassicProgress);

  const parts: DashboardParts = {
    lookup: (
      <View testID="home-lookup-row" style={{ flexDirection: 'row' }}>
        <LookupEntryBar style={{ flex: 1, minWidth: 120 }} />
      </View>
    ),
    banner,
    week: <Week dashboard={dashboard} inline={layout !== null} />,
    today: (
      <>
        <TodayHeader />
        <MissionCard {...dashboard} onRetry={dashboard.reload} wide={layout !== null} />
        <TodayTiles due={data && (data.wordsToReview ?? 0)} learnedToday={dashboard.learnedToday} />
        <CurrentWordbookRow onSwitched={() => void refetch()} />
      </>
    ),
  };
  const refreshControl = (
    <RefreshControl
      refreshing={dashboard.refreshing}
      onRefresh={() => void dashboard.refresh()}
      tintColor={surface.primaryAccent}
      colors={[surface.primaryAccent]}
    />
  );
  return (
    <>
      <HeaderMessages layout={layout} />
      {layout ? (
        <WideDashboard layout={layout} parts={parts} refreshControl={refreshControl} />
      ) : (
        <CompactDashboard parts={parts} refreshControl={refreshControl} />
      )}
    </>
  );
}

/** Beside its icon, the button has so much room of its own. */
const BUTTON_INSET = 8;

/** From the end of the header to where the page's column ends. */
function useColumnEdge(layout: WideLayout | null): number {
  const contentWidth = useContentAreaWidth();
  if (!layout) return SIDE_MARGIN;
  const [frame, gutter] =
    layout === 'split'
      ? [WIDE_DASHBOARD_SPLIT_CONTENT_WIDTH + 2 * WIDE_DASHBOARD_GUTTER, WIDE_DASHBOARD_GUTTER]
      : [WIDE_DASHBOARD_MAIN_WIDTH, SIDE_MARGIN];
  return Math.max(0, (contentWidth - frame) / 2) + gutter;
}

function HeaderMessages({ layout }: { layout: WideLayout | null }) {
  const { t } = useTranslation('messages');
  const unread = useUnreadMessagesCount(useAuthStore((state) => state.user?.id));
  const button = useHeaderSlot(<MessagesButton label={t('title')} hasUnread={unread > 0} />);
  const margin = useColumnEdge(layout) - BUTTON_INSET;
  return <Stack.Screen options={{ headerRight: () => button, ...headerEdges(margin) }} />;
}

function Week({ dashboard, inline }: { dashboard: ReturnType<typeof useDashboard>; inline: boolean }) {
  const { data, hasFailed } = dashboard;
  if (hasFailed) return null;
  return (
    <View style={{ minHeight: weeklyCardHeight(inline) }}>
      {data && (
        <WeeklyStudyCard
          streak={data.streak ?? 0}
          weeklyXP={data.weeklyXP}
          learnedWords={data.learnedWords ?? 0}
          inline={inline}
        />
      )}
    </View>
  );
}

interface DashboardParts {
  lookup: ReactNode;
  banner: ReactNode;
  week: ReactNode;
  today: ReactNode;
}

interface ArrangementProps {
  parts: DashboardParts;
  refreshControl: React.ComponentProps<typeof ScrollView>['refreshControl'];
}

const TODAY_GAP = 12;

function CompactDashboard({ parts, refreshControl }: ArrangementProps) {
  const paddingBottom = useTabRootPaddingBottom();
  return (
    <ScrollView
      testID="home"
      refreshControl={refreshControl}
      contentContainerStyle={{ flexGrow: 1, gap: 20, paddingHorizontal: SIDE_MARGIN, paddingTop: 4 }}
    >
      {parts.lookup}
      {parts.banner}
      {parts.week}
      <PageSheet
        testID="dashboard-today-sheet"
        style={{ flexGrow: 1, gap: TODAY_GAP, marginHorizontal: -SIDE_MARGIN, paddingBottom }}
      >
        {parts.today}
        <View style={{ gap: 16 }}>
          <PracticeSection />
          <GroupedRowDivider />
          <Leaderboard paddingVertical={0} />
          <GroupedRowDivider />
          <LatestCaptures paddingVertical={0} />
        </View>
      </PageSheet>
    </ScrollView>
  );
}

function WideDashboard({ layout, parts, refreshControl }: ArrangementProps & { layout: WideLayout }) {
  const { surface } = useAppTheme();
  const { tier } = useWindowSize();
  const card = { borderRadius: borderRadius.sheet, backgroundColor: surface.cardBackground };
  return (
    <WideDashboardFrame
      layout={layout}
      testID="home-wide-column"
      gap={20}
      contentContainerStyle={{ paddingTop: 4, paddingBottom: useTabRootPaddingBottom() }}
      refreshControl={refreshControl}
    >
      <View style={{ width: '100%', maxWidth: WIDE_DASHBOARD_MAIN_WIDTH }}>{parts.lookup}</View>
      {parts.banner && (
        <View
          testID="home-header"
          style={{ width: '100%', maxWidth: tier === 'expanded' ? BANNER_MAX_WIDTH : undefined }}
        >
          {parts.banner}
        </View>
      )}
      {parts.week}
      <WideDashboardColumns
        layout={layout}
        testID="home-wide"
        main={
          <>
            <PageSheet testID="dashboard-today-sheet" style={{ gap: TODAY_GAP }}>
              {parts.today}
            </PageSheet>
            <PageSheet testID="dashboard-practice-sheet">
              <PracticeSection />
            </PageSheet>
          </>
        }
        secondary={
          <>
            <Leaderboard paddingVertical={16} style={card} />
            <LatestCaptures paddingVertical={16} style={card} />
          </>
        }
      />
    </WideDashboardFrame>
  );
}
