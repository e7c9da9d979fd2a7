import { useEffect, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { useStableCallback } from '@/platform/useStableCallback';

import type { CrosswordAction } from '../../engines/crossword/engine';
import { cellKey } from '../../engines/crossword/grid';
import { type CrosswordSession, selectedCellKey } from '../../engines/crossword/session';
import type { GameColors, GameEffectsChannel } from '../../types';
import { CrosswordCell } from './CrosswordCell';
import { CELL_GAP, cellTone, gridLength } from './crosswordViews';
import { useCellLabel } from './useCellLabel';

interface CrosswordGridProps {
  state: CrosswordSession;
  dispatch: (action: CrosswordAction) => void;
  effects: GameEffectsChannel;
  reducedMotion: boolean;
  judge: GameColors['judge']['correct'];
  cellSize: number;
}

export function CrosswordGrid(props: CrosswordGridProps) {
  const { state, dispatch, effects, reducedMotion, judge, cellSize } = props;
  const { rows, cols, entries } = state.puzzle;
  const flash = useFlash(effects);
  const cellLabel = useCellLabel(state);
  const select = useStableCallback((key: string) => dispatch({ type: 'selectCell', key, atMs: 0 }));

  const cursor = selectedCellKey(state);
  const isFlashing = (key: string) => {
    const { across, down } = state.cells[key];
    const isHit = [across, down].some((index) => index !== undefined && entries[index].id === flash.entryId);
    return isHit && state.wrong.includes(key);
  };
  const range = (length: number) => Array.from({ length }, (_, index) => index);
  return (
    <View
      testID="crossword-grid"
      style={{ alignSelf: 'center', width: gridLength(cols, cellSize), gap: CELL_GAP }}
    >
      {range(rows).map((row) => (
        <View key={row} style={{ flexDirection: 'row', gap: CELL_GAP }}>
          {range(cols).map((col) => {
            const key = cellKey(row, col);
            if (!Object.hasOwn(state.cells, key)) {
              return <View key={key} style={{ width: cellSize, height: cellSize }} />;
            }
            return (
              <CrosswordCell
                key={key}
                cellKey={key}
                size={cellSize}
                char={state.fills[key] ?? ''}
                clueNumber={entries.find((entry) => entry.row === row && entry.col === col)?.number}
                tone={cellTone(state, key)}
                judge={judge}
                flash={isFlashing(key) ? flash.count : 0}
                reducedMotion={reducedMotion}
                label={cellLabel(key)}
                isCursor={key === cursor}
                onPress={select}
              />
            );
          })}
        </View>
      ))}
    </View>
  );
}

/** The word that was completed wrong last, and how many were so far. */
function useFlash(effects: GameEffectsChannel) {
  const [flash, setFlash] = useState({ entryId: '', count: 0 });
  useEffect(
    () =>
      effects.subscribe((effect) => {
        if (effect.type !== 'flashError') return;
        setFlash(({ count }) => ({ entryId: effect.target, count: count + 1 }));
      }),
    [effects],
  );
  return flash;
}

/** Scrolls where the grid is too high, with the cursor's row in the middle. */
export function CrosswordGridScroll({
  viewportHeight,
  ...grid
}: CrosswordGridProps & { viewportHeight: number }) {
  const { state, cellSize, reducedMotion } = grid;
  const height = gridLength(state.puzzle.rows, cellSize);
  const scrolls = height > viewportHeight;
  const { row } = state.cells[selectedCellKey(state)];
  const scroll = useRef<ScrollView>(null);
  useEffect(() => {
    if (!scrolls) return;
    const centred = row * (cellSize + CELL_GAP) - (viewportHeight - cellSize) / 2;
    const y = Math.min(height - viewportHeight, Math.max(0, centred));
    scroll.current?.scrollTo({ y, animated: !reducedMotion });
  }, [scrolls, row, cellSize, height, viewportHeight, reducedMotion]);

  if (!scrolls) return <CrosswordGrid {...grid} />;
  return (
    <ScrollView
      ref={scroll}
      testID="crossword-grid-scroll"
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      style={{ height: viewportHeight }}
    >
      <CrosswordGrid {...grid} />
    </ScrollView>
  );
}
