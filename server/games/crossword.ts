// Lays words out so that they cross.
import type { CrosswordDirection } from '../../src/features/gameKit/vocabulary';
import type { CrosswordPuzzle, GameCard } from '../../src/features/gameKit/wireSchemas';
import { canonicalizeThaiMarks, toSpellingCells } from '../../src/features/games/engines/spelling/cells';

/** A cell is named by one digit each for its row and column. */
const SIZE = 10;
const WORDS_A_BOARD = 7;
/** Consonants, and vowels that stand in the line. Others may change places with a tone mark while they are typed. */
const CAN_CROSS = /[ก-ฮะาเแโใไ]/;

interface Placed {
  card: GameCard;
  answer: string[];
  direction: CrosswordDirection;
  row: number;
  col: number;
}

type Place = Pick<Placed, 'direction' | 'row' | 'col'>;

interface Cell {
  char: string;
  directions: CrosswordDirection[];
}

/** By row, then column. Cells outside are empty. */
type Grid = (Cell | undefined)[][];

const newGrid = (): Grid => Array.from({ length: SIZE }, () => []);

/** Up to, but not including, the cell `end`. */
function cellsFrom({ direction, row, col }: Place, end: number, start = 0): [row: number, col: number][] {
  return Array.from({ length: end - start }, (_, index) =>
    direction === 'across' ? [row, col + start + index] : [row + start + index, col],
  );
}

/** How many words it crosses there; null where it can't stand. */
function crossingsAt(grid: Grid, place: Place, answer: string[]): number | null {
  const { direction } = place;
  const isTaken = (row: number, col: number) => grid[row]?.[col] !== undefined;
  const isBeside = (row: number, col: number) =>
    direction === 'across'
      ? isTaken(row - 1, col) || isTaken(row + 1, col)
      : isTaken(row, col - 1) || isTaken(row, col + 1);
  // The cells before and after it stay empty too.
  const [before, ...cells] = cellsFrom(place, answer.length + 1, -1);
  const after = cells.pop()!;
  if (isTaken(...before) || isTaken(...after)) return null;
  let crossings = 0;
  for (const [index, [row, col]] of cells.entries()) {
    const cell = grid[row][col];
    if (cell) {
      const canShare =
        cell.char === answer[index] && CAN_CROSS.test(cell.char) && !cell.directions.includes(direction);
      if (!canShare) return null;
      crossings++;
    } else if (isBeside(row, col)) return null;
  }
  return crossings;
}

/** Where it crosses most words, near the middle; null where it fits nowhere. */
function bestPlace(grid: Grid, answer: string[], mustCross: boolean): Place | null {
  let best: { place: Place; worth: number } | null = null;
  for (const direction of ['across', 'down'] as const) {
    const [rows, cols] =
      direction === 'across' ? [SIZE, SIZE - answer.length + 1] : [SIZE - answer.length + 1, SIZE];
    for (let row = 0; row < rows; row++) {
      for (let col = 0; col < cols; col++) {
        const place = { direction, row, col };
        const crossings = crossingsAt(grid, place, answer);
        if (crossings === null || (mustCross && crossings === 0)) continue;
        const fromMiddle = Math.abs(row - rows / 2) + Math.abs(col - cols / 2);
        const worth = crossings * 100 - fromMiddle;
        if (!best || worth > best.worth) best = { place, worth };
      }
    }
  }
  return best?.place ?? null;
}

function put(grid: Grid, { answer, ...place }: Placed): void {
  for (const [index, [row, col]] of cellsFrom(place, answer.length).entries()) {
    const directions = [...(grid[row][col]?.directions ?? []), place.direction];
    grid[row][col] = { char: answer[index], directions };
  }
}

/** Earlier words go first; what crosses nothing stands by itself only where a board would have too few words. */
function layOut(cards: readonly GameCard[], most: number): Placed[] {
  const grid = newGrid();
  const placed: Placed[] = [];
  const waiting = cards.map((card) => ({ card, answer: canonicalizeThaiMarks(toSpellingCells(card.thai)) }));
  const placeNext = (mustCross: boolean): boolean => {
    for (const [index, { card, answer }] of waiting.entries()) {
      const place = bestPlace(grid, answer, mustCross);
      if (!place) continue;
      waiting.splice(index, 1);
      const word = { card, answer, ...place };
      put(grid, word);
      placed.push(word);
      return true;
    }
    return false;
  };
  while (placed.length < most && (placeNext(placed.length > 0) || placeNext(false)));
  return placed;
}

const crossingsIn = (placed: readonly Placed[]): number => {
  const cells = placed.flatMap((word) => cellsFrom(word, word.answer.length).map(String));
  return cells.length - new Set(cells).size;
};

/** Begins with one of the first words after the other, until all words hang together. */
function bestLayout(cards: readonly GameCard[], most: number): Placed[] {
  let best: Placed[] = [];
  const worth = (placed: readonly Placed[]) => placed.length + crossingsIn(placed);
  for (const first of cards.slice(0, WORDS_A_BOARD)) {
    const placed = layOut([first, ...cards.filter((card) => card !== first)], most);
    if (worth(placed) > worth(best)) best = placed;
    if (crossingsIn(best) >= most - 1) break;
  }
  return best;
}

/** A board of up to 7 of these words, without empty rows and columns around them. */
export function makeCrossword(cards: readonly GameCard[], most = WORDS_A_BOARD): CrosswordPuzzle {
  const placed = bestLayout(cards, Math.min(most, WORDS_A_BOARD));
  const cells = placed.flatMap((word) => cellsFrom(word, word.answer.length));
  const [top, left] = [Math.min(...cells.map(([row]) => row)), Math.min(...cells.map(([, col]) => col))];
  const inOrder = placed.toSorted((a, b) => a.row - b.row || a.col - b.col);
  // Words that begin in the same cell share its number.
  const starts = [...new Set(inOrder.map(({ row, col }) => `${row},${col}`))];
  return {
    rows: Math.max(...cells.map(([row]) => row)) - top + 1,
    cols: Math.max(...cells.map(([, col]) => col)) - left + 1,
    entries: inOrder.map(({ card, answer, direction, row, col }) => {
      // A clue has no sound and no mastery.
      const { audioUrl: _audioUrl, mastery: _mastery, ...clue } = card;
      return {
        ...clue,
        number: starts.indexOf(`${row},${col}`) + 1,
        direction,
        row: row - top,
        col: col - left,
        answer,
      };
    }),
  };
}
