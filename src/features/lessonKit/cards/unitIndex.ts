import type { CourseUnitV3 } from '@/features/courseContent/types';

import type { VocabIndex } from './cardProps';

/** The unit's words by slug; of two with the same, the later one. */
export function buildVocabIndexV3({ vocabulary }: Pick<CourseUnitV3, 'vocabulary'>): VocabIndex {
  return new Map(vocabulary.map((item) => [item.slug, item]));
}

/** Such as LEVEL_1_UNIT_3. */
export function deriveUnitIdV3({ unit }: Pick<CourseUnitV3, 'unit'>): string {
  return [unit.level, unit.kind === 'milestone' ? 'MILESTONE' : 'UNIT', unit.order].join('_');
}
