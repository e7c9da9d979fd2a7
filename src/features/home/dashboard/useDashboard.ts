import { useEffect, useRef, useState } from 'react';

import { useSession } from '@/auth/SessionProvider';
import { answersSentSoon } from '@/features/study/session/unsentAnswers';
import { useApi } from '@/services/useApi';
import { useAuthStore } from '@/stores/authStore';
import { withCurrentWordList } from '@/stores/currentWordListStore';
import { useDailyWordUsage } from '@/stores/dailyWordUsage';
import { fetchDashboard } from '@/stores/dashboard';

import { useReloadOnVisit } from '../useReloadOnVisit';

/** Once the answers are in that met no connection: they belong to the day, also when nothing more is studied. */
async function loadFigures() {
  await answersSentSoon();
  return withCurrentWordList(fetchDashboard);
}

/** The learner's figures for the home tab. A later load that fails leaves what is shown. */
export function useDashboard() {
  const { data, isLoading, error, refetch } = useApi(loadFigures);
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
  useReloadOnVisit('Home', reload);
  useReloadForNewSession(refetch);

  return {
    data,
    isLoading,
    hasFailed: data === null && error !== null,
    refetch,
    reload,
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

function useReloadForNewSession(reload: () => Promise<void>): void {
  const { token } = useSession();
  const knownToken = useRef(token);
  useEffect(() => {
    if (token === knownToken.current) return;
    knownToken.current = token;
    if (token) void reload();
  }, [token, reload]);
}
