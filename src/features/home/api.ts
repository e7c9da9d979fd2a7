import { apiClient } from '@/services/apiClient';

import type { StudyDay } from './profile/calendarWeeks';

/** The server leaves out what it doesn't know. */
export interface StatisticsReply {
  vocabMastered?: number;
  totalLearningDays?: number;
  learnedToday?: number;
  reviewedToday?: number;
  /** Per cent. */
  correctRate?: number;
  correctRateChange?: number;
  calendarData?: StudyDay[];
  totalXP?: number;
}

export function fetchStatistics(): Promise<StatisticsReply> {
  return apiClient.get('/api/statistics');
}

export function fetchUnreadCount(): Promise<{ unreadCount?: number }> {
  return apiClient.get('/api/messages/unread-count');
}
