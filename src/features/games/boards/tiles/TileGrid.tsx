import { type ReactNode, useRef } from 'react';
import { View } from 'react-native';

import { useArrowFocus } from '@/platform/focusInside/useArrowFocus';
import { useNearestFocus } from '@/platform/focusInside/useNearestFocus';

import { gridCells } from '../../engines/rules';
import type { GridCell } from '../../engines/types';
import { gridWidth, TILE_GAP } from './tileSizes';

interface TileGridProps<Tile extends GridCell> {
  rows: number;
  cols: number;
  tileWidth: number;
  /** Those on the board, in any order. */
  tiles: readonly Tile[];
  renderTile: (tile: Tile) => ReactNode;
  renderEmpty: (key: string) => ReactNode;
}

/** Each tile in its cell, row by row. */
export function TileGrid<Tile extends GridCell>(props: TileGridProps<Tile>) {
  const { rows, cols, tileWidth, tiles, renderTile, renderEmpty } = props;
  const grid = useRef<View>(null);
  useNearestFocus(grid);
  useArrowFocus(grid);
  return (
    <View
      ref={grid}
      style={{ width: gridWidth(tileWidth, cols), flexDirection: 'row', flexWrap: 'wrap', gap: TILE_GAP }}
    >
      {gridCells(rows, cols).map(({ row, col }) => {
        const tile = tiles.find((one) => one.row === row && one.col === col);
        return tile ? renderTile(tile) : renderEmpty(`${row},${col}`);
      })}
    </View>
  );
}
