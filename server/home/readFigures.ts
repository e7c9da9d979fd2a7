// The figures of home, profile and the page with statistics.
import type { Context } from 'hono';

import { findCurrentUnitInLevel, summarizeCourseProgressV3 } from '../../src/features/course/progressRules';
import type { CourseV3Level, CourseV3ProgressMap } from '../../src/features/courseContent/types';
import { now } from '../clock';
import type { ServerContext } from '../context';
import { courseLevels, findUnit } from '../course/catalogue';
import { accessTo, readProgress } from '../course/progress';
import { unitContent } from '../course/unitContent';
import { countDueWords } from '../learning/cards';
import { learnedWords, masteryLevel } from '../learning/learnedWords';
import { readLearner } from '../learning/learner';
import { doneToday, learningHours } from '../learning/learningHours';
import { readSources } from '../learning/wordSources';
import { correctRates, countDays, streakOf, studyCalendar, totalXp, weeklyXp } from './figures';

const courseUnits = courseLevels.flatMap(({ units }) => units);

/** The one that the course tab offers. Only begun units are looked into: to write them all takes seconds after a start. */
function currentUnit(progress: CourseV3ProgressMap) {
  const units = courseUnits.map((unit) => {
    const subLessons: { order: number }[] = progress[unit.id] ? unitContent(unit).content.subLessons : [];
    return { meta: { id: unit.id, subLessons }, access: accessTo(unit, progress) };
  });
  const found = findCurrentUnitInLevel({ units } as CourseV3Level, progress);
  const unit = found && findUnit(found.meta.id);
  if (!unit) return {};
  const [titleEn, titleZh] = unit.plan.title;
  return { currentUnit: { unitId: unit.id, order: unit.order, titleZh, titleEn, level: unit.level } };
}

function courseFigures(progress: CourseV3ProgressMap) {
  const { overallProgress, completedUnits } = summarizeCourseProgressV3(courseUnits, progress);
  const started = Object.keys(progress).length > 0;
  return { ...currentUnit(progress), started, overallProgress, completedUnits };
}

/** What is due is that of one list or of all, and of the course; what was learned counts whichever list is chosen. */
export async function readDashboard(
  c: Context,
  context: ServerContext,
  userId: string,
  currentListId?: string,
) {
  const learner = await readLearner(context, userId);
  const { places } = await readSources(c, context, learner, { currentListId });
  const [hours, { learned }, progress] = await Promise.all([
    learningHours(context, userId),
    doneToday(context, userId),
    readProgress(context, userId),
  ]);
  return {
    streak: streakOf(hours, learner.today),
    learnedWords: learner.learned.size,
    newWordsCompleted: learned,
    wordsToReview: countDueWords(learner, places.keys()),
    weeklyXP: weeklyXp(hours, learner.today),
    // The classic course was never offered here.
    hasClassicProgress: false,
    courseV3Progress: courseFigures(progress),
  };
}

export async function readStatistics(context: ServerContext, userId: string) {
  const today = now(userId);
  const [hours, { learned, reviewed }, words] = await Promise.all([
    learningHours(context, userId),
    doneToday(context, userId),
    learnedWords(context, userId),
  ]);
  return {
    vocabMastered: [...words.values()].filter((word) => masteryLevel(word) === 'mastered').length,
    totalLearningDays: countDays(hours),
    learnedToday: learned,
    reviewedToday: reviewed,
    ...correctRates(hours, today),
    calendarData: studyCalendar(hours, today),
    totalXP: totalXp(hours),
  };
}
