/** One run through a drill, from its first question to its summary. */
import {
  createDrillScore,
  type DrillScore,
  type DrillSummary,
  gradeAnswer,
  recordAnswer,
  recordSkip,
  summarizeDrill,
} from './drillScore';
import { buildDrillSession } from './drillSession';
import type { DrillFillMode, DrillKind, DrillOption, DrillQuestion } from './types';

export interface DrillSessionState {
  questions: DrillQuestion[];
  index: number;
  score: DrillScore;
  /** Null until the question is answered. */
  selectedId: string | null;
  startedAt: number;
  /** The latest answer. */
  endedAt: number;
  done: boolean;
}

export interface DrillRoute {
  kind: DrillKind;
  group?: string;
  mode?: DrillFillMode;
}

export function startRun({ kind, group, mode }: DrillRoute, now: number): DrillSessionState {
  return {
    questions: buildDrillSession(kind, { groupId: group, mode }),
    index: 0,
    score: createDrillScore(),
    selectedId: null,
    startedAt: now,
    endedAt: now,
    done: false,
  };
}

export const currentQuestion = ({ questions, index }: DrillSessionState): DrillQuestion => questions[index];

/** A question takes one answer: the same run comes back for a second one. */
export function answerQuestion(run: DrillSessionState, optionId: string, now: number): DrillSessionState {
  if (run.done || run.selectedId !== null) return run;
  const question = currentQuestion(run);
  const score = recordAnswer(run.score, question.id, gradeAnswer(question, optionId));
  return { ...run, score, selectedId: optionId, endedAt: now };
}

function advance(run: DrillSessionState, score: DrillScore): DrillSessionState {
  const done = run.index + 1 === run.questions.length;
  return { ...run, score, selectedId: null, done, index: done ? run.index : run.index + 1 };
}

export const continueRun = (run: DrillSessionState): DrillSessionState => advance(run, run.score);

export const skipQuestion = (run: DrillSessionState): DrillSessionState =>
  advance(run, recordSkip(run.score, currentQuestion(run).id));

/** Whether something would be lost with this run. */
export const hasBegun = ({ index, selectedId }: DrillSessionState): boolean =>
  index > 0 || selectedId !== null;

export const summaryOf = ({ score, startedAt, endedAt }: DrillSessionState): DrillSummary =>
  summarizeDrill(score, startedAt, endedAt);

export function optionOf(question: DrillQuestion, optionId: string): DrillOption {
  const option = question.options.find(({ id }) => id === optionId);
  if (!option) throw new Error(`basics-drill: 题 ${question.id} 没有选项 ${optionId}`);
  return option;
}
