export const TILE_GAP = 8;

/** What one of so many tiles gets of a board's width or height. */
export const tileRoom = (length: number, count: number): number => (length - TILE_GAP * (count - 1)) / count;

export const gridWidth = (tileWidth: number, cols: number): number =>
  tileWidth * cols + TILE_GAP * (cols - 1);

export interface TileSize {
  width: number;
  height: number;
}
