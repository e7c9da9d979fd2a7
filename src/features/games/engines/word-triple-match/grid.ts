/**
 * The grid of word tiles. The server replays every game, so the order and the number of random draws are part of each
 * function. Those that change a grid get a copy of the caller's own.
 */
import type { Random } from '@/features/gameKit/seededRandom';

import type { GridCell } from '../types';
import type { TripleConfig } from './rules';

interface TileWord {
  wordId: string;
  globalWordId: string;
  thai: string;
  translation: string;
  ipa?: string;
  audioUrl?: string;
  senseOrdinal?: number;
  senseCount?: number;
  colorIndex: number;
}

export interface PoolWord extends TileWord {
  /** How often it is drawn, against the others. */
  spawnWeight: number;
}

export interface GridTile extends TileWord {
  id: string;
  gridPosition: GridCell;
  isNew: boolean;
  /** Rows that it fell last. */
  fallDistance?: number;
}

export type Grid = (GridTile | null)[][];
export type TileMaker = (word: PoolWord, cell: GridCell) => GridTile;

/** A line of one word. */
export interface GridMatch {
  tileIds: string[];
  wordId: string;
  orientation: 'horizontal' | 'vertical';
  length: number;
}

const tileAt = (grid: Grid, { row, col }: GridCell): GridTile | null => grid[row]?.[col] ?? null;

const isInside = (grid: Grid, { row, col }: GridCell): boolean =>
  row >= 0 && col >= 0 && row < grid.length && col < grid[row].length;

export const areAdjacent = (a: GridCell, b: GridCell): boolean =>
  Math.abs(a.row - b.row) + Math.abs(a.col - b.col) === 1;

// Lines

function linesIn(
  tiles: readonly (GridTile | null)[],
  orientation: GridMatch['orientation'],
  minLength: number,
): GridMatch[] {
  const matches: GridMatch[] = [];
  let run: GridTile[] = [];
  const close = () => {
    if (run.length >= minLength) {
      const tileIds = run.map(({ id }) => id);
      matches.push({ tileIds, wordId: run[0].wordId, orientation, length: run.length });
    }
  };
  for (const tile of tiles) {
    if (tile && run.at(-1)?.wordId === tile.wordId) {
      run.push(tile);
      continue;
    }
    close();
    run = tile ? [tile] : [];
  }
  close();
  return matches;
}

/** Rows from the top, then columns from the left. A tile may stand in a line of each kind. */
export function findAllMatches(grid: Grid, minLength = 3): GridMatch[] {
  const columns = (grid[0] ?? []).map((_, col) => grid.map((row) => row[col]));
  return [
    ...grid.flatMap((row) => linesIn(row, 'horizontal', minLength)),
    ...columns.flatMap((column) => linesIn(column, 'vertical', minLength)),
  ];
}

// Swaps

export function swapTiles(grid: Grid, a: GridCell, b: GridCell): void {
  if (!isInside(grid, a) || !isInside(grid, b)) return;
  const [first, second] = [tileAt(grid, a), tileAt(grid, b)];
  grid[a.row][a.col] = second;
  grid[b.row][b.col] = first;
  if (first) first.gridPosition = { ...b };
  if (second) second.gridPosition = { ...a };
}

/** Whether any line stands on the grid after the swap, also one that was there before. */
export function wouldCauseMatch(grid: Grid, a: GridCell, b: GridCell, minLength = 3): boolean {
  if (!areAdjacent(a, b) || !tileAt(grid, a) || !tileAt(grid, b)) return false;
  swapTiles(grid, a, b);
  const hasMatch = findAllMatches(grid, minLength).length > 0;
  swapTiles(grid, a, b);
  return hasMatch;
}

export interface HintSwap {
  from: GridCell;
  to: GridCell;
}

export function findHintSwap(grid: Grid, minLength = 3): HintSwap | null {
  for (const [row, cells] of grid.entries()) {
    for (const col of cells.keys()) {
      const from = { row, col };
      const to = [
        { row, col: col + 1 },
        { row: row + 1, col },
      ].find((neighbour) => wouldCauseMatch(grid, from, neighbour, minLength));
      if (to) return { from, to };
    }
  }
  return null;
}

// New tiles

export function weightedPick(words: readonly PoolWord[], random: Random): PoolWord {
  if (words.length === 0) throw new Error('Cannot pick from an empty word pool');
  const weights = words.map(({ spawnWeight }) => Math.max(0, spawnWeight));
  const total = weights.reduce((sum, weight) => sum + weight, 0);
  const draw = random();
  if (total <= 0) return words[Math.floor(draw * words.length)];
  let rest = draw * total;
  const index = weights.findIndex((weight) => {
    rest -= weight;
    return rest <= 0;
  });
  return words.at(index)!;
}

export function spawnInitialGrid(
  rows: number,
  cols: number,
  pool: readonly PoolWord[],
  makeTile: TileMaker,
  random: Random,
): Grid {
  if (pool.length === 0) throw new Error('Cannot spawn a grid without pool words');
  const grid: Grid = Array.from({ length: rows }, () => Array.from({ length: cols }, () => null));
  /** The word of two tiles that a third one would make a line with. */
  const pairWord = (near: GridCell, far: GridCell) => {
    const wordId = tileAt(grid, near)?.wordId;
    return wordId === tileAt(grid, far)?.wordId ? wordId : undefined;
  };
  for (let row = 0; row < rows; row++) {
    for (let col = 0; col < cols; col++) {
      const excluded = [
        pairWord({ row, col: col - 1 }, { row, col: col - 2 }),
        pairWord({ row: row - 1, col }, { row: row - 2, col }),
      ];
      const candidates = pool.filter(({ wordId }) => !excluded.includes(wordId));
      const word = weightedPick(candidates.length > 0 ? candidates : pool, random);
      grid[row][col] = makeTile(word, { row, col });
    }
  }
  return grid;
}

const GRID_TRIES = 20;

/** Without a line, and with one to be made. The first grid is thrown away: its draws belong to the game. */
export function makePlayableGrid(
  { gridRows, gridCols, minMatchLength }: Pick<TripleConfig, 'gridRows' | 'gridCols' | 'minMatchLength'>,
  pool: readonly PoolWord[],
  makeTile: TileMaker,
  random: Random,
): Grid {
  const spawn = () => spawnInitialGrid(gridRows, gridCols, pool, makeTile, random);
  let grid = spawn();
  for (let tries = 0; tries < GRID_TRIES; tries++) {
    grid = spawn();
    if (findAllMatches(grid, minMatchLength).length === 0 && findHintSwap(grid, minMatchLength)) break;
  }
  return grid;
}

// After a line has cleared

export function applyGravity(grid: Grid): void {
  for (const col of (grid[0] ?? []).keys()) {
    const tiles = grid.flatMap((row) => row[col] ?? []).reverse();
    for (const row of grid) row[col] = null;
    for (const [index, tile] of tiles.entries()) {
      const row = grid.length - 1 - index;
      tile.fallDistance = Math.max(0, row - tile.gridPosition.row);
      tile.gridPosition = { row, col };
      tile.isNew = false;
      grid[row][col] = tile;
    }
  }
}

/** The new tiles may make lines, which clear next. */
export function refillEmpty(
  grid: Grid,
  pool: readonly PoolWord[],
  makeTile: TileMaker,
  random: Random,
): void {
  for (const [row, cells] of grid.entries()) {
    for (const [col, tile] of cells.entries()) {
      if (!tile) cells[col] = makeTile(weightedPick(pool, random), { row, col });
    }
  }
}
