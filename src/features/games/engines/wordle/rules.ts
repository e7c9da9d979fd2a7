export const GAME_TYPE = 'wordle';

/** Cards in one game. */
export const MAX_WORDS_PER_GAME = 120;
export const REVIVE_CONFIG = { EXTRA_ATTEMPTS: 3 } as const;
/** Keys that one use greys out. */
export const ELIMINATE_COUNT = 3;
export const MIN_CHARS = 2;
export const MAX_CHARS = 10;

/** By the cells of a word. */
export const ATTEMPTS = { EXTRA: 3, MIN: 6, MAX: 10 } as const;

export const attemptsFor = (charCount: number): number =>
  Math.min(ATTEMPTS.MAX, Math.max(ATTEMPTS.MIN, charCount + ATTEMPTS.EXTRA));

export const SCORE = {
  BASE: 100,
  PER_CHAR: 10,
  PER_REMAINING_ATTEMPT: 30,
  ASSISTED_MULTIPLIER: 0.5,
  /** For each clean word before this one. */
  STREAK_BONUS_PERCENT: 10,
} as const;
