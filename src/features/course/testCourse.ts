/** Courses for tests. */
import { textIn } from '@/features/courseContent/testUnit';
import type {
  CourseV3Bootstrap,
  CourseV3Level,
  CourseV3UnitAccess,
  CourseV3UnitSummary,
} from '@/features/courseContent/types';

export function makeSummary(
  order: number,
  access: CourseV3UnitAccess = { canAccess: true },
  meta: Partial<CourseV3UnitSummary['meta']> = {},
): CourseV3UnitSummary {
  const kind = meta.kind ?? 'unit';
  return {
    meta: {
      id: `LEVEL_1_${kind.toUpperCase()}_${order}`,
      level: 'LEVEL_1',
      kind,
      order,
      titles: textIn(`Unit ${order}`),
      subLessons: [{ order: 1 }, { order: 2 }],
      wordCount: 10,
      ...meta,
    },
    access,
    contentRevision: 'r1',
  };
}

export function makeLevel(...units: CourseV3UnitSummary[]): CourseV3Level {
  return {
    id: 'LEVEL_1',
    name: '游客生存',
    nameEn: 'Tourist Survival',
    description: '问候',
    descriptionEn: 'Greetings',
    units,
  };
}

export function makeCourse(...units: CourseV3UnitSummary[]): CourseV3Bootstrap {
  return {
    courseV3Enabled: true,
    progress: {},
    levels: [makeLevel(...units)],
    assets: { audioRevision: '1', cdnOrigin: 'https://media.example' },
  };
}
