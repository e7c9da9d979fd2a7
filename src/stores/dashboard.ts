import { apiClient } from '@/services/apiClient';

import { currentWordListPath } from './currentWordListStore';

/** Where the learner is in the course. */
export interface CourseV3Figures {
  /** Absent once the course is finished. */
  currentUnit?: {
    unitId: string;
    order: number;
    titleZh: string;
    titleEn: string;
    /** Such as "LEVEL_2". */
    level: string;
  };
  started: boolean;
  /** Per cent. */
  overallProgress: number;
  completedUnits: number;
}

export interface DashboardData {
  /** Days. */
  streak: number;
  learnedWords?: number;
  /** Today. */
  newWordsCompleted?: number;
  /** Due now. */
  wordsToReview?: number;
  /** Of the present week by UTC weekday, Sunday first. */
  weeklyXP?: number[];
  courseV3Progress?: CourseV3Figures | null;
  /** The learner has progress in the classic course. */
  hasClassicProgress: boolean;
}

export function fetchDashboard(currentWordListId?: string | null): Promise<DashboardData> {
  return apiClient.get(currentWordListPath('/api/dashboard', undefined, currentWordListId));
}
