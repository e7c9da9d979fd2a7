import { toServerQuery } from '@/features/words/queryScript';
import type { BilingualText } from '@/features/words/types';
import { apiClient } from '@/services/apiClient';

import type { WordList } from '../types';

export interface WordListsReply {
  data?: WordList[] | null;
}

/** A word that stands in some of the learner's lists. */
export interface WordListSearchHit {
  globalWordId: string;
  thai: string;
  ipa?: string | null;
  translations: BilingualText;
  wordLists: Pick<WordList, 'id' | 'name' | 'nameZh' | 'nameEn'>[];
}

export const COMMUNITY_SORTS = ['createdAt', 'wordCount'] as const;
export type CommunitySort = (typeof COMMUNITY_SORTS)[number];

export function fetchOfficialLists(): Promise<WordListsReply> {
  return apiClient.get('/api/word-lists/public?tab=official&limit=100');
}

/** The newest, or those with the most words. */
export function fetchCommunityLists(sortBy: CommunitySort, search: string): Promise<WordListsReply> {
  const query = new URLSearchParams({ tab: 'community', sortBy, limit: '48', page: '1' });
  if (search) query.set('search', search);
  return apiClient.get(`/api/word-lists/public?${query}`);
}

export function searchMyLists(text: string): Promise<{ data?: WordListSearchHit[] | null }> {
  return apiClient.get(`/api/word-lists/search?search=${encodeURIComponent(toServerQuery(text))}`);
}
