import { useEffect, useState } from 'react';
import { useStore } from 'zustand';

import { createIpaTraining } from './ipaTraining';
import type { SoundType } from './types';

/** A screen's own training, with the learner's progress. The kind of sound and the unit stay the same. */
export function useIpaTraining(type: SoundType | null, unitId?: string) {
  const [{ store, actions }] = useState(() => createIpaTraining(type, unitId));
  const state = useStore(store);
  const { refetchProgress } = actions;
  useEffect(() => void refetchProgress(), [refetchProgress]);

  const { lastResult, questions, currentIndex } = state;
  return {
    ...state,
    ...actions,
    currentQuestion: questions.at(currentIndex),
    timeSpent: lastResult?.timeSpent ?? 0,
  };
}

export type IpaTraining = ReturnType<typeof useIpaTraining>;
