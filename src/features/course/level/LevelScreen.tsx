import { useLocalSearchParams, usePathname, useRouter } from 'expo-router';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';

import { courseV3LevelRoute, courseV3UnitRoute } from '@/features/courseContent/courseRoutes';
import type { CourseV3Level, CourseV3ProgressMap } from '@/features/courseContent/types';
import { useTranslation } from '@/locales/i18n';
import { claimCourseV3Impression, trackCourseV3LevelViewed } from '@/services/telemetry';
import { useTierRearrange } from '@/shell/chrome/splitHooks';
import { useSubpageScroll } from '@/shell/chrome/subpageScroll';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { ListDetailFrame } from '@/ui/layout/listDetail';
import { useOnReturn } from '@/ui/layout/useOnReturn';
import { useListDetailSplit } from '@/ui/layout/wideLayouts';
import { EmptyState, ErrorState, LoadingState } from '@/ui/states/PageFlowState';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { levelProgressPercent } from '../progressRules';
import { resolveLevelSelectedUnitId } from './levelSelection';
import { LevelUnitListPane } from './LevelUnitListPane';
import { SelectedUnitPane } from './SelectedUnitPane';
import { useLevel } from './useLevel';

/** The units of a level; where there is room, with the chosen one beside them. */
export function CourseV3LevelScreen() {
  const { levelId = '', unit } = useLocalSearchParams<{ levelId?: string; unit?: string }>();
  const { t } = useTranslation('common');
  const router = useRouter();
  const { surface } = useAppTheme();
  const split = useListDetailSplit();
  const scroll = useSubpageScroll();
  const page = useLevel(levelId);
  const { level, levelTitle, progressMap, isLoading, refetch } = page;
  /** Loads that a return has begun. Until they end, a unit that the learner has just unlocked still counts as locked. */
  const [reloads, setReloads] = useState(0);
  const selectedUnitId = useSelectedUnit(level, progressMap, unit, {
    split,
    isOutdated: reloads > 0 || !page.data,
  });
  const revealSelectedRow = useRef<(() => void) | null>(null);

  useLevelViewed(level, progressMap);
  useOnReturn(() => {
    setReloads((count) => count + 1);
    void refetch().then(() => setReloads((count) => count - 1));
    revealSelectedRow.current?.();
  });

  if (!level) {
    return (
      <View style={{ flex: 1 }}>
        <SubpageTopBar mode="detail" title="" />
        {isLoading ? (
          <LoadingState />
        ) : (
          <ErrorState
            testID="course-v3-level-error"
            title={t('error')}
            description={page.error ?? t('networkCheckRetry')}
            onRetry={() => void refetch()}
          />
        )}
      </View>
    );
  }

  const topBar = (right?: ReactNode) => (
    <SubpageTopBar
      mode="list"
      contentHero
      title={levelTitle}
      titleVisible={scroll.titleVisible}
      scrolled={scroll.scrolled}
      right={right}
    />
  );
  const list = (
    <LevelUnitListPane
      levelId={levelId}
      level={level}
      progressMap={progressMap}
      locale={page.locale}
      levelTitle={levelTitle}
      split={split}
      selectedUnitId={selectedUnitId}
      onSelect={(unitId) => router.setParams({ unit: unitId })}
      refreshing={isLoading}
      onRefresh={() => void refetch()}
      onScroll={scroll.onScroll}
      onTitleLayout={scroll.onTitleLayout}
      revealOnFocusRef={revealSelectedRow}
    />
  );
  if (!split) {
    return (
      <View style={{ flex: 1, backgroundColor: surface.appBackground }}>
        {topBar()}
        {list}
      </View>
    );
  }
  const frame = (headerRight: ReactNode, detail: ReactNode) => (
    <ListDetailFrame testID="course-v3-level" header={topBar(headerRight)} list={list} detail={detail} />
  );
  if (!selectedUnitId) return frame(undefined, <NothingOpen />);
  return <SelectedUnitPane levelId={levelId} unitId={selectedUnitId} renderFrame={frame} />;
}

function NothingOpen() {
  const { t } = useTranslation('course');
  return (
    <EmptyState
      testID="course-v3-level-locked"
      icon="lock"
      title={t('locked.sequentialTitle')}
      description={t('locked.sequentialDesc')}
    />
  );
}

/** The chosen unit stands in the page's address, so that it outlasts a reload and pages above. */
function useSelectedUnit(
  level: CourseV3Level | undefined,
  progressMap: CourseV3ProgressMap,
  asked: string | undefined,
  { split, isOutdated }: { split: boolean; isOutdated: boolean },
): string | null {
  const router = useRouter();
  const path = usePathname();
  const [lastShown, setLastShown] = useState<string | null>(null);
  const selected = level ? resolveLevelSelectedUnitId(level, progressMap, [asked, lastShown]) : null;
  if (split && selected && selected !== lastShown) setLastShown(selected);

  const isInFront = level !== undefined && path === courseV3LevelRoute(level.id);
  const isOutOfStep = split && isInFront && !isOutdated && (asked ?? null) !== selected;
  useEffect(() => {
    if (isOutOfStep) router.setParams({ unit: selected ?? undefined });
  }, [isOutOfStep, selected, router]);

  // In a window that has become narrow, the learner goes on seeing the unit.
  useTierRearrange(split, ({ shrinking }) => {
    if (shrinking && isInFront && selected) router.push(courseV3UnitRoute(selected));
  });
  return selected;
}

function useLevelViewed(level: CourseV3Level | undefined, progressMap: CourseV3ProgressMap): void {
  const isReported = useRef(false);
  const report = useEffectEvent(() => {
    if (!level || !claimCourseV3Impression(isReported)) return;
    trackCourseV3LevelViewed({
      levelId: level.id,
      unitCount: level.units.length,
      progressPercent: levelProgressPercent(level, progressMap),
    });
  });
  useEffect(() => report(), [level]);
}
