import type { DictionarySense } from '@/features/dictionary/types';

export interface LearnedWordEntry {
  /** Of the row. */
  id: string;
  globalWord: {
    /** Of the word itself, by which it is marked as mastered. */
    id: string;
    thai: string;
    ipa?: string | null;
    audioUrl?: string | null;
    senses?:
      | (Omit<DictionarySense, 'translations'> & Partial<Pick<DictionarySense, 'translations'>>)[]
      | null;
  };
  /** The meaning that the learner studies. */
  boundSense: { translations: { zh: string; en: string } };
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
