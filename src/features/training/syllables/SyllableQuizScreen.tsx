import { router, useLocalSearchParams } from 'expo-router';
import { type ReactNode, useEffect, useState } from 'react';
import { useStore } from 'zustand';

import { QuizHeader } from '@/features/lessonKit/session/QuizHeader';
import { useTranslation } from '@/locales/i18n';
import { audioService } from '@/services/audio/audioService';
import { firstParam } from '@/shell/routing/routeQuery';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { useOnReturn } from '@/ui/layout/useOnReturn';
import { EmptyState, ErrorState, LoadingState } from '@/ui/states/PageFlowState';

import { FadeInView } from '../session/FadeInView';
import { SessionResults } from '../session/SessionResults';
import { TrainingAnswerFeedback } from '../session/TrainingAnswerFeedback';
import { TrainingExitModal } from '../session/TrainingExitModal';
import { TrainingHeader } from '../session/TrainingHeader';
import { TrainingQuestionShell } from '../session/TrainingQuestionShell';
import type { TrainingMode } from '../session/types';
import { useTrainingExit } from '../session/useTrainingExit';
import { learnersAnswerText, rightAnswerText } from './answerTexts';
import { NothingToPractise } from './NothingToPractise';
import { resolveSilentLetterPositions, spokenSyllablesOf, transcriptionOf } from './questionFields';
import { SyllableAnalysisPanel } from './SyllableAnalysisPanel';
import { SyllableSlicer } from './SyllableSlicer';
import { createSyllableTraining, type SyllableRoute, type SyllableTrainingState } from './syllableTraining';

const QUESTION_TYPE = 'syllable-training';

/** Words to cut into syllables. Another address is another session. */
export function SyllableQuizScreen() {
  const params = useLocalSearchParams();
  const mode = (firstParam(params.mode) ?? 'normal') as TrainingMode;
  const limit = Number(firstParam(params.limit)) || undefined;
  const unitId = firstParam(params.unitId);
  return <Quiz key={`${mode}|${limit}|${unitId}`} route={{ mode, limit, unitId }} />;
}

function leaveFor(unitId?: string): void {
  if (router.canGoBack()) router.back();
  else router.replace({ pathname: '/training/syllable', params: unitId ? { unitId } : {} });
}

function useSyllableTraining(route: SyllableRoute) {
  const [{ store, actions }] = useState(() => createSyllableTraining(route));
  const state = useStore(store);
  useEffect(() => {
    void actions.start();
    return actions.close;
  }, [actions]);
  useEffect(() => () => void audioService.stop().catch(() => {}), []);
  // Whoever had nothing to practise may have learned words or changed their settings elsewhere.
  useOnReturn(() => {
    if (store.getState().phase.kind === 'empty') void actions.reload();
  });
  return { state, actions };
}

type Actions = ReturnType<typeof createSyllableTraining>['actions'];

function Quiz({ route }: { route: SyllableRoute }) {
  const { t } = useTranslation('training');
  const { state, actions } = useSyllableTraining(route);
  const { phase, stats } = state;
  const leave = () => leaveFor(route.unitId);
  const isRunning = phase.kind === 'quiz' && stats.total > 0;
  const { requestExit, exitModalProps } = useTrainingExit({
    active: isRunning,
    onConfirmExit: isRunning ? actions.finishEarly : leave,
  });
  const title = t('modules.syllable.name');

  function page(): ReactNode {
    switch (phase.kind) {
      case 'quiz':
        return <RunningQuiz state={state} actions={actions} />;
      case 'results':
        return (
          <SessionResults
            stats={stats}
            seconds={phase.seconds}
            onRestart={() => void actions.start()}
            onBack={leave}
          />
        );
      default:
        return <Start phase={phase} onReload={() => void actions.reload()} onLeave={leave} />;
    }
  }
  return (
    <>
      <QuizHeader
        title={title}
        onClose={requestExit}
        {...(phase.kind === 'quiz' && { settings: {}, progress: progressOf(state, route.mode) })}
      />
      {page()}
      <TrainingExitModal {...exitModalProps} />
    </>
  );
}

const progressOf =
  ({ questions, currentIndex }: SyllableTrainingState, mode: TrainingMode) =>
  (inHeader: boolean) => {
    const question = questions[currentIndex];
    const { id, thai, translation } = question.word;
    return (
      <TrainingHeader
        inHeader={inHeader}
        mode={mode}
        currentIndex={currentIndex}
        totalQuestions={questions.length}
        reportContext={{
          wordId: id,
          wordThai: thai,
          wordIpa: transcriptionOf(question),
          wordTranslation: translation,
          questionType: QUESTION_TYPE,
        }}
      />
    );
  };

interface StartProps {
  phase: Exclude<SyllableTrainingState['phase'], { kind: 'quiz' | 'results' }>;
  onReload: () => void;
  onLeave: () => void;
}

/** Until there are questions, or in their place. */
function Start({ phase, onReload, onLeave }: StartProps) {
  const { t } = useTranslation(['training', 'common']);
  const back = (
    <SecondaryPressable size="lg" onPress={() => onLeave()}>
      {t('common.back')}
    </SecondaryPressable>
  );
  if (phase.kind === 'loading') return <LoadingState label={t('common.loading')} />;
  if (phase.kind === 'failed') {
    const message = phase.isOffline ? t('common:networkCheckRetry') : phase.message;
    return <ErrorState title={t('common:error')} description={message} onRetry={onReload} action={back} />;
  }
  if (!phase.empty) {
    return <EmptyState icon="emoji_events" title={t('congrats.noReview')} action={back} />;
  }
  return <NothingToPractise empty={phase.empty} onSwitched={onReload} back={back} />;
}

interface RunningQuizProps {
  state: SyllableTrainingState;
  actions: Actions;
}

function RunningQuiz({ state, actions }: RunningQuizProps) {
  const { questions, currentIndex, answer, isMoving } = state;
  const question = questions[currentIndex];
  const { id, word } = question;
  return (
    <FadeInView durationMs={250} style={{ flex: 1 }}>
      <TrainingQuestionShell
        questionKey={`${currentIndex}-${id}`}
        questionType={QUESTION_TYPE}
        phoneFit={!answer}
        onSkip={answer ? undefined : () => void actions.skip()}
        after={
          answer && (
            <TrainingAnswerFeedback
              isCorrect={answer.isCorrect}
              correctAnswer={rightAnswerText(question)}
              userAnswer={learnersAnswerText(answer.details)}
              wordId={word.id}
              questionType={QUESTION_TYPE}
              wordInfo={{
                thai: word.thai,
                ipa: transcriptionOf(question) ?? '',
                chinese: word.translation ?? '',
              }}
              showWordInfoSummary={false}
              haptic={false} // the question itself does it
              continueDisabled={isMoving}
              onContinue={() => void actions.goOn()}
              customContent={
                <SyllableAnalysisPanel
                  compact
                  thaiWord={word.thai}
                  audioUrl={word.audioUrl}
                  thaiSegments={question.thai_segments ?? []}
                  pronunciationSegments={spokenSyllablesOf(question)}
                  toneAnswers={question.tone_answer}
                  userAnswerDetails={answer.details}
                  showComparison={!answer.isCorrect}
                  correctSilentPositions={resolveSilentLetterPositions(question)}
                />
              }
            />
          )
        }
      >
        <FadeInView key={id} durationMs={200}>
          <SyllableSlicer
            question={question}
            showInstruction={currentIndex === 0}
            onComplete={actions.answer}
          />
        </FadeInView>
      </TrainingQuestionShell>
    </FadeInView>
  );
}
