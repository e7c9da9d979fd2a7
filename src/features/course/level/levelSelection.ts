import type { CourseV3Level, CourseV3ProgressMap } from '@/features/courseContent/types';

import { findCurrentUnitInLevel } from '../progressRules';

/** The unit to show beside the list: the first candidate that can be opened, else the one to go on with. */
export function resolveLevelSelectedUnitId(
  level: CourseV3Level,
  progress: CourseV3ProgressMap,
  candidates: readonly (string | null | undefined)[],
): string | null {
  const open = level.units.filter(({ access }) => access.canAccess).map(({ meta }) => meta.id);
  const chosen = candidates.find((id) => id && open.includes(id));
  return chosen ?? findCurrentUnitInLevel(level, progress)?.meta.id ?? open[0] ?? null;
}
