import type { BilingualText, DictionarySense } from '@/features/words/types';

/** A word list as every reply of the server gives it. */
export interface WordList {
  id: string;
  /** As its owner typed it; the server adds the name in the other language. */
  name: string;
  nameZh?: string | null;
  nameEn?: string | null;
  description?: string | null;
  descriptionZh?: string | null;
  descriptionEn?: string | null;
  isPublic: boolean;
  /** One of the app's own lists. */
  isOfficial: boolean;
  isOwner: boolean;
  isSubscribed: boolean;
  wordCount: number;
  learnedCount: number;
  dueReviewCount: number;
  /** The owner as others see them. */
  author?: { name: string } | null;
}

/** Some records name no translations. */
type ListedSense = Omit<DictionarySense, 'translations'> & Partial<Pick<DictionarySense, 'translations'>>;

/** A word as lists and Learned Words hold it. */
export interface ListedWord {
  thai: string;
  ipa?: string | null;
  /** A prepared recording; without one the word is spoken by text-to-speech. */
  audioUrl?: string | null;
  senses?: ListedSense[] | null;
  metadata?: ListedWordMetadata | null;
}

/** Older records hold plain texts where newer ones hold both languages, and synonyms that are no texts. */
export interface ListedWordMetadata {
  usage?: string | BilingualText | null;
  etymology?: string | BilingualText | null;
  classifier?: string | null;
  synonyms?: unknown[] | null;
}

/** How far the learner is with a word. */
export interface WordProgress {
  /** When it was marked as mastered by hand; null while it is being learned. */
  suspendedAt?: string | null;
}

export interface WordListEntry {
  /** Of the word's place in this list. */
  id: string;
  /** Of the word itself, the same in every list. */
  globalWordId: string;
  globalWord: ListedWord;
  /** The meaning that this list uses. */
  boundSense: { translations: { zh: string; en: string } };
  /** There when the meaning is the list owner's own. */
  userEntry?: unknown;
  /** Null for a word that the learner has never learned. */
  progress?: WordProgress | null;
}

export const MASTERY_FILTERS = ['all', 'not_learned', 'learning', 'familiar', 'mastered'] as const;
export type MasteryFilter = (typeof MASTERY_FILTERS)[number];

/** A list with one page of its entries. */
export interface WordListPage extends WordList {
  words: { data: WordListEntry[]; pagination?: { totalPages: number } | null };
}

export interface SubscriptionImpact {
  /** Words that the learner has learned from the list. */
  learnedCount: number;
}
