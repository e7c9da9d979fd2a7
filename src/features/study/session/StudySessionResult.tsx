import { buildLessonResultModel } from '@/features/lesson/result/lessonResultModel';
import { ScoreHero } from '@/features/lesson/result/ScoreHero';
import { useTranslation } from '@/locales/i18n';
import { isSecondTap } from '@/ui/buttons/doubleTap';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { StatusScaffold } from '@/ui/states/StatusScaffold';

import { STATUS_TOP } from './statusViews';

interface StudySessionResultProps {
  /** Of the session. */
  title: string;
  correctCount: number;
  totalCount: number;
  xpEarned: number | null;
  retryLabel: string;
  onRetry: () => void;
  continueLabel: string;
  onContinue: () => void;
}

/** How a review went, after its first round and at its end. */
export function StudySessionResult(props: StudySessionResultProps) {
  const { title, correctCount, totalCount, retryLabel, onRetry, continueLabel, onContinue } = props;
  const { t } = useTranslation('course');
  const model = buildLessonResultModel(props);
  return (
    <StatusScaffold
      testID="study-result"
      mark="tiko"
      title={t(model.evaluationKey)}
      description={`${t('complete.congratulations', { title })}\n${t(model.motivationKey)}`}
      contentTop={STATUS_TOP}
      hero={<ScoreHero correctCount={correctCount} totalCount={totalCount} model={model} />}
      primaryAction={
        <PrimaryButton tone="primary" icon="replay" testID="study-result-retry" onPress={onRetry}>
          {retryLabel}
        </PrimaryButton>
      }
      secondaryActions={
        <SecondaryPressable
          size="lg"
          testID="study-result-continue"
          // The last question's button stood here, and the result would be gone unseen.
          onPress={(event) => !isSecondTap(event) && onContinue()}
        >
          {continueLabel}
        </SecondaryPressable>
      }
    />
  );
}
