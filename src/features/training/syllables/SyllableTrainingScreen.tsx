import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useApi } from '@/services/useApi';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { firstParam } from '@/shell/routing/routeQuery';
import { useOnReturn } from '@/ui/layout/useOnReturn';
import { LoadingState } from '@/ui/states/PageFlowState';

import { FadeInView } from '../session/FadeInView';
import type { TrainingMode } from '../session/types';
import { TrainingSetup } from '../setup/TrainingSetup';
import type { TrainingProgress } from '../setup/types';
import { fetchSyllableSession } from './api';
import type { SyllableFigures } from './types';

function progressOf(figures: SyllableFigures): TrainingProgress {
  const { masteredCount = 0, learningCount = 0, dueCount = 0, totalStudied = 0, newCount = 0 } = figures;
  return { mastered: masteredCount, learning: learningCount, due: dueCount, total: totalStudied + newCount };
}

/** How well the learner cuts words into syllables, and the way into the practice. */
export function SyllableTrainingScreen() {
  const unitId = firstParam(useLocalSearchParams().unitId);
  const { t } = useTranslation('training');
  const [trainingMode, setTrainingMode] = useState<TrainingMode>('normal');
  const [questionLimit, setQuestionLimit] = useState(10);
  const session = useApi(() => fetchSyllableSession({ limit: 0, unitId }), [unitId]);
  useOnReturn(() => void session.refetch());

  const title = t('modules.syllable.name');
  if (session.isLoading) {
    // The figures stand above the choices, which would jump away from under a finger.
    return (
      <>
        <SubpageTopBar mode="list" title={title} />
        <LoadingState />
      </>
    );
  }
  const stats = session.data?.stats;
  return (
    <FadeInView durationMs={300} style={{ flex: 1 }}>
      <TrainingSetup
        title={title}
        description={t('modules.syllable.description')}
        hintKey="mode.continuousHintSyllable"
        stats={stats && progressOf(stats)}
        statsError={session.error !== null}
        onRetryStats={() => void session.refetch()}
        trainingMode={trainingMode}
        questionLimit={questionLimit}
        onModeChange={setTrainingMode}
        onLimitChange={setQuestionLimit}
        onStart={(mode, limit) =>
          router.push({
            pathname: '/training/syllable-quiz',
            params: { mode, limit: String(limit), ...(unitId && { unitId }) },
          })
        }
      />
    </FadeInView>
  );
}
