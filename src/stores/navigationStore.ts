import { useId, useLayoutEffect } from 'react';
import { create } from 'zustand';

/** "hidden" hides the floating dictionary button; "splitFrame" places it in a split layout's frame. */
export type FloatingBallOwner = 'hidden' | 'splitFrame';

interface NavigationState {
  /** The course stack can't be left by a swipe. */
  courseGestureLocked: boolean;
  /** The view that another screen asked the course tab to show. */
  requestedCourseTab: string | null;
  /** That visit counts as a new page view. */
  requestedCourseTabImpression: boolean;
  answerFeedbackOpenCount: number;
  /** Claim id to owner. */
  floatingBallClaims: Record<string, FloatingBallOwner>;

  lockCourseGesture(): void;
  unlockCourseGesture(): void;
  requestCourseTab(tab: string, options?: { trackImpression?: boolean }): void;
  clearRequestedCourseTab(): void;
  openAnswerFeedback(): void;
  closeAnswerFeedback(): void;
  claimFloatingBall(id: string, owner: FloatingBallOwner): void;
  releaseFloatingBall(id: string): void;
}

/** Lets screens that don't know each other agree on what surrounds them. */
export const useNavigationStore = create<NavigationState>()((set) => ({
  courseGestureLocked: false,
  requestedCourseTab: null,
  requestedCourseTabImpression: false,
  answerFeedbackOpenCount: 0,
  floatingBallClaims: {},

  lockCourseGesture: () => set({ courseGestureLocked: true }),
  unlockCourseGesture: () => set({ courseGestureLocked: false }),
  requestCourseTab: (tab, options) =>
    set({
      requestedCourseTab: tab,
      requestedCourseTabImpression: options?.trackImpression === true,
    }),
  clearRequestedCourseTab: () => set({ requestedCourseTab: null, requestedCourseTabImpression: false }),
  openAnswerFeedback: () => set((state) => ({ answerFeedbackOpenCount: state.answerFeedbackOpenCount + 1 })),
  closeAnswerFeedback: () => set((state) => ({ answerFeedbackOpenCount: state.answerFeedbackOpenCount - 1 })),
  claimFloatingBall: (id, owner) =>
    set((state) => ({ floatingBallClaims: { ...state.floatingBallClaims, [id]: owner } })),
  releaseFloatingBall: (id) =>
    set((state) => {
      if (!(id in state.floatingBallClaims)) return state;
      const { [id]: _released, ...floatingBallClaims } = state.floatingBallClaims;
      return { floatingBallClaims };
    }),
}));

export function hasFloatingBallClaim(
  state: Pick<NavigationState, 'floatingBallClaims'>,
  owner: FloatingBallOwner,
): boolean {
  return Object.values(state.floatingBallClaims).includes(owner);
}

/** Claims the floating dictionary button for as long as the component is there and `enabled` holds. */
export function useClaimFloatingBall(owner: FloatingBallOwner, enabled = true): void {
  const id = useId();
  useLayoutEffect(() => {
    if (!enabled) return;
    const { claimFloatingBall, releaseFloatingBall } = useNavigationStore.getState();
    claimFloatingBall(id, owner);
    return () => releaseFloatingBall(id);
  }, [id, owner, enabled]);
}
