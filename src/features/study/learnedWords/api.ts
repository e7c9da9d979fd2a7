import { apiClient } from '@/services/apiClient';

import type { LearnedFilter, LearnedWordsPage } from './types';

export const LEARNED_WORDS_PAGE_SIZE = 20;

/** `page` counts from 1. */
export function fetchLearnedWords(
  filter: LearnedFilter,
  page: number,
  limit = LEARNED_WORDS_PAGE_SIZE,
): Promise<LearnedWordsPage> {
  return apiClient.get(`/api/study/learned?filter=${filter}&page=${page}&limit=${limit}`);
}
