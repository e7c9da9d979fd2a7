import { useEffect, useEffectEvent, useReducer, useState } from 'react';

import { fetchWordListDetail } from '@/features/wordLists/api';
import { useLocaleStore } from '@/locales/localeStore';
import { studyLogger } from '@/services/telemetry/loggers';
import { useDailyWordUsage } from '@/stores/dailyWordUsage';
import { useOnReturn } from '@/ui/layout/useOnReturn';

import { fetchDueCount } from './api';

const reasonOf = (error: unknown) => (error instanceof Error ? error.message : 'Unknown');

interface StudyFigures {
  /** Words to review; null until known. */
  due: number | null;
  /** Of the list that the page was opened for. */
  listName: string | null;
}

/**
 * What there is to study, asked for whenever the learner comes to the page. What fails keeps the figures of before.
 */
export function useStudyFigures(wordListId: string | undefined) {
  const locale = useLocaleStore((state) => state.locale);
  const [figures, setFigures] = useState<StudyFigures>({ due: null, listName: null });
  const [reloads, reload] = useReducer((count: number) => count + 1, 0);
  const { data: usage, learnedToday, refresh } = useDailyWordUsage();

  const refreshUsage = useEffectEvent(() => {
    refresh().catch((error) => studyLogger.warn('Daily usage refresh failed', { error: reasonOf(error) }));
  });
  useOnReturn(reload);
  useEffect(() => refreshUsage(), [reloads]);

  useEffect(() => {
    let hasLeft = false;
    const show = (loaded: StudyFigures) => {
      if (!hasLeft) setFigures(loaded);
    };
    if (wordListId) {
      fetchWordListDetail(wordListId).then(
        ({ data: { name, nameZh, nameEn, dueReviewCount } }) =>
          show({ due: dueReviewCount, listName: (locale === 'zh' ? nameZh : nameEn) || name }),
        (error) => studyLogger.warn('Word list detail load failed', { wordListId, error: reasonOf(error) }),
      );
    } else {
      fetchDueCount().then(
        ({ count }) => show({ due: count, listName: null }),
        (error) => studyLogger.warn('Due count load failed', { error: reasonOf(error) }),
      );
    }
    return () => {
      hasLeft = true;
    };
  }, [wordListId, locale, reloads]);

  return {
    ...figures,
    /** New words; null until known. */
    learnedToday: usage && learnedToday,
    onListSwitched: reload,
  };
}
