import type { DrillQuestion } from './types';

interface DrillAnswer {
  firstCorrect: boolean;
  /** The latest. */
  correct: boolean;
}

export interface DrillScore {
  readonly answers: Readonly<Record<string, DrillAnswer>>;
  /** Ids of questions. */
  readonly skipped: readonly string[];
}

export interface DrillSummary {
  answered: number;
  correct: number;
  firstTryCorrect: number;
  /** From 0 to 1; null when nothing was answered. */
  accuracy: number | null;
  durationMs: number;
}

export const createDrillScore = (): DrillScore => ({ answers: {}, skipped: [] });

export const gradeAnswer = (question: DrillQuestion, optionId: string): boolean =>
  optionId === question.answerId;

export function recordAnswer(score: DrillScore, questionId: string, correct: boolean): DrillScore {
  const firstCorrect = score.answers[questionId]?.firstCorrect ?? correct;
  return { ...score, answers: { ...score.answers, [questionId]: { firstCorrect, correct } } };
}

export function recordSkip(score: DrillScore, questionId: string): DrillScore {
  if (score.answers[questionId]) throw new Error(`${questionId} 已经作答，不能算跳过`);
  return { ...score, skipped: [...score.skipped, questionId] };
}

export function summarizeDrill({ answers }: DrillScore, startedAt: number, endedAt: number): DrillSummary {
  const all = Object.values(answers);
  const correct = all.filter((answer) => answer.correct).length;
  return {
    answered: all.length,
    correct,
    firstTryCorrect: all.filter(({ firstCorrect }) => firstCorrect).length,
    accuracy: all.length > 0 ? correct / all.length : null,
    durationMs: endedAt - startedAt,
  };
}
