import type { TrainingMode } from '../session/types';

/** What a learner has done of one kind of training. */
export interface TrainingProgress {
  mastered: number;
  total: number;
  due: number;
  learning: number;
}

/** How the next session goes. The screen around the set-up page keeps it. */
export interface TrainingChoices {
  trainingMode: TrainingMode;
  questionLimit: number;
}
