import { type HapticKind, playHaptic } from '@/platform/haptics/haptics';

import { useUiStore } from './uiStore';

/** Obeys the learner's switch at the moment of the call. A phone that can't do it stays still. */
function play(kind: HapticKind): void {
  if (useUiStore.getState().haptic) playHaptic(kind).catch(() => {});
}

export const hapticSuccess = (): void => play('success');
export const hapticError = (): void => play('error');
export const hapticImpact = (style: 'light' | 'medium' | 'heavy' = 'light'): void => play(style);
export const hapticSelection = (): void => play('selection');
