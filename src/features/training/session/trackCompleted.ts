import { trackTrainingCompleted } from '@/services/telemetry';

import { accuracyOf } from './trainingStats';
import type { TrainingStats } from './types';

/** Tells analytics of a session that went to its end. */
export function trackCompleted(
  trainingType: string,
  { total, correct }: Pick<TrainingStats, 'total' | 'correct'>,
  durationSeconds?: number,
): void {
  trackTrainingCompleted({
    trainingType,
    totalQuestions: total,
    correctCount: correct,
    accuracy: accuracyOf({ total, correct }),
    durationSeconds,
  });
}
