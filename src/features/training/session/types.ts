/** "continuous": questions keep coming until the learner leaves. */
export type TrainingMode = 'normal' | 'continuous';

/** The running score of a session. */
export interface TrainingStats {
  /** Answered or skipped. */
  total: number;
  correct: number;
  /** Right answers in a row. */
  streak: number;
  maxStreak: number;
}
