import { apiClient } from '@/services/apiClient';
import { currentWordListPath } from '@/stores/currentWordListStore';

import type { SyllableSessionResponse } from './types';

const SESSION_PATH = '/api/training/syllable/session';

interface SyllableSessionOptions {
  /** 0 for the figures alone. */
  limit: number;
  unitId?: string;
}

export function fetchSyllableSession(
  { limit, unitId }: SyllableSessionOptions,
  currentWordListId: string | null = null,
): Promise<SyllableSessionResponse> {
  const query = { limit: String(limit), ...(unitId && { unitId }) };
  return apiClient.get(currentWordListPath(SESSION_PATH, query, currentWordListId));
}

export const postSyllableAnswer = (wordId: string, isCorrect: boolean): Promise<void> =>
  apiClient.post(SESSION_PATH, { wordId, isCorrect });
