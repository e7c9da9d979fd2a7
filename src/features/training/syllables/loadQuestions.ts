import { isPracticeEmptyReason, type PracticeEmptyReason } from '@/features/gameKit/emptyReasons';
import { ApiError, isNetworkFailure } from '@/services/apiErrors';
import { studyLogger } from '@/services/telemetry';
import { withCurrentWordList } from '@/stores/currentWordListStore';

import { fetchSyllableSession } from './api';
import type { SyllableQuestion, SyllableSessionResponse } from './types';

/** Why there is nothing to practise, and how many words are missing. */
export interface PracticeEmpty {
  emptyReason: PracticeEmptyReason;
  playableCount: number;
  minRequired: number;
}

export function toPracticeEmpty(reply: SyllableSessionResponse): PracticeEmpty | null {
  const { emptyReason, playableCount, minRequired } = reply;
  if (!isPracticeEmptyReason(emptyReason)) return null;
  if (playableCount === undefined || minRequired === undefined) {
    throw new Error(`Empty response (${emptyReason}) missing playableCount / minRequired`);
  }
  return { emptyReason, playableCount, minRequired };
}

export type LoadedQuestions =
  | { kind: 'loaded'; questions: SyllableQuestion[]; empty: PracticeEmpty | null }
  /** With the server's own words, if it refused. */
  | { kind: 'failed'; message?: string; isOffline: boolean };

/** From the unit, or else from the learner's current list. */
export async function loadQuestions(limit: number, unitId?: string): Promise<LoadedQuestions> {
  try {
    const reply = unitId
      ? await fetchSyllableSession({ limit, unitId })
      : await withCurrentWordList((listId) => fetchSyllableSession({ limit }, listId));
    return { kind: 'loaded', questions: reply.questions ?? [], empty: toPracticeEmpty(reply) };
  } catch (error) {
    const message = error instanceof Error ? error.message : 'Unknown';
    studyLogger.warn('Syllable training questions fetch failed', { limit, error: message });
    return {
      kind: 'failed',
      message: error instanceof ApiError ? error.userMessage : undefined,
      isOffline: isNetworkFailure(error),
    };
  }
}
