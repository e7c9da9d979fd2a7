import type { Difficulty } from '@/features/gameKit/vocabulary';

import { HEARTS_RULES, type MatchScore, scoreWithCombo } from '../heartsRun';

export { REVIVE_HEARTS } from '../heartsRun';
export { isMatchingPair } from '../pairBoard';

export const GAME_TYPE = 'memory-match';

/** `memoryDuration`: seconds in which the cards lie face up. */
export const DIFFICULTY_CONFIGS = {
  easy: { gridRows: 2, gridCols: 4, totalPairs: 4, multiplier: 1, memoryDuration: 6 },
  medium: { gridRows: 3, gridCols: 4, totalPairs: 6, multiplier: 1.5, memoryDuration: 10 },
  hard: { gridRows: 4, gridCols: 4, totalPairs: 8, multiplier: 2, memoryDuration: 14 },
  expert: { gridRows: 5, gridCols: 4, totalPairs: 10, multiplier: 3, memoryDuration: 18 },
} as const satisfies Record<Difficulty, object>;

export const MEMORY_RULES = { baseScore: 100, ...HEARTS_RULES } as const;

/** Milliseconds. */
export const TIMING = {
  /** From the second card to the judgement. */
  judgeDelay: 300,
  /** From there a pair glows, then fades. */
  matchGlow: 300,
  removeDuration: 400,
  /** A wrong pair is marked, then turns back; both from the judgement on. */
  errorShake: 400,
  flipBackDelay: 800,
} as const;

export function calculateMatchScore(difficulty: Difficulty, combo: number): MatchScore {
  const { multiplier } = DIFFICULTY_CONFIGS[difficulty];
  return scoreWithCombo(Math.floor(MEMORY_RULES.baseScore * multiplier), combo);
}
