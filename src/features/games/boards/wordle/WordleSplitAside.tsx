import type { WordleAction } from '../../engines/wordle/engine';
import type { WordleSession } from '../../engines/wordle/session';
import type { GameAsideProps } from '../../types';
import { useRowReveal } from './useRowReveal';
import { WordleGrid } from './WordleGrid';

/** In wide windows the tries stand beside the keyboard. */
export function WordleSplitAside(props: GameAsideProps<WordleSession, WordleAction>) {
  const { width, short, state, effects, reducedMotion, colors } = props;
  return (
    <WordleGrid
      word={state.word}
      flippingRow={useRowReveal(state.word, reducedMotion)}
      effects={effects}
      width={width}
      largest={short ? 36 : 44}
      reducedMotion={reducedMotion}
      judge={colors.judge}
    />
  );
}
