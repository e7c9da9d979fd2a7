import type { CourseV3OpenedUnit, CourseV3UnitAccess } from '@/features/courseContent/types';
import { failureText } from '@/platform/failures';
import { ApiError, isNetworkFailure } from '@/services/apiClient';
import { courseLogger } from '@/services/telemetry';

import { fetchCourseV3UnitContent } from './api';
import { readUnitContent } from './replies';
import { type CourseV3UnitCache, hasCourseV3Unit, readCourseV3Unit, writeCourseV3Unit } from './unitCache';
import { openCourse } from './unsavedLessons';

export function courseV3AccessErrorCode(reason: string | null | undefined): 'REQUIRES_PREVIOUS' | undefined {
  return reason === 'requires_previous' ? 'REQUIRES_PREVIOUS' : undefined;
}

/** As the server would refuse the unit. */
function accessError(access: CourseV3UnitAccess | undefined): ApiError {
  const status = access ? 403 : 404;
  return new ApiError(status, {
    status,
    title: access ? 'Course unit is locked' : 'Course unit not found',
    code: courseV3AccessErrorCode(access?.reason) ?? 'COURSE_V3_UNIT_NOT_FOUND',
    reason: access?.reason ?? 'not_found',
    requiredUnitId: access?.requiredUnitId,
  });
}

/**
 * Loads what a unit's page or a lesson needs. The list of units is always asked for, since it says what is open; the
 * content only when it isn't on the device yet.
 */
export async function openCourseV3Unit(unitId: string, userId: string): Promise<CourseV3OpenedUnit> {
  // The first time both are asked for at once, since each reply takes long on a slow line.
  const isNew = !(await hasCourseV3Unit(userId, unitId));
  const earlyContent = isNew ? fetchCourseV3UnitContent(unitId) : null;
  earlyContent?.catch(() => {}); // Its failure counts below, if the unit is open.
  const bootstrap = await openCourse();
  if (!bootstrap.courseV3Enabled) {
    throw new ApiError(404, { status: 404, title: 'Course v3 is unavailable', code: 'COURSE_V3_DISABLED' });
  }
  const summary = bootstrap.levels.flatMap(({ units }) => units).find(({ meta }) => meta.id === unitId);
  if (!summary || summary.access.canAccess !== true) throw accessError(summary?.access);

  const { access, contentRevision: revision, nextUnitId, devRevision } = summary;
  const common = { revision, access, progress: bootstrap.progress[unitId], nextUnitId, devRevision };
  const { assets } = bootstrap;
  const fromCache = ({ unit, audioUrls }: CourseV3UnitCache): CourseV3OpenedUnit => ({
    ...common,
    unit,
    audioUrls,
    assets,
    source: 'cache',
  });

  const cached = await readCourseV3Unit(userId, unitId, revision);
  if (cached && cached.audioRevision === assets.audioRevision && cached.cdnOrigin === assets.cdnOrigin) {
    return fromCache(cached);
  }
  try {
    const reply = await (earlyContent ?? fetchCourseV3UnitContent(unitId)).catch((error) => {
      // Lessons that were handed in along with the list may have opened it only now.
      if (error instanceof ApiError && error.status === 403) return fetchCourseV3UnitContent(unitId);
      throw error;
    });
    const content = readUnitContent(reply, revision);
    await keep(userId, unitId, revision, {
      unit: content.unit,
      audioUrls: content.audioUrls,
      ...content.assets,
    });
    const { unit, audioUrls } = content;
    return { ...common, unit, audioUrls, assets: content.assets, source: 'network' };
  } catch (error) {
    if (!cached || !isNetworkFailure(error)) throw error;
    courseLogger.warn('Failed to refresh Course v3 audio URLs, serving cached unit', {
      unitId,
      error: failureText(error),
    });
    return fromCache(cached);
  }
}

/** A unit that can't be kept is only loaded again next time. */
async function keep(
  userId: string,
  unitId: string,
  revision: string,
  { unit, audioUrls, audioRevision, cdnOrigin }: CourseV3UnitCache,
): Promise<void> {
  try {
    await writeCourseV3Unit(userId, unitId, revision, { unit, audioUrls, audioRevision, cdnOrigin });
  } catch (error) {
    courseLogger.error('Failed to cache Course v3 unit content', { unitId, error: failureText(error) });
  }
}
