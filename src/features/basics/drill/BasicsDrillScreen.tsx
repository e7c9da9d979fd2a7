import { router, useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';

import { ExitConfirmModal } from '@/features/lessonKit/session/ExitConfirmModal';
import { QuizHeader } from '@/features/lessonKit/session/QuizHeader';
import { TrainingHeader } from '@/features/training/session/TrainingHeader';
import { useTrainingExit } from '@/features/training/session/useTrainingExit';
import { useTranslation } from '@/locales/i18n';
import { announce } from '@/platform/announce/announce';
import { audioService } from '@/services/audio/audioService';
import { trackBasicsDrillCompleted, trackBasicsDrillStarted } from '@/services/telemetry';
import { subpageParentRoute } from '@/shell/chrome/parentRoutes';
import { goBackOr } from '@/shell/routing/goBackOr';
import { firstParam } from '@/shell/routing/routeQuery';

import { defaultFillMode } from './drillGroups';
import { DrillQuestionView } from './DrillQuestionView';
import { DrillResults } from './DrillResults';
import {
  answerQuestion,
  continueRun,
  currentQuestion,
  type DrillRoute,
  type DrillSessionState,
  hasBegun,
  optionOf,
  skipQuestion,
  startRun,
  summaryOf,
} from './drillRun';
import { FillModeButton, FillModeSheet } from './FillModeSheet';
import type { DrillFillMode, DrillKind } from './types';

const PATH = '/training/basics-drill';

const TITLES = {
  'listen-consonant': 'practice.items.consonantListen.title',
  'listen-vowel-length': 'practice.items.vowelLength.title',
  'listen-vowel-confusable': 'practice.items.vowelConfusable.title',
  'listen-tone': 'practice.items.toneListen.title',
  picture: 'practice.items.wordPick.title',
  'fill-consonant': 'practice.items.consonantFill.title',
  'fill-vowel': 'practice.items.vowelFill.title',
} as const;

const leave = () => goBackOr(subpageParentRoute(PATH));

/** A short run of questions about letters, vowels and tones. It is neither kept nor sent. */
export function BasicsDrillScreen() {
  const params = useLocalSearchParams();
  const kind = firstParam(params.kind) as DrillKind | undefined;
  if (!kind) throw new Error(`${PATH}: 缺少 kind 参数`);
  const group = firstParam(params.group);
  const mode = firstParam(params.mode) as DrillFillMode | undefined;
  return <Drill key={`${kind}|${group}`} kind={kind} group={group} mode={mode} />;
}

function useDrillRun(route: DrillRoute) {
  const { kind, group } = route;
  const [run, setRun] = useState(() => startRun(route, Date.now()));
  const { questions } = run;
  useEffect(
    () => trackBasicsDrillStarted({ kind, groupId: group, questionCount: questions.length }),
    [kind, group, questions],
  );

  const goOn = (next: DrillSessionState) => {
    setRun(next);
    if (!next.done) return;
    const { answered, correct, firstTryCorrect, durationMs } = summaryOf(next);
    const skipped = next.score.skipped.length;
    trackBasicsDrillCompleted({
      kind,
      groupId: group,
      answered,
      correct,
      firstTryCorrect,
      skipped,
      durationMs,
    });
  };
  return {
    run,
    answer: (optionId: string) => setRun((now) => answerQuestion(now, optionId, Date.now())),
    continueToNext: () => goOn(continueRun(run)),
    skip: () => goOn(skipQuestion(run)),
    restart: (mode = route.mode) => setRun(startRun({ ...route, mode }, Date.now())),
  };
}

function Drill(route: DrillRoute) {
  const { kind, mode = defaultFillMode(kind) } = route;
  const { t } = useTranslation(['basics', 'training', 'study']);
  const { run, answer, continueToNext, skip, restart } = useDrillRun(route);
  const { requestExit, exitModalProps } = useTrainingExit({ active: !run.done, onConfirmExit: leave });
  const fillMode = useFillMode(mode, run, restart);
  useEffect(() => () => void audioService.stop().catch(() => {}), []);

  const title = t(`basics:${TITLES[kind]}`);
  if (run.done) {
    return (
      <>
        <QuizHeader title={title} onClose={requestExit} />
        <DrillResults summary={summaryOf(run)} onRestart={() => restart()} onBack={leave} />
      </>
    );
  }
  const question = currentQuestion(run);
  const answerAloud = (optionId: string) => {
    if (run.selectedId !== null) return;
    answer(optionId);
    const right = optionOf(question, question.answerId).thai;
    announce(
      optionId === question.answerId
        ? t('basics:a11y.answerCorrect')
        : t('basics:a11y.answerWrong', { answer: right }),
    );
  };
  return (
    <>
      <QuizHeader
        title={title}
        onClose={requestExit}
        right={kind.startsWith('fill-') && <FillModeButton onPress={fillMode.open} />}
        progress={(inHeader) => (
          <TrainingHeader
            inHeader={inHeader}
            mode="normal"
            currentIndex={run.index}
            totalQuestions={run.questions.length}
          />
        )}
      />
      <DrillQuestionView
        question={question}
        selectedId={run.selectedId}
        onAnswer={answerAloud}
        onSkip={skip}
        onContinue={continueToNext}
      />
      <FillModeSheet {...fillMode.sheet} />
      <ExitConfirmModal
        {...fillMode.confirmation}
        icon="settings"
        title={t('basics:drill.switchModeTitle')}
        description={t('basics:drill.switchModeBody')}
        continueLabel={t('training:exitModal.continue')}
        exitLabel={t('basics:drill.switchModeConfirm')}
      />
      <ExitConfirmModal
        {...exitModalProps}
        title={t('training:exitModal.title')}
        continueLabel={t('training:exitModal.continue')}
        exitLabel={t('study:session.exit')}
      />
    </>
  );
}

/** What is to be filled in. Another choice begins a new run, and asks first when there is something to lose. */
function useFillMode(current: DrillFillMode, run: DrillSessionState, restart: (mode: DrillFillMode) => void) {
  const [isOpen, setOpen] = useState(false);
  const [waiting, setWaiting] = useState<DrillFillMode | null>(null);
  const apply = (mode: DrillFillMode) => {
    setWaiting(null);
    router.setParams({ mode });
    restart(mode);
  };
  return {
    open: () => setOpen(true),
    sheet: {
      visible: isOpen,
      value: current,
      onClose: () => setOpen(false),
      onChange: (mode: DrillFillMode) => {
        if (mode === current) return;
        if (hasBegun(run)) setWaiting(mode);
        else apply(mode);
      },
    },
    confirmation: {
      visible: waiting !== null,
      onCancel: () => setWaiting(null),
      onConfirm: () => waiting && apply(waiting),
    },
  };
}
