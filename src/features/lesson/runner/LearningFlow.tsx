import { useEffect, useRef, useState } from 'react';

import { i18nPick } from '@/features/courseContent/contract';
import { type CourseLevelTheme, courseV3LevelTonalKey } from '@/features/courseContent/levelTheme';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseUnitV3, LocaleV3 } from '@/features/courseContent/types';
import { QuestionHost } from '@/features/exercises/QuestionHost';
import { buildVocabIndexV3 } from '@/features/lessonKit/cards/unitIndex';
import { useFeedbackContextStore } from '@/features/lessonKit/feedback/feedbackContextStore';
import { useHeaderProgressWidth } from '@/features/lessonKit/frame/questionLayout';
import { SessionFooterDock } from '@/features/lessonKit/frame/SessionFooterDock';
import { SessionToneProvider } from '@/features/lessonKit/runtime/runtimeContext';
import { ExitConfirmModal } from '@/features/lessonKit/session/ExitConfirmModal';
import { LessonHeader } from '@/features/lessonKit/session/LessonHeader';
import { ProgressSection } from '@/features/lessonKit/session/ProgressSection';
import {
  LearnFlowEmbeddedScrollProvider,
  learnRouteContentInsetTop,
} from '@/features/lessonKit/session/routeHelpers';
import { StepScroll } from '@/features/lessonKit/session/StepScroll';
import { trainerArtifactsStorageKey } from '@/features/lessonKit/trainers/trainerSentences';
import { useBackHandler } from '@/platform/backHandler/useBackHandler';
import { buildReportContext } from '@/services/telemetry';
import { studySettingsButtonSlot } from '@/shell/slots';
import { useContentColumnWidth } from '@/ui/layout/contentSize';
import { useScreenFocused } from '@/ui/layout/screenFocus';

import { COURSE_V3_CARD_REGISTRY } from '../cards/cardRegistry';
import { LearnHeaderTitleV3 } from './LearnHeaderTitleV3';
import { LessonResultPage } from './LessonResultPage';
import { isSplitStep, LessonStep } from './LessonStep';
import type { LessonCompletionSummary, LessonPersistResult } from './lessonSummary';
import { createTrainerArtifactStore, type TrainerArtifactStore } from './trainerArtifactStore';
import { type LessonRun, useLessonRun } from './useLessonRun';

export interface LearningFlowProps {
  unit: CourseUnitV3;
  unitId: string;
  subLessonOrder: number;
  locale: LocaleV3;
  levelTheme: CourseLevelTheme;
  /** Leaves the lesson. */
  onExit: () => void;
  /** Goes on to the next unit. */
  onFinish: () => void;
  onGoToSubLesson: (order: number) => void;
  hasNextUnit?: boolean;
  onPersistComplete: (summary: LessonCompletionSummary) => Promise<LessonPersistResult>;
}

/** Plays one lesson, from its first step to its result page. */
export function LearningFlowV3Mobile(props: LearningFlowProps) {
  const { unit, locale, levelTheme, onExit } = props;
  const run = useLessonRun(props);
  const { isFinished } = run;
  const isSaved = isFinished && run.saveState.kind === 'saved';
  const texts = chromeV3(locale);
  const [asksToExit, setAsksToExit] = useState(false);
  const [trainerArtifactStore] = useState(() =>
    createTrainerArtifactStore(trainerArtifactsStorageKey(unit.unit.level, unit.unit.order)),
  );
  useEffect(() => void trainerArtifactStore.getState().restore(), [trainerArtifactStore]);

  // Saved meanwhile: leaving loses nothing any more.
  if (isSaved && asksToExit) setAsksToExit(false);
  const requestClose = () => {
    if (isSaved) onExit();
    else setAsksToExit(true);
  };
  useBackHandler(useScreenFocused(), requestClose);

  return (
    <SessionToneProvider tone={courseV3LevelTonalKey(unit.unit.level) ?? 'neutral'}>
      {isFinished ? (
        <FinishedLesson {...props} run={run} isSaved={isSaved} onClose={requestClose} />
      ) : (
        <LessonSteps
          {...props}
          run={run}
          trainerArtifactStore={trainerArtifactStore}
          onClose={requestClose}
        />
      )}
      <ExitConfirmModal
        visible={asksToExit}
        title={texts.shellExitTitle}
        description={texts.shellExitDescription}
        continueLabel={texts.continue}
        exitLabel={texts.shellExit}
        levelHex={levelTheme.primary}
        levelLabelHex={levelTheme.accentText}
        onCancel={() => setAsksToExit(false)}
        onConfirm={() => {
          setAsksToExit(false);
          run.reportAbandoned();
          onExit();
        }}
      />
    </SessionToneProvider>
  );
}

interface PhaseProps extends LearningFlowProps {
  run: LessonRun;
  onClose: () => void;
}

function FinishedLesson({ isSaved, onClose, ...props }: PhaseProps & { isSaved: boolean }) {
  const { run, unit, locale } = props;
  const columnWidth = useContentColumnWidth();
  return (
    <>
      <LessonHeader
        onClose={onClose}
        gestureEnabled={isSaved}
        title={
          <LearnHeaderTitleV3
            title={i18nPick(run.subLesson.titles, locale)}
            subtitle={`${i18nPick(unit.unit.titles, locale)} · 100%`}
            rightPillCount={0}
            columnWidth={columnWidth}
          />
        }
      />
      <LessonResultPage {...props} />
    </>
  );
}

/** So that reports about a card say where it stands. */
function useFeedbackContext(unitId: string, subLessonOrder: number, stepIndex: number) {
  const setContext = useFeedbackContextStore((state) => state.setFeedbackContext);
  useEffect(() => {
    setContext({
      area: 'course',
      unitId,
      subLessonId: String(subLessonOrder),
      flowStep: stepIndex + 1,
    });
  }, [setContext, unitId, subLessonOrder, stepIndex]);
  useEffect(() => () => setContext(null), [setContext]);
}

/** Cards that come in a download of their own are fetched once the first card stands. */
function usePreloadedCards({ subLesson: { flow } }: LessonRun) {
  const kinds = useRef(new Set(flow.map(({ card }) => card.kind)));
  useEffect(() => {
    for (const kind of kinds.current) COURSE_V3_CARD_REGISTRY[kind]?.preload?.();
  }, []);
}

interface LessonStepsProps extends PhaseProps {
  trainerArtifactStore: TrainerArtifactStore;
}

function LessonSteps({ run, trainerArtifactStore, onClose, ...props }: LessonStepsProps) {
  const { unit, unitId, subLessonOrder, locale, levelTheme, onGoToSubLesson } = props;
  const { stepIndex } = run;
  const { flow } = run.subLesson;
  const { card } = flow[stepIndex];
  const progressWidth = useHeaderProgressWidth();
  const [SettingsButton] = studySettingsButtonSlot.useEntries();
  const [vocabIndex] = useState(() => buildVocabIndexV3(unit));
  useFeedbackContext(unitId, subLessonOrder, stepIndex);
  usePreloadedCards(run);

  return (
    <>
      <LessonHeader
        onClose={onClose}
        gestureEnabled={false}
        title={
          <ProgressSection
            inHeader
            current={stepIndex}
            total={flow.length}
            color={levelTheme.primary}
            reportContext={buildReportContext(card, vocabIndex, locale)}
            fillTestID="course-v3-progress"
            style={{ width: progressWidth, paddingHorizontal: 0 }}
          />
        }
        right={SettingsButton && <SettingsButton showExampleAutoPlay />}
      />
      <QuestionHost
        questionKey={stepIndex}
        insetTop={4}
        measurePhone
        telemetry={{
          host: 'course',
          questionType: card.kind === 'question' ? card.question.type : card.kind,
        }}
        testID="course-v3-learning-flow"
        style={{ paddingTop: learnRouteContentInsetTop(0) }}
      >
        <LearnFlowEmbeddedScrollProvider value={true}>
          {/* Each step begins anew, at its top. */}
          <StepScroll key={stepIndex} isQuestion={card.kind === 'question'} isSplit={isSplitStep(card)}>
            <LessonStep
              run={run}
              card={card}
              unit={unit}
              vocabIndex={vocabIndex}
              locale={locale}
              levelTheme={levelTheme}
              trainerArtifactStore={trainerArtifactStore}
              onGoToSubLesson={onGoToSubLesson}
            />
          </StepScroll>
        </LearnFlowEmbeddedScrollProvider>
        <SessionFooterDock />
      </QuestionHost>
    </>
  );
}
