// How far a learner has come, and what that opens.
import { isUnitCompleted, parseProgressState } from '../../src/features/course/progressRules';
import type {
  CourseV3ProgressMap,
  CourseV3UnitAccess,
  CourseV3UnitProgress,
} from '../../src/features/courseContent/types';
import type { ServerContext } from '../context';
import { courseRoad, findUnit, type ListedUnit } from './catalogue';
import { unitContent } from './unitContent';

export async function readProgress(
  { database }: ServerContext,
  userId: string,
): Promise<CourseV3ProgressMap> {
  return (await database.documents.read(userId, 'course-progress')) ?? {};
}

export function accessTo({ requiredUnitId }: ListedUnit, progress: CourseV3ProgressMap): CourseV3UnitAccess {
  if (!requiredUnitId || isUnitCompleted(progress[requiredUnitId])) return { canAccess: true };
  return { canAccess: false, reason: 'requires_previous', requiredUnitId };
}

/**
 * Where the learner goes on once this unit is done: on the road, past what they can't open or have finished. Home leads from
 * one script unit to the next, so what was passed over of the talking comes first.
 */
export function unitAfter(unit: ListedUnit, progress: CourseV3ProgressMap): ListedUnit | undefined {
  const place = courseRoad.indexOf(unit);
  const isRepeated = isUnitCompleted(progress[unit.id]);
  return courseRoad.find((next, index) => {
    const isAhead = index > place || (!isRepeated && next.level > unit.level);
    const isOpen = next.requiredUnitId === unit.id || accessTo(next, progress).canAccess;
    return isAhead && isOpen && (isRepeated || !isUnitCompleted(progress[next.id]));
  });
}

function withLesson(
  unit: ListedUnit,
  before: CourseV3UnitProgress | undefined,
  order: number,
  score: number | null,
): CourseV3UnitProgress {
  const { subLessonProgress, bestScores } = parseProgressState(before);
  const done: Record<string, true> = { ...subLessonProgress, [order]: true };
  const isComplete = unitContent(unit).content.subLessons.every((subLesson) => done[subLesson.order]);
  return {
    // A unit stays complete when it is given another lesson later.
    status: isComplete || isUnitCompleted(before) ? 'completed' : 'in_progress',
    subLessonProgress: done,
    bestScores:
      score === null ? bestScores : { ...bestScores, [order]: Math.max(score, bestScores[order] ?? 0) },
  };
}

export async function readUnitProgress(
  context: ServerContext,
  userId: string,
  unitId: string,
): Promise<CourseV3UnitProgress> {
  const progress = (await readProgress(context, userId))[unitId];
  return progress ?? { status: 'in_progress', subLessonProgress: {}, bestScores: {} };
}

/** Keeps a passed lesson. */
export async function passLesson(
  { database }: ServerContext,
  userId: string,
  unit: ListedUnit,
  order: number,
  score: number | null,
): Promise<{ progress: CourseV3UnitProgress; isFirstPass: boolean; unitJustCompleted: boolean }> {
  let isFirstPass = false;
  let unitJustCompleted = false;
  const stored = await database.documents.update(userId, 'course-progress', (all) => {
    const before = all?.[unit.id];
    const after = withLesson(unit, before, order, score);
    isFirstPass = !before?.subLessonProgress[order];
    unitJustCompleted = isUnitCompleted(after) && !isUnitCompleted(before);
    return { ...all, [unit.id]: after };
  });
  return { progress: stored[unit.id], isFirstPass, unitJustCompleted };
}

/** For tests, which can't play whole units first. */
export async function finishUnits(
  context: ServerContext,
  userId: string,
  unitIds: string[],
  lessonsOfLast?: number,
): Promise<CourseV3ProgressMap> {
  for (const [index, id] of unitIds.entries()) {
    const unit = findUnit(id);
    if (!unit) throw new Error(`The course has no unit ${id}`);
    const isLast = index === unitIds.length - 1;
    const lessons = unitContent(unit).content.subLessons.slice(0, isLast ? lessonsOfLast : undefined);
    for (const { order } of lessons) await passLesson(context, userId, unit, order, null);
  }
  return readProgress(context, userId);
}
