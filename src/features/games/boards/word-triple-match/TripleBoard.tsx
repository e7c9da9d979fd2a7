import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type GestureResponderEvent, View, type ViewProps } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { announce } from '@/platform/announce/announce';
import { useArrowFocus } from '@/platform/focusInside/useArrowFocus';
import { useNearestFocus } from '@/platform/focusInside/useNearestFocus';
import { HANDLES_FINGERS } from '@/platform/gestures/useFingers';
import { useStableCallback } from '@/platform/useStableCallback';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { GridCell } from '../../engines/types';
import { msUntilTimeout, type TripleAction, type TripleState } from '../../engines/word-triple-match/engine';
import { areAdjacent, type Grid, type GridTile } from '../../engines/word-triple-match/grid';
import type { GameBoardProps, GameEffectsChannel } from '../../types';
import { isLowBoard } from '../lowBoard';
import { TimerBar } from './TimerBar';
import { MOVE_MS, type TileBounce, TripleTile } from './TripleTile';
import { FOOTER_HEIGHT, gridLength, swipeTarget, TILE_GAP, tripleTileSize } from './tripleViews';

const SWIPE_THRESHOLD = 10;
const GHOST_MS = 300;
/** While a cascade runs its course, and after a swap that cleared nothing. */
const LOCK_MS = { valid: 950, failed: MOVE_MS };

const isSameCell = (a: GridCell, b: GridCell) => a.row === b.row && a.col === b.col;
const tilesOf = (grid: Grid) => grid.flatMap((row) => row.flatMap((tile) => tile ?? []));

export function TripleBoard(props: GameBoardProps<TripleState, TripleAction>) {
  const { boardSize, state, dispatch, effects, paused, reducedMotion } = props;
  const { config, grid } = state;
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const size = tripleTileSize(boardSize, config);
  const step = { x: size.width + TILE_GAP, y: size.height + TILE_GAP };
  const width = gridLength(size.width, config.gridCols);

  const isRunning = !paused && state.status === 'playing' && state.batchValidSwaps < state.batchTarget;
  const isLocked = useSwapLock(state);
  const isOpen = isRunning && !isLocked;
  const tiles = tilesOf(grid);
  const ghosts = useGhosts(tiles);
  const showsHint = useHintOnShow(state);
  const hintCells = showsHint && state.hintSwap ? [state.hintSwap.from, state.hintSwap.to] : [];
  const { selected, bounce, press, pressIn, swipe } = useSwaps({ state, dispatch, effects, isOpen, step });
  const settled = useSettled(tiles, isLocked);
  const rankOf = ({ id }: GridTile) => settled.get(id) ?? settled.size;
  const board = useRef<View>(null);
  useNearestFocus(board);
  useArrowFocus(board);

  const drawTile = (tile: GridTile, leaving: boolean) => (
    <TripleTile
      key={tile.id}
      tileId={tile.id}
      label={t('native.wordle.cellLabel', {
        row: tile.gridPosition.row + 1,
        col: tile.gridPosition.col + 1,
        value: tile.thai,
      })}
      thai={tile.thai}
      ipa={tile.ipa}
      senseOrdinal={tile.senseOrdinal}
      senseCount={tile.senseCount}
      colorIndex={tile.colorIndex}
      x={tile.gridPosition.col * step.x}
      y={tile.gridPosition.row * step.y}
      {...size}
      isSelected={!leaving && selected !== null && isSameCell(selected, tile.gridPosition)}
      isHinted={!leaving && hintCells.some((cell) => isSameCell(cell, tile.gridPosition))}
      leaving={leaving}
      animateIn={!settled.has(tile.id)}
      bounce={bounce?.tileId === tile.id ? bounce : null}
      reducedMotion={reducedMotion}
      onPressIn={pressIn}
      onPress={press}
    />
  );
  return (
    <View testID="triple-board" style={{ ...boardSize, alignItems: 'center', justifyContent: 'center' }}>
      <TimerBar
        timeLeftMs={state.timeLeftMs}
        expireAfterMs={msUntilTimeout(state)}
        totalMs={config.timeAttackSeconds * 1000}
        resetKey={[state.swapCount, state.hintUsed, state.reviveUsed, state.batchesCompleted].join(':')}
        running={isRunning}
        width={width}
        secondsLabel={(n) => t('native.triple.seconds', { n })}
        timeLeftLabel={t('native.triple.timeLeft')}
        // By now the time since the last action is past the limit, so the engine lets it run out.
        onExpire={() => dispatch({ type: 'hint', elapsedMs: 0 })}
      />
      <View
        ref={board}
        {...swipe}
        style={[HANDLES_FINGERS, { width, height: gridLength(size.height, config.gridRows) }]}
      >
        {[...ghosts, ...tiles]
          .sort((a, b) => rankOf(a) - rankOf(b))
          .map((tile) => drawTile(tile, ghosts.includes(tile)))}
      </View>
      {!isLowBoard(boardSize) && (
        <View style={{ height: FOOTER_HEIGHT, justifyContent: 'center' }}>
          <Text
            numberOfLines={2}
            maxFontSizeMultiplier={1}
            style={{ fontSize: 12, lineHeight: 15, textAlign: 'center', color: surface.mutedText }}
          >
            {t('native.triple.swapHint')}
          </Text>
        </View>
      )}
    </View>
  );
}

/** No input until the tiles have come to rest. */
function useSwapLock({ swapCount, validSwapCount }: TripleState): boolean {
  const [seen, setSeen] = useState({ swapCount, validSwapCount });
  const [lockMs, setLockMs] = useState(0);
  const hasJustSwapped = seen.swapCount !== swapCount;
  if (hasJustSwapped) {
    setSeen({ swapCount, validSwapCount });
    setLockMs(validSwapCount > seen.validSwapCount ? LOCK_MS.valid : LOCK_MS.failed);
  }
  useEffect(() => {
    if (lockMs === 0) return;
    const timer = setTimeout(() => setLockMs(0), lockMs);
    return () => clearTimeout(timer);
  }, [lockMs, swapCount]);
  return hasJustSwapped || lockMs > 0;
}

/**
 * The tiles as they last lay at rest, with their place in reading order. Until all rest again they are drawn in that
 * order, because browsers don't move what changes places with its siblings, but let it jump.
 */
function useSettled(tiles: GridTile[], isLocked: boolean): ReadonlyMap<string, number> {
  const [settled, setSettled] = useState(() => ranksOf(tiles));
  if (
    isLocked ||
    (settled.size === tiles.length && tiles.every(({ id }, rank) => settled.get(id) === rank))
  ) {
    return settled;
  }
  const next = ranksOf(tiles);
  setSettled(next);
  return next;
}

const ranksOf = (tiles: readonly GridTile[]) => new Map(tiles.map(({ id }, rank) => [id, rank]));

/** Tiles that were just cleared, where they last stood. */
function useGhosts(tiles: GridTile[]): GridTile[] {
  const [known, setKnown] = useState({ tiles, ghosts: [] as GridTile[] });
  const ids = (list: readonly GridTile[]) => list.map(({ id }) => id).join();
  if (known.tiles !== tiles && ids(known.tiles) !== ids(tiles)) {
    const present = new Set(tiles.map(({ id }) => id));
    setKnown({ tiles, ghosts: known.tiles.filter(({ id }) => !present.has(id)) });
  }
  const { ghosts } = known;
  useEffect(() => {
    if (ghosts.length === 0) return;
    const timer = setTimeout(() => setKnown((last) => ({ ...last, ghosts: [] })), GHOST_MS);
    return () => clearTimeout(timer);
  }, [ghosts]);
  return ghosts;
}

/** From the moment that a hint is spent until the next swap. */
function useHintOnShow({ hintUsed, swapCount }: TripleState): boolean {
  const [seen, setSeen] = useState({ hintUsed, swapCount, isShown: false });
  if (seen.hintUsed !== hintUsed || seen.swapCount !== swapCount) {
    setSeen({ hintUsed, swapCount, isShown: hintUsed > seen.hintUsed });
  }
  return seen.isShown;
}

interface SwapInput {
  state: TripleState;
  dispatch: (action: TripleAction) => void;
  effects: GameEffectsChannel;
  isOpen: boolean;
  step: { x: number; y: number };
}

/** Two taps on neighbours swap them, and so does a swipe. */
function useSwaps({ state, dispatch, effects, isOpen, step }: SwapInput) {
  const { t } = useTranslation('games');
  const { grid, batchesCompleted } = state;
  const [selection, setSelection] = useState<{ cell: GridCell; level: number } | null>(null);
  // It doesn't outlive its level.
  const selected = selection?.level === batchesCompleted ? selection.cell : null;
  const [bounce, setBounce] = useState<(TileBounce & { tileId: string }) | null>(null);
  const lastSwap = useRef<{ from: GridCell; to: GridCell } | null>(null);
  const origin = useRef<GridCell | null>(null);

  const select = (cell: GridCell | null) => setSelection(cell && { cell, level: batchesCompleted });
  const cellOf = (tileId: string): GridCell => {
    const tile = tilesOf(grid).find(({ id }) => id === tileId);
    if (!tile) throw new Error(`盘面上没有块 ${tileId}`);
    return tile.gridPosition;
  };
  const swap = (from: GridCell, to: GridCell) => {
    lastSwap.current = { from, to };
    select(null);
    dispatch({ type: 'swap', from, to, elapsedMs: 0 });
  };

  const receive = useEffectEvent((type: string) => {
    const swapped = lastSwap.current;
    if (type !== 'flashError' || !swapped) return;
    announce(t('native.triple.swappedBack'));
    const { from, to } = swapped;
    const tileId = grid[from.row]?.[from.col]?.id;
    if (!tileId) return;
    const dx = (to.col - from.col) * step.x * 0.5;
    const dy = (to.row - from.row) * step.y * 0.5;
    setBounce({ tileId, dx, dy });
  });
  useEffect(() => {
    if (!bounce) return;
    const timer = setTimeout(() => setBounce(null), MOVE_MS);
    return () => clearTimeout(timer);
  }, [bounce]);
  useEffect(() => effects.subscribe(({ type }) => receive(type)), [effects]);

  const press = useStableCallback((tileId: string) => {
    if (!isOpen) return;
    const cell = cellOf(tileId);
    if (!selected) select(cell);
    else if (isSameCell(selected, cell)) select(null);
    else if (areAdjacent(selected, cell)) swap(selected, cell);
    else select(cell);
  });
  const pressIn = useStableCallback((tileId: string) => {
    origin.current = tilesOf(grid).find(({ id }) => id === tileId)?.gridPosition ?? null;
  });
  const finishSwipe = useStableCallback((way: { x: number; y: number }) => {
    const from = origin.current;
    origin.current = null;
    if (!from || !isOpen) return;
    const to = swipeTarget(from, way);
    if (grid[to.row]?.[to.col]) swap(from, to);
  });
  const swipe = useSwipe({
    onBegin: () => {
      origin.current = null;
    },
    onEnd: finishSwipe,
  });
  return { selected, bounce, press, pressIn, swipe };
}

interface SwipeHandlers {
  onBegin: () => void;
  onEnd: (way: { x: number; y: number }) => void;
}

/** Takes a touch over from the tiles once it has moved far enough; whatever is shorter stays a tap. */
function useSwipe({ onBegin, onEnd }: SwipeHandlers): ViewProps {
  const start = useRef({ x: 0, y: 0 });
  const wayOf = ({ nativeEvent }: GestureResponderEvent) => ({
    x: nativeEvent.pageX - start.current.x,
    y: nativeEvent.pageY - start.current.y,
  });
  return {
    onStartShouldSetResponderCapture: ({ nativeEvent }) => {
      start.current = { x: nativeEvent.pageX, y: nativeEvent.pageY };
      onBegin();
      return false;
    },
    onMoveShouldSetResponderCapture: (event) => {
      const { x, y } = wayOf(event);
      return Math.abs(x) > SWIPE_THRESHOLD || Math.abs(y) > SWIPE_THRESHOLD;
    },
    onResponderTerminationRequest: () => false,
    onResponderRelease: (event) => onEnd(wayOf(event)),
    onResponderTerminate: onBegin,
  };
}
