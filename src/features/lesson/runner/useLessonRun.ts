import { useEffect, useEffectEvent, useState } from 'react';

import type { AnswerEvidence } from '@/features/courseContent/cardTypes';
import { requireEntity } from '@/features/courseContent/contract';
import type { CourseUnitV3 } from '@/features/courseContent/types';
import {
  type FirstAnswers,
  nextStep,
  progressPercent,
  questionAnswerKey,
  questionEntries,
  recordFirstAnswerAt,
  resolveEmbeddedQuestionType,
} from '@/features/lessonKit/session/scoring';
import {
  captureError,
  trackCourseV3AnswerSubmitted,
  trackCourseV3LessonAbandoned,
  trackCourseV3LessonStarted,
} from '@/services/telemetry';

import {
  type FirstEvidence,
  type LessonCompletionSummary,
  type LessonPersistResult,
  summarizeLesson,
} from './lessonSummary';
import { useLessonSave } from './useLessonSave';

interface Run {
  stepIndex: number;
  firstAnswers: FirstAnswers;
  evidence: FirstEvidence;
  /** The last step is done. */
  isFinished: boolean;
}

interface LessonRunOptions {
  unit: CourseUnitV3;
  unitId: string;
  subLessonOrder: number;
  onPersistComplete: (summary: LessonCompletionSummary) => Promise<LessonPersistResult>;
}

/** One way through a lesson: its steps, its answers, and their save. */
export function useLessonRun({ unit, unitId, subLessonOrder, onPersistComplete }: LessonRunOptions) {
  const subLesson = requireEntity(
    unit.subLessons.find(({ order }) => order === subLessonOrder),
    'mobile subLessonOrder 未命中',
    { subLessonOrder },
  );
  const { flow } = subLesson;
  const startedRun: Run = { stepIndex: 0, firstAnswers: {}, evidence: {}, isFinished: flow.length === 0 };
  const [run, setRun] = useState(startedRun);
  const { stepIndex, isFinished } = run;

  const summary = summarizeLesson(subLesson, run.firstAnswers, run.evidence);
  const save = useLessonSave({
    persist: () => onPersistComplete(summary),
    unitId,
    subLessonOrder,
    levelId: unit.unit.level,
    totalSubLessons: unit.subLessons.length,
  });

  const questionCount = questionEntries(flow).length;
  const reportStart = () =>
    trackCourseV3LessonStarted({ unitId, subLessonOrder, totalSteps: flow.length, questionCount });
  const reportFirstStart = useEffectEvent(reportStart);
  useEffect(() => reportFirstStart(), [unitId, subLessonOrder]);

  const isUnsaved = isFinished && save.state.kind === 'idle';
  const saveLatest = useEffectEvent(save.save);
  useEffect(() => {
    if (isUnsaved) void saveLatest();
  }, [isUnsaved]);

  const goTo = (next: number) =>
    setRun((last) => (next < flow.length ? { ...last, stepIndex: next } : { ...last, isFinished: true }));

  const record = (key: string, isCorrect: boolean, answer: AnswerEvidence | undefined) =>
    setRun((last) => ({
      ...last,
      firstAnswers: recordFirstAnswerAt(last.firstAnswers, key, isCorrect),
      evidence:
        answer === undefined || Object.hasOwn(last.evidence, key)
          ? last.evidence
          : { ...last.evidence, [key]: answer },
    }));

  return {
    subLesson,
    stepIndex,
    isFinished,
    summary,
    questionCount,
    saveState: save.state,
    retrySave: save.retry,
    goTo,

    advance() {
      const next = nextStep(flow, stepIndex);
      if (next.status === 'continue') {
        goTo(next.stepIndex);
        return;
      }
      if (next.outOfRange) {
        captureError(new Error('course-v3: flow stepIndex out of range'), 'runtime', {
          stepIndex,
          flowLength: flow.length,
        });
      }
      goTo(flow.length);
    },

    answer(isCorrect: boolean, evidence?: AnswerEvidence) {
      const { card } = flow[stepIndex];
      if (card.kind === 'question') {
        const questionType = card.question.type;
        trackCourseV3AnswerSubmitted({ unitId, questionType, isCorrect, stepIndex });
      }
      record(questionAnswerKey(stepIndex), isCorrect, evidence);
    },

    /** For a question below a reading passage. */
    answerAt(step: number, subIndex: number, isCorrect: boolean, optionId: string) {
      const questionType = resolveEmbeddedQuestionType(flow[step].card, subIndex);
      trackCourseV3AnswerSubmitted({ unitId, questionType, isCorrect, stepIndex: step });
      record(questionAnswerKey(step, subIndex), isCorrect, optionId);
    },

    restart() {
      setRun(startedRun);
      save.reset();
      reportStart();
    },

    reportAbandoned() {
      trackCourseV3LessonAbandoned({
        unitId,
        subLessonOrder,
        progressPercent: progressPercent(flow, stepIndex, isFinished),
        stepIndex,
      });
    },
  };
}

export type LessonRun = ReturnType<typeof useLessonRun>;
