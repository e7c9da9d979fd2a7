import { apiClient } from '@/services/apiClient';

import { currentWordListPath } from './currentWordListStore';

export interface DashboardSummary {
  /** The learner has progress in the classic course. */
  hasClassicProgress: boolean;
}

export function fetchDashboard(currentWordListId?: string | null): Promise<DashboardSummary> {
  return apiClient.get(currentWordListPath('/api/dashboard', undefined, currentWordListId));
}
