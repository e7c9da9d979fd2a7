import type { Difficulty } from '@/features/gameKit/vocabulary';

import { HEARTS_RULES, type MatchScore, scoreWithCombo } from '../heartsRun';

export { REVIVE_HEARTS } from '../heartsRun';
export { isMatchingPair as isMatchingBlockPair } from '../pairBoard';

export const GAME_TYPE = 'word-pair-match';

export const DIFFICULTY_CONFIGS = {
  easy: { gridRows: 4, gridCols: 4, totalPairs: 8, multiplier: 1 },
  medium: { gridRows: 5, gridCols: 4, totalPairs: 10, multiplier: 1.25 },
  hard: { gridRows: 6, gridCols: 4, totalPairs: 12, multiplier: 1.5 },
} as const;

export type PairDifficulty = keyof typeof DIFFICULTY_CONFIGS;

export const PAIR_RULES = { baseScore: 100, ...HEARTS_RULES } as const;

/** Milliseconds. */
export const TIMING = {
  /** From the second block to the judgement. */
  judgeDelay: 100,
  /** From there a pair glows, then fades. */
  matchGlow: 300,
  removeDuration: 400,
  errorFlash: 400,
} as const;

export function calculateMatchScore(difficulty: PairDifficulty, combo: number): MatchScore {
  const { multiplier } = DIFFICULTY_CONFIGS[difficulty];
  return scoreWithCombo(Math.floor(PAIR_RULES.baseScore * multiplier), combo);
}

export function requirePairDifficulty(value: Difficulty | undefined): PairDifficulty {
  if (!value) throw new Error('单词配对需要开局难度（会话层记这一局选的档位）');
  if (!Object.hasOwn(DIFFICULTY_CONFIGS, value)) {
    throw new Error(`单词配对没有 ${value} 难度（registry 只有 3 档）`);
  }
  return value as PairDifficulty;
}
