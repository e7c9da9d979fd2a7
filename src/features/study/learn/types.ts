import type { RefObject } from 'react';

import type { LearnWordEntry } from '../session/types';
import type { LearnShadowingState } from './shadowing/useLearnShadowing';

/** A word of the set. */
export interface LearnSessionWord {
  entry: LearnWordEntry;
  /** The meaning that is taught. */
  senseKey?: string | null;
  /** The learner has had its page. */
  studied: boolean;
}

export type LearnSheet = 'shadowing' | 'sessionWords' | null;

/** What the word card and the bar below it share. */
export interface LearnWordController {
  /** In the set's order. */
  sessionWords: LearnSessionWord[];
  /** Of the word being studied. */
  currentIndex: number;
  /** Shown in its place for a while. */
  revisitEntry: LearnSessionWord | null;
  setRevisitEntry: (word: LearnSessionWord | null) => void;
  stopBrainwash: () => void;
  sheet: LearnSheet;
  setSheet: (sheet: LearnSheet) => void;
  shadowing: LearnShadowingState;
  /** So that a recording can stop the word from sounding by itself. */
  autoPlayTimerRef: RefObject<ReturnType<typeof setTimeout> | null>;
  setSaved: (globalWordId: string, inVocabularyBook: boolean) => void;
}
