import type { TextStyle, ViewStyle } from 'react-native';

import type { SurfaceTokens } from '@/ui/theme/useAppTheme';

const fieldHeight = (dense: boolean) => (dense ? 'min-h-[44px]' : 'min-h-[52px]');

/** `dense` is for low windows. */
export const authFieldInputClassName = (dense = false) =>
  `w-full ${fieldHeight(dense)} rounded-[12px] px-4 text-[16px] leading-[22px]`;

/** For a field that shares its row with a toggle or a prefix. */
export const authPasswordInputClassName = (dense = false) =>
  `flex-1 min-w-0 ${fieldHeight(dense)} px-4 text-[16px] leading-[22px]`;

/** Android's extra font padding sets a field's text off its middle. */
export const authAndroidInputStyle: TextStyle = { includeFontPadding: false };

export const authFieldSurfaceStyle = (surface: SurfaceTokens, disabled = false): TextStyle => ({
  ...authPasswordContainerStyle(surface, disabled),
  color: surface.text,
});

/** The same surface for the row around a field and its toggle or prefix. */
export const authPasswordContainerStyle = (surface: SurfaceTokens, disabled = false): ViewStyle => ({
  backgroundColor: surface.secondary,
  borderWidth: 1,
  borderColor: surface.border,
  borderRadius: 12,
  opacity: disabled ? 0.6 : 1,
});

export const authPasswordInputStyle = (surface: SurfaceTokens): TextStyle => ({ color: surface.text });
