import type { ReactNode } from 'react';

import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { learnRouteContentInsetTop } from '@/features/lessonKit/session/routeHelpers';
import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { StatusScaffold } from '@/ui/states/StatusScaffold';

import {
  hasLessonResultPrimaryAction,
  hasLessonResultSecondaryActions,
  type LessonResultMoves,
  LessonResultPrimaryAction,
  LessonResultSecondaryActions,
} from './LessonResultActions';
import { buildLessonResultModel } from './lessonResultModel';
import { hasLessonResultRecommendations, LessonResultRecommendations } from './LessonResultRecommendations';
import { ScoreHero } from './ScoreHero';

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
