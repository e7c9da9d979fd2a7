import { useFocusEffect, useNavigation } from 'expo-router';
import { useRef } from 'react';

import { useAppReturn } from '@/platform/appState/useAppReturn';
import { useStableCallback } from '@/platform/useStableCallback';
import { trackScreenView } from '@/services/telemetry';

/** Who looks away for a moment finds the same figures. */
const FRESH_MS = 30_000;

/** Loads a tab's figures again whenever the learner comes back to it. */
export function useReloadOnVisit(screenName: string, reload: () => void): void {
  const navigation = useNavigation();
  // The first load has only just begun when the tab opens in front of the learner.
  const isLoadedByOpening = useRef(navigation.isFocused());
  const shownAt = useRef(0);
  // A new function would count as another visit.
  const onFocus = useStableCallback(() => {
    trackScreenView(screenName);
    if (!isLoadedByOpening.current) reload();
    isLoadedByOpening.current = false;
    shownAt.current = Date.now();
  });
  useFocusEffect(onFocus);

  // A new day may have begun meanwhile, or the learner went on in another tab or on another device.
  useAppReturn(() => {
    if (!navigation.isFocused() || Date.now() - shownAt.current < FRESH_MS) return;
    shownAt.current = Date.now();
    reload();
  });
}
