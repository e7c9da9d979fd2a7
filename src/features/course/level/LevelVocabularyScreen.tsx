import { Stack, useLocalSearchParams, useNavigation, usePathname, useRouter } from 'expo-router';
import { useEffect } from 'react';

import {
  courseV3LevelRoute,
  courseV3LevelUnitRoute,
  courseV3UnitRoute,
  courseV3UnitVocabularyRoute,
  isCourseV3LevelRoute,
} from '@/features/courseContent/courseRoutes';
import { useTranslation } from '@/locales/i18n';
import { PaneStackContext } from '@/shell/chrome/paneStack';
import { backTarget } from '@/shell/chrome/parentRoutes';
import { useTierRearrange } from '@/shell/chrome/splitHooks';
import { useSubpageScroll } from '@/shell/chrome/subpageScroll';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { goBackOr } from '@/shell/routing/goBackOr';
import { ListDetailFrame } from '@/ui/layout/listDetail';
import { useListDetailSplit } from '@/ui/layout/wideLayouts';
import { ErrorState, LoadingState } from '@/ui/states/PageFlowState';

import { UnitVocabularyBody } from '../unit/UnitVocabularyScreen';
import { LevelUnitListPane } from './LevelUnitListPane';
import { useLevel } from './useLevel';

/**
 * A unit's words beside its level's list. It lies above the level's page and looks like that page with another right
 * side, so it comes and goes without a transition.
 */
export function CourseV3LevelVocabularyScreen() {
  const { levelId = '', unit: unitId = '' } = useLocalSearchParams<{ levelId?: string; unit?: string }>();
  const router = useRouter();
  const path = usePathname();
  const split = useListDetailSplit();
  useNarrowArrangement(levelId, unitId, split);

  const isUnitMissing = unitId === '';
  useEffect(() => {
    if (isUnitMissing) router.dismissTo(courseV3LevelRoute(levelId));
  }, [isUnitMissing, levelId, router]);

  const backToUnit = () => {
    const parent = backTarget(path);
    // Only a level's page knows units.
    goBackOr(parent === '/' ? parent : `${parent}?unit=${encodeURIComponent(unitId)}`);
  };
  return (
    <>
      <Stack.Screen options={{ animation: 'none' }} />
      {isUnitMissing ? (
        <LoadingState />
      ) : split ? (
        <LevelVocabularySplit levelId={levelId} unitId={unitId} onBack={backToUnit} />
      ) : (
        <UnitVocabularyBody unitId={unitId} onBack={backToUnit} />
      )}
    </>
  );
}

interface StackState {
  index: number;
  routes: { name: string; params?: object }[];
}

/** In a narrow window the unit has a page of its own, and its words another one above that. */
function useNarrowArrangement(levelId: string, unitId: string, split: boolean): void {
  const navigation = useNavigation();
  const router = useRouter();
  const path = usePathname();
  useTierRearrange(split, ({ shrinking }) => {
    if (split || !unitId || path !== `${courseV3LevelRoute(levelId)}/vocabulary`) return;
    const state = navigation.getState() as StackState | undefined;
    if (!isCourseV3LevelRoute(state?.routes[state.index - 1], levelId)) return;
    router.replace(courseV3UnitRoute(unitId));
    // In a turn of its own: a browser's history would take both for one step.
    if (shrinking) setTimeout(() => router.push(courseV3UnitVocabularyRoute(unitId)));
  });
}

interface LevelVocabularySplitProps {
  levelId: string;
  unitId: string;
  /** Of the word list. */
  onBack: () => void;
}

const IN_PANE = { isPaneRoot: false, hasFrameHeader: true };

export function LevelVocabularySplit({ levelId, unitId, onBack }: LevelVocabularySplitProps) {
  const { t } = useTranslation('common');
  const router = useRouter();
  const scroll = useSubpageScroll();
  const leaveLevel = useLeaveLevel(levelId);
  const page = useLevel(levelId);
  const { level, isLoading, refetch } = page;

  const isClosed =
    level !== undefined && !level.units.some(({ meta, access }) => meta.id === unitId && access.canAccess);
  useEffect(() => {
    if (isClosed) router.dismissTo(courseV3LevelRoute(levelId));
  }, [isClosed, levelId, router]);

  const list = level ? (
    <LevelUnitListPane
      levelId={levelId}
      level={level}
      progressMap={page.progressMap}
      locale={page.locale}
      levelTitle={page.levelTitle}
      split
      restoreScroll
      selectedUnitId={unitId}
      onSelect={(id) => router.dismissTo(courseV3LevelUnitRoute(levelId, id))}
      refreshing={page.data !== null && isLoading}
      onRefresh={() => void refetch()}
      onScroll={scroll.onScroll}
    />
  ) : isLoading ? (
    <LoadingState />
  ) : (
    <ErrorState
      testID="course-v3-level-error"
      title={t('error')}
      description={page.error ?? t('networkCheckRetry')}
      onRetry={() => void refetch()}
    />
  );
  return (
    <ListDetailFrame
      testID="course-v3-level"
      header={
        <SubpageTopBar mode="detail" title={page.levelTitle} scrolled={scroll.scrolled} onBack={leaveLevel} />
      }
      list={list}
      detail={
        <PaneStackContext value={IN_PANE}>
          <UnitVocabularyBody key={unitId} unitId={unitId} cardInset={0} onBack={onBack} />
        </PaneStackContext>
      }
    />
  );
}

/** To the learner this page and the level's are one, so both are left together. */
function useLeaveLevel(levelId: string): () => void {
  const navigation = useNavigation();
  const router = useRouter();
  return () => {
    const state = navigation.getState() as StackState | undefined;
    if (!state || !isCourseV3LevelRoute(state.routes[state.index - 1], levelId)) {
      goBackOr(backTarget(courseV3LevelRoute(levelId)));
      return;
    }
    const enclosing = navigation.getParent();
    if (state.index >= 2) router.dismiss(2);
    else if (enclosing?.canGoBack()) enclosing.goBack();
    else router.replace('/course');
  };
}
