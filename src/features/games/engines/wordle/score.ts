import { attemptsFor, SCORE } from './rules';

/** "assisted": solved with an item's help, or after a revive. */
export type WordleOutcome = 'clean' | 'assisted' | 'failed';

interface FinishedWord {
  /** Of the answer. */
  charCount: number;
  outcome: WordleOutcome;
  attemptsUsed: number;
}

export const remainingAttempts = (charCount: number, attemptsUsed: number): number =>
  Math.max(0, attemptsFor(charCount) - attemptsUsed);

export function scoreWordleWord({
  charCount,
  outcome,
  attemptsUsed,
  streakBefore,
}: FinishedWord & { streakBefore: number }): number {
  if (outcome === 'failed') return 0;
  const base =
    SCORE.BASE +
    SCORE.PER_CHAR * charCount +
    SCORE.PER_REMAINING_ATTEMPT * remainingAttempts(charCount, attemptsUsed);
  if (outcome === 'assisted') return Math.floor(base * SCORE.ASSISTED_MULTIPLIER);
  return Math.floor((base * (100 + SCORE.STREAK_BONUS_PERCENT * streakBefore)) / 100);
}

/** Clean words in a row. */
export const nextStreak = (streak: number, outcome: WordleOutcome): number =>
  outcome === 'clean' ? streak + 1 : 0;

export function scoreWordleGame(words: readonly FinishedWord[]): number {
  let streakBefore = 0;
  return words.reduce((total, word) => {
    const score = scoreWordleWord({ ...word, streakBefore });
    streakBefore = nextStreak(streakBefore, word.outcome);
    return total + score;
  }, 0);
}

/** For words of these lengths. */
export const computeWordleMaxScore = (charCounts: readonly number[]): number =>
  scoreWordleGame(charCounts.map((charCount) => ({ charCount, outcome: 'clean', attemptsUsed: 1 })));
