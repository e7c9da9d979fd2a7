import { View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { useContentLocale } from '@/features/courseContent/useContentLocale';
import { useTranslation } from '@/locales/i18n';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { NumberHero } from '@/ui/numbers/NumberHero';

import type { LessonResultModel } from './lessonResultModel';

interface ScoreHeroProps {
  correctCount: number;
  totalCount: number;
  /** The reward stays unknown. */
  persistFailed?: boolean;
  model: LessonResultModel;
}

/** How many answers were right, and what they earned. */
export function ScoreHero({ correctCount, totalCount, persistFailed = false, model }: ScoreHeroProps) {
  const { t } = useTranslation('course');
  const isCompact = useWindowSize().tier === 'compact';
  const texts = chromeV3(useContentLocale());
  const { accuracy, reward, scoreLabelKey } = model;
  const count = `${correctCount}/${totalCount}`;

  const rewardFigure =
    reward.kind === 'passing'
      ? {
          value: reward.passingScore,
          percent: true,
          label: `${t('complete.passingScore')} · ${t('complete.needMore', { percent: reward.gap })}`,
        }
      : {
          value: reward.xp === null ? '…' : `+${reward.xp}`,
          label: `${t('complete.xpEarned')} · ${t('complete.baseReward')}`,
        };

  let saidReward = t('complete.xpEarned');
  if (reward.kind === 'passing') {
    saidReward = `${t('complete.passingScore')} ${reward.passingScore}%, ${t('complete.needMore', { percent: reward.gap })}`;
  } else if (reward.xp !== null) saidReward += ` +${reward.xp}`;
  else if (!persistFailed) saidReward += ` ${texts.shellSaving}`;

  return (
    <View
      testID="course-complete-score"
      accessible
      accessibilityLabel={[
        `${t(scoreLabelKey)} ${accuracy}%`,
        `${count} ${t('complete.questionUnit')}`,
        saidReward,
      ].join(', ')}
    >
      <NumberHero
        title={t(scoreLabelKey)}
        primary={{ value: accuracy, percent: true }}
        secondary={[{ value: count, label: t('complete.questionUnit') }, rewardFigure]}
        secondaryRow={!isCompact}
      />
    </View>
  );
}
