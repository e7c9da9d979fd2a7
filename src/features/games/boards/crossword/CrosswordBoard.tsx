import { ScrollView, View } from 'react-native';

import { announce } from '@/platform/announce/announce';

import type { CrosswordAction } from '../../engines/crossword/engine';
import type { CrosswordSession } from '../../engines/crossword/session';
import type { GameBoardProps } from '../../types';
import { isLowBoard } from '../lowBoard';
import { SpellingKeyboard } from '../spelling/SpellingKeyboard';
import { useMeasuredHeight, useMinHeight } from '../spelling/useMeasuredHeight';
import { ClueBar } from './ClueBar';
import { ClueList } from './ClueList';
import { CrosswordGridScroll } from './CrosswordGrid';
import { minGridHeight, neighbourCell, stackCell } from './crosswordViews';
import { EntryToast } from './EntryToast';
import { useCellLabel } from './useCellLabel';

const BLOCK_GAP = 12;
const LOW_GAP = 4;

type CrosswordBoardProps = GameBoardProps<CrosswordSession, CrosswordAction>;

export function CrosswordBoard(props: CrosswordBoardProps) {
  return props.layout === 'split' ? <SplitBoard {...props} /> : <StackedBoard {...props} />;
}

/** The grid stands in the other pane. */
function SplitBoard(props: CrosswordBoardProps) {
  const { boardSize, state, dispatch } = props;
  // Only the keyboard fits below the clue then; the others are in the hint menu.
  const isLow = isLowBoard(boardSize);
  return (
    <View testID="crossword-board" style={{ ...boardSize, gap: isLow ? LOW_GAP : BLOCK_GAP }}>
      <ClueBar state={state} dispatch={dispatch} />
      {isLow ? (
        <View style={{ flex: 1 }} />
      ) : (
        <ScrollView
          testID="crossword-clue-list-scroll"
          showsVerticalScrollIndicator={false}
          style={{ flex: 1 }}
        >
          <ClueList state={state} onSelect={(entry) => dispatch({ type: 'selectEntry', entry, atMs: 0 })} />
        </ScrollView>
      )}
      <Keyboard {...props} />
    </View>
  );
}

function StackedBoard(props: CrosswordBoardProps) {
  const { boardSize, state, dispatch, effects, reducedMotion, colors, onMinHeight } = props;
  const grid = useMeasuredHeight();
  const clue = useMeasuredHeight();
  const keyboard = useMeasuredHeight();
  const gridHeight = minGridHeight(state.puzzle.rows);
  useMinHeight([gridHeight, BLOCK_GAP, clue.height, BLOCK_GAP, keyboard.height], onMinHeight);
  return (
    <View testID="crossword-board" style={{ ...boardSize, gap: BLOCK_GAP }}>
      <View testID="crossword-area" style={{ flex: 1, gap: BLOCK_GAP }}>
        <View
          testID="crossword-grid-layer"
          onLayout={grid.onLayout}
          style={{ flex: 1, minHeight: 0, justifyContent: 'center' }}
        >
          {grid.height !== null && (
            <CrosswordGridScroll
              state={state}
              dispatch={dispatch}
              effects={effects}
              reducedMotion={reducedMotion}
              judge={colors.judge.correct}
              cellSize={stackCell(state, boardSize.width, grid.height)}
              viewportHeight={grid.height}
            />
          )}
          <EntryToast state={state} reducedMotion={reducedMotion} />
        </View>
        <View onLayout={clue.onLayout}>
          <ClueBar state={state} dispatch={dispatch} />
        </View>
      </View>
      <View testID="crossword-keyboard" onLayout={keyboard.onLayout}>
        <Keyboard {...props} />
      </View>
    </View>
  );
}

function Keyboard({ state, dispatch, paused, layout }: CrosswordBoardProps) {
  const cellLabel = useCellLabel(state);
  return (
    <SpellingKeyboard
      layout={layout}
      isOpen={!paused}
      onChar={(char) => dispatch({ type: 'typeChar', char, atMs: 0 })}
      onBackspace={() => dispatch({ type: 'backspace', atMs: 0 })}
      onArrow={(way) => {
        const key = neighbourCell(state, way);
        if (!key) return;
        dispatch({ type: 'selectCell', key, atMs: 0 });
        announce(cellLabel(key));
      }}
    />
  );
}
