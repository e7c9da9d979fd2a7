import type { CourseUnitV3 } from '@/features/courseContent/types';

/** How messages to the content's authors name a unit: LEVEL_1_3. */
export const unitName = ({ unit }: Pick<CourseUnitV3, 'unit'>) => `${unit.level}_${unit.order}`;
