import type { ListedWord, WordListEntry } from '@/features/wordLists/types';

export interface LearnedWordEntry {
  /** Of the row. */
  id: string;
  /** By its id the word is marked as mastered. */
  globalWord: ListedWord & { id: string };
  /** The meaning that the learner studies. */
  boundSense: WordListEntry['boundSense'];
  /** When the learner marked the word as mastered. */
  suspendedAt: string | null;
  /** Up to 100. */
  mastery: number;
}

export interface LearnedWordsStats {
  total: number;
  masteredCount: number;
}

export interface LearnedWordsPage {
  entries: LearnedWordEntry[];
  stats: LearnedWordsStats;
  pagination: { hasMore: boolean };
}

export const LEARNED_FILTERS = ['all', 'mastered', 'learning'] as const;
export type LearnedFilter = (typeof LEARNED_FILTERS)[number];
