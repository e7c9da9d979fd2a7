import { formatTime } from '@/ui/numbers/formatTime';

import { cardResultWord, type GameAudioCard, type ResultWord } from '../../engines/cards';
import { cellKey } from '../../engines/crossword/grid';
import { GAME_TYPE, HEARTS_PER_GAME } from '../../engines/crossword/rules';
import { type CrosswordOutcome, crosswordOutcome, scoreCrosswordWord } from '../../engines/crossword/score';
import {
  type CrosswordSession,
  revealCurrentCell,
  selectedCellKey,
  sessionScore,
  wordResults,
} from '../../engines/crossword/session';
import type { CrosswordPuzzleEntry, GameSummary } from '../../engines/types';
import type { GameFigure, GameHudModel, GamesTranslate, HintTarget } from '../../types';
import { heartsFigure, scoreTitle } from '../tiles/heartsViews';

export function crosswordHud(state: CrosswordSession, t: GamesTranslate): GameHudModel {
  const { hearts, solved, history } = state;
  return {
    title: scoreTitle(GAME_TYPE, t),
    primary: { value: sessionScore(state) },
    secondary: [
      heartsFigure({ hearts, maxHearts: HEARTS_PER_GAME }, t('native.crossword.hearts')),
      {
        value: `${solved.filter(Boolean).length} / ${solved.length}`,
        label: t('native.crossword.solved'),
      },
    ],
    counter: { label: t('native.shell.counter.board', { n: history.length + 1 }) },
  };
}

export const crosswordRecentWords = (): ResultWord[] => [];

/** Of all boards so far. */
const dealtEntries = ({ history, puzzle }: CrosswordSession): CrosswordPuzzleEntry[] => [
  ...history.flatMap(({ entries }) => entries.map(({ entry }) => entry)),
  ...puzzle.entries,
];

export const crosswordAudioCards = (state: CrosswordSession): GameAudioCard[] =>
  dealtEntries(state).map(({ id, thai }) => ({ id, thai }));

export function crosswordResultWord(state: CrosswordSession, cardId: string): ResultWord {
  const entry = dealtEntries(state).find(({ id }) => id === cardId);
  if (!entry) throw new Error(`词不在本局的盘里：${cardId}`);
  return cardResultWord([entry], cardId);
}

export const crosswordResultStats = (
  { stats }: GameSummary,
  playedMs: number,
  t: GamesTranslate,
): GameFigure[] => [
  {
    value: stats.wordsMatched,
    unit: t('native.result.stat.wordUnit', { count: stats.wordsMatched }),
    label: t('native.result.stat.filled'),
  },
  { value: formatTime(Math.round(playedMs / 1000)), label: t('native.result.stat.time') },
];

export function crosswordHintTarget(state: CrosswordSession): HintTarget | null {
  const { entry } = state.selected;
  if (state.solved[entry]) return null;
  const { id: cardId, ipa } = state.puzzle.entries[entry];
  const assists = state.assistsByEntry[entry];
  return {
    cardId,
    hasIpa: !!ipa,
    audioUsed: assists.includes('audio'),
    ipaUsed: assists.includes('ipa'),
    // Refused for want of hints still means that the cell could take one.
    canReveal: revealCurrentCell(state) !== state,
    canEliminate: false,
  };
}

// The last solved word

export interface SolvedEntry {
  id: string;
  thai: string;
  ipa?: string;
  translation: string;
  outcome: CrosswordOutcome;
  /** Without the board's bonuses. */
  score: number;
}

export function solvedEntry(state: CrosswordSession, index: number): SolvedEntry {
  const { id, thai, ipa, translation } = state.puzzle.entries[index];
  const result = wordResults(state)[index];
  return {
    id,
    thai,
    ...(ipa && { ipa }),
    translation,
    outcome: crosswordOutcome(result),
    score: scoreCrosswordWord(result),
  };
}

// The grid

export const CELL_GAP = 3;
const STACK_CELL = { smallest: 28, largest: 48 };
/** So many rows stay in sight of a grid that scrolls. */
const VISIBLE_ROWS = 5;

export const gridLength = (cells: number, size: number): number => cells * size + (cells - 1) * CELL_GAP;

/** The largest cells with which the grid fits. null: whatever height it takes. */
export function fitCell(
  { puzzle: { rows, cols } }: Pick<CrosswordSession, 'puzzle'>,
  width: number,
  height: number | null,
  largest: number,
): number {
  const fit = (room: number, cells: number) => Math.floor((room - CELL_GAP * (cells - 1)) / cells);
  return Math.min(largest, fit(width, cols), height === null ? largest : fit(height, rows));
}

/** Always as wide as there is room; too high for it before the cells become too small to hit. */
export const stackCell = (
  state: Pick<CrosswordSession, 'puzzle'>,
  width: number,
  viewportHeight: number,
): number =>
  Math.min(
    fitCell(state, width, null, STACK_CELL.largest),
    Math.max(STACK_CELL.smallest, fitCell(state, width, viewportHeight, STACK_CELL.largest)),
  );

const SMALLEST_LEGIBLE_CELL = 20;

/** Beside the clues the whole grid is in sight, but not on a phone lying on its side: there it scrolls too. */
export function asideCell(
  state: Pick<CrosswordSession, 'puzzle'>,
  { width, height }: { width: number; height: number },
  largest: number,
): number {
  const whole = fitCell(state, width, height, largest);
  return whole < SMALLEST_LEGIBLE_CELL ? stackCell(state, width, height) : whole;
}

export const minGridHeight = (rows: number): number =>
  gridLength(Math.min(rows, VISIBLE_ROWS), STACK_CELL.smallest);

export type CellTone = 'locked' | 'wrong' | 'current' | 'selected' | 'idle';

export function cellTone(state: CrosswordSession, key: string): CellTone {
  const { locked, wrong, cells, selected } = state;
  if (locked.includes(key)) return 'locked';
  if (wrong.includes(key)) return 'wrong';
  if (key === selectedCellKey(state)) return 'current';
  const { across, down } = cells[key];
  return across === selected.entry || down === selected.entry ? 'selected' : 'idle';
}

const WAYS = { left: [0, -1], right: [0, 1], up: [-1, 0], down: [1, 0] } as const;

/** The cell that an arrow key leads to, over gaps; null at the edge. */
export function neighbourCell(state: CrosswordSession, way: keyof typeof WAYS): string | null {
  const { rows, cols } = state.puzzle;
  const { row, col } = state.cells[selectedCellKey(state)];
  const [down, right] = WAYS[way];
  for (let steps = 1; steps < Math.max(rows, cols); steps++) {
    const key = cellKey(row + steps * down, col + steps * right);
    if (Object.hasOwn(state.cells, key)) return key;
  }
  return null;
}
