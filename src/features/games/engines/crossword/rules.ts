import { REVIVE_LIMITS } from '@/services/featureLimits';

export const GAME_TYPE = 'crossword';

export const HEARTS_PER_GAME = 5;
export const REVIVE_CONFIG = { HEARTS_TO_RESTORE: REVIVE_LIMITS.HEARTS_TO_RESTORE } as const;
/** Over all boards. */
export const MAX_WORDS_PER_GAME = 120;
/** With so many words left the next board is asked for ahead of need. */
export const PREFETCH_REMAINING_WORDS = 2;

export const CROSSWORD_HINT_KINDS = ['audio', 'ipa'] as const;
export type CrosswordHintKind = (typeof CROSSWORD_HINT_KINDS)[number];

export const SCORE = {
  BASE: 100,
  PER_CHAR: 20,
  /** For each time that the word was completed wrong. */
  ERROR_MULTIPLIER: 0.8,
  MIN_ERROR_MULTIPLIER: 0.5,
  ASSISTED_MULTIPLIER: 0.5,
  /** For a board without mistake or help. */
  PERFECT_BONUS: 200,
  TIME_BONUS_SECONDS_PER_WORD: 30,
  /** What a quick board counts. */
  TIME_BONUS_PERCENT: 120,
} as const;
