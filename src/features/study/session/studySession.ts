import { createStore } from 'zustand/vanilla';

import { createLearnSteps } from './learnSteps';
import { createReviewRounds } from './reviewRounds';
import { createSessionSet } from './sessionSet';
import type { StudySession } from './sessionState';
import type { StudySessionRoute } from './types';

/** One run through one set. A screen makes its own, and loads the set once it stands. */
export const createStudySession = (route: StudySessionRoute) =>
  createStore<StudySession>()((...store) => ({
    ...createSessionSet(route)(...store),
    ...createReviewRounds(...store),
    ...createLearnSteps(...store),
  }));
