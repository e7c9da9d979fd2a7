import type { ConsonantClass } from '@/ui/thai/script/initialConsonants';

import type { GridCell } from '../types';

export const GAME_TYPE = 'consonant-2048';

export interface Consonant2048Config {
  gridRows: number;
  gridCols: number;
  initialTiles: number;
  /** From this value on, tiles of two classes merge too. */
  crossClassMinValue: number;
  baseScore: number;
  comboMultiplier: number;
  crossClassBonus: number;
  highTierBonus: number;
}

export const DEFAULT_CONFIG: Consonant2048Config = {
  gridRows: 5,
  gridCols: 4,
  initialTiles: 2,
  crossClassMinValue: 8,
  baseScore: 100,
  comboMultiplier: 0.5,
  crossClassBonus: 50,
  highTierBonus: 100,
};

export const ALL_CLASSES: readonly ConsonantClass[] = ['A', 'B', 'C1', 'C2'];
export const CLASS_DROP_PROBABILITY = { active: 0.4, support: 0.2, locked: 0 } as const;
/** Of both active classes: then others take their turn. */
export const ROTATION_MASTERY_THRESHOLD = 8;
export const DROP_STRATEGY_WEIGHTS = { pairing: 0.9, coverage: 0.08, weakness: 0.02 } as const;
export const SPAWN_VALUE = 2;

export interface Consonant2048Tile {
  id: string;
  value: number;
  class: ConsonantClass;
  consonant: string;
  initialSound: string;
  thaiName: string;
  sampleWord: string;
  gridPosition: GridCell;
  /** Has just dropped. */
  isNew?: boolean;
  /** Was made by the latest move. */
  isMerged?: boolean;
}

/** Random numbers, and the ids of new tiles. The server's replay counts both. */
export interface Draws {
  random: () => number;
  nextTileId: () => string;
}

export const isSameCell = (a: GridCell, b: GridCell): boolean => a.row === b.row && a.col === b.col;
