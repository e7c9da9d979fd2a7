import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useContentLocale } from '@/features/course/components/useContentLocale';
import { chromeV3 } from '@/features/course/texts/chromeV3';
import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { StatusScaffold } from '@/ui/states/StatusScaffold';

import type { LevelColors } from '../kit/levelColors';
import { learnRouteContentInsetTop } from '../runner/routeHelpers';
import {
  hasLessonResultPrimaryAction,
  hasLessonResultSecondaryActions,
  type LessonResultMoves,
  LessonResultPrimaryAction,
  LessonResultSecondaryActions,
} from './LessonResultActions';
import { buildLessonResultModel, type LessonResultModel } from './lessonResultModel';
import { hasLessonResultRecommendations, LessonResultRecommendations } from './LessonResultRecommendations';

interface LessonResultProps extends LessonResultMoves {
  /** Of the lesson. */
  title: string;
  correctCount: number;
  totalCount: number;
  /** null until the server has answered. */
  xpEarned: number | null;
  persistFailed: boolean;
  passingScore?: number;
  learnedWordCount: number;
  unitId: string;
  levelTheme?: LevelColors;
  /** At the end of the page's sheet. */
  footer?: ReactNode;
}

/** What the learner sees after the last step. */
export function LessonResultV3(props: LessonResultProps) {
  const { title, learnedWordCount, unitId, footer } = props;
  const { t } = useTranslation('course');
  const insets = useSafeAreaInsets();
  const model = buildLessonResultModel(props);
  const { passed, accuracy } = model;

  const firstLine = passed === false ? t('complete.almostPassed') : t('complete.congratulations', { title });
  const primary = { ...props, passed };
  const secondary = { ...props, passed, accuracy };
  return (
    <StatusScaffold
      testID="course-complete"
      mark="tiko"
      title={t(model.evaluationKey)}
      description={`${firstLine}\n${t(model.motivationKey)}`}
      contentTop={learnRouteContentInsetTop(insets.top) + 16}
      hero={<ScoreHero {...props} model={model} />}
      sheetTop={
        hasLessonResultRecommendations(passed, learnedWordCount) ? (
          <LessonResultRecommendations passed={passed} learnedWordCount={learnedWordCount} unitId={unitId} />
        ) : undefined
      }
      primaryAction={
        hasLessonResultPrimaryAction(primary) ? <LessonResultPrimaryAction {...primary} /> : undefined
      }
      secondaryActions={
        hasLessonResultSecondaryActions(secondary) ? (
          <LessonResultSecondaryActions {...secondary} />
        ) : undefined
      }
      sheet={footer}
    />
  );
}

type ScoreHeroProps = LessonResultProps & { model: LessonResultModel };

function ScoreHero({ correctCount, totalCount, persistFailed, model }: ScoreHeroProps) {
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
