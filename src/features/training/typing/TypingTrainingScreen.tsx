import { useEffect, useState } from 'react';
import { useStore } from 'zustand';

import { QuizHeader } from '@/features/lessonKit/session/QuizHeader';
import { loadTexts, useTranslation } from '@/locales/i18n';
import { usePageName } from '@/platform/pageFocus/pageFocus';
import { audioService } from '@/services/audio/audioService';
import { useSubpageBack } from '@/shell/chrome/useSubpageBack';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { useOnReturn } from '@/ui/layout/useOnReturn';
import { useFailureText } from '@/ui/states/useFailureText';

import { TrainingExitModal } from '../session/TrainingExitModal';
import { TrainingHeader } from '../session/TrainingHeader';
import { useFailureToast } from '../session/useFailureToast';
import { useTrainingExit } from '../session/useTrainingExit';
import { SetupChoice } from '../setup/SetupChoices';
import { TrainingSetup } from '../setup/TrainingSetup';
import { TYPING_V3_LEVELS, type TypingV3Level } from './levels';
import { TypingQuestion } from './TypingQuestion';
import { TypingResults } from './TypingResults';
import { createTypingTraining, type TypingTrainingState } from './typingTraining';

export type TypingActions = ReturnType<typeof createTypingTraining>['actions'];

export interface TypingPageProps {
  state: TypingTrainingState;
  actions: TypingActions;
}

/** Sentences to type in Thai script, level by level. */
export function TypingTrainingScreen() {
  const [{ store, actions }] = useState(createTypingTraining);
  const state = useStore(store);
  useEffect(() => {
    void actions.loadFigures();
    return actions.close;
  }, [actions]);
  useEffect(() => () => void audioService.stop().catch(() => {}), []);
  // Texts of the verdict on a sentence, which would else come only with it.
  useEffect(() => void loadTexts('basics'), []);
  useOnReturn(() => {
    if (store.getState().phase === 'setup') void actions.loadFigures();
  });
  return state.phase === 'setup' ? (
    <Setup state={state} actions={actions} />
  ) : (
    <Session state={state} actions={actions} />
  );
}

function Setup({ state, actions }: TypingPageProps) {
  const { t } = useTranslation('training');
  const { figures, isLoadingFigures, level, questionLimit, isStarting } = state;
  return (
    <TrainingSetup
      title={t('typingTraining.title')}
      description={t('typingTraining.subtitle')}
      hintKey="mode.continuousHint"
      stats={
        figures && {
          mastered: figures.masteredCount,
          total: figures.totalWords,
          due: figures.dueCount,
          learning: figures.totalStudied,
        }
      }
      statsLoading={isLoadingFigures}
      statLabels={{
        due: t('typingTraining.stats.dueReview'),
        learning: t('typingTraining.stats.totalStudied'),
      }}
      onRetryStats={() => void actions.loadFigures()}
      leadingSection={<LevelPicker level={level} onChange={actions.setLevel} />}
      showModePicker={false}
      trainingMode="normal"
      onModeChange={() => {}}
      questionLimit={questionLimit}
      onLimitChange={actions.setQuestionLimit}
      onStart={() => void actions.start()}
      starting={isStarting}
      startError={useStartError(state.startProblem)}
    />
  );
}

function useStartError(problem: TypingTrainingState['startProblem']): string | undefined {
  const { t } = useTranslation('training');
  const failure = useFailureText(problem?.kind === 'failed' ? problem.failure : null);
  if (problem?.kind === 'noSentences') return t('typingTraining.noSentences');
  return problem ? failure || t('typingTraining.failedToStart') : undefined;
}

interface LevelPickerProps {
  level: TypingV3Level;
  onChange: (level: TypingV3Level) => void;
}

function LevelPicker({ level, onChange }: LevelPickerProps) {
  const { t } = useTranslation('training');
  return (
    <SetupChoice title={t('typingTraining.selectLevel')}>
      <M3SegmentedControl
        label={t('typingTraining.selectLevel')}
        value={String(level)}
        onChange={(chosen) => onChange(Number(chosen) as TypingV3Level)}
        options={TYPING_V3_LEVELS.map((one) => ({
          value: String(one),
          label: `L${one}`,
          testID: `typing-level-${one}`,
        }))}
      />
    </SetupChoice>
  );
}

function Session({ state, actions }: TypingPageProps) {
  const { t } = useTranslation('training');
  const leave = useSubpageBack();
  const isRunning = state.phase === 'training' && state.stats.total > 0;
  const { requestExit, exitModalProps } = useTrainingExit({
    active: isRunning,
    onConfirmExit: isRunning ? actions.finishEarly : leave,
  });
  useFailureToast(useStartError(state.startProblem));
  const title = t('typingTraining.title');
  // A sentence to type has no heading.
  usePageName(title);
  return (
    <>
      {state.phase === 'training' ? (
        <>
          <QuizHeader
            title={title}
            onClose={requestExit}
            settings={{ typingHintsContext: 'typing' }}
            progress={(inHeader) => (
              <TrainingHeader
                inHeader={inHeader}
                mode="normal"
                currentIndex={state.currentIndex}
                totalQuestions={state.sentences.length}
              />
            )}
          />
          <TypingQuestion state={state} actions={actions} />
        </>
      ) : (
        <>
          <QuizHeader title={title} onClose={requestExit} />
          <TypingResults state={state} actions={actions} />
        </>
      )}
      <TrainingExitModal {...exitModalProps} />
    </>
  );
}
