import type { ProgressStateV3 } from '@/features/course/progressRules';
import type { AnswerEvidence, CourseV3AnswerEvidence } from '@/features/courseContent/cardTypes';
import type { CourseV3SubLesson } from '@/features/courseContent/types';
import {
  computeScore,
  type FirstAnswers,
  isPassedByScore,
  multiStepQuestionIndices,
  questionAnswerKey,
  questionEntries,
} from '@/features/lessonKit/session/scoring';

/** What the answers of a lesson come to. */
export interface LessonCompletionSummary {
  passed: boolean;
  score: number | null;
  /** Also those that aren't scored. */
  totalQuestions: number;
  correctAnswers: number;
  answers: CourseV3AnswerEvidence[];
}

/** What the server made of them. */
export interface LessonPersistResult {
  passed: boolean;
  score: number | null;
  xpAwarded: number;
  /** By this very save. */
  unitJustCompleted: boolean;
  unitCompleted: boolean;
  progress: ProgressStateV3;
}

/** First answers, by answer key. */
export type FirstEvidence = Readonly<Record<string, AnswerEvidence>>;

export function summarizeLesson(
  { flow, completion }: Pick<CourseV3SubLesson, 'flow' | 'completion'>,
  firstAnswers: FirstAnswers,
  evidence: FirstEvidence,
): LessonCompletionSummary {
  const multiStep = multiStepQuestionIndices(flow);
  const entries = questionEntries(flow);
  const scored = entries
    .filter(({ stepIndex }) => !multiStep.has(stepIndex))
    .map(({ stepIndex, subIndex, question }) => ({
      questionId: question.id,
      key: questionAnswerKey(stepIndex, subIndex),
    }));
  const score = computeScore(flow, firstAnswers, multiStep);
  return {
    passed: isPassedByScore(completion, score),
    score,
    totalQuestions: entries.length,
    // Questions that are tried until right always end right.
    correctAnswers:
      scored.filter(({ key }) => firstAnswers[key] === true).length + entries.length - scored.length,
    answers: scored
      .filter(({ key }) => Object.hasOwn(evidence, key))
      .map(({ questionId, key }) => ({ questionId, answer: evidence[key] })),
  };
}
