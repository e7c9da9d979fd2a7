import { useRouter } from 'expo-router';

import { courseV3UnitRoute } from '@/features/courseContent/courseRoutes';
import type { CourseV3UnitSummary } from '@/features/courseContent/types';
import { useTranslation } from '@/locales/i18n';
import { trackCourseV3UnitClicked } from '@/services/telemetry';
import { showToast } from '@/stores/toastStore';

/** Opens a unit from a list, or says that it is locked. `onOpen` takes the place of going to the unit's page. */
export function useOpenCourseV3Unit(
  onOpen?: (unit: CourseV3UnitSummary) => void,
): (unit: CourseV3UnitSummary) => void {
  const { t } = useTranslation('course');
  const router = useRouter();
  return (unit) => {
    const { meta, access } = unit;
    trackCourseV3UnitClicked({
      unitId: meta.id,
      levelId: meta.level,
      isLocked: !access.canAccess,
      ...(!access.canAccess && { lockReason: access.reason }),
    });
    if (!access.canAccess) showToast(t('locked.title'), 'info');
    else if (onOpen) onOpen(unit);
    else router.push(courseV3UnitRoute(meta.id));
  };
}

/** A lock that an earlier unit opens: its row can't be pressed. */
export const waitsForPrevious = ({ access }: CourseV3UnitSummary) =>
  !access.canAccess && access.reason === 'requires_previous';
