/** The course's pages. Every id is encoded, so it can't lead to another page. */
import type { CourseV3Bootstrap, CourseV3Level } from './types';

const enc = encodeURIComponent;

export const courseV3LevelRoute = (levelId: string) => `/course/v3/level/${enc(levelId)}`;

/** The level's page with this unit beside the list, where there is room. */
export const courseV3LevelUnitRoute = (levelId: string, unitId: string) =>
  `${courseV3LevelRoute(levelId)}?unit=${enc(unitId)}`;

export const courseV3LevelVocabularyRoute = (levelId: string, unitId: string) =>
  `${courseV3LevelRoute(levelId)}/vocabulary?unit=${enc(unitId)}`;

export const courseV3UnitRoute = (unitId: string) => `/course/v3/${enc(unitId)}`;
export const courseV3UnitVocabularyRoute = (unitId: string) => `${courseV3UnitRoute(unitId)}/vocabulary`;
export const courseV3LearnRoute = (unitId: string, order: number) =>
  `${courseV3UnitRoute(unitId)}/learn/${order}`;

export function courseV3LevelIdOfUnit(unitId: string): string | undefined {
  return /^LEVEL_\d+/.exec(unitId)?.[0];
}

interface StackRoute {
  name: string;
  params?: object;
}

export function isCourseV3LevelRoute(route: StackRoute | null | undefined, levelId: string): boolean {
  const params = route?.params as { levelId?: unknown } | undefined;
  return route?.name === 'level/[levelId]' && params?.levelId === levelId;
}

export function findCourseV3Level(
  bootstrap: CourseV3Bootstrap | null | undefined,
  levelId: string,
): CourseV3Level | undefined {
  return bootstrap?.courseV3Enabled ? bootstrap.levels.find(({ id }) => id === levelId) : undefined;
}
