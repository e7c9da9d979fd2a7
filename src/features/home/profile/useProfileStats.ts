import { fetchMyWordLists } from '@/features/wordLists/api';
import { findWordbook } from '@/features/wordLists/wordbook/wordbook';
import { failureText } from '@/platform/failures';
import { studyLogger } from '@/services/telemetry/loggers';
import { useApi } from '@/services/useApi';
import { fetchDashboard } from '@/stores/dashboard';

import { fetchStatistics, type StatisticsReply } from '../api';

type OrNull<Fields> = { [Field in keyof Fields]-?: Exclude<Fields[Field], undefined> | null };

/** Null is what isn't known. */
export type ProfileStatistics = OrNull<
  StatisticsReply & { completedUnits: number; wordbookWordCount: number; wordbookId: string }
>;

const NOTHING_KNOWN: ProfileStatistics = {
  vocabMastered: null,
  totalLearningDays: null,
  learnedToday: null,
  reviewedToday: null,
  correctRate: null,
  correctRateChange: null,
  calendarData: null,
  totalXP: null,
  completedUnits: null,
  wordbookWordCount: null,
  wordbookId: null,
};

/** Null when it fails: the other sources' figures are shown all the same. */
function orNull<Reply>(reply: Promise<Reply>, warning: string): Promise<Reply | null> {
  return reply.catch((error: unknown) => {
    studyLogger.warn(warning, { error: failureText(error) });
    return null;
  });
}

async function loadProfile(): Promise<ProfileStatistics> {
  const [statistics, dashboard, lists] = await Promise.all([
    orNull(fetchStatistics(), 'Failed to load profile statistics'),
    orNull(fetchDashboard(), 'Failed to load profile dashboard stats'),
    orNull(fetchMyWordLists(), 'Failed to load profile wordbook stats'),
  ]);
  const wordbook = findWordbook(lists?.data ?? []);
  return {
    ...NOTHING_KNOWN,
    ...statistics,
    completedUnits: dashboard?.courseV3Progress?.completedUnits ?? null,
    wordbookWordCount: lists && (wordbook?.wordCount ?? 0),
    wordbookId: wordbook?.id ?? null,
  };
}

/** The learner's figures, loaded when the screen opens and whenever it asks again. */
export function useProfileStats() {
  const { data, isLoading, refetch } = useApi(loadProfile);
  return { ...(data ?? NOTHING_KNOWN), isLoading, refetch };
}
