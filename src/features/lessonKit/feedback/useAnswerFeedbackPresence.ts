import { useEffect } from 'react';

import { hapticError, hapticSuccess } from '@/stores/haptics';
import { useNavigationStore } from '@/stores/navigationStore';

/** While the feedback is shown, the floating dictionary button stays away. */
export function useAnswerFeedbackPresence(isCorrect: boolean, haptic: boolean): void {
  useEffect(() => {
    const { openAnswerFeedback, closeAnswerFeedback } = useNavigationStore.getState();
    openAnswerFeedback();
    return closeAnswerFeedback;
  }, []);
  useEffect(() => {
    if (!haptic) return;
    if (isCorrect) hapticSuccess();
    else hapticError();
  }, [isCorrect, haptic]);
}
