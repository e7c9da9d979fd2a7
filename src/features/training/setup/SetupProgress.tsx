import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { InlineErrorBanner } from '@/ui/states/InlineErrorBanner';
import { Spinner } from '@/ui/states/Spinner';

import type { TrainingProgress } from './types';

export interface SetupProgressProps {
  stats?: TrainingProgress | null;
  statsLoading?: boolean;
  statsError?: boolean;
  onRetryStats: () => void;
  /** In place of the usual names of these figures. */
  statLabels?: { due?: string; learning?: string };
}

/** How far the learner is, or that this couldn't be found out. */
export function SetupProgress(props: SetupProgressProps) {
  const content = useProgress(props);
  return content && <View style={{ marginTop: 20 }}>{content}</View>;
}

function useProgress({ stats, statsLoading, statsError, onRetryStats, statLabels }: SetupProgressProps) {
  const { t } = useTranslation(['training', 'common']);
  if (statsError) {
    return (
      <InlineErrorBanner
        testID="training-stats-error"
        message={t('progress.loadFailed')}
        retryLabel={t('common:retry')}
        retryTestID="training-stats-error-retry"
        onRetry={onRetryStats}
      />
    );
  }
  if (statsLoading) return <Spinner size={20} style={{ alignSelf: 'flex-start' }} />;
  if (!stats) return null;
  return (
    <NumberHero
      titleLevel={2}
      testID="training-setup-hero"
      title={t('progress.title')}
      primary={{ value: stats.mastered, unit: `/ ${stats.total}` }}
      secondary={[
        { value: stats.due, label: statLabels?.due ?? t('progress.dueReview') },
        { value: stats.learning, label: statLabels?.learning ?? t('progress.learning') },
      ]}
    />
  );
}
