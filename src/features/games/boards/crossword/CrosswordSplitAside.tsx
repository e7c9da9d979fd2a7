import { View } from 'react-native';

import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { CrosswordAction } from '../../engines/crossword/engine';
import type { CrosswordSession } from '../../engines/crossword/session';
import type { GameAsideProps } from '../../types';
import { CrosswordGridScroll } from './CrosswordGrid';
import { asideCell } from './crosswordViews';
import { EntryToast } from './EntryToast';

const MARGIN_TOP = 16;
const PADDING = 16;

/** In wide windows the grid stands beside the clues. */
export function CrosswordSplitAside(props: GameAsideProps<CrosswordSession, CrosswordAction>) {
  const { width, height, short, state, dispatch, effects, reducedMotion, colors } = props;
  const { surface } = useAppTheme();
  const room = { width: width - 2 * PADDING, height: height - 2 * PADDING - MARGIN_TOP };
  return (
    <View
      testID="crossword-aside"
      style={{
        marginTop: MARGIN_TOP,
        padding: PADDING,
        borderRadius: 32,
        backgroundColor: surface.card,
      }}
    >
      <CrosswordGridScroll
        state={state}
        dispatch={dispatch}
        effects={effects}
        reducedMotion={reducedMotion}
        judge={colors.judge.correct}
        cellSize={asideCell(state, room, short ? 44 : 76)}
        viewportHeight={room.height}
      />
      <EntryToast state={state} reducedMotion={reducedMotion} inset={PADDING} />
    </View>
  );
}
