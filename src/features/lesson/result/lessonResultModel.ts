export interface LessonResultModel {
  /** Per cent. */
  accuracy: number;
  /** Absent without a pass mark. */
  passed?: boolean;
  evaluationKey: `evaluation.${'almostPassed' | 'perfect' | 'excellent' | 'good' | 'keepGoing' | 'tryHarder'}`;
  motivationKey: `complete.motivation${'High' | 'Mid' | 'Low'}`;
  scoreLabelKey: 'complete.yourScore' | 'complete.accuracy';
  /** XP, unless the learner missed the pass mark. */
  reward: { kind: 'passing'; passingScore: number; gap: number } | { kind: 'xp'; xp: number | null };
}

interface LessonOutcome {
  correctCount: number;
  totalCount: number;
  passingScore?: number;
  /** null until the server has answered. */
  xpEarned?: number | null;
}

function evaluationOf(accuracy: number): LessonResultModel['evaluationKey'] {
  if (accuracy >= 95) return 'evaluation.perfect';
  if (accuracy >= 85) return 'evaluation.excellent';
  if (accuracy >= 70) return 'evaluation.good';
  return accuracy >= 60 ? 'evaluation.keepGoing' : 'evaluation.tryHarder';
}

function motivationOf(accuracy: number): LessonResultModel['motivationKey'] {
  if (accuracy >= 85) return 'complete.motivationHigh';
  return accuracy >= 60 ? 'complete.motivationMid' : 'complete.motivationLow';
}

/** How a lesson or a session is judged to its learner's face. */
export function buildLessonResultModel({
  correctCount,
  totalCount,
  passingScore,
  xpEarned = null,
}: LessonOutcome): LessonResultModel {
  const accuracy = totalCount > 0 ? Math.round((100 * correctCount) / totalCount) : 0;
  if (passingScore !== undefined && accuracy < passingScore) {
    return {
      accuracy,
      passed: false,
      evaluationKey: 'evaluation.almostPassed',
      motivationKey: 'complete.motivationLow',
      scoreLabelKey: 'complete.yourScore',
      reward: { kind: 'passing', passingScore, gap: passingScore - accuracy },
    };
  }
  return {
    accuracy,
    ...(passingScore !== undefined && { passed: true }),
    evaluationKey: evaluationOf(accuracy),
    motivationKey: motivationOf(accuracy),
    scoreLabelKey: 'complete.accuracy',
    reward: { kind: 'xp', xp: xpEarned },
  };
}
