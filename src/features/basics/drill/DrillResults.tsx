import { TrainingResults } from '@/features/training/session/TrainingResults';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { formatTime } from '@/ui/numbers/formatTime';
import { StatusScaffold } from '@/ui/states/StatusScaffold';

import type { DrillSummary } from './drillScore';

const CONTENT_TOP = 40;

interface DrillResultsProps {
  summary: DrillSummary;
  onRestart: () => void;
  onBack: () => void;
}

export function DrillResults({ summary, onRestart, onBack }: DrillResultsProps) {
  const { t } = useTranslation(['basics', 'training']);
  const { accuracy, answered, firstTryCorrect, durationMs } = summary;
  if (accuracy === null) {
    return (
      <StatusScaffold
        testID="basics-drill-no-answers"
        mark="tiko"
        title={t('basics:results.noAnswers')}
        contentTop={CONTENT_TOP}
        primaryAction={
          <PrimaryButton tone="primary" icon="refresh" testID="basics-drill-restart" onPress={onRestart}>
            {t('basics:results.again')}
          </PrimaryButton>
        }
      />
    );
  }
  return (
    <TrainingResults
      title={t('training:stats.completed')}
      heroTitle={t('basics:results.accuracy')}
      accuracy={Math.round(accuracy * 100)}
      secondary={[
        { value: firstTryCorrect, unit: `/ ${answered}`, label: t('basics:results.firstTry') },
        { value: formatTime(Math.round(durationMs / 1000)), label: t('basics:results.duration') },
      ]}
      restartLabel={t('basics:results.again')}
      onRestart={onRestart}
      backLabel={t('training:common.back')}
      onBack={onBack}
      contentTop={CONTENT_TOP}
    />
  );
}
