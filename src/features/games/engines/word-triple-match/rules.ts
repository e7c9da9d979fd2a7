export const GAME_TYPE = 'word-triple-match';

export interface TripleConfig {
  gridRows: number;
  gridCols: number;
  /** The shortest line that clears. */
  minMatchLength: number;
  /** Words that a level's tiles are made of. */
  poolSize: number;
  scorePerTile: number;
  comboMultiplier: number;
  /** Each step of a cascade is worth so much more than the last. */
  cascadeMultiplier: number;
  /** By the length of a line; the highest counts for longer ones too. */
  longMatchBonus: { 4: number; 5: number };
  timeAttackSeconds: number;
}

export const DEFAULT_CONFIG: TripleConfig = {
  gridRows: 8,
  gridCols: 7,
  minMatchLength: 3,
  poolSize: 6,
  scorePerTile: 50,
  comboMultiplier: 0.5,
  cascadeMultiplier: 1.5,
  longMatchBonus: { 4: 100, 5: 250 },
  timeAttackSeconds: 8,
};

export const MAX_CASCADE_LEVEL = 10;
/** A level is so many swaps that cleared something. */
export const BATCH_TARGET_VALID_SWAPS = 22;

export function bonusForMatch(length: number, { longMatchBonus }: TripleConfig): number {
  if (length >= 5) return longMatchBonus[5];
  return length === 4 ? longMatchBonus[4] : 0;
}
