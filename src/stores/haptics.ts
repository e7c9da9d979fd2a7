import { type HapticKind, playHaptic } from '@/platform/haptics/haptics';
import { trackCustomEvent } from '@/services/telemetry/events/generalEvents';
import { appLogger } from '@/services/telemetry/loggers';

import { createQuickSetting } from './quickSetting';
import { useUiStore } from './uiStore';
import { updateUserPreferences } from './userPreferences';

/** Obeys the learner's switch at the moment of the call. A phone that can't do it stays still. */
function play(kind: HapticKind): void {
  if (useUiStore.getState().haptic) playHaptic(kind).catch(() => {});
}

export const hapticSuccess = (): void => play('success');
export const hapticError = (): void => play('error');
export const hapticImpact = (style: 'light' | 'medium' | 'heavy' = 'light'): void => play(style);
export const hapticSelection = (): void => play('selection');

const change = createQuickSetting(
  () => useUiStore.getState().haptic,
  (isOn) => useUiStore.getState().setHaptic(isOn),
);

/** Counts at once, and goes back when it can't be saved; then the answer is false. */
export function changeHapticPreference(isOn: boolean, source: string): Promise<boolean> {
  trackCustomEvent('settings_changed', { setting_name: 'haptic', new_value: isOn, source });
  return change(isOn, async () => {
    try {
      await updateUserPreferences({ enableVibration: isOn });
      return true;
    } catch (error) {
      appLogger.warn('振动反馈保存失败', {
        source,
        error: error instanceof Error ? error.message : String(error),
      });
      return false;
    }
  });
}
