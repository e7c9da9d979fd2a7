/** One game, board by board. Each step gives back its input when it doesn't apply. */
import type { ItemKind } from '@/features/gameKit/vocabulary';

import { canonicalizeThaiMarks } from '../spelling/cells';
import type { AnsweredCard, CardOutcome, CrosswordPuzzle, CrosswordPuzzleEntry } from '../types';
import {
  adjacentOpenEntry,
  buildCellIndex,
  type CellIndex,
  cellKeysOf,
  checkEntry,
  entryAt,
  type Fills,
  firstOpenPosition,
  nextUnlockedPosition,
  previousUnlockedPosition,
} from './grid';
import { type CrosswordHintKind, HEARTS_PER_GAME } from './rules';
import {
  type CrosswordOutcome,
  crosswordOutcome,
  type CrosswordWordResult,
  scoreCrosswordGame,
} from './score';

type CrosswordAssist = CrosswordHintKind | 'reveal';

interface SettledEntry {
  entry: CrosswordPuzzleEntry;
  outcome: CrosswordOutcome;
  errors: number;
}

interface FinishedBoard {
  score: number;
  elapsedMs: number;
  entries: SettledEntry[];
}

export interface CrosswordSession {
  puzzle: CrosswordPuzzle;
  cells: CellIndex;
  /** The words as the clues are listed: across, then down, by their numbers. */
  order: number[];
  fills: Fills;
  /** Cells that can't change any more. */
  locked: string[];
  /** Cells that are shown as wrong. */
  wrong: string[];
  /** The cursor. */
  selected: { entry: number; position: number };
  // Of each word:
  /** How often it was completed wrong. */
  errors: number[];
  /** As a whole, for the player who gave it up. */
  revealed: boolean[];
  solved: boolean[];
  assistsByEntry: CrosswordAssist[][];
  /** Shared by listening, IPA and single cells. */
  assistsRemaining: number;
  revealWordsRemaining: number;
  hearts: number;
  reviveLimit: number;
  revivedThisGame: boolean;
  /** Finished boards, the oldest first. */
  history: FinishedBoard[];
  /** On this board. */
  lastSolved: number | null;
  /** Game time, in milliseconds. */
  atMs: number;
  boardStartedAtMs: number;
  paused: boolean;
  /** Over all boards. */
  wordsDealt: number;
  items: Record<Extract<ItemKind, CrosswordAssist | 'revealWord' | 'revive'>, number>;
  /** Given up. */
  ended: boolean;
}

interface SessionLimits {
  assistLimit: number;
  revealWordLimit: number;
  reviveLimit: number;
}

export function createCrosswordSession(
  { rows, cols, entries: dealt }: CrosswordPuzzle,
  { assistLimit, revealWordLimit, reviveLimit }: SessionLimits,
): CrosswordSession {
  if (dealt.length === 0) throw new Error('Crossword session needs at least one entry');
  const entries = dealt.map((entry) => ({ ...entry, answer: canonicalizeThaiMarks(entry.answer) }));
  const clues = entries.map(({ direction, number }, index) => ({ direction, number, index }));
  const order = (['across', 'down'] as const).flatMap((direction) =>
    clues
      .filter((clue) => clue.direction === direction)
      .sort((a, b) => a.number - b.number)
      .map(({ index }) => index),
  );
  return {
    puzzle: { rows, cols, entries },
    cells: buildCellIndex(entries),
    order,
    fills: {},
    locked: [],
    wrong: [],
    selected: { entry: order[0], position: 0 },
    errors: entries.map(() => 0),
    revealed: entries.map(() => false),
    solved: entries.map(() => false),
    assistsByEntry: entries.map(() => []),
    assistsRemaining: assistLimit,
    revealWordsRemaining: revealWordLimit,
    hearts: HEARTS_PER_GAME,
    reviveLimit,
    revivedThisGame: false,
    history: [],
    lastSolved: null,
    atMs: 0,
    boardStartedAtMs: 0,
    paused: false,
    wordsDealt: entries.length,
    items: { audio: 0, ipa: 0, reveal: 0, revealWord: 0, revive: 0 },
    ended: false,
  };
}

export const isOutOfHearts = ({ hearts }: CrosswordSession): boolean => hearts <= 0;

export const reviveHearts = (state: CrosswordSession, hearts: number): CrosswordSession =>
  isOutOfHearts(state) && !state.ended ? { ...state, hearts, revivedThisGame: true } : state;

export const isComplete = ({ solved }: CrosswordSession): boolean => solved.every(Boolean);

export const canEdit = (state: CrosswordSession): boolean =>
  !state.paused && !state.ended && !isComplete(state) && !isOutOfHearts(state);

const without = (keys: readonly string[], gone: readonly string[]) =>
  keys.filter((key) => !gone.includes(key));

const setAt = <Item>(list: readonly Item[], index: number, item: Item): Item[] =>
  list.map((old, at) => (at === index ? item : old));

const countItem = ({ items }: CrosswordSession, kind: keyof CrosswordSession['items']) => ({
  ...items,
  [kind]: items[kind] + 1,
});

// The cursor

const selectedEntry = ({ puzzle, selected }: CrosswordSession) => puzzle.entries[selected.entry];

const withPosition = (state: CrosswordSession, position: number): CrosswordSession => ({
  ...state,
  selected: { ...state.selected, position },
});

export const selectedCellKey = (state: CrosswordSession): string =>
  cellKeysOf(selectedEntry(state))[state.selected.position];

/** A second tap on a cell that two words share goes over to the other one. */
export function selectCell(state: CrosswordSession, key: string): CrosswordSession {
  if (!Object.hasOwn(state.cells, key)) return state;
  if (key === selectedCellKey(state)) return toggleDirection(state);
  const entry = entryAt(state.cells[key], selectedEntry(state).direction);
  const position = cellKeysOf(state.puzzle.entries[entry]).indexOf(key);
  return { ...state, selected: { entry, position } };
}

export function toggleDirection(state: CrosswordSession): CrosswordSession {
  const key = selectedCellKey(state);
  const { across, down } = state.cells[key];
  if (across === undefined || down === undefined) return state;
  const entry = selectedEntry(state).direction === 'across' ? down : across;
  const position = cellKeysOf(state.puzzle.entries[entry]).indexOf(key);
  return { ...state, selected: { entry, position } };
}

export function selectEntry(state: CrosswordSession, index: number): CrosswordSession {
  const entry = state.puzzle.entries.at(index);
  if (!entry) return state;
  const position = firstOpenPosition(entry, state.fills, state.locked);
  return { ...state, selected: { entry: index, position } };
}

/** To the next or previous clue whose word isn't solved. */
export function stepEntry(state: CrosswordSession, step: 1 | -1): CrosswordSession {
  const solved = new Set(state.order.filter((index) => state.solved[index]));
  const next = adjacentOpenEntry(state.order, state.selected.entry, solved, step);
  return next === null ? state : selectEntry(state, next);
}

/** Where one types on. */
export function advance(state: CrosswordSession): CrosswordSession {
  const { entry, position } = state.selected;
  if (state.solved[entry]) return isComplete(state) ? state : stepEntry(state, 1);
  const next = nextUnlockedPosition(selectedEntry(state), position, state.locked);
  return next === null ? state : withPosition(state, next);
}

// Typing

const fillCells = (state: CrosswordSession, fills: Fills): CrosswordSession => ({
  ...state,
  fills: { ...state.fills, ...fills },
  wrong: without(state.wrong, Object.keys(fills)),
});

export function typeChar(state: CrosswordSession, char: string): CrosswordSession {
  if (!canEdit(state)) return state;
  const key = selectedCellKey(state);
  if (state.locked.includes(key)) return advance(state);
  const typed = fillCells(state, { [key]: char });
  return advance(judgeEntriesAt(typed, entriesAtKeys(state, [key]), state.fills, true));
}

function emptyCell(state: CrosswordSession, key: string): CrosswordSession {
  const { [key]: _gone, ...fills } = state.fills;
  return { ...state, fills, wrong: without(state.wrong, [key]) };
}

/** An empty cell hands it on to the one before it. */
export function backspace(state: CrosswordSession): CrosswordSession {
  if (!canEdit(state)) return state;
  const key = selectedCellKey(state);
  if (!state.locked.includes(key) && Object.hasOwn(state.fills, key)) return emptyCell(state, key);
  const previous = previousUnlockedPosition(selectedEntry(state), state.selected.position, state.locked);
  if (previous === null) return state;
  const moved = withPosition(state, previous);
  return emptyCell(moved, selectedCellKey(moved));
}

// Judging

/** Each once, the word across a cell before the one down it. */
export const entriesAtKeys = ({ cells }: CrosswordSession, keys: readonly string[]): number[] => [
  ...new Set(keys.flatMap((key) => [cells[key].across ?? [], cells[key].down ?? []].flat())),
];

/** The fills with a word's marks in their written order, in whatever order they were typed. */
export function canonicalEntry({ fills, locked }: CrosswordSession, entry: CrosswordPuzzleEntry): Fills {
  const keys = cellKeysOf(entry);
  if (!keys.every((key) => Object.hasOwn(fills, key))) return fills;
  const written = canonicalizeThaiMarks(keys.map((key) => fills[key]));
  const isMoved = (key: string, position: number) => written[position] !== fills[key];
  if (!keys.some(isMoved) || keys.some((key, position) => isMoved(key, position) && locked.includes(key))) {
    return fills;
  }
  return { ...fills, ...Object.fromEntries(keys.map((key, position) => [key, written[position]])) };
}

function judgeEntry(
  before: CrosswordSession,
  index: number,
  earlierFills: Fills,
  costsHeart: boolean,
): CrosswordSession {
  if (before.solved[index]) return before;
  const entry = before.puzzle.entries[index];
  const keys = cellKeysOf(entry);
  const state = { ...before, fills: canonicalEntry(before, entry) };
  const check = checkEntry(entry, state.fills);
  if (check.status === 'incomplete') return before;
  const wrong = without(state.wrong, keys);
  if (check.status === 'correct') {
    const locked = [...without(state.locked, keys), ...keys];
    return { ...state, locked, wrong, solved: setAt(state.solved, index, true), lastSolved: index };
  }
  const marked = { ...state, wrong: [...wrong, ...check.wrongKeys] };
  // Another character in a word that was full already is no new mistake.
  if (checkEntry(entry, earlierFills).status !== 'incomplete') return marked;
  return {
    ...marked,
    errors: setAt(state.errors, index, state.errors[index] + 1),
    hearts: costsHeart ? Math.max(0, state.hearts - 1) : state.hearts,
  };
}

/** `earlierFills`: from before the action, to tell which words it has completed. */
export const judgeEntriesAt = (
  state: CrosswordSession,
  entries: readonly number[],
  earlierFills: Fills,
  costsHeart: boolean,
): CrosswordSession =>
  entries.reduce((judged, index) => judgeEntry(judged, index, earlierFills, costsHeart), state);

// Items. null: refused, since none is left.

export const markAssist = (
  assistsByEntry: readonly CrosswordAssist[][],
  index: number,
  kind: CrosswordAssist,
): CrosswordAssist[][] =>
  assistsByEntry[index].includes(kind)
    ? [...assistsByEntry]
    : setAt(assistsByEntry, index, [...assistsByEntry[index], kind]);

export function spendHintAssist(state: CrosswordSession, kind: CrosswordHintKind): CrosswordSession | null {
  const { entry } = state.selected;
  if (state.solved[entry] || state.assistsByEntry[entry].includes(kind)) return state;
  if (state.assistsRemaining <= 0) return null;
  return {
    ...state,
    assistsByEntry: markAssist(state.assistsByEntry, entry, kind),
    assistsRemaining: state.assistsRemaining - 1,
    items: countItem(state, kind),
  };
}

export function revealCurrentCell(state: CrosswordSession): CrosswordSession | null {
  const key = selectedCellKey(state);
  const { answer } = state.cells[key];
  if (!canEdit(state) || state.locked.includes(key) || state.fills[key] === answer) return state;
  if (state.assistsRemaining <= 0) return null;
  const entries = entriesAtKeys(state, [key]);
  const revealed = {
    ...fillCells(state, { [key]: answer }),
    locked: [...state.locked, key],
    assistsByEntry: entries.reduce<CrosswordAssist[][]>(
      (assists, index) => markAssist(assists, index, 'reveal'),
      state.assistsByEntry,
    ),
    assistsRemaining: state.assistsRemaining - 1,
    items: countItem(state, 'reveal'),
  };
  return advance(judgeEntriesAt(revealed, entries, state.fills, false));
}

/** Gives the word up. */
export function revealEntry(state: CrosswordSession): CrosswordSession | null {
  const { entry: index } = state.selected;
  if (!canEdit(state) || state.solved[index]) return state;
  if (state.revealWordsRemaining <= 0) return null;
  const entry = selectedEntry(state);
  const keys = cellKeysOf(entry);
  const answer = Object.fromEntries(keys.map((key, position) => [key, entry.answer[position]]));
  const revealed = {
    ...fillCells(state, answer),
    locked: [...without(state.locked, keys), ...keys],
    revealed: setAt(state.revealed, index, true),
    solved: setAt(state.solved, index, true),
    lastSolved: index,
    revealWordsRemaining: state.revealWordsRemaining - 1,
    items: countItem(state, 'revealWord'),
  };
  return advance(judgeEntriesAt(revealed, entriesAtKeys(state, keys), state.fills, false));
}

// Results

export const wordResults = (state: CrosswordSession): CrosswordWordResult[] =>
  state.puzzle.entries.map(({ answer }, index) => ({
    charCount: answer.length,
    completed: state.solved[index],
    revealed: state.revealed[index],
    errors: state.errors[index],
    usedAssist: state.assistsByEntry[index].length > 0,
  }));

export const boardSeconds = ({ atMs, boardStartedAtMs }: CrosswordSession): number =>
  Math.round((atMs - boardStartedAtMs) / 1000);

const boardScore = (state: CrosswordSession): number =>
  scoreCrosswordGame(wordResults(state), boardSeconds(state));

export const sessionScore = (state: CrosswordSession): number =>
  state.history.reduce((sum, { score }) => sum + score, boardScore(state));

export const settledOutcome = (outcome: CrosswordOutcome): CardOutcome =>
  outcome === 'failed' ? { result: 'failed' } : { result: 'solved', assisted: outcome === 'assisted' };

/** Of a solved word. */
export const solvedOutcome = (state: CrosswordSession, index: number): CardOutcome =>
  settledOutcome(crosswordOutcome(wordResults(state)[index]));

/** Has help or a character, but no result. */
export const isTouched = ({ puzzle, fills, assistsByEntry }: CrosswordSession, index: number): boolean =>
  assistsByEntry[index].length > 0 ||
  cellKeysOf(puzzle.entries[index]).some((key) => Object.hasOwn(fills, key));

/** Of this board: every word that the player has met. */
export const boardCards = (state: CrosswordSession): AnsweredCard[] =>
  state.puzzle.entries.flatMap(({ id: cardId }, index): AnsweredCard[] => {
    if (state.solved[index]) return [{ cardId, outcome: solvedOutcome(state, index) }];
    if (state.errors[index] > 0) return [{ cardId, outcome: { result: 'failed' } }];
    return isTouched(state, index) ? [{ cardId, outcome: { result: 'touched' } }] : [];
  });

export function boardSettledEntries(state: CrosswordSession): SettledEntry[] {
  const results = wordResults(state);
  return state.puzzle.entries.flatMap((entry, index) =>
    results[index].completed
      ? { entry, outcome: crosswordOutcome(results[index]), errors: results[index].errors }
      : [],
  );
}

/** Hearts and items go on from board to board. */
export function nextBoard(state: CrosswordSession, puzzle: CrosswordPuzzle): CrosswordSession {
  const { hearts, revivedThisGame, items, atMs, paused, ended, reviveLimit } = state;
  const finished: FinishedBoard = {
    score: boardScore(state),
    elapsedMs: atMs - state.boardStartedAtMs,
    entries: boardSettledEntries(state),
  };
  const fresh = createCrosswordSession(puzzle, {
    assistLimit: state.assistsRemaining,
    revealWordLimit: state.revealWordsRemaining,
    reviveLimit,
  });
  return {
    ...fresh,
    hearts,
    revivedThisGame,
    items,
    atMs,
    paused,
    ended,
    history: [...state.history, finished],
    boardStartedAtMs: atMs,
    wordsDealt: state.wordsDealt + fresh.wordsDealt,
  };
}
