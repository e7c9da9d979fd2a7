import type { LearnedFilter, LearnedWordEntry } from './types';

const MASTERED_FROM = 80;

type Learned = Pick<LearnedWordEntry, 'suspendedAt' | 'mastery'>;

/** The server sorts words by the same rule. */
export function isMastered({ suspendedAt, mastery }: Learned): boolean {
  return Boolean(suspendedAt) || mastery >= MASTERED_FROM;
}

/** Null stands for a word that is a new one again. */
export function inFilter(word: Learned | null, filter: LearnedFilter): boolean {
  return word !== null && (filter === 'all' || (filter === 'mastered') === isMastered(word));
}
