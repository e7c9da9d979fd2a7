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

const today = () => new Date().toDateString();

function useReloadOnVisit(reload: () => void): void {
  const navigation = useNavigation();
  // The first load has only just begun when the tab opens in front of the learner.
  const isLoadedByOpening = useRef(navigation.isFocused());
  const shownDay = useRef('');
  // A new function would count as another visit.
  const onFocus = useStableCallback(() => {
    trackScreenView('Home');
    if (!isLoadedByOpening.current) reload();
    isLoadedByOpening.current = false;
    shownDay.current = today();
  });
  useFocusEffect(onFocus);

  // Whoever left the app open in the evening sees the new day's work in the morning.
  const onReturn = useEffectEvent(() => {
    if (!navigation.isFocused() || shownDay.current === today()) return;
    shownDay.current = today();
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
