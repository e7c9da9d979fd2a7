import { router } from 'expo-router';

import { courseV3LearnRoute } from '@/features/courseContent/courseRoutes';
import type { CourseV3OpenedUnit } from '@/features/courseContent/types';
import { useTranslation } from '@/locales/i18n';
import { ApiError, createNetworkFailure } from '@/services/apiErrors';
import { useApi } from '@/services/useApi';
import { useAuthStore } from '@/stores/authStore';
import { useOnReturn } from '@/ui/layout/useOnReturn';
import { useFailureText } from '@/ui/states/useFailureText';
import { useRefetchErrorToast } from '@/ui/states/useRefetchErrorToast';

import { openCourseV3Unit } from '../openUnit';
import { firstIncompleteSubLessonV3, parseProgressState } from '../progressRules';

export type CourseV3UnitDetail = CourseV3OpenedUnit & { unitId: string };

/** A failure with the unit that it belongs to: a page that changes its unit must not show another one's. */
class UnitFailure extends Error {
  constructor(
    readonly unitId: string,
    readonly reason: unknown,
  ) {
    super(reason instanceof Error ? reason.message : 'Unknown error');
  }
}

/** Opens a unit for whoever is signed in. With `userId` among the inputs of `useApi`, the page loads once they are known. */
export function useUnitOpener(unitId: string) {
  const { t } = useTranslation('course');
  const userId = useAuthStore((state) => state.user?.id);
  const open = async () => {
    if (userId) return openCourseV3Unit(unitId, userId);
    // Right after a sign-in, the record of the user may still be on its way.
    await useAuthStore.getState().fetchUser();
    const { userFetchFailed } = useAuthStore.getState();
    throw userFetchFailed
      ? createNetworkFailure('The user is unknown', null)
      : new Error(t('metadata.loginHint'));
  };
  return { open, userId };
}

/** Loads a unit for its page, and again whenever the learner comes back to it. */
export function useCourseV3UnitDetail(unitId: string) {
  const { open, userId } = useUnitOpener(unitId);
  const detail = useApi<CourseV3UnitDetail>(async () => {
    try {
      return { ...(await open()), unitId };
    } catch (error) {
      throw new UnitFailure(unitId, error);
    }
  }, [unitId, userId]);

  const failure = detail.errorInstance instanceof UnitFailure ? detail.errorInstance : null;
  const isOwnFailure = failure?.unitId === unitId;
  const reason = failure?.reason ?? null;
  const error = useFailureText(reason);
  const unitError = isOwnFailure ? error : null;
  const requiresPrevious =
    isOwnFailure && reason instanceof ApiError && reason.problem?.code === 'REQUIRES_PREVIOUS';

  useOnReturn(() => void detail.refetch());
  useRefetchErrorToast(failure, unitError, detail.data?.unitId === unitId);
  return { ...detail, error, errorInstance: reason, unitError, requiresPrevious };
}

/** Which lesson comes next, and how to open one. */
export function courseV3UnitContinue({ unit, progress }: CourseV3OpenedUnit, unitId: string) {
  return {
    currentSubLessonOrder: firstIncompleteSubLessonV3(unit.subLessons, parseProgressState(progress))?.order,
    openSubLesson: (order: number) => router.push(courseV3LearnRoute(unitId, order)),
  };
}
