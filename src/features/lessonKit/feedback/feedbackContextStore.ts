import { create } from 'zustand';

import type { FeedbackContext } from '@/shell/feedback/feedbackReport';

interface FeedbackContextState {
  context: FeedbackContext | null;
  setFeedbackContext: (context: FeedbackContext | null) => void;
}

/** Where the learner is: a lesson or session says so, and every report about a question carries it. */
export const useFeedbackContextStore = create<FeedbackContextState>()((set) => ({
  context: null,
  setFeedbackContext: (context) => set({ context }),
}));
