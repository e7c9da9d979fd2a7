import { router, useLocalSearchParams } from 'expo-router';

import { useTranslation } from '@/locales/i18n';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { firstParam } from '@/shell/routing/routeQuery';
import { useOnReturn } from '@/ui/layout/useOnReturn';
import { LoadingState } from '@/ui/states/PageFlowState';

import { FadeInView } from '../session/FadeInView';
import { TrainingSetup } from '../setup/TrainingSetup';
import { SoundGrid } from './SoundGrid';
import { masteredKeyOf, titleKeyOf } from './soundTexts';
import type { SoundFigures, SoundType } from './types';
import { useIpaTraining } from './useIpaTraining';

const HINTS = {
  initials: 'mode.continuousHintInitials',
  vowels: 'mode.continuousHintVowels',
  finals: 'mode.continuousHintFinals',
} as const;

function figuresOf(stats: SoundFigures) {
  const { masteredCount: mastered = 0, learningCount: learning = 0, dueCount: due = 0, newCount = 0 } = stats;
  return { mastered, learning, due, total: stats.total ?? mastered + learning + newCount };
}

/** What the learner knows of one kind of sound, and the way into its quiz. */
export function IpaTrainingSetupScreen({ type }: { type: SoundType }) {
  const unitId = firstParam(useLocalSearchParams().unitId);
  const { t } = useTranslation('training');
  const training = useIpaTraining(type, unitId);
  const { progressStats, letterMastery, trainingMode, questionLimit } = training;
  useOnReturn(() => void training.refetchProgress());

  const start = () =>
    router.push({
      pathname: '/training/quiz',
      params: { type, mode: trainingMode, limit: String(questionLimit), ...(unitId && { unitId }) },
    });
  if (training.isProgressPending) {
    // The figures and the grid stand above the choices, which would jump away from under a finger.
    return (
      <FadeInView key="pending" durationMs={300} style={{ flex: 1 }}>
        <SubpageTopBar mode="list" title={t(titleKeyOf(type))} />
        <LoadingState />
      </FadeInView>
    );
  }
  return (
    <FadeInView key="setup" durationMs={300} style={{ flex: 1 }}>
      <TrainingSetup
        title={t(titleKeyOf(type))}
        hintKey={HINTS[type]}
        stats={progressStats && figuresOf(progressStats)}
        statsError={training.progressError}
        onRetryStats={() => void training.refetchProgress()}
        grid={
          progressStats &&
          letterMastery.length > 0 && <SoundGrid type={type} cells={letterMastery} stats={progressStats} />
        }
        allMastered={training.allMastered}
        emptyTitle={t(masteredKeyOf(type))}
        onRandomReview={start}
        trainingMode={trainingMode}
        questionLimit={questionLimit}
        onModeChange={training.setTrainingMode}
        onLimitChange={training.setQuestionLimit}
        onStart={start}
      />
    </FadeInView>
  );
}

export const InitialsTrainingScreen = () => <IpaTrainingSetupScreen type="initials" />;
export const VowelsTrainingScreen = () => <IpaTrainingSetupScreen type="vowels" />;
export const FinalsTrainingScreen = () => <IpaTrainingSetupScreen type="finals" />;
