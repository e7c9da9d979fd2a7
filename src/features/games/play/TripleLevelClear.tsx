import { useState } from 'react';

import type { GamesApiError } from '../api';
import { LevelClearToast } from '../boards/word-triple-match/LevelClearToast';
import { engine, type TripleState } from '../engines/word-triple-match/engine';
import { useDialogPause } from '../session/useDialogPause';
import type { PauseControl } from '../types';

interface TripleLevelClearProps {
  /** The engine's. */
  state: object;
  dealError: GamesApiError | null;
  onSettle: () => void;
  pauseControl: PauseControl;
}

/** Between two levels, until the next one's words are there. */
export function TripleLevelClear({ state, dealError, onSettle, pauseControl }: TripleLevelClearProps) {
  const { batchesCompleted, outcomes, score, config } = state as TripleState;
  const cleared = Object.keys(outcomes).length;
  /** What had been cleared when the level began. */
  const [level, setLevel] = useState({ batchesCompleted, cleared: 0 });
  if (level.batchesCompleted !== batchesCompleted) setLevel({ batchesCompleted, cleared });

  const isCleared = engine.needsDeal(state as TripleState);
  useDialogPause(isCleared, pauseControl);
  return (
    <LevelClearToast
      visible={isCleared && !dealError}
      level={batchesCompleted + 1}
      score={score}
      wordsCleared={cleared - level.cleared}
      timerSeconds={config.timeAttackSeconds}
      onSettle={onSettle}
    />
  );
}
