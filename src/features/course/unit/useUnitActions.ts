import { useMemo } from 'react';

import type { CourseV3AudioUrls } from '@/features/courseContent/types';
import { playCourseV3Audio } from '@/features/courseContent/unitAudio';
import type { CourseV3RuntimeActions } from '@/features/lessonKit/runtime/runtimeContext';

/** What the audio buttons of a unit's pages need. */
export function useUnitActions(unitId: string, audioUrls: CourseV3AudioUrls | undefined) {
  // A new record would draw every button anew.
  return useMemo(
    (): CourseV3RuntimeActions => ({
      analyticsUnitId: unitId,
      ...(audioUrls && { playAudio: (path, options) => playCourseV3Audio(path, audioUrls, options) }),
    }),
    [unitId, audioUrls],
  );
}
