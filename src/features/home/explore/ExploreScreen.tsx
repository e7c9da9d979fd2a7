import { useEffect, useRef, useState } from 'react';
import { RefreshControl, ScrollView, View } from 'react-native';

import { CapSnapModal } from '@/features/capture/CapSnapModal';
import { scheduleConversationChatPreload } from '@/features/tutor/shell/preloadConversationChat';
import { useTranslation } from '@/locales/i18n';
import { CAP_ML_AVAILABLE } from '@/platform/capMl/available';
import { trackScreenView } from '@/services/telemetry';
import { type SubpageScroll, useSubpageScroll } from '@/shell/chrome/subpageScroll';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { TabSceneColumn } from '@/ui/header/TabSceneColumn';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { TAB_ROOT_BOTTOM_GAP } from '@/ui/layout/layoutConstants';
import { tabRootPaddingTop, type WideLayout } from '@/ui/layout/tabLayout';
import { useTabWideLayout, WideDashboardFrame } from '@/ui/layout/wideLayouts';
import { useHasBottomTabBar } from '@/ui/layout/windowTiers';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { PageTitle } from '@/ui/text/PageTitle';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { CapSnapPromoCard } from './CapSnapPromoCard';
import { SectionDivider } from './SectionHeading';
import { AiToolsSection, BasicsSection, GamesSection, MoreSection } from './sections';

/** The catalogue of what the home tab doesn't show. */
export function ExploreScreen() {
  return (
    <TabSceneColumn routeName="explore">
      <ExploreContent />
    </TabSceneColumn>
  );
}

const CHAT_PRELOAD_DELAY_MS = 300;

export function ExploreContent() {
  const layout = useTabWideLayout();
  const scroll = useSubpageScroll();
  const refreshControl = useEmptyRefresh();
  const [isCapturing, setIsCapturing] = useState(false);
  const capture = () => setIsCapturing(true);
  useEffect(() => {
    trackScreenView('Explore');
    // Goes on when the learner leaves, since that may be for the tutor.
    scheduleConversationChatPreload(CHAT_PRELOAD_DELAY_MS);
  }, []);
  const arrangement = { scroll, refreshControl, onCapture: capture };
  return (
    <>
      <ExploreTopBar titleVisible={scroll.titleVisible} onCapture={capture} />
      {layout ? <WideExplore layout={layout} {...arrangement} /> : <NarrowExplore {...arrangement} />}
      <CapSnapModal visible={isCapturing} initialMode="lens" onClose={() => setIsCapturing(false)} />
    </>
  );
}

function ExploreTopBar({ titleVisible, onCapture }: { titleVisible: boolean; onCapture: () => void }) {
  const { t } = useTranslation(['nav', 'cap']);
  const { surface } = useAppTheme();
  return (
    <SubpageTopBar
      mode="list"
      leading="none"
      testID="explore-header"
      title={t('nav:explore')}
      titleVisible={titleVisible}
      right={
        CAP_ML_AVAILABLE && (
          <RoundButton
            testID="explore-camera-btn"
            accessibilityLabel={t('cap:dashboard.snap')}
            hitSlop={4}
            onPress={onCapture}
          >
            <VelmarionIcon name="photo_camera" size={24} color={surface.icon} accessibilityLabel="" />
          </RoundButton>
        )
      }
    />
  );
}

const REFRESH_MS = 600;

/** There is nothing to load: it only answers the gesture. */
function useEmptyRefresh() {
  const { surface } = useAppTheme();
  const [refreshing, setRefreshing] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const refresh = () => {
    setRefreshing(true);
    timer.current = setTimeout(() => setRefreshing(false), REFRESH_MS);
  };
  return (
    <RefreshControl
      refreshing={refreshing}
      onRefresh={refresh}
      tintColor={surface.primaryAccent}
      colors={[surface.primaryAccent]}
    />
  );
}

interface ArrangementProps {
  scroll: SubpageScroll;
  refreshControl: ReturnType<typeof useEmptyRefresh>;
  onCapture: () => void;
}

const TOP_GAP = tabRootPaddingTop(0);

function ExploreTitle({ scroll, inset = 0 }: Pick<ArrangementProps, 'scroll'> & { inset?: number }) {
  const { t } = useTranslation('nav');
  return (
    <View onLayout={scroll.onTitleLayout} style={{ paddingHorizontal: inset }}>
      <PageTitle>{t('explore')}</PageTitle>
    </View>
  );
}

function NarrowExplore({ scroll, refreshControl, onCapture }: ArrangementProps) {
  const column = useColumnScrollStyles();
  const compact = useHasBottomTabBar();
  return (
    <ScrollView
      testID="explore"
      onScroll={scroll.onScroll}
      scrollEventThrottle={16}
      refreshControl={refreshControl}
      style={[{ flex: 1 }, column.style]}
      contentContainerStyle={[
        { flexGrow: 1, gap: 20, paddingTop: TOP_GAP, paddingBottom: compact ? 0 : 100 },
        column.contentContainerStyle,
      ]}
    >
      <ExploreTitle scroll={scroll} inset={24} />
      {CAP_ML_AVAILABLE && (
        <View style={{ paddingHorizontal: 24 }}>
          <CapSnapPromoCard onPress={onCapture} />
        </View>
      )}
      <PageSheet
        testID="explore-sheet"
        style={compact && { flexGrow: 1, paddingBottom: TAB_ROOT_BOTTOM_GAP }}
      >
        <BasicsSection />
        <SectionDivider />
        <AiToolsSection variant="rows" />
        <SectionDivider />
        <GamesSection columns={3} />
        <SectionDivider />
        <MoreSection variant="tile" />
      </PageSheet>
    </ScrollView>
  );
}

const WIDE_GAP = 20;

function WideExplore({
  layout,
  scroll,
  refreshControl,
  onCapture,
}: ArrangementProps & { layout: WideLayout }) {
  const column = useColumnScrollStyles();
  const padding = { paddingTop: TOP_GAP, paddingBottom: TAB_ROOT_BOTTOM_GAP };
  const content = (
    <>
      <ExploreTitle scroll={scroll} />
      {CAP_ML_AVAILABLE && (
        <View testID="explore-cap-promo-wide" style={{ flexDirection: 'row', gap: WIDE_GAP }}>
          <View style={{ flex: 1 }}>
            <CapSnapPromoCard fitCta onPress={onCapture} />
          </View>
          <View style={{ flex: 1 }} />
        </View>
      )}
      <PageSheet testID="explore-basics-panel">
        <BasicsSection />
      </PageSheet>
      <AiToolsSection variant="cards" />
      <PageSheet testID="explore-games-panel">
        <GamesSection columns={layout === 'split' ? 5 : 3} />
      </PageSheet>
      <PageSheet testID="explore-more-panel">
        <MoreSection variant="row" />
      </PageSheet>
    </>
  );
  if (layout === 'split') {
    return (
      <WideDashboardFrame
        layout="split"
        gap={WIDE_GAP}
        testID="explore-wide-column"
        contentContainerStyle={padding}
        refreshControl={refreshControl}
        onScroll={scroll.onScroll}
      >
        {content}
      </WideDashboardFrame>
    );
  }
  return (
    <ScrollView
      onScroll={scroll.onScroll}
      scrollEventThrottle={16}
      refreshControl={refreshControl}
      style={[{ flex: 1 }, column.style]}
      contentContainerStyle={[padding, column.contentContainerStyle]}
    >
      <View testID="explore-wide-column" style={{ gap: WIDE_GAP, paddingHorizontal: 24 }}>
        {content}
      </View>
    </ScrollView>
  );
}
