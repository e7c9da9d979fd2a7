import { INITIAL_LETTERS_DATA } from '@/ui/thai/script/initialConsonants';

import type { GameDeal } from '../types';
import { createRandomClassRotation, processClassRotation } from './drops';
import { type Consonant2048State, type Direction, engine, moveTiles } from './engine';
import { calculateMergeScore, getMergeResult } from './merging';
import { type Consonant2048Tile, DEFAULT_CONFIG, type Draws } from './rules';

const deal: GameDeal = {
  kind: 'consonants',
  consonants: INITIAL_LETTERS_DATA.map(({ thaiLetter, initialSound, class: consonantClass }) => ({
    thaiLetter,
    initialSound,
    class: consonantClass,
    thaiName: `${thaiLetter}อ`,
    sampleWord: 'ไก่',
  })),
  userProgress: {},
};
const begin = (seed: number) => engine.init({ deal, config: DEFAULT_CONFIG, mode: 'training', seed });
const move = (state: Consonant2048State, dir: Direction) => engine.reduce(state, { type: 'move', dir });

const tile = (row: number, col: number, value: number, consonantClass = 'A', consonant = 'ข') =>
  ({
    id: `${row}${col}`,
    value,
    class: consonantClass,
    consonant,
    gridPosition: { row, col },
  }) as Consonant2048Tile;

function countedDraws(...values: number[]): Draws & { taken: () => number } {
  let taken = 0;
  const random = () => values[taken++] ?? 0;
  return { random, nextTileId: () => `t${random()}`, taken: () => taken };
}

const shown = (tiles: Consonant2048Tile[]) =>
  tiles
    .map(({ gridPosition: { row, col }, value }) => `${row}${col}:${value}`)
    .sort()
    .join(' ');

test.each([
  ['four equal tiles make two', [tile(0, 0, 2), tile(0, 1, 2), tile(0, 2, 2), tile(0, 3, 2)], '00:4 01:4'],
  ['of three, the two at the edge merge', [tile(0, 1, 2), tile(0, 2, 2), tile(0, 3, 2)], '00:4 01:2'],
  ['small ones of two classes stop each other', [tile(0, 1, 4), tile(0, 3, 4, 'B')], '00:4 01:4'],
  ['from 8 on, classes merge', [tile(0, 1, 8), tile(0, 3, 8, 'B')], '00:16'],
])('%s', (_name, tiles, expected) => {
  const { newTiles } = moveTiles(tiles, 'left', DEFAULT_CONFIG, 0, countedDraws());
  expect(shown(newTiles)).toBe(expected);
});

test('chance decides which letter a merge across classes keeps', () => {
  const merge = (draw: number) => {
    const draws = countedDraws(draw);
    const { resultTile } = getMergeResult(tile(0, 0, 8), tile(0, 1, 8, 'B', 'ก'), DEFAULT_CONFIG, 0, draws);
    return [resultTile?.consonant, draws.taken()];
  };
  expect([merge(0.49), merge(0.5)]).toEqual([
    ['ข', 2],
    ['ก', 2],
  ]);
  expect(calculateMergeScore('cross-class', 3, DEFAULT_CONFIG).totalScore).toBe(300);
  expect(calculateMergeScore('high-tier', 5, DEFAULT_CONFIG).totalScore).toBe(450);
});

test('the classes take turns once both active ones are known', () => {
  const rotation = createRandomClassRotation(countedDraws(0.9, 0.9, 0.9, 0.9, 0.9));
  expect(rotation).toMatchObject({ activeClasses: ['A', 'B'], supportClass: 'C1', lockedClass: 'C2' });
  const known = { ...rotation, mastery: { A: 8, B: 7, C1: 3, C2: 0 } };
  const merge = getMergeResult(tile(0, 0, 2, 'B'), tile(0, 1, 2, 'B'), DEFAULT_CONFIG, 0, countedDraws());
  expect(processClassRotation(known, [merge])).toEqual({
    activeClasses: ['C1', 'C2'],
    supportClass: 'A',
    lockedClass: 'B',
    mastery: { A: 8, B: 8, C1: 0, C2: 0 },
  });
});

test('a move that moves nothing is none', () => {
  const state = { ...begin(1), tiles: [tile(0, 0, 2), tile(1, 0, 4)] };
  expect(move(state, 'left').state).toBe(state);
  expect(move(state, 'up').state).toBe(state);
});

/** The first direction that moves anything, round and round. */
function playOn(state: Consonant2048State): Consonant2048State {
  const next = (['left', 'down', 'right', 'up'] as const)
    .map((dir) => move(state, dir).state)
    .find((moved) => moved !== state);
  return next ?? state;
}

test.each([1, 2, 3, 4, 5])(
  'game %i fills its board, is revived once, and comes out the same again',
  (seed) => {
    const play = () => {
      let state = begin(seed);
      expect([31, 32]).toContain(state.rngDraws);
      while (engine.status(state) === 'playing') state = playOn(state);
      expect(state.tiles).toHaveLength(20);
      expect(engine.status(state)).toBe('needs-revive');
      const revived = engine.revive(state);
      expect(revived.tiles.length).toBeLessThanOrEqual(12);
      const best = Math.max(...state.tiles.map(({ value }) => value));
      if (best >= 64) expect(Math.max(...revived.tiles.map(({ value }) => value))).toBe(best);
      state = revived;
      while (engine.status(state) === 'playing') state = playOn(state);
      expect(engine.status(state)).toBe('ended');
      return state;
    };
    const first = play();
    expect(play()).toEqual(first);
    expect(first.combo).toBe(first.mergeCount);
    expect(engine.summarize(first).items).toEqual({ revive: 1 });
  },
);
