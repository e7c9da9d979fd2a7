import * as Haptics from 'expo-haptics';

export type HapticKind = 'success' | 'error' | 'light' | 'medium' | 'heavy' | 'selection';

const START: Record<HapticKind, () => Promise<void>> = {
  success: () => Haptics.notificationAsync(Haptics.NotificationFeedbackType.Success),
  error: () => Haptics.notificationAsync(Haptics.NotificationFeedbackType.Error),
  light: () => Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Light),
  medium: () => Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Medium),
  heavy: () => Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Heavy),
  selection: () => Haptics.selectionAsync(),
};

/** The library vibrates through the browser on the web, which a desktop ignores. */
export async function playHaptic(kind: HapticKind): Promise<void> {
  await START[kind]();
}
