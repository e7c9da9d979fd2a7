import { useTranslation } from '@/locales/i18n';

import { FadeInView } from './FadeInView';
import { TrainingResults } from './TrainingResults';
import { sessionResultContent } from './trainingStats';
import type { TrainingStats } from './types';

interface SessionResultsProps {
  stats: TrainingStats;
  seconds: number;
  onRestart: () => void;
  onBack: () => void;
}

/** How a session of sounds or syllables went. */
export function SessionResults({ stats, seconds, onRestart, onBack }: SessionResultsProps) {
  const { t } = useTranslation('training');
  return (
    <FadeInView durationMs={300} style={{ flex: 1 }}>
      <TrainingResults
        {...sessionResultContent(stats, seconds, t)}
        title={t('stats.completed')}
        heroTitle={t('stats.accuracyLabel')}
        restartLabel={t('common.startTraining')}
        onRestart={onRestart}
        backLabel={t('common.back')}
        onBack={onBack}
      />
    </FadeInView>
  );
}
