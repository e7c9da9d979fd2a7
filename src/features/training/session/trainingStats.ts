import type { TFunction } from 'i18next';

import { formatTime } from '@/ui/numbers/formatTime';

import type { TrainingStats } from './types';

export const NO_ANSWERS: TrainingStats = { total: 0, correct: 0, streak: 0, maxStreak: 0 };

/** The score after one more answer. Other fields of the record stay. */
export function withAnswer<Stats extends TrainingStats>(stats: Stats, isCorrect: boolean): Stats {
  const streak = isCorrect ? stats.streak + 1 : 0;
  return {
    ...stats,
    total: stats.total + 1,
    correct: stats.correct + (isCorrect ? 1 : 0),
    streak,
    maxStreak: Math.max(stats.maxStreak, streak),
  };
}

/** A skipped question counts like a wrong answer. */
export const withSkip = <Stats extends TrainingStats>(stats: Stats): Stats => withAnswer(stats, false);

/** In per cent. */
export const accuracyOf = ({ total, correct }: Pick<TrainingStats, 'total' | 'correct'>): number =>
  total === 0 ? 0 : Math.round((100 * correct) / total);

const MOTIVATIONS = [
  [90, 'stats.motivationExcellent'],
  [70, 'stats.motivationGood'],
  [50, 'stats.motivationFair'],
  [0, 'stats.motivationNeedsPractice'],
] as const;

/** What a result page shows of a session. */
export function sessionResultContent(stats: TrainingStats, seconds: number, t: TFunction<'training'>) {
  const { total, correct, maxStreak } = stats;
  const accuracy = accuracyOf(stats);
  const [, motivation] = MOTIVATIONS.find(([least]) => accuracy >= least)!;
  return {
    accuracy,
    description: t(motivation),
    secondary: [
      { value: correct, unit: `/ ${total}`, label: t('ipaFillBlank.statsCorrect') },
      { value: formatTime(seconds), label: t('stats.timeSpent') },
      { value: maxStreak, label: t('ipaFillBlank.statsStreak') },
    ],
  };
}
