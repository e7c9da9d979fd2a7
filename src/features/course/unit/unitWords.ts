import { levelNumberOf } from '@/features/courseContent/levelTheme';
import type { CourseUnitV3, CourseV3VocabItem } from '@/features/courseContent/types';

/** The unit's own words, without those that its lessons borrow. */
export function unitWords({ vocabulary, metadata }: CourseUnitV3): CourseV3VocabItem[] {
  return vocabulary.slice(0, metadata?.wordCount);
}

/** Not translated: "Level 1 · Unit 1.3". */
export function unitEyebrow({ unit: { level, order } }: CourseUnitV3): string {
  const levelNumber = levelNumberOf(level);
  return `Level ${levelNumber} · Unit ${levelNumber}.${order}`;
}
