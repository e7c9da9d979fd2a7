import { useFocusEffect, useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useSession } from '@/auth/SessionProvider';
import { subscribeAppState } from '@/platform/appState/appState';
import { useStableCallback } from '@/platform/useStableCallback';
import { trackScreenView } from '@/services/telemetry';
import { useApi } from '@/services/useApi';
import { useAuthStore } from '@/stores/authStore';
import { withCurrentWordList } from '@/stores/currentWordListStore';
import { useDailyWordUsage } from '@/stores/dailyWordUsage';
import { fetchDashboard } from '@/stores/dashboard';

/** The learner's figures for the home tab. A later load that fails leaves what is shown. */
export function useDashboard() {
  const { data, isLoading, error, refetch } = useApi(() => withCurrentWordList(fetchDashboard));
  const usage = useDailyWordUsage();
  const [refreshing, setRefreshing] = useState(false);

  const refreshUsage = () =>
    usage
      .refresh()
      .catch((failure: unknown) => console.warn('[Home] Daily word usage refresh failed:', failure));
  const reload = () => {
    void useAuthStore.getState().fetchUser();
    void refetch();
    void refreshUsage();
  };
  useReloadOnVisit(reload);
  useReloadForNewSession(refetch);

  return {
    data,
    isLoading,
    hasFailed: data === null && error !== null,
    refetch,
    /** New words; null until known. */
    learnedToday: usage.data && usage.learnedToday,
    refreshing,
    async refresh(): Promise<void> {
      setRefreshing(true);
      await Promise.all([refetch(), refreshUsage()]);
      setRefreshing(false);
    },
  };
}

/** Who looks away for a moment finds the same figures. */
const FRESH_MS = 30_000;

function useReloadOnVisit(reload: () => void): void {
  const navigation = useNavigation();
  // The first load has only just begun when the tab opens in front of the learner.
  const isLoadedByOpening = useRef(navigation.isFocused());
  const shownAt = useRef(0);
  // A new function would count as another visit.
  const onFocus = useStableCallback(() => {
    trackScreenView('Home');
    if (!isLoadedByOpening.current) reload();
    isLoadedByOpening.current = false;
    shownAt.current = Date.now();
  });
  useFocusEffect(onFocus);

  // A new day may have begun meanwhile, or the learner went on in another tab or on another device.
  const onReturn = useEffectEvent(() => {
    if (!navigation.isFocused() || Date.now() - shownAt.current < FRESH_MS) return;
    shownAt.current = Date.now();
    reload();
  });
  useEffect(() => subscribeAppState((state) => state === 'active' && onReturn()), []);
}

function useReloadForNewSession(reload: () => Promise<void>): void {
  const { token } = useSession();
  const knownToken = useRef(token);
  useEffect(() => {
    if (token === knownToken.current) return;
    knownToken.current = token;
    if (token) void reload();
  }, [token, reload]);
}
