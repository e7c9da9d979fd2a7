import { useEffect, useState } from 'react';

import { findCourseV3Level } from '@/features/courseContent/courseRoutes';
import { levelNameIn, useContentLocale } from '@/features/courseContent/useContentLocale';
import { useApi } from '@/services/useApi';
import { useFailureText } from '@/ui/states/useFailureText';
import { useRefetchErrorToast } from '@/ui/states/useRefetchErrorToast';

import { levelMemoryGeneration, rememberedLevelBootstrap, rememberLevelBootstrap } from '../levelMemory';
import { openCourse } from '../unsavedLessons';

/** A level for its pages. They and the course's page remember it for each other, and show that until it is loaded. */
export function useLevel(levelId: string) {
  const [remembered] = useState(() => rememberedLevelBootstrap(levelId));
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
    /** There is nothing to show yet. */
    isLoading: loaded.isLoading && !remembered,
    error,
    locale,
    level,
    levelTitle: level ? levelNameIn(level, locale) : '',
    progressMap: course?.courseV3Enabled ? course.progress : {},
  };
}
