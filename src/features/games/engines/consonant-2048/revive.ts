/** Makes room on a stuck board: the loneliest tiles go first, the best ones stay. */
import { tileAt } from './merging';
import type { Consonant2048Config, Consonant2048Tile, Draws } from './rules';

const FEW_TILES = 6;
const KEPT_FROM_VALUE = 64;
const CLEARED_AT_LEAST = 8;
const CLEARED_SPREAD = 5;
const WINDOW_BEYOND = 4;
const SHUFFLE_REACH = 3;
const MOST_EXTRA = 8;
const FEWEST_LEFT = 4;

const neighbourScore = (tile: Consonant2048Tile, neighbour: Consonant2048Tile | undefined): number => {
  if (!neighbour) return -1;
  if (neighbour.class !== tile.class) return 2;
  return neighbour.value === tile.value ? -10 : -2;
};

/** The higher, the sooner a tile goes. */
export function calculateIsolationScore(
  tile: Consonant2048Tile,
  tiles: readonly Consonant2048Tile[],
  { gridRows, gridCols }: Consonant2048Config,
): number {
  const { row, col } = tile.gridPosition;
  const scores = [
    { row: row - 1, col },
    { row: row + 1, col },
    { row, col: col - 1 },
    { row, col: col + 1 },
  ]
    .filter((cell) => cell.row >= 0 && cell.col >= 0 && cell.row < gridRows && cell.col < gridCols)
    .map((cell) => neighbourScore(tile, tileAt(tiles, cell)));
  const sum = scores.reduce((total, score) => total + score, 0);
  const twins = scores.includes(-10) ? -20 : 0;
  return sum + twins + valueScore(tile.value);
}

function valueScore(value: number): number {
  if (value <= 4) return 3;
  if (value <= 8) return 1;
  return value >= 64 ? -5 : 0;
}

export function clearTilesForRevive(
  tiles: readonly Consonant2048Tile[],
  config: Consonant2048Config,
  draws: Draws,
  canMove: (tiles: readonly Consonant2048Tile[]) => boolean,
): { newTiles: Consonant2048Tile[]; clearedTiles: Consonant2048Tile[] } {
  if (tiles.length <= FEW_TILES) return { newTiles: [...tiles], clearedTiles: [] };
  const highest = Math.max(...tiles.map(({ value }) => value));
  const isKept = ({ value }: Consonant2048Tile) => highest >= KEPT_FROM_VALUE && value === highest;
  const byIsolation = (board: readonly Consonant2048Tile[]) =>
    board
      .filter((tile) => !isKept(tile))
      .map((tile) => ({ tile, score: calculateIsolationScore(tile, board, config) }))
      .sort((a, b) => b.score - a.score)
      .map(({ tile }) => tile);

  const count = Math.min(
    Math.floor(tiles.length * 0.5),
    CLEARED_AT_LEAST + Math.floor(draws.random() * CLEARED_SPREAD),
  );
  const window = byIsolation(tiles).slice(0, count + WINDOW_BEYOND);
  for (let index = window.length - 1; index > 0; index--) {
    const other = index - Math.floor(draws.random() * Math.min(SHUFFLE_REACH, index));
    [window[index], window[other]] = [window[other], window[index]];
  }
  const cleared = new Set(window.slice(0, count));
  const clearedTiles = tiles.filter((tile) => cleared.has(tile));
  let newTiles = tiles.filter((tile) => !cleared.has(tile));
  let extra = 0;
  while (!canMove(newTiles) && newTiles.length > FEWEST_LEFT && extra < MOST_EXTRA) {
    const loneliest = byIsolation(newTiles).at(0);
    if (!loneliest) break;
    newTiles = newTiles.filter((tile) => tile !== loneliest);
    clearedTiles.push(loneliest);
    extra++;
  }
  return { newTiles, clearedTiles };
}
