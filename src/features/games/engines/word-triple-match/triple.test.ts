import { createRng } from '@/features/gameKit/seededRandom';

import type { GameCard, GameDeal, GridCell } from '../types';
import { engine, msUntilTimeout, type TripleAction, type TripleState } from './engine';
import {
  applyGravity,
  findAllMatches,
  findHintSwap,
  type Grid,
  makePlayableGrid,
  weightedPick,
} from './grid';
import { DEFAULT_CONFIG } from './rules';

const deal = (...ids: string[]): GameDeal => ({
  kind: 'cards',
  batch: 1,
  cards: ids.map((id): GameCard => ({
    id,
    globalWordId: `w-${id}`,
    thai: id,
    translation: id,
    senseOrdinal: 1,
    senseCount: 1,
    mastery: 100,
  })),
});
const SIX = deal('a', 'b', 'c', 'd', 'e', 'f');

const begin = (seed = 3) => engine.init({ deal: SIX, config: DEFAULT_CONFIG, mode: 'training', seed });

/** From rows of letters; a dot is an empty cell. */
function gridOf(...rows: string[]): Grid {
  return rows.map((letters, row) =>
    [...letters].map((wordId, col) => {
      if (wordId === '.') return null;
      const word = { wordId, globalWordId: wordId, thai: wordId, translation: wordId, colorIndex: 0 };
      return { id: `${row}${col}`, ...word, gridPosition: { row, col }, isNew: false };
    }),
  );
}

const swap = (from: GridCell, to: GridCell, elapsedMs = 0): TripleAction => ({
  type: 'swap',
  from,
  to,
  elapsedMs,
});

/** A small board on which nothing happens by chance but what falls in. */
const withGrid = (state: TripleState, ...rows: string[]): TripleState => ({
  ...state,
  grid: gridOf(...rows),
});

test('lines are found in rows, then in columns, and a tile may stand in both', () => {
  const lines = findAllMatches(gridOf('aaab', 'caba', 'bacb'));
  expect(lines.map(({ wordId, orientation, tileIds }) => [wordId, orientation, tileIds.join()])).toEqual([
    ['a', 'horizontal', '00,01,02'],
    ['a', 'vertical', '01,11,21'],
  ]);
});

test('tiles fall into the gaps below them', () => {
  const grid = gridOf('a', 'b', '.', '.', 'c');
  applyGravity(grid);
  expect(grid.map(([tile]) => tile && [tile.wordId, tile.fallDistance])).toEqual([
    null,
    null,
    ['a', 2],
    ['b', 2],
    ['c', 0],
  ]);
});

test('the pick follows the weights', () => {
  const pool = [2, 1, 1].map((spawnWeight, index) => ({ wordId: 'ABC'[index], spawnWeight }) as never);
  const pick = (draw: number) => weightedPick(pool, () => draw).wordId;
  expect([0, 0.5, 0.6, 0.99].map(pick)).toEqual(['A', 'A', 'B', 'C']);
});

test('a new grid has no line and at least one to make, and takes the same draws each time', () => {
  for (let seed = 0; seed < 20; seed++) {
    const { grid, hintSwap, rngDraws, tileSeq } = begin(seed);
    expect(findAllMatches(grid)).toEqual([]);
    expect(hintSwap).not.toBeNull();
    expect(rngDraws % 56).toBe(0);
    expect(tileSeq).toBe(rngDraws);
  }
  const [only] = begin().pool;
  const alone = makePlayableGrid(DEFAULT_CONFIG, [only], () => gridOf('a')[0][0]!, createRng(1));
  expect(findAllMatches(alone).length).toBeGreaterThan(0);
});

test('a swap that lines up three clears them and fills the timer; any other costs its time', () => {
  const start = withGrid(begin(), 'aab', 'cda', 'dcb');
  const missed = engine.reduce(start, swap({ row: 1, col: 0 }, { row: 1, col: 1 }, 5000));
  expect(missed.state).toMatchObject({ swapCount: 1, validSwapCount: 0, timeLeftMs: 3000, score: 0 });
  expect(missed.effects).toEqual([
    { type: 'flashError', target: '1,0' },
    { type: 'haptic', kind: 'error' },
  ]);

  const hit = engine.reduce(missed.state, swap({ row: 0, col: 2 }, { row: 1, col: 2 }, 1000));
  expect(hit.state).toMatchObject({ swapCount: 2, validSwapCount: 1, timeLeftMs: 8000, combo: 0 });
  expect(hit.state.score).toBeGreaterThanOrEqual(150);
  expect(hit.state.outcomes.a).toEqual({ result: 'solved', assisted: false });
  expect(hit.state.clearedOrder.at(-1)).toBe('a');
  expect(hit.effects[0]).toMatchObject({ type: 'scoreGain', cardId: 'a', points: 150, cascade: 1 });
  expect(hit.effects).toContainEqual({ type: 'playAudio', cardId: 'a' });
  // What the board draws is never the grid that the last state holds.
  expect(missed.state.grid[0][0]?.wordId).toBe('a');

  const far = engine.reduce(start, swap({ row: 0, col: 0 }, { row: 2, col: 0 }));
  expect(far.state).toBe(start);
});

test('a cascade shares its points among its lines without losing one', () => {
  let state = begin(11);
  let total = 0;
  while (!engine.needsDeal(state)) {
    const { from, to } = findHintSwap(state.grid)!;
    const next = engine.reduce(state, swap(from, to));
    for (const effect of next.effects) if (effect.type === 'scoreGain') total += effect.points;
    state = next.state;
  }
  expect(state.score).toBe(total);
  expect(state.validSwapCount).toBe(22);
  expect(state.maxCombo).toBe(state.maxCascade);
  expect(engine.reduce(state, swap({ row: 0, col: 0 }, { row: 0, col: 1 })).state).toBe(state);

  const next = engine.append(state, deal('g', 'h', 'i', 'j', 'k', 'l'));
  expect(next).toMatchObject({ batchesCompleted: 1, batchValidSwaps: 0, score: total });
  expect(new Set(next.grid.flat().map((tile) => tile!.wordId)).has('a')).toBe(false);
});

test('after the time comes a second of grace, then a revive, then the end', () => {
  const hint = (state: TripleState, elapsedMs: number) =>
    engine.reduce(state, { type: 'hint', elapsedMs }).state;
  const spent = { ...begin(), hintUsed: 3 };
  const late = hint(hint(spent, 7900), 600);
  expect(late).toMatchObject({ timeLeftMs: 0, overtimeMs: 500, status: 'playing' });
  expect(msUntilTimeout(late)).toBe(500);
  const over = hint(late, 500);
  expect(over.status).toBe('needs-revive');
  const revived = engine.revive(over);
  expect(revived).toMatchObject({ status: 'playing', timeLeftMs: 8000, reviveUsed: 1 });
  expect(hint(revived, 9000).status).toBe('ended');
  expect(hint(begin(), 4000)).toMatchObject({ hintUsed: 1, timeLeftMs: 8000 });
});
