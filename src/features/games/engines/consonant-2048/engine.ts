/** Sliding tiles of consonants: equal ones merge into one of twice the value. */
import { z } from 'zod';

import { perGameItemLimit } from '@/features/gameKit/itemAllowances';
import { rngFrom, type RandomPosition, shuffleArray } from '@/features/gameKit/seededRandom';
import type { ConsonantClass } from '@/ui/thai/script/initialConsonants';

import { dealOfKind } from '../cards';
import { gridCells, plainAction, spentItems, unchanged } from '../rules';
import type {
  AnsweredCard,
  ConsonantProgress,
  DealtConsonant,
  GameEngine,
  GameInit,
  GameStatus,
  GameSummary,
  GridCell,
  Transition,
} from '../types';
import {
  type ClassRotation,
  createRandomClassRotation,
  createTile,
  type DropStats,
  processClassRotation,
  selectConsonantToDrop,
  updateDropStats,
} from './drops';
import { canMerge, getMergeResult, hasAnyPossibleMerge, type MergeResult, tileAt } from './merging';
import { clearTilesForRevive } from './revive';
import {
  type Consonant2048Config,
  type Consonant2048Tile,
  type Draws,
  GAME_TYPE,
  isSameCell,
  SPAWN_VALUE,
} from './rules';

export const DIRECTIONS = ['left', 'right', 'up', 'down'] as const;
export type Direction = (typeof DIRECTIONS)[number];

/** How often a drop isn't twice as large. */
const SMALL_DROP = 0.9;
const UNKNOWN_ERROR_RATE = 0.5;

interface MergedLetter {
  consonant: string;
  class: ConsonantClass;
  mergeCount: number;
  highestValue: number;
}

export interface Consonant2048State {
  config: Consonant2048Config;
  consonants: DealtConsonant[];
  /** Merged ones behind those that only slid, the dropped one last: drops and revives go by this order. */
  tiles: Consonant2048Tile[];
  classRotation: ClassRotation;
  dropStats: DropStats;
  turnNumber: number;
  score: number;
  /** Merges so far; nothing ends it. */
  combo: number;
  maxCombo: number;
  highestValue: number;
  mergeCount: number;
  crossClassMergeCount: number;
  mergeHistory: MergedLetter[];
  moveCount: number;
  status: GameStatus;
  reviveUsed: number;
  reviveLimit: number;
  seed: number;
  rngDraws: number;
  /** The number in the last tile's id. */
  tileSeq: number;
}

export const Consonant2048ActionSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('move'), dir: z.enum(DIRECTIONS) }),
  plainAction('revive'),
]);
export type Consonant2048Action = z.infer<typeof Consonant2048ActionSchema>;

type Consonant2048Transition = Transition<Consonant2048State, never>;

/** `position()` goes back into the state. */
function drawsFrom(state: RandomPosition & Pick<Consonant2048State, 'tileSeq'>) {
  const { random, consumed } = rngFrom(state);
  let { tileSeq } = state;
  const draws: Draws = {
    random,
    nextTileId: () => {
      random();
      return `t${++tileSeq}`;
    },
  };
  return { draws, position: () => ({ rngDraws: consumed(), tileSeq }) };
}

// Start

const errorRates = (progress: ConsonantProgress): Record<string, number> =>
  Object.fromEntries(
    Object.entries(progress).map(([letter, { correctCount, studyCount }]) => [
      letter,
      studyCount > 0 ? 1 - correctCount / studyCount : UNKNOWN_ERROR_RATE,
    ]),
  );

function init({ deal, config, seed }: GameInit<Consonant2048Config>): Consonant2048State {
  const { consonants, userProgress } = dealOfKind(deal, 'consonants', '辅音 2048 只发辅音表');
  if (consonants.length === 0) throw new Error('辅音 2048 的辅音表是空的');
  const { draws, position } = drawsFrom({ seed, rngDraws: 0, tileSeq: 0 });
  const classRotation = createRandomClassRotation(draws);
  let dropStats: DropStats = {
    countOnBoard: {},
    lastAppearance: {},
    errorRate: errorRates(userProgress),
  };
  const cells = shuffleArray(gridCells(config.gridRows, config.gridCols), draws.random);
  const tiles: Consonant2048Tile[] = [];
  for (const cell of cells.slice(0, config.initialTiles)) {
    const consonant = selectConsonantToDrop(consonants, classRotation, dropStats, 0, tiles, draws);
    tiles.push(createTile(consonant, SPAWN_VALUE, cell, draws));
    dropStats = updateDropStats(dropStats, tiles, 0, consonant.thaiLetter);
  }
  return {
    config,
    consonants: [...consonants],
    tiles,
    classRotation,
    dropStats,
    turnNumber: 0,
    score: 0,
    combo: 0,
    maxCombo: 0,
    highestValue: SPAWN_VALUE,
    mergeCount: 0,
    crossClassMergeCount: 0,
    mergeHistory: [],
    moveCount: 0,
    status: 'playing',
    reviveUsed: 0,
    reviveLimit: perGameItemLimit(GAME_TYPE, 'revive'),
    seed,
    ...position(),
  };
}

// Slide

const STEPS: Readonly<Record<Direction, GridCell>> = {
  up: { row: -1, col: 0 },
  down: { row: 1, col: 0 },
  left: { row: 0, col: -1 },
  right: { row: 0, col: 1 },
};

/** From the edge that the tiles move towards. */
export function getTraversalOrder(dir: Direction, rows: number, cols: number): GridCell[] {
  return gridCells(rows, cols).map(({ row, col }) => ({
    row: dir === 'down' ? rows - 1 - row : row,
    col: dir === 'right' ? cols - 1 - col : col,
  }));
}

interface Slide {
  newTiles: Consonant2048Tile[];
  merges: MergeResult[];
  moved: boolean;
  endCombo: number;
}

export function moveTiles(
  tiles: readonly Consonant2048Tile[],
  dir: Direction,
  config: Consonant2048Config,
  combo: number,
  draws: Draws,
): Slide {
  const { gridRows, gridCols } = config;
  let newTiles = tiles.map((tile) => ({ ...tile, isNew: false, isMerged: false }));
  const merges: MergeResult[] = [];
  /** A tile merges once a move. */
  const mergedCells: GridCell[] = [];
  let moved = false;

  const isOnBoard = ({ row, col }: GridCell) => row >= 0 && col >= 0 && row < gridRows && col < gridCols;
  const next = ({ row, col }: GridCell): GridCell => ({
    row: row + STEPS[dir].row,
    col: col + STEPS[dir].col,
  });

  for (const start of getTraversalOrder(dir, gridRows, gridCols)) {
    const tile = tileAt(newTiles, start);
    if (!tile) continue;
    let cell = start;
    while (isOnBoard(next(cell)) && !tileAt(newTiles, next(cell))) cell = next(cell);
    const neighbour = tileAt(newTiles, next(cell));
    const hasMerged = mergedCells.some((merged) => isSameCell(merged, next(cell)));
    if (neighbour && !hasMerged && canMerge(tile, neighbour, config)) {
      const merge = getMergeResult(tile, neighbour, config, combo + merges.length, draws);
      merges.push(merge);
      mergedCells.push(neighbour.gridPosition);
      const merged = { ...merge.resultTile!, gridPosition: { ...neighbour.gridPosition }, isNew: false };
      newTiles = [
        ...newTiles.filter((one) => one !== tile && one !== neighbour),
        { ...merged, isMerged: true },
      ];
      moved = true;
    } else if (!isSameCell(cell, start)) {
      newTiles = newTiles.map((one) => (one === tile ? { ...one, gridPosition: cell } : one));
      moved = true;
    }
  }
  return { newTiles, merges, moved, endCombo: combo + merges.length };
}

// Moves

export const isGameOver = (tiles: readonly Consonant2048Tile[], config: Consonant2048Config): boolean =>
  tiles.length >= config.gridRows * config.gridCols && !hasAnyPossibleMerge(tiles, config);

function addToHistory(history: readonly MergedLetter[], merges: readonly MergeResult[]): MergedLetter[] {
  const letters = history.map((letter) => ({ ...letter }));
  for (const { resultTile } of merges) {
    const { consonant, class: consonantClass, value } = resultTile!;
    const known = letters.find((letter) => letter.consonant === consonant);
    if (known) {
      known.mergeCount++;
      known.highestValue = Math.max(known.highestValue, value);
    } else letters.push({ consonant, class: consonantClass, mergeCount: 1, highestValue: value });
  }
  return letters;
}

/** A new tile on a free cell. */
function drop(state: Consonant2048State, slid: readonly Consonant2048Tile[], draws: Draws) {
  const { config, consonants, classRotation, turnNumber } = state;
  const free = gridCells(config.gridRows, config.gridCols).filter((cell) => !tileAt(slid, cell));
  if (free.length === 0) return { tiles: [...slid] };
  const stats = updateDropStats(state.dropStats, slid, turnNumber);
  const consonant = selectConsonantToDrop(consonants, classRotation, stats, turnNumber, slid, draws);
  const cell = free[Math.floor(draws.random() * free.length)];
  const value = draws.random() < SMALL_DROP ? SPAWN_VALUE : 2 * SPAWN_VALUE;
  const tiles = [...slid, createTile(consonant, value, cell, draws)];
  return { tiles, dropStats: updateDropStats(stats, tiles, turnNumber, consonant.thaiLetter) };
}

/** The first of the highest value is heard. */
function mergeEffects(merges: readonly MergeResult[]): Consonant2048Transition['effects'] {
  const made = merges.map(({ resultTile }) => resultTile!);
  const highest = Math.max(...made.map(({ value }) => value));
  const heard = made.find(({ value }) => value === highest);
  if (!heard) return [];
  return [
    { type: 'playAudio', cardId: heard.consonant },
    { type: 'haptic', kind: 'success' },
  ];
}

function move(state: Consonant2048State, dir: Direction): Consonant2048Transition {
  if (state.status !== 'playing') return unchanged(state);
  const { config, reviveUsed, reviveLimit } = state;
  const { draws, position } = drawsFrom(state);
  const { newTiles, merges, moved, endCombo } = moveTiles(state.tiles, dir, config, state.combo, draws);
  if (!moved) return unchanged(state);
  const next: Consonant2048State = {
    ...state,
    classRotation: processClassRotation(state.classRotation, merges),
    turnNumber: state.turnNumber + 1,
    score: merges.reduce((sum, { scoreGained }) => sum + scoreGained, state.score),
    combo: endCombo,
    maxCombo: Math.max(state.maxCombo, endCombo),
    highestValue: Math.max(state.highestValue, ...newTiles.map(({ value }) => value)),
    mergeCount: state.mergeCount + merges.length,
    crossClassMergeCount:
      state.crossClassMergeCount + merges.filter(({ mergeType }) => mergeType === 'cross-class').length,
    mergeHistory: addToHistory(state.mergeHistory, merges),
    moveCount: state.moveCount + 1,
  };
  const dropped = drop(next, newTiles, draws);
  const lost: GameStatus = reviveUsed >= reviveLimit ? 'ended' : 'needs-revive';
  return {
    state: {
      ...next,
      ...dropped,
      status: isGameOver(dropped.tiles, config) ? lost : 'playing',
      ...position(),
    },
    effects: mergeEffects(merges),
  };
}

/** Slides that are thrown away, but for the draws of their merges. */
export const hasAnyValidMove = (
  tiles: readonly Consonant2048Tile[],
  config: Consonant2048Config,
  draws: Draws,
): boolean =>
  (['up', 'down', 'left', 'right'] as const).some((dir) => moveTiles(tiles, dir, config, 0, draws).moved);

function reviveBoard(state: Consonant2048State): Consonant2048State {
  const { status, reviveUsed, reviveLimit, config } = state;
  if (status !== 'needs-revive' || reviveUsed >= reviveLimit) return state;
  const { draws, position } = drawsFrom(state);
  const { newTiles } = clearTilesForRevive(state.tiles, config, draws, (tiles) =>
    hasAnyValidMove(tiles, config, draws),
  );
  return { ...state, tiles: newTiles, status: 'playing', reviveUsed: reviveUsed + 1, ...position() };
}

// The engine

/** From the first move on, a game counts. */
export const hasPlayed = ({ moveCount }: Consonant2048State): boolean => moveCount > 0;

const mergedCards = ({ mergeHistory }: Consonant2048State): AnsweredCard[] =>
  mergeHistory.map(({ consonant }) => ({
    cardId: consonant,
    outcome: { result: 'solved', assisted: false },
  }));

const summarize = (state: Consonant2048State): GameSummary => ({
  score: state.score,
  isPerfect: false,
  durationMs: 0,
  mistakes: 0,
  maxCombo: state.maxCombo,
  cards: mergedCards(state),
  items: spentItems({ revive: state.reviveUsed }),
  infiniteUsed: false,
  won: false,
  stats: {
    mergeCount: state.mergeCount,
    highestValue: state.highestValue,
    crossClassMergeCount: state.crossClassMergeCount,
  },
});

export const engine: GameEngine<Consonant2048State, Consonant2048Action, never, Consonant2048Config> = {
  id: GAME_TYPE,
  actionSchema: Consonant2048ActionSchema,
  isAnswerAction: (_state, action) => action.type === 'move',
  canApply: () => true,
  init,
  reduce: (state, action) =>
    action.type === 'move' ? move(state, action.dir) : unchanged(reviveBoard(state)),
  append: () => {
    throw new Error('辅音 2048 没有续取：辅音表在开局一次发完');
  },
  needsDeal: () => false,
  status: ({ status }) => status,
  revive: reviveBoard,
  summarize,
};
