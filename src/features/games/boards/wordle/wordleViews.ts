import { formatTime } from '@/ui/numbers/formatTime';

import { cardAudioCards, cardResultWord, type GameAudioCard, type ResultWord } from '../../engines/cards';
import { canonicalizeThaiMarks } from '../../engines/spelling/cells';
import type { GameSummary } from '../../engines/types';
import { type GuessMark, type KeyStateMap, mergeKeyStates } from '../../engines/wordle/guess';
import { GAME_TYPE } from '../../engines/wordle/rules';
import type { WordleSession } from '../../engines/wordle/session';
import {
  canReveal,
  ELIMINATION_POOL,
  eliminationCandidates,
  type WordleWordState,
} from '../../engines/wordle/word';
import type { GameFigure, GameHudModel, GamesTranslate, HintTarget } from '../../types';
import { scoreTitle } from '../tiles/heartsViews';

export function wordleHud(state: WordleSession, t: GamesTranslate): GameHudModel {
  const { maxAttempts, rows } = state.word;
  return {
    title: scoreTitle(GAME_TYPE, t),
    primary: { value: state.score },
    secondary: [
      { value: maxAttempts - rows.length, label: t('native.wordle.attemptsLeft') },
      { value: state.streak, label: t('native.wordle.streak') },
    ],
    counter: { label: t('native.shell.counter.word', { n: state.index + 1 }) },
  };
}

export const wordleRecentWords = (): ResultWord[] => [];

export const wordleResultStats = (
  { stats }: GameSummary,
  playedMs: number,
  t: GamesTranslate,
): GameFigure[] => [
  {
    value: stats.wordsMatched,
    unit: t('native.result.stat.wordUnit', { count: stats.wordsMatched }),
    label: t('native.result.stat.spelled'),
  },
  { value: formatTime(Math.round(playedMs / 1000)), label: t('native.result.stat.time') },
];

export const wordleResultWord = ({ cards }: WordleSession, cardId: string): ResultWord =>
  cardResultWord(cards, cardId);

export const wordleAudioCards = ({ cards }: WordleSession): GameAudioCard[] => cardAudioCards(cards);

export function wordleHintTarget({ word }: WordleSession): HintTarget | null {
  if (word.status !== 'playing') return null;
  const { card, assists } = word;
  return {
    cardId: card.id,
    hasIpa: !!card.ipa,
    audioUsed: assists.includes('audio'),
    ipaUsed: assists.includes('ipa'),
    canReveal: canReveal(word),
    canEliminate: eliminationCandidates(word, ELIMINATION_POOL).length > 0,
  };
}

// The word being typed

type TypedCells = readonly (string | null)[];

/** What the typed cells read so far. */
export const composeCells = (cells: TypedCells): string =>
  canonicalizeThaiMarks(cells.filter((cell) => cell !== null)).join('');

export const missingCellCount = (cells: TypedCells): number => cells.filter((cell) => cell === null).length;

// How a row is judged, cell after cell

export const FLIP_DELAY_MS = 150;
export const FLIP_MS = 300;
export const REDUCED_REVEAL_MS = 200;

export const revealDurationMs = (cellCount: number, reducedMotion: boolean): number =>
  reducedMotion ? REDUCED_REVEAL_MS : (cellCount - 1) * FLIP_DELAY_MS + FLIP_MS;

/** What the keyboard knows: of a row whose cells are still turning it knows nothing yet. */
export function shownKeyStates(word: WordleWordState, flippingRow: number | null): KeyStateMap {
  const known =
    flippingRow === null
      ? word.keyStates
      : word.rows
          .slice(0, flippingRow)
          .reduce<KeyStateMap>((states, row) => mergeKeyStates(states, row.guess, row.states), {});
  const eliminated = word.eliminated.map((char): [string, GuessMark] => [char, 'absent']);
  return { ...Object.fromEntries(eliminated), ...known };
}

// The grid

export const CELL_GAP = 5;
const UNMEASURED_CELL = 36;
const ROWS_AT_LEAST = 2;
/** Of a lost word, so that its answer has room. */
export const KEPT_ROWS = 3;

interface GridRoom {
  width: number;
  /** null until it is measured. */
  height: number | null;
  cellCount: number;
  rowCount: number;
  largest: number;
}

/** As large as all rows fit; when they don't, still legible, and the grid scrolls. */
export function guessCellSize({ width, height, cellCount, rowCount, largest }: GridRoom): number {
  const fit = (rows: number) =>
    height === null ? UNMEASURED_CELL : Math.floor((height - CELL_GAP * (rows - 1)) / rows);
  const widest = Math.floor((width - CELL_GAP * (cellCount - 1)) / cellCount);
  const smallest = Math.min(UNMEASURED_CELL, fit(ROWS_AT_LEAST));
  return Math.max(0, Math.min(widest, largest, Math.max(smallest, fit(rowCount))));
}

export type GuessRowModel =
  | { kind: 'submitted'; guess: readonly string[]; states: readonly GuessMark[]; flipping: boolean }
  | { kind: 'current'; cells: TypedCells; knownCorrect: ReadonlySet<number>; answer: readonly string[] }
  | { kind: 'empty' };

interface GuessCellView {
  char: string | null;
  state: GuessMark | null;
  typed: boolean;
}

export function cellOf(row: GuessRowModel, column: number): GuessCellView {
  if (row.kind === 'empty') return { char: null, state: null, typed: false };
  if (row.kind === 'submitted') {
    return { char: row.guess[column], state: row.states[column], typed: true };
  }
  const char = row.cells[column];
  const isKnown = char !== null && row.knownCorrect.has(column) && char === row.answer[column];
  return { char, state: isKnown ? 'correct' : null, typed: char !== null };
}
