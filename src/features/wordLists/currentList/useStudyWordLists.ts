import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';

import { useLatest } from '@/platform/latest';
import { studyLogger } from '@/services/telemetry/loggers';
import {
  type StudyWordList,
  type StudyWordListSummary,
  useCurrentWordListStore,
} from '@/stores/currentWordListStore';

import { setCurrentWordList } from '../api';

export type StudyWordListsStatus = 'loading' | 'ready' | 'error';

interface Loaded {
  /** Outlives a later load that fails. */
  data: StudyWordListSummary | null;
  status: StudyWordListsStatus;
}

function firstShown(): Loaded {
  const data = useCurrentWordListStore.getState().lastLists;
  return { data, status: data ? 'ready' : 'loading' };
}

function currentOf(data: StudyWordListSummary | null): StudyWordList | undefined {
  return data?.items.find(({ id }) => id === data.currentId);
}

/** The lists that the learner studies from, read anew whenever the screen comes into focus. */
export function useStudyWordLists() {
  const [loaded, setLoaded] = useState(firstShown);
  const latest = useLatest();

  const reload = useCallback(async (): Promise<void> => {
    const signal = latest.begin();
    try {
      const data = await useCurrentWordListStore.getState().fetchWordLists();
      if (!signal.aborted) setLoaded({ data, status: 'ready' });
    } catch (error) {
      studyLogger.warn('Study word lists load failed', {
        error: error instanceof Error ? error.message : 'Unknown',
      });
      if (!signal.aborted) setLoaded(({ data }) => ({ data, status: 'error' }));
    }
  }, [latest]);

  useFocusEffect(
    useCallback(() => {
      void reload();
    }, [reload]),
  );

  return {
    ...loaded,
    current: currentOf(loaded.data),
    reload,
    /** Null for all lists. Rejects when the server refuses the choice. */
    async setCurrent(id: string | null): Promise<void> {
      await setCurrentWordList(id);
      setLoaded(({ data, status }) => ({ data: data && { ...data, currentId: id }, status }));
      void reload();
    },
  };
}
