// The course as a whole: which units each level has, and the lessons that are written by hand.
import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';

import type { Lesson } from './compose';
import * as LEVEL_0 from './levels/LEVEL_0';
import * as LEVEL_1 from './levels/LEVEL_1';
import * as LEVEL_2 from './levels/LEVEL_2';
import * as LEVEL_3 from './levels/LEVEL_3';
import * as LEVEL_4 from './levels/LEVEL_4';
import * as LEVEL_5 from './levels/LEVEL_5';
import * as LEVEL_6 from './levels/LEVEL_6';
import * as LEVEL_7 from './levels/LEVEL_7';
import type { CourseUnit, Milestone } from './types';

export interface CourseLevel {
  units: CourseUnit[];
  milestone?: Milestone;
}

export const levels: CourseLevel[] = [LEVEL_0, LEVEL_1, LEVEL_2, LEVEL_3, LEVEL_4, LEVEL_5, LEVEL_6, LEVEL_7];

/** Of "LEVEL_0_UNIT_1" or "LEVEL_1_MILESTONE_14"; none for a unit whose lessons aren't written by hand. */
export function writtenLessons(unitName: string): Lesson[] {
  const folder = join(__dirname, unitName);
  if (!/^LEVEL_\d_(UNIT|MILESTONE)_\d+$/.test(unitName) || !existsSync(folder)) return [];
  const files = readdirSync(folder).filter((file) => /^lesson\d\.ts$/.test(file));
  return files.sort().map((file) => (require(join(folder, file)) as { default: Lesson }).default);
}

/** A scene that uses what a unit taught: its last lesson, where somebody wrote one. */
export function storyOf(unitName: string): Lesson[] {
  const file = join(__dirname, 'stories', `${unitName}.ts`);
  return /^LEVEL_\d_UNIT_\d+$/.test(unitName) && existsSync(file)
    ? [(require(file) as { default: Lesson }).default]
    : [];
}
