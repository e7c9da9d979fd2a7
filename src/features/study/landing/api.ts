import { apiClient } from '@/services/apiClient';
import { currentWordListPath, withCurrentWordList } from '@/stores/currentWordListStore';

/** Words to review from the learner's current list, or from all of them. */
export function fetchDueCount(): Promise<{ count: number }> {
  return withCurrentWordList((id) =>
    apiClient.get(currentWordListPath('/api/study/due-count', undefined, id)),
  );
}
