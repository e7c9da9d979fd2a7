// Which lessons and units are done, which are open, and what comes next.
import type {
  CourseV3Level,
  CourseV3ProgressMap,
  CourseV3SubLesson,
  CourseV3UnitProgress,
  CourseV3UnitSummary,
} from '@/features/courseContent/types';

/** A unit's progress without anything malformed. */
export interface ProgressStateV3 {
  /** By order, as text. */
  subLessonProgress: Record<string, true>;
  bestScores: Record<string, number>;
}

interface Ordered {
  order: number;
}

interface LessonHolder<Lesson extends Ordered = Ordered> {
  level: string;
  subLessons: readonly Lesson[];
}

function entriesOf(value: unknown, field: keyof ProgressStateV3): [string, unknown][] {
  const map = (value as Record<string, unknown> | null | undefined)?.[field];
  return typeof map === 'object' && map !== null && !Array.isArray(map) ? Object.entries(map) : [];
}

export function parseProgressState(value: unknown): ProgressStateV3 {
  return {
    subLessonProgress: Object.fromEntries(
      entriesOf(value, 'subLessonProgress').filter((entry): entry is [string, true] => entry[1] === true),
    ),
    bestScores: Object.fromEntries(
      entriesOf(value, 'bestScores').filter((entry): entry is [string, number] => Number.isFinite(entry[1])),
    ),
  };
}

type Done = Pick<ProgressStateV3, 'subLessonProgress'>;

const isDone = ({ subLessonProgress }: Done, order: number) => subLessonProgress[String(order)] === true;
const percentOf = (part: number, whole: number) => (whole === 0 ? 0 : Math.round((100 * part) / whole));

export function subLessonProgressV3(subLessons: readonly Ordered[], state: Done) {
  const completedCount = subLessons.filter(({ order }) => isDone(state, order)).length;
  return { completedCount, progressPercent: percentOf(completedCount, subLessons.length) };
}

export function firstIncompleteSubLessonV3<Lesson extends Ordered>(
  subLessons: readonly Lesson[],
  state: Done,
): Lesson | undefined {
  return subLessons.find(({ order }) => !isDone(state, order));
}

/** In the first level lessons can be taken in any order. */
export function hasSubLessonOrderLockV3({ level }: { level: string }): boolean {
  return level !== 'LEVEL_0';
}

export function checkSubLessonUnlockV3(unit: LessonHolder, state: Done, order: number): boolean {
  if (!hasSubLessonOrderLockV3(unit) || isDone(state, order)) return true;
  return firstIncompleteSubLessonV3(unit.subLessons, state)?.order === order;
}

/** `blocking`: the learner has to go back to this lesson first. */
export function nextSubLessonAfterCompletionV3<Lesson extends Ordered>(
  unit: LessonHolder<Lesson>,
  state: Done,
  completedOrder: number,
): { subLesson: Lesson; blocking: boolean } | undefined {
  const first = firstIncompleteSubLessonV3(unit.subLessons, state);
  if (!first) return undefined;
  if (first.order > completedOrder) return { subLesson: first, blocking: false };
  if (hasSubLessonOrderLockV3(unit)) return { subLesson: first, blocking: true };
  const later = unit.subLessons.filter(({ order }) => order > completedOrder);
  return { subLesson: firstIncompleteSubLessonV3(later, state) ?? first, blocking: false };
}

export function isUnitCompleted(progress: CourseV3UnitProgress | undefined): boolean {
  return progress?.status === 'completed';
}

export function unitProgressPercent(
  unit: CourseV3UnitSummary,
  progress: CourseV3UnitProgress | null | undefined,
): number {
  return progress
    ? subLessonProgressV3(unit.meta.subLessons, parseProgressState(progress)).progressPercent
    : 0;
}

export interface CurrentUnit {
  level: CourseV3Level;
  unit: CourseV3UnitSummary;
}

/** The unit to go on with: one that is under way, else the first that hasn't been begun. */
export function findCurrentUnit(
  levels: readonly CourseV3Level[],
  progress: CourseV3ProgressMap,
): CurrentUnit | null {
  const open = levels
    .flatMap((level) => level.units.map((unit) => ({ level, unit })))
    .filter(({ unit }) => unit.access.canAccess && !isUnitCompleted(progress[unit.meta.id]))
    .map((found) => ({ found, percent: unitProgressPercent(found.unit, progress[found.unit.meta.id]) }));
  const current =
    open.find(({ percent }) => percent > 0 && percent < 100) ?? open.find(({ percent }) => percent === 0);
  return current?.found ?? null;
}

export function findCurrentUnitInLevel(
  level: CourseV3Level,
  progress: CourseV3ProgressMap,
): CourseV3UnitSummary | null {
  return findCurrentUnit([level], progress)?.unit ?? null;
}

export function levelProgressPercent(level: CourseV3Level, progress: CourseV3ProgressMap): number {
  const percents = level.units.map((unit) => unitProgressPercent(unit, progress[unit.meta.id]));
  if (percents.length === 0) return 0;
  return Math.round(percents.reduce((sum, percent) => sum + percent, 0) / percents.length);
}

const isMilestone = ({ kind }: { kind: string }) => kind === 'milestone';
const ordinaryUnits = ({ units }: CourseV3Level) => units.filter(({ meta }) => !isMilestone(meta));

/** Of what the units teach: a milestone only reviews. */
export function levelWordCount(level: CourseV3Level): number {
  return ordinaryUnits(level).reduce((sum, { meta }) => sum + (meta.wordCount ?? 0), 0);
}

export function levelUnitCounts(level: CourseV3Level, progress: CourseV3ProgressMap) {
  const units = ordinaryUnits(level);
  return {
    completed: units.filter(({ meta }) => isUnitCompleted(progress[meta.id])).length,
    total: units.length,
  };
}

export function summarizeCourseProgressV3(
  units: readonly { id: string; kind: string }[],
  progress: CourseV3ProgressMap,
) {
  const taught = units.filter((unit) => !isMilestone(unit));
  const completedUnits = taught.filter(({ id }) => isUnitCompleted(progress[id])).length;
  return {
    /** Also a locked one or a milestone. */
    currentUnitId: units.find(({ id }) => !isUnitCompleted(progress[id]))?.id,
    completedUnits,
    totalUnits: taught.length,
    overallProgress: percentOf(completedUnits, taught.length),
  };
}

/** The words that the lesson's cards teach. */
export function extractLearnedSlugs({ flow }: Pick<CourseV3SubLesson, 'flow'>): string[] {
  const slugs = flow.flatMap(({ card }) => {
    if (card.kind === 'vocab') return [card.slug];
    return card.kind === 'vocab_builder' ? card.items.map(({ slug }) => slug) : [];
  });
  return [...new Set(slugs)];
}
