/** Where the words stand on the board. A word is named by its place in the list of the dealt ones. */
import type { CrosswordDirection } from '@/features/gameKit/vocabulary';

import type { CrosswordPuzzleEntry, GridCell } from '../types';

/** As the player has filled the cells, by their keys. */
export type Fills = Readonly<Record<string, string>>;

export interface CrosswordCellRecord extends GridCell {
  answer: string;
  /** The words through it. */
  across?: number;
  down?: number;
}

/** By key, in the order in which the words come to them. */
export type CellIndex = Readonly<Record<string, CrosswordCellRecord>>;

export const cellKey = (row: number, col: number): string => `${row},${col}`;

/** In the order of the answer. */
export const cellKeysOf = ({ direction, row, col, answer }: CrosswordPuzzleEntry): string[] =>
  answer.map((_char, index) =>
    direction === 'across' ? cellKey(row, col + index) : cellKey(row + index, col),
  );

export function buildCellIndex(entries: readonly CrosswordPuzzleEntry[]): CellIndex {
  const cells: Record<string, CrosswordCellRecord> = {};
  for (const [index, entry] of entries.entries()) {
    for (const [position, key] of cellKeysOf(entry).entries()) {
      const [row, col] = key.split(',').map(Number);
      const cell = cells[key] ?? { row, col, answer: entry.answer[position] };
      cells[key] = { ...cell, [entry.direction]: index };
    }
  }
  return cells;
}

export type EntryCheck =
  | { status: 'incomplete' }
  | { status: 'correct' }
  | { status: 'wrong'; wrongKeys: string[] };

export function checkEntry(entry: CrosswordPuzzleEntry, fills: Fills): EntryCheck {
  const keys = cellKeysOf(entry);
  if (!keys.every((key) => Object.hasOwn(fills, key))) return { status: 'incomplete' };
  const wrongKeys = keys.filter((key, position) => fills[key] !== entry.answer[position]);
  return wrongKeys.length > 0 ? { status: 'wrong', wrongKeys } : { status: 'correct' };
}

/** The word through a cell in that direction, or the only one there is. */
export function entryAt(cell: CrosswordCellRecord, direction: CrosswordDirection): number {
  const entry = cell[direction] ?? cell.across ?? cell.down;
  if (entry === undefined) throw new Error(`no word goes through ${cellKey(cell.row, cell.col)}`);
  return entry;
}

// Within a word. Locked cells can't change any more.

export function nextUnlockedPosition(
  entry: CrosswordPuzzleEntry,
  position: number,
  locked: readonly string[],
): number | null {
  const next = cellKeysOf(entry).findIndex((key, index) => index > position && !locked.includes(key));
  return next < 0 ? null : next;
}

export function previousUnlockedPosition(
  entry: CrosswordPuzzleEntry,
  position: number,
  locked: readonly string[],
): number | null {
  const previous = cellKeysOf(entry).findLastIndex((key, index) => index < position && !locked.includes(key));
  return previous < 0 ? null : previous;
}

/** The first empty cell, else the first that can change, else the first. */
export function firstOpenPosition(
  entry: CrosswordPuzzleEntry,
  fills: Fills,
  locked: readonly string[],
): number {
  const keys = cellKeysOf(entry);
  const empty = keys.findIndex((key) => !locked.includes(key) && !Object.hasOwn(fills, key));
  return empty >= 0 ? empty : (nextUnlockedPosition(entry, -1, locked) ?? 0);
}

/** The nearest word in that direction of the order, round its ends. The current one comes last. */
export function adjacentOpenEntry(
  order: readonly number[],
  current: number,
  skipped: ReadonlySet<number>,
  step: 1 | -1,
): number | null {
  const at = order.indexOf(current);
  const candidates = order.map((_entry, index) => order.at((at + step * (index + 1)) % order.length)!);
  return candidates.find((entry) => !skipped.has(entry)) ?? null;
}
