import { useEffect, useState } from 'react';

import { findCourseV3Level } from '@/features/courseContent/courseRoutes';
import type { CourseV3Bootstrap } from '@/features/courseContent/types';
import { levelNameIn, useContentLocale } from '@/features/courseContent/useContentLocale';
import { useApi } from '@/services/useApi';
import { useFailureText } from '@/ui/states/useFailureText';
import { useRefetchErrorToast } from '@/ui/states/useRefetchErrorToast';

import { levelMemoryGeneration, rememberLevelBootstrap } from '../levelMemory';
import { openCourse } from '../unsavedLessons';

/** A level for its pages, which remember it for each other. `remembered` is shown until the level is loaded. */
export function useLevel(levelId: string, remembered?: CourseV3Bootstrap) {
  const locale = useContentLocale();
  const loaded = useApi(openCourse, [levelId]);
  const { data, errorInstance } = loaded;
  const error = useFailureText(errorInstance);

  const [generation] = useState(levelMemoryGeneration);
  useEffect(() => {
    if (data) rememberLevelBootstrap(levelId, data, generation);
  }, [levelId, data, generation]);

  const course = data ?? remembered;
  useRefetchErrorToast(errorInstance, error, course !== undefined);
  const level = findCourseV3Level(course, levelId);
  return {
    ...loaded,
    error,
    locale,
    level,
    levelTitle: level ? levelNameIn(level, locale) : '',
    progressMap: course?.courseV3Enabled ? course.progress : {},
  };
}
