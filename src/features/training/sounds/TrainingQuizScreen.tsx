import { useLocalSearchParams } from 'expo-router';
import { type ReactNode, useEffect, useEffectEvent } from 'react';

import { QuizHeader } from '@/features/lessonKit/session/QuizHeader';
import { useTranslation } from '@/locales/i18n';
import { useSubpageBack } from '@/shell/chrome/useSubpageBack';
import { firstParam } from '@/shell/routing/routeQuery';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { EmptyState, ErrorState, LoadingState } from '@/ui/states/PageFlowState';
import { useFailureText } from '@/ui/states/useFailureText';

import { SessionResults } from '../session/SessionResults';
import { TrainingExitModal } from '../session/TrainingExitModal';
import { useFailureToast } from '../session/useFailureToast';
import { useTrainingExit } from '../session/useTrainingExit';
import { RunningQuiz } from './RunningQuiz';
import { masteredKeyOf, titleKeyOf } from './soundTexts';
import { SOUND_TYPES, type SoundType } from './types';
import { type IpaTraining, useIpaTraining } from './useIpaTraining';

/** Asks for the sounds that words lack in their readings. */
export function TrainingQuizScreen() {
  const params = useLocalSearchParams();
  const asked = firstParam(params.type) ?? 'initials';
  const type = SOUND_TYPES.find((one) => one === asked);
  const unitId = firstParam(params.unitId);
  if (!type) return <UnknownType />;
  return (
    <Quiz
      key={`${type}|${unitId}`}
      type={type}
      unitId={unitId}
      isContinuous={firstParam(params.mode) === 'continuous'}
      limit={Number(firstParam(params.limit)) || undefined}
    />
  );
}

function BackButton() {
  const { t } = useTranslation('common');
  const goBack = useSubpageBack();
  return (
    <SecondaryPressable size="lg" onPress={() => goBack()}>
      {t('back')}
    </SecondaryPressable>
  );
}

function UnknownType() {
  const { t } = useTranslation('common');
  return (
    <>
      <QuizHeader title={t('error')} />
      <ErrorState title={t('error')} action={<BackButton />} />
    </>
  );
}

interface QuizProps {
  type: SoundType;
  unitId?: string;
  isContinuous: boolean;
  /** Of questions; the usual number without it. */
  limit?: number;
}

function Quiz({ type, unitId, isContinuous, limit }: QuizProps) {
  const { t } = useTranslation('training');
  const training = useIpaTraining(type, unitId);
  const begin = useEffectEvent(() => {
    void training.startTraining({ mode: isContinuous ? 'continuous' : 'normal', limit });
  });
  useEffect(() => begin(), []);

  const leave = useSubpageBack();
  const isRunning = training.phase === 'quiz' && training.stats.total > 0;
  const { requestExit, exitModalProps } = useTrainingExit({
    active: isRunning,
    onConfirmExit: isRunning ? training.confirmExit : leave,
  });
  const title = t(titleKeyOf(type));
  const header = <QuizHeader title={title} onClose={requestExit} />;

  function page(): ReactNode {
    if (training.phase === 'setup' || training.isLoading) {
      return (
        <>
          {header}
          <Start type={type} training={training} />
        </>
      );
    }
    if (training.phase === 'results') {
      return (
        <>
          {header}
          <Results training={training} onBack={leave} />
        </>
      );
    }
    return <RunningQuiz type={type} training={training} title={title} onClose={requestExit} />;
  }
  return (
    <>
      {page()}
      <TrainingExitModal {...exitModalProps} />
    </>
  );
}

interface PartProps {
  type: SoundType;
  training: IpaTraining;
}

/** Until there are questions, or in their place. */
function Start({ type, training }: PartProps) {
  const { t } = useTranslation(['training', 'common']);
  const failure = useFailureText(training.error);
  switch (training.startStatus) {
    case 'error':
      return (
        <ErrorState
          title={t('common:error')}
          description={failure ?? undefined}
          onRetry={() => void training.restart()}
          action={<BackButton />}
        />
      );
    case 'empty':
      return <EmptyState icon="emoji_events" title={t(masteredKeyOf(type))} action={<BackButton />} />;
    default:
      return <LoadingState label={t('common:loading')} />;
  }
}

function Results({ training, onBack }: { training: IpaTraining; onBack: () => void }) {
  const { t } = useTranslation(['training', 'common']);
  const failure = useFailureText(training.error);
  useFailureToast(training.startStatus === 'error' ? failure || t('common:error') : null);
  return (
    <SessionResults
      stats={training.stats}
      seconds={training.timeSpent}
      onRestart={() => void training.restart()}
      onBack={onBack}
    />
  );
}
