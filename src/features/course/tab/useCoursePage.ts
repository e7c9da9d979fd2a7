import { useFocusEffect, useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { CourseV3Bootstrap } from '@/features/courseContent/types';
import { useStableCallback } from '@/platform/useStableCallback';
import { claimCourseV3Impression, trackCourseV3PageViewed, trackScreenView } from '@/services/telemetry';
import { useApi } from '@/services/useApi';
import { useNavigationStore } from '@/stores/navigationStore';

import { levelMemoryGeneration, rememberLevelBootstrap } from '../levelMemory';
import { openCourse } from '../unsavedLessons';

/** The course for its tab: loaded at once and again whenever the learner comes back to it. */
export function useCoursePage() {
  const page = useApi(openCourse);
  const [refreshing, setRefreshing] = useState(false);
  useReloadOnFocus(page.refetch);
  usePageViewed(page.data);
  useLevelsRemembered(page.data);

  const refresh = async () => {
    setRefreshing(true);
    await page.refetch();
    setRefreshing(false);
  };
  return { ...page, refreshing, refresh };
}

/** So that a level opens at once. */
function useLevelsRemembered(bootstrap: CourseV3Bootstrap | null): void {
  const [generation] = useState(levelMemoryGeneration);
  useEffect(() => {
    if (!bootstrap?.courseV3Enabled) return;
    for (const { id } of bootstrap.levels) rememberLevelBootstrap(id, bootstrap, generation);
  }, [bootstrap, generation]);
}

function useReloadOnFocus(reload: () => Promise<void>): void {
  const navigation = useNavigation();
  // The first load has only just begun when the tab opens in front of the learner.
  const isLoadedByOpening = useRef(navigation.isFocused());
  // A new function would count as another visit.
  const onFocus = useStableCallback(() => {
    trackScreenView('Course');
    if (!isLoadedByOpening.current) void reload();
    isLoadedByOpening.current = false;
  });
  useFocusEffect(onFocus);
}

/** Reports the page once, and once more when another part of the app leads here and wants it counted. */
function usePageViewed(bootstrap: CourseV3Bootstrap | null): void {
  const isReported = useRef(false);
  const requestedTab = useNavigationStore((state) => state.requestedCourseTab);
  const isEnabled = bootstrap?.courseV3Enabled === true;

  const report = useEffectEvent(() => {
    if (!bootstrap?.courseV3Enabled || !claimCourseV3Impression(isReported)) return;
    trackCourseV3PageViewed({ levelsCount: bootstrap.levels.length });
  });
  // Before the plain report: whoever is led here as the page opens is one visitor, not two.
  useEffect(() => {
    if (requestedTab !== 'v3' || !isEnabled) return;
    const { requestedCourseTabImpression, clearRequestedCourseTab } = useNavigationStore.getState();
    if (requestedCourseTabImpression) {
      isReported.current = false;
      report();
    }
    clearRequestedCourseTab();
  }, [requestedTab, isEnabled]);
  useEffect(() => report(), [bootstrap]);
}
