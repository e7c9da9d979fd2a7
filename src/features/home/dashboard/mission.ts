/** What the learner should do next. */
import type { CourseV3Figures, DashboardData } from '@/stores/dashboard';
import { COURSE_V3_LEVEL_KEYS } from '@/ui/theme/levelColors';

export type DashboardMission =
  | { type: 'new_user' }
  | { type: 'completed_today'; wordsLearned: number }
  | {
      type: 'course_in_progress';
      course: 'v3';
      level: number;
      /** `title` is Chinese. */
      unit: { unitId: string; order: number; title: string; titleEn: string };
      /** Per cent of the course. */
      progress: number;
    };

export const levelNumber = (levelKey: string): number => Number(levelKey.replace('LEVEL_', ''));

/** Who has neither words nor a streak is new, even where the server names a first unit already. */
export function computeMission(
  data: Pick<DashboardData, 'learnedWords' | 'streak' | 'newWordsCompleted'>,
  progress: CourseV3Figures | null,
): DashboardMission {
  const hasStudied = (data.learnedWords ?? 0) !== 0 || data.streak !== 0;
  const current = progress?.currentUnit;
  if (!current) {
    return hasStudied
      ? { type: 'completed_today', wordsLearned: data.newWordsCompleted ?? 0 }
      : { type: 'new_user' };
  }
  if (!progress.started && !hasStudied) return { type: 'new_user' };
  const { unitId, order, titleZh: title, titleEn, level } = current;
  return {
    type: 'course_in_progress',
    course: 'v3',
    level: levelNumber(level),
    unit: { unitId, order, title, titleEn },
    progress: progress.overallProgress,
  };
}

const LAST_LEVEL = COURSE_V3_LEVEL_KEYS[COURSE_V3_LEVEL_KEYS.length - 1];

/** The level in whose colours the mission is shown. */
export function missionHeroLevelKey(
  progress: CourseV3Figures | null | undefined,
): (typeof COURSE_V3_LEVEL_KEYS)[number] {
  return COURSE_V3_LEVEL_KEYS.find((key) => key === progress?.currentUnit?.level) ?? LAST_LEVEL;
}
