import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useWebThaiPhysicalKeys } from '@/features/lessonKit/questionKit/webKeys';
import { useTranslation } from '@/locales/i18n';
import { announce } from '@/platform/announce/announce';
import { useHeldTouch } from '@/platform/gestures/useHeldTouch';
import { HiddenButtons } from '@/platform/hiddenButtons/HiddenButtons';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import {
  type Consonant2048Action,
  type Consonant2048State,
  type Direction,
  DIRECTIONS,
} from '../../engines/consonant-2048/engine';
import type { Consonant2048Tile } from '../../engines/consonant-2048/rules';
import { gridCells } from '../../engines/rules';
import type { GameBoardProps } from '../../types';
import { isLowBoard } from '../lowBoard';
import {
  CELL_GAP,
  consonantTileSize,
  GRID_PADDING,
  HINT_HEIGHT,
  LEGEND_HEIGHT,
  ROW_GAP,
  spokenGrid,
  swipeDirection,
} from './c2048Views';
import { ClassLegend } from './ClassLegend';
import { Tile } from './Tile';

const NARROWEST_LEGEND = 110;

const cellIndex = ({ gridPosition: { row, col } }: Consonant2048Tile, cols: number) => row * cols + col;

export function Consonant2048Board(props: GameBoardProps<Consonant2048State, Consonant2048Action>) {
  const { boardSize, layout, state, dispatch, paused, reducedMotion, display } = props;
  const { gridRows, gridCols, crossClassMinValue } = state.config;
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const isLow = isLowBoard(boardSize);
  // On a phone lying on its side. On a small one held upright the legend stays above the grid, as it leads to the rules.
  const isBeside = isLow && layout === 'split';
  const others = (isBeside ? 0 : LEGEND_HEIGHT + ROW_GAP) + (isLow ? 0 : HINT_HEIGHT + ROW_GAP);
  const size = consonantTileSize(boardSize, gridRows, gridCols, others);
  const step = size + CELL_GAP;
  const length = (count: number) => size * count + CELL_GAP * (count - 1) + 2 * GRID_PADDING;
  // Beside the grid there may be no room for it. The tiles name their classes, too.
  const hasLegend = !isBeside || boardSize.width - length(gridCols) >= NARROWEST_LEGEND;

  const enabled = !paused && state.status === 'playing';
  const move = (dir: Direction) => {
    if (enabled) dispatch({ type: 'move', dir });
  };
  const swipe = useSwipe(enabled, move);
  useWebThaiPhysicalKeys(enabled, { onArrow: move });
  // As one reads, for who has them read out.
  const tiles = [...state.tiles].sort((a, b) => cellIndex(a, gridCols) - cellIndex(b, gridCols));
  const labelOf = ({ consonant, value, gridPosition: { row, col } }: Consonant2048Tile) =>
    t('native.wordle.cellLabel', { row: row + 1, col: col + 1, value: `${consonant} ${value}` });
  const dropped = tiles
    .filter(({ isNew }) => isNew)
    .map(labelOf)
    .join('. ');
  useEffect(() => {
    if (dropped) announce(dropped);
  }, [state.tiles, dropped]);
  const actions = DIRECTIONS.map((name) => ({ name, label: t(`native.c2048.move.${name}`) }));
  return (
    <View
      testID="c2048-board"
      style={{
        ...boardSize,
        flexDirection: isBeside ? 'row' : 'column',
        justifyContent: isBeside ? 'center' : undefined,
        gap: ROW_GAP,
      }}
    >
      {hasLegend && (
        <View style={[{ justifyContent: 'center' }, isBeside ? { flex: 1 } : { height: LEGEND_HEIGHT }]}>
          <ClassLegend />
        </View>
      )}
      <HiddenButtons actions={actions} onAction={move} />
      <View
        testID="c2048-grid"
        {...swipe}
        accessible
        accessibilityLabel={t('native.c2048.gridLabel')}
        // To an iPhone's screen reader the grid is one thing, and its tiles aren't there.
        accessibilityValue={{ text: spokenGrid(state) }}
        accessibilityActions={actions}
        onAccessibilityAction={({ nativeEvent }) => {
          const dir = DIRECTIONS.find((name) => name === nativeEvent.actionName);
          if (dir) move(dir);
        }}
        style={[
          swipe.style,
          styles.grid,
          { width: length(gridCols), height: length(gridRows), backgroundColor: surface.muted },
        ]}
      >
        {gridCells(gridRows, gridCols).map(({ row, col }) => (
          <View
            key={`${row},${col}`}
            style={[
              styles.cell,
              {
                left: GRID_PADDING + col * step,
                top: GRID_PADDING + row * step,
                width: size,
                height: size,
                borderColor: surface.border,
              },
            ]}
          />
        ))}
        <View style={styles.tiles}>
          {tiles.map((tile) => (
            <Tile
              key={tile.id}
              label={labelOf(tile)}
              tile={tile}
              size={size}
              x={tile.gridPosition.col * step}
              y={tile.gridPosition.row * step}
              showClass={display.classHint === true}
              reducedMotion={reducedMotion}
              crossMinValue={crossClassMinValue}
            />
          ))}
        </View>
      </View>
      {!isLow && (
        <Text
          numberOfLines={2}
          maxFontSizeMultiplier={1}
          style={{
            height: HINT_HEIGHT,
            fontSize: 12,
            lineHeight: 16,
            textAlign: 'center',
            color: surface.mutedText,
          }}
        >
          {t('native.c2048.swipeHint')}
        </Text>
      )}
    </View>
  );
}

function useSwipe(enabled: boolean, onSwipe: (dir: Direction) => void) {
  const way = useRef({ x: 0, y: 0 });
  return useHeldTouch({
    accepts: () => enabled,
    onStart: () => {
      way.current = { x: 0, y: 0 };
    },
    onMove: (_point, moved) => {
      way.current = moved;
    },
    onEnd: (taken) => {
      const dir = taken ? null : swipeDirection(way.current.x, way.current.y);
      if (dir) onSwipe(dir);
    },
  });
}

const styles = StyleSheet.create({
  grid: { alignSelf: 'center', borderRadius: 16 },
  cell: { position: 'absolute', borderWidth: 1.5, borderStyle: 'dashed', borderRadius: 12 },
  tiles: { position: 'absolute', top: GRID_PADDING, left: GRID_PADDING, pointerEvents: 'none' },
});
