/** Which tiles merge, into what, and for how many points. */
import type { GridCell } from '../types';
import { type Consonant2048Config, type Consonant2048Tile, type Draws, isSameCell } from './rules';

const HIGH_TIER_VALUE = 256;

export type MergeType = 'same-class' | 'high-tier' | 'cross-class' | 'invalid';

export interface MergeScore {
  baseScore: number;
  comboBonus: number;
  typeBonus: number;
  totalScore: number;
}

export interface MergeResult {
  success: boolean;
  /** The moving one, and the one it ran into. */
  tile1: Consonant2048Tile;
  tile2: Consonant2048Tile;
  mergeType: MergeType;
  scoreGained: number;
  resultTile?: Consonant2048Tile;
}

export function getMergeType(
  a: Consonant2048Tile,
  b: Consonant2048Tile,
  { crossClassMinValue }: Consonant2048Config,
): MergeType {
  if (a.value !== b.value) return 'invalid';
  if (a.class === b.class) return a.value >= HIGH_TIER_VALUE ? 'high-tier' : 'same-class';
  return a.value >= crossClassMinValue ? 'cross-class' : 'invalid';
}

export const canMerge = (a: Consonant2048Tile, b: Consonant2048Tile, config: Consonant2048Config): boolean =>
  getMergeType(a, b, config) !== 'invalid';

/** `combo`: merges made earlier in the game. */
export function calculateMergeScore(type: MergeType, combo: number, config: Consonant2048Config): MergeScore {
  if (type === 'invalid') return { baseScore: 0, comboBonus: 0, typeBonus: 0, totalScore: 0 };
  const { baseScore, comboMultiplier, crossClassBonus, highTierBonus } = config;
  const comboBonus = Math.floor(combo * comboMultiplier * baseScore);
  const typeBonus = { 'same-class': 0, 'cross-class': crossClassBonus, 'high-tier': highTierBonus }[type];
  return { baseScore, comboBonus, typeBonus, totalScore: baseScore + comboBonus + typeBonus };
}

export function getMergeResult(
  tile1: Consonant2048Tile,
  tile2: Consonant2048Tile,
  config: Consonant2048Config,
  combo: number,
  draws: Draws,
): MergeResult {
  const mergeType = getMergeType(tile1, tile2, config);
  if (mergeType === 'invalid') return { success: false, tile1, tile2, mergeType, scoreGained: 0 };
  // Of two classes, chance decides which letter stays.
  const source = mergeType === 'cross-class' && draws.random() >= 0.5 ? tile2 : tile1;
  const { consonant, initialSound, thaiName, sampleWord } = source;
  return {
    success: true,
    tile1,
    tile2,
    mergeType,
    scoreGained: calculateMergeScore(mergeType, combo, config).totalScore,
    resultTile: {
      id: draws.nextTileId(),
      value: 2 * tile1.value,
      class: source.class,
      consonant,
      initialSound,
      thaiName,
      sampleWord,
      gridPosition: { ...tile1.gridPosition },
      isMerged: true,
    },
  };
}

export const tileAt = (tiles: readonly Consonant2048Tile[], cell: GridCell): Consonant2048Tile | undefined =>
  tiles.find(({ gridPosition }) => isSameCell(gridPosition, cell));

/** Between neighbours. */
export function hasAnyPossibleMerge(
  tiles: readonly Consonant2048Tile[],
  config: Consonant2048Config,
): boolean {
  return tiles.some((tile) => {
    const { row, col } = tile.gridPosition;
    return [
      { row, col: col + 1 },
      { row: row + 1, col },
    ].some((cell) => {
      const neighbour = tileAt(tiles, cell);
      return neighbour !== undefined && canMerge(tile, neighbour, config);
    });
  });
}
