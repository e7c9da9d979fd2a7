// What a finished lesson comes to: its score, and what the learner gets for it.
import { createHash } from 'node:crypto';

import type {
  CourseUnitV3,
  CourseV3ProgressResult,
  CourseV3ProgressSubmission,
  CourseV3SubLesson,
} from '../../src/features/courseContent/types';
import {
  evaluateSubLessonAnswerEvidence,
  isPassedByScore,
} from '../../src/features/lessonKit/session/scoring';
import { now } from '../clock';
import type { ServerContext } from '../context';
import { ANSWER_XP, learnWords } from '../learning/learnedWords';
import { addToHour } from '../learning/learningHours';
import { isDiskFull } from '../startProblem';
import type { ListedUnit } from './catalogue';
import { passLesson, readUnitProgress } from './progress';

/** The learner's last save, for the case that its reply was lost. */
export interface SavedLesson {
  digest: string;
  at: string;
  result: CourseV3ProgressResult;
}

type Answers = CourseV3ProgressSubmission['answers'];

const REPEATED_WITHIN_MS = 10 * 60 * 1000;

function wordsTaughtIn({ flow }: CourseV3SubLesson): string[] {
  return flow.flatMap(({ card }) => {
    if (card.kind === 'vocab') return [card.slug];
    return card.kind === 'vocab_builder' ? card.items.map(({ slug }) => slug) : [];
  });
}

/** A unit as the learner has it. */
interface OpenedUnit {
  unit: ListedUnit;
  content: CourseUnitV3;
}

async function judgeLesson(
  context: ServerContext,
  userId: string,
  { unit, content }: OpenedUnit,
  lesson: CourseV3SubLesson,
  answers: Answers,
): Promise<CourseV3ProgressResult> {
  const { score, correctAnswers: right } = evaluateSubLessonAnswerEvidence(lesson, answers, content);
  await addToHour(context, userId, { right, wrong: answers.length - right });
  if (!isPassedByScore(lesson.completion, score)) {
    const progress = await readUnitProgress(context, userId, unit.id);
    return {
      success: true,
      passed: false,
      score,
      isUnitComplete: progress.status === 'completed',
      unitJustCompleted: false,
      xpAwarded: 0,
      vocabularyUpdated: 0,
      progress,
    };
  }
  const passed = await passLesson(context, userId, unit, lesson.order, score);
  // As much an answer as in reviews, or nobody who wants XP would take lessons.
  const xpAwarded = passed.isFirstPass ? ANSWER_XP * Math.max(1, right) : 0;
  if (xpAwarded > 0) await addToHour(context, userId, { xp: xpAwarded });
  return {
    success: true,
    passed: true,
    score,
    isUnitComplete: passed.progress.status === 'completed',
    unitJustCompleted: passed.unitJustCompleted,
    xpAwarded,
    vocabularyUpdated: await learnWords(context, userId, wordsTaughtIn(lesson)),
    progress: passed.progress,
  };
}

/** The same answers again get the reply that they got before, and count nothing twice. */
export async function saveLesson(
  context: ServerContext,
  userId: string,
  opened: OpenedUnit,
  lesson: CourseV3SubLesson,
  answers: Answers,
): Promise<CourseV3ProgressResult> {
  const digest = createHash('sha256')
    .update(JSON.stringify([opened.unit.id, lesson.order, answers]))
    .digest('base64');
  const today = now(userId);
  const saved = await context.database.documents.update(userId, 'saved-lesson', async (last) => {
    const isRepeated = last?.digest === digest && today.getTime() - Date.parse(last.at) < REPEATED_WITHIN_MS;
    if (isRepeated) return last;
    const result = await judgeLesson(context, userId, opened, lesson, answers);
    return { digest, at: today.toISOString(), result };
  });
  return saved.result;
}

/** Whoever opens the course anew and gives the same answers has taken the lesson again. */
export async function forgetSavedLesson({ database }: ServerContext, userId: string): Promise<void> {
  try {
    await database.documents.remove(userId, 'saved-lesson');
  } catch (error) {
    // Deleting takes room, too. The course opens without any.
    if (!isDiskFull(error)) throw error;
  }
}
