// The course's units in their order, and what each lets the learner go on to.
import { levels } from '../content/course/plan';
import type { CourseUnit, Milestone } from '../content/course/types';

export interface ListedUnit {
  /** LEVEL_2_UNIT_3, LEVEL_1_MILESTONE_14 */
  id: string;
  level: string;
  kind: 'unit' | 'milestone';
  order: number;
  plan: CourseUnit | Milestone;
  /** Must be completed first. */
  requiredUnitId?: string;
}

export interface ListedLevel {
  id: string;
  units: ListedUnit[];
}

/** Nobody has to write before they talk: LEVEL_3 goes side by side with LEVEL_2. */
const FOLLOWS: Record<number, number> = { 3: 1 };

function listLevels(): ListedLevel[] {
  const listed = levels.map(({ units, milestone }, level): ListedLevel => {
    const id = `LEVEL_${level}`;
    const unitsOfLevel = units.map((plan, index): ListedUnit => {
      const order = index + 1;
      return { id: `${id}_UNIT_${order}`, level: id, kind: 'unit', order, plan };
    });
    if (milestone) {
      const order = units.length + 1;
      const milestoneId = `${id}_MILESTONE_${order}`;
      unitsOfLevel.push({ id: milestoneId, level: id, kind: 'milestone', order, plan: milestone });
    }
    return { id, units: unitsOfLevel };
  });

  for (const [level, { units }] of listed.entries()) {
    const levelBefore = listed[FOLLOWS[level] ?? level - 1];
    units.forEach((unit, index) => {
      unit.requiredUnitId = (units[index - 1] ?? levelBefore?.units.at(-1))?.id;
    });
  }
  return listed;
}

export const courseLevels: readonly ListedLevel[] = listLevels();

/** Levels that are taken side by side: both end together. */
const SIDE_BY_SIDE = [2, 3];

/** All units in the order in which one leads to the next. */
export const courseRoad: readonly ListedUnit[] = courseLevels.flatMap(({ units }, level) => {
  if (!SIDE_BY_SIDE.includes(level)) return units;
  if (level !== SIDE_BY_SIDE[0]) return [];
  return SIDE_BY_SIDE.flatMap((each) => {
    const { units: taken } = courseLevels[each];
    return taken.map((unit, index) => ({ unit, place: (index + 1) / taken.length }));
  })
    .toSorted((a, b) => a.place - b.place)
    .map(({ unit }) => unit);
});

const unitsById = new Map(
  courseLevels.flatMap(({ units }) => units.map((unit): [string, ListedUnit] => [unit.id, unit])),
);

export function findUnit(id: string): ListedUnit | null {
  return unitsById.get(id) ?? null;
}
