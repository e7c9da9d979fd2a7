import { type ReactNode, useEffect, useState } from 'react';
import { Animated, ScrollView, View } from 'react-native';

import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import type { WideLayout } from '@/ui/layout/tabLayout';
import { WideDashboardBar, WideDashboardColumns, WideDashboardFrame } from '@/ui/layout/wideLayouts';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { HERO_HEIGHT } from './PlaceHero';

const DIM_MS = 150;

/** What the leaderboard's screen gives each board. */
export interface BoardShell {
  /** null on phones. */
  layout: WideLayout | null;
  topBar: ReactNode;
  scopeChips?: ReactNode;
  /** Beside the board, where the layout is split. */
  secondary: ReactNode;
}

interface BoardPageProps extends BoardShell {
  hero: ReactNode;
  periodControl: ReactNode;
  sheetContent: ReactNode;
  /** The rows are those of the last choice. */
  dimmed: boolean;
  /** Stays in sight while the board scrolls. */
  pinned?: ReactNode;
  testID: string;
}

export function BoardPage(props: BoardPageProps) {
  const { layout, topBar, scopeChips, periodControl, sheetContent, dimmed, pinned, secondary, testID } =
    props;
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const hero = <View style={{ minHeight: HERO_HEIGHT }}>{props.hero}</View>;
  const sheet = (
    <View style={{ paddingHorizontal: 8, paddingVertical: 12 }}>
      <DimOnRefresh dimmed={dimmed}>{sheetContent}</DimOnRefresh>
    </View>
  );
  if (layout === null) {
    return (
      <View testID={testID} style={{ flex: 1, backgroundColor: surface.appBackground }}>
        {topBar}
        <ScrollView style={{ flex: 1 }} contentContainerStyle={{ flexGrow: 1 }}>
          <View style={{ paddingHorizontal: 20, paddingTop: 12, paddingBottom: 20 }}>{hero}</View>
          <View style={{ gap: 12, paddingBottom: 16 }}>
            {scopeChips}
            <View style={{ paddingHorizontal: 16 }}>{periodControl}</View>
          </View>
          <PageSheet
            testID={`${testID}-sheet`}
            style={{ flexGrow: 1, paddingBottom: pinned ? 8 : 8 + insets.bottom }}
          >
            {sheet}
          </PageSheet>
        </ScrollView>
        {pinned && (
          <View
            testID={`${testID}-pinned`}
            style={{
              paddingHorizontal: 16,
              paddingTop: 8,
              paddingBottom: Math.max(12, insets.bottom),
              borderTopWidth: 1,
              borderTopColor: surface.border,
              backgroundColor: surface.cardBackground,
            }}
          >
            {pinned}
          </View>
        )}
      </View>
    );
  }
  return (
    <View testID={testID} style={{ flex: 1, backgroundColor: surface.appBackground }}>
      <WideDashboardBar layout={layout}>{topBar}</WideDashboardBar>
      <WideDashboardFrame
        layout={layout}
        testID={`${testID}-frame`}
        contentContainerStyle={{ paddingTop: 12, paddingBottom: 32 }}
      >
        <WideDashboardColumns
          layout={layout}
          testID={`${testID}-wide`}
          main={
            <>
              {hero}
              {scopeChips}
              {periodControl}
              <PageSheet testID={`${testID}-sheet`}>
                {sheet}
                {pinned && <View testID={`${testID}-pinned`}>{pinned}</View>}
              </PageSheet>
            </>
          }
          secondary={layout === 'split' ? secondary : null}
        />
      </WideDashboardFrame>
    </View>
  );
}

export function DimOnRefresh({ dimmed, children }: { dimmed: boolean; children: ReactNode }) {
  const [opacity] = useState(() => new Animated.Value(dimmed ? 0.4 : 1));
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: dimmed ? 0.4 : 1,
      duration: DIM_MS,
      useNativeDriver: USE_NATIVE_DRIVER,
    });
    fade.start();
    return () => fade.stop();
  }, [dimmed, opacity]);
  return <Animated.View style={{ opacity }}>{children}</Animated.View>;
}
