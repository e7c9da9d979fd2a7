import { useUiStore } from '@/stores/uiStore';

/** How review sets are made. A session reads it when it fetches its next set. */
export function useReviewSessionSettings() {
  const reviewMode = useUiStore((state) => state.reviewMode);
  const selectMode = useUiStore((state) => state.setReviewMode);
  const reviewSize = useUiStore((state) => state.reviewSize);
  const setReviewSize = useUiStore((state) => state.setReviewSize);
  return { reviewMode, selectMode, reviewSize, setReviewSize };
}
