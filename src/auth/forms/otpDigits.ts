/** What the cells of a code input do with what is typed into them. A code has no holes: later digits move up. */

export interface CodeChange {
  /** The digits of all cells. */
  code: string;
  /** The cell that takes the focus. */
  focus: number;
}

const toCells = (code: string, length: number) => Array.from({ length }, (_, cell) => code[cell] ?? '');

/** A digit or a whole code entered beside the cell's old digit replaces it, on whichever side it stands. */
function withoutOldDigit(digits: string, old: string, room: number): string {
  if (!old || (digits.length !== 2 && digits.length !== room + 1)) return digits;
  if (digits.endsWith(old)) return digits.slice(0, -1);
  return digits.startsWith(old) ? digits.slice(1) : digits;
}

export function enterText(code: string, length: number, cell: number, text: string): CodeChange {
  const cells = toCells(code, length);
  const lastCell = length - 1;
  const room = length - cell;
  const digits = withoutOldDigit(text.replace(/[^0-9]/g, ''), cells[cell], room);
  if (digits === '') {
    cells[cell] = '';
    return { code: cells.join(''), focus: cell };
  }
  // Over a code that was refused, one types another: a single new digit in front of the old ones would be refused again.
  if (cell === 0 && code.length === length && digits.length === 1) return { code: digits, focus: 1 };
  // Too few to be a whole code that was pasted or filled in: the last one typed counts.
  const entered = digits.length < room ? digits.slice(-1) : digits.slice(0, room);
  cells.splice(cell, entered.length, ...entered);
  return { code: cells.join(''), focus: Math.min(cell + entered.length, lastCell) };
}

/** Backspace: empties the cell, or when it is empty the one before. null: nothing to delete. */
export function eraseDigit(code: string, length: number, cell: number): CodeChange | null {
  const cells = toCells(code, length);
  const erased = cells[cell] ? cell : cell - 1;
  if (erased < 0) return null;
  cells[erased] = '';
  return { code: cells.join(''), focus: erased };
}

const WIDEST_CELL = 46;
const NARROWEST_CELL = 36;

/** `rowWidth` is null until it has been measured. */
export function cellMetrics(rowWidth: number | null, length: number): { width: number; gap: number } {
  if (rowWidth === null) return { width: WIDEST_CELL, gap: 10 };
  const gap = Math.min(10, Math.max(6, Math.floor(rowWidth / length / 6)));
  const width = Math.floor((rowWidth - gap * (length - 1)) / length);
  return { width: Math.min(WIDEST_CELL, Math.max(NARROWEST_CELL, width)), gap };
}
