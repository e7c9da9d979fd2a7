/** Swapping two neighbours lines up three tiles of one word, against the clock. */
import { z } from 'zod';

import { perGameItemLimit } from '@/features/gameKit/itemAllowances';
import { type Random, rngFrom } from '@/features/gameKit/seededRandom';

import { answeredCards, dealOfKind } from '../cards';
import { plainAction, spentItems, unchanged, wholePercent } from '../rules';
import type {
  CardOutcome,
  GameCard,
  GameDeal,
  GameEffect,
  GameEngine,
  GameInit,
  GameStatus,
  GameSummary,
  GridCell,
  Transition,
} from '../types';
import {
  applyGravity,
  areAdjacent,
  findAllMatches,
  findHintSwap,
  type Grid,
  type GridMatch,
  type GridTile,
  type HintSwap,
  makePlayableGrid,
  type PoolWord,
  refillEmpty,
  swapTiles,
  type TileMaker,
  wouldCauseMatch,
} from './grid';
import {
  BATCH_TARGET_VALID_SWAPS,
  bonusForMatch,
  GAME_TYPE,
  MAX_CASCADE_LEVEL,
  type TripleConfig,
} from './rules';

/** After the visible time has run out. */
export const TIMEOUT_GRACE_MS = 1000;
/** Words below it come twice as often. */
const SOLID_MASTERY = 80;

export interface TripleState {
  config: TripleConfig;
  /** Of this level. */
  pool: PoolWord[];
  grid: Grid;
  /** Every card dealt so far. */
  words: GameCard[];
  /** By card id. */
  outcomes: Record<string, CardOutcome>;
  /** Card ids of the latest words, the oldest first. */
  clearedOrder: string[];
  score: number;
  tilesCleared: number;
  /** Steps of the cascade under way. */
  combo: number;
  maxCombo: number;
  maxCascade: number;
  /** Tried, and those that cleared something. */
  swapCount: number;
  validSwapCount: number;
  /** In this level. */
  batchValidSwaps: number;
  batchTarget: number;
  /** Levels finished. */
  batchesCompleted: number;
  timeLeftMs: number;
  /** Used of the grace. */
  overtimeMs: number;
  status: GameStatus;
  hintSwap: HintSwap | null;
  hintUsed: number;
  hintLimit: number;
  reviveUsed: number;
  reviveLimit: number;
  seed: number;
  rngDraws: number;
  /** The number in the last tile's id. */
  tileSeq: number;
}

const CellSchema = z.object({ row: z.int().min(0), col: z.int().min(0) });
/** Game time since the last recorded action. */
const elapsedMs = z.int().min(0);

export const TripleActionSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('swap'), from: CellSchema, to: CellSchema, elapsedMs }),
  z.object({ type: z.literal('hint'), elapsedMs }),
  plainAction('revive'),
  plainAction('giveUp'),
]);
export type TripleAction = z.infer<typeof TripleActionSchema>;

type TripleTransition = Transition<TripleState, never>;

// Tiles

/** Absent fields stay absent, so that states compare as JSON. */
function toPoolWord(card: GameCard, colorIndex: number): PoolWord {
  const { id, globalWordId, thai, translation, ipa, audioUrl, senseOrdinal, senseCount, mastery = 0 } = card;
  return {
    wordId: id,
    globalWordId,
    thai,
    translation,
    ...(ipa && { ipa }),
    ...(audioUrl && { audioUrl }),
    ...(senseOrdinal !== undefined && { senseOrdinal }),
    ...(senseCount !== undefined && { senseCount }),
    colorIndex,
    spawnWeight: mastery < SOLID_MASTERY ? 2 : 1,
  };
}

const toPool = (cards: readonly GameCard[], { poolSize }: TripleConfig): PoolWord[] =>
  cards.slice(0, poolSize).map(toPoolWord);

function tileFactory(last: number): { makeTile: TileMaker; lastId: () => number } {
  let sequence = last;
  return {
    makeTile: ({ spawnWeight: _spawnWeight, ...word }, cell) => ({
      id: `t${++sequence}`,
      ...word,
      gridPosition: { ...cell },
      isNew: true,
    }),
    lastId: () => sequence,
  };
}

const copyOf = (grid: Grid): Grid =>
  grid.map((row) => row.map((tile) => tile && { ...tile, gridPosition: { ...tile.gridPosition } }));

function dealLevel(
  { config, seed, rngDraws, tileSeq }: Pick<TripleState, 'config' | 'seed' | 'rngDraws' | 'tileSeq'>,
  cards: readonly GameCard[],
) {
  const pool = toPool(cards, config);
  const { random, consumed } = rngFrom({ seed, rngDraws });
  const { makeTile, lastId } = tileFactory(tileSeq);
  const grid = makePlayableGrid(config, pool, makeTile, random);
  return {
    pool,
    grid,
    hintSwap: findHintSwap(grid, config.minMatchLength),
    batchValidSwaps: 0,
    ...fullTimer(config),
    rngDraws: consumed(),
    tileSeq: lastId(),
  } satisfies Partial<TripleState>;
}

function init({ deal, config, seed }: GameInit<TripleConfig>): TripleState {
  const { cards } = dealOfKind(deal, 'cards', '单词三消只发词卡');
  return {
    config,
    ...dealLevel({ config, seed, rngDraws: 0, tileSeq: 0 }, cards),
    words: [...cards],
    outcomes: {},
    clearedOrder: [],
    score: 0,
    tilesCleared: 0,
    combo: 0,
    maxCombo: 0,
    maxCascade: 0,
    swapCount: 0,
    validSwapCount: 0,
    batchTarget: BATCH_TARGET_VALID_SWAPS,
    batchesCompleted: 0,
    status: 'playing',
    hintUsed: 0,
    hintLimit: perGameItemLimit(GAME_TYPE, 'hint'),
    reviveUsed: 0,
    reviveLimit: perGameItemLimit(GAME_TYPE, 'revive'),
    seed,
  };
}

function append(state: TripleState, deal: GameDeal): TripleState {
  const { cards } = dealOfKind(deal, 'cards', '单词三消只发词卡');
  if (cards.length === 0) return state;
  return {
    ...state,
    ...dealLevel(state, cards),
    words: [...state.words, ...cards],
    combo: 0,
    batchesCompleted: state.batchesCompleted + 1,
  };
}

// Time

const fullTimer = ({ timeAttackSeconds }: TripleConfig) => ({
  timeLeftMs: timeAttackSeconds * 1000,
  overtimeMs: 0,
});

/** Game time that may still pass. */
export const msUntilTimeout = ({
  timeLeftMs,
  overtimeMs,
}: Pick<TripleState, 'timeLeftMs' | 'overtimeMs'>): number => timeLeftMs + TIMEOUT_GRACE_MS - overtimeMs;

function deductTime(state: TripleState, elapsed: number): TripleState {
  if (state.status !== 'playing' || elapsed <= 0) return state;
  if (elapsed >= msUntilTimeout(state)) {
    const status = state.reviveUsed >= state.reviveLimit ? 'ended' : 'needs-revive';
    return { ...state, timeLeftMs: 0, overtimeMs: TIMEOUT_GRACE_MS, status };
  }
  return {
    ...state,
    timeLeftMs: Math.max(0, state.timeLeftMs - elapsed),
    overtimeMs: state.overtimeMs + Math.max(0, elapsed - state.timeLeftMs),
  };
}

function reviveTimer(state: TripleState): TripleState {
  const { status, reviveUsed, reviveLimit, config } = state;
  if (status !== 'needs-revive' || reviveUsed >= reviveLimit) return state;
  return { ...state, status: 'playing', ...fullTimer(config), reviveUsed: reviveUsed + 1 };
}

/** The swap is in the state all along; the board shows it once a hint was used. */
function spendHint(state: TripleState): TripleTransition {
  const { status, hintUsed, hintLimit, hintSwap, config } = state;
  if (status !== 'playing' || hintUsed >= hintLimit || !hintSwap) return unchanged(state);
  return {
    state: { ...state, hintUsed: hintUsed + 1, ...fullTimer(config) },
    effects: [{ type: 'haptic', kind: 'selection' }],
  };
}

// Swaps

const isLevelDone = ({ batchValidSwaps, batchTarget }: TripleState) => batchValidSwaps >= batchTarget;

function attemptSwap(state: TripleState, from: GridCell, to: GridCell): TripleTransition {
  const { config, swapCount } = state;
  if (state.status !== 'playing' || isLevelDone(state) || !areAdjacent(from, to)) return unchanged(state);
  const grid = copyOf(state.grid);
  if (!wouldCauseMatch(grid, from, to, config.minMatchLength)) {
    return {
      state: {
        ...state,
        swapCount: swapCount + 1,
        combo: 0,
        hintSwap: findHintSwap(grid, config.minMatchLength),
      },
      effects: [
        { type: 'flashError', target: `${from.row},${from.col}` },
        { type: 'haptic', kind: 'error' },
      ],
    };
  }
  swapTiles(grid, from, to);
  return resolveCascade({
    ...state,
    grid,
    swapCount: swapCount + 1,
    validSwapCount: state.validSwapCount + 1,
    batchValidSwaps: state.batchValidSwaps + 1,
    ...fullTimer(config),
  });
}

/** Clears line after line as new tiles fall. The state's grid is its own copy. */
function resolveCascade(start: TripleState): TripleTransition {
  const { config, pool, grid } = start;
  const { random, consumed } = rngFrom(start);
  const { makeTile, lastId } = tileFactory(start.tileSeq);
  const effects: GameEffect<never>[] = [];
  const cleared: string[] = [];
  let state = start;
  for (let step = 0; step < MAX_CASCADE_LEVEL; step++) {
    const lines = findAllMatches(grid, config.minMatchLength);
    if (lines.length === 0) break;
    const tiles = tilesIn(grid, lines);
    cleared.push(...tiles.map(({ wordId }) => wordId));
    const next = clearLines(state, lines, tiles, step);
    state = next.state;
    effects.push(...next.effects);

    for (const { gridPosition } of tiles) grid[gridPosition.row][gridPosition.col] = null;
    applyGravity(grid);
    refillEmpty(grid, pool, makeTile, random);
  }
  if (effects.length > 0) effects.push({ type: 'haptic', kind: 'success' });
  const playable = ensureSwap(grid, start, makeTile, random);
  return {
    state: {
      ...state,
      ...playable,
      clearedOrder: orderCleared(state, cleared, spokenWord(effects)),
      combo: 0,
      rngDraws: consumed(),
      tileSeq: lastId(),
    },
    effects,
  };
}

/** Row by row; a tile in two lines counts once. */
function tilesIn(grid: Grid, lines: readonly GridMatch[]): GridTile[] {
  const ids = new Set(lines.flatMap(({ tileIds }) => tileIds));
  return grid.flatMap((row) => row.flatMap((tile) => (tile && ids.has(tile.id) ? tile : [])));
}

function clearLines(
  state: TripleState,
  lines: readonly GridMatch[],
  tiles: readonly GridTile[],
  step: number,
): TripleTransition {
  const { config } = state;
  const bonus = lines.reduce((sum, { length }) => sum + bonusForMatch(length, config), 0);
  const base = tiles.length * config.scorePerTile + bonus;
  const points = Math.floor(
    base * (1 + state.combo * config.comboMultiplier) * config.cascadeMultiplier ** step,
  );
  const combo = state.combo + 1;
  const solved = [...new Set(tiles.map(({ wordId }) => wordId))].filter(
    (wordId) => !Object.hasOwn(state.outcomes, wordId),
  );
  const outcome: CardOutcome = { result: 'solved', assisted: false };
  return {
    state: {
      ...state,
      score: state.score + points,
      tilesCleared: state.tilesCleared + tiles.length,
      combo,
      maxCombo: Math.max(state.maxCombo, combo),
      maxCascade: Math.max(state.maxCascade, step + 1),
      outcomes: { ...state.outcomes, ...Object.fromEntries(solved.map((wordId) => [wordId, outcome])) },
    },
    effects: [
      ...scoreGainEffects(lines, tiles, points, combo, step + 1, config),
      ...(step === 0 ? [{ type: 'playAudio' as const, cardId: lines[0].wordId }] : []),
      ...solved.map((cardId) => ({ type: 'cardResolved' as const, cardId, outcome })),
    ],
  };
}

/** Shares a step's points among its lines, by what each would bring alone. */
export function scoreGainEffects(
  lines: readonly GridMatch[],
  tiles: readonly GridTile[],
  points: number,
  combo: number,
  cascade: number,
  config: TripleConfig,
): GameEffect<never>[] {
  const weights = lines.map(({ length }) => length * config.scorePerTile + bonusForMatch(length, config));
  const total = weights.reduce((sum, weight) => sum + weight, 0) || 1;
  let rest = points;
  return lines.map(({ wordId, tileIds }, index) => {
    const share = index === lines.length - 1 ? rest : Math.floor((points * weights[index]) / total);
    rest -= share;
    const cells = tileIds.map((id) => {
      const tile = tiles.find((one) => one.id === id);
      if (!tile) throw new Error(`消除组里的块不在盘面上：${id}`);
      return tile.gridPosition;
    });
    const middle = (values: number[]) =>
      Math.round(values.reduce((sum, value) => sum + value, 0) / values.length);
    const cell = { row: middle(cells.map(({ row }) => row)), col: middle(cells.map(({ col }) => col)) };
    return { type: 'scoreGain', cardId: wordId, points: share, comboBonus: 0, combo, cascade, cell };
  });
}

/** A grid without any swap left makes way for a new one. */
function ensureSwap(grid: Grid, { config, pool }: TripleState, makeTile: TileMaker, random: Random) {
  const hintSwap = findHintSwap(grid, config.minMatchLength);
  if (hintSwap || pool.length === 0) return { grid, hintSwap };
  const next = makePlayableGrid(config, pool, makeTile, random);
  return { grid: next, hintSwap: findHintSwap(next, config.minMatchLength) };
}

const spokenWord = (effects: readonly GameEffect[]) =>
  effects.flatMap((effect) => (effect.type === 'playAudio' ? effect.cardId : [])).at(0);

/** The word that is heard comes last, so that it stands first among the recent ones. */
function orderCleared({ clearedOrder, config }: TripleState, cleared: string[], spoken?: string): string[] {
  const words = [...new Set(cleared)];
  const order = [...words.filter((wordId) => wordId !== spoken), ...(spoken ? [spoken] : [])];
  return [...clearedOrder.filter((wordId) => !words.includes(wordId)), ...order].slice(-config.poolSize);
}

// The engine

function reduce(state: TripleState, action: TripleAction): TripleTransition {
  switch (action.type) {
    case 'swap':
      return attemptSwap(deductTime(state, action.elapsedMs), action.from, action.to);
    case 'hint':
      return spendHint(deductTime(state, action.elapsedMs));
    case 'revive':
      return unchanged(reviveTimer(state));
    case 'giveUp':
      return unchanged({ ...state, status: 'ended', timeLeftMs: 0 });
  }
}

function summarize(state: TripleState): GameSummary {
  const { swapCount, validSwapCount } = state;
  return {
    score: state.score,
    isPerfect: false,
    durationMs: 0,
    mistakes: swapCount - validSwapCount,
    maxCombo: state.maxCombo,
    cards: answeredCards(state),
    items: spentItems({ revive: state.reviveUsed, hint: state.hintUsed }),
    infiniteUsed: false,
    won: false,
    stats: {
      tilesCleared: state.tilesCleared,
      maxCascade: state.maxCascade,
      swapCount,
      validSwapCount,
      accuracy: wholePercent(validSwapCount, swapCount, 100),
      batchesCompleted: state.batchesCompleted,
    },
  };
}

export const engine: GameEngine<TripleState, TripleAction, never, TripleConfig> = {
  id: GAME_TYPE,
  actionSchema: TripleActionSchema,
  isAnswerAction: (_state, action) => action.type === 'swap',
  canApply: ({ grid }, action) =>
    action.type !== 'swap' ||
    [action.from, action.to].every(({ row, col }) => (grid[row]?.[col] ?? null) !== null),
  init,
  reduce,
  append,
  needsDeal: isLevelDone,
  status: ({ status }) => status,
  revive: reviveTimer,
  summarize,
};
