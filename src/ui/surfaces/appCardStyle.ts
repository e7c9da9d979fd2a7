import type { ViewStyle } from 'react-native';

import type { SurfaceTokens } from '../theme/surfaceTokens';

export const borderRadius = { card: 24, button: 16, sm: 8, md: 12, lg: 16, xl: 24, sheet: 32 };

type AppCardVariant = 'default' | 'elevated';
export type AppCardState = 'default' | 'selected' | 'current' | 'disabled';

function isDarkSurface(surface: SurfaceTokens): boolean {
  return surface.cardBackground.toLowerCase() !== '#ffffff';
}

export function appCardOutline(
  surface: SurfaceTokens,
  isDark = isDarkSurface(surface),
): { width: number; color: string } {
  return isDark ? { width: 1, color: surface.border } : { width: 0, color: 'transparent' };
}

export function appCardShadowStyle(
  surface: SurfaceTokens,
  isDark = isDarkSurface(surface),
  variant: AppCardVariant = 'default',
): ViewStyle {
  if (isDark || variant === 'default') return {};
  return {
    shadowColor: surface.shadowColor,
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 0.12,
    shadowRadius: 12,
    elevation: 5,
  };
}

export function appCardStyle(
  surface: SurfaceTokens,
  isDark = isDarkSurface(surface),
  variant: AppCardVariant = 'default',
  radius = 16,
): ViewStyle {
  const outline = appCardOutline(surface, isDark);
  return {
    backgroundColor: variant === 'elevated' && isDark ? surface.elevatedBackground : surface.cardBackground,
    borderRadius: radius,
    ...(outline.width > 0 && { borderWidth: outline.width, borderColor: outline.color }),
    ...appCardShadowStyle(surface, isDark, variant),
  };
}

export function appCardStateStyle(surface: SurfaceTokens, state?: AppCardState): ViewStyle {
  switch (state) {
    case 'selected':
      return { borderWidth: 1.5, borderColor: surface.primary };
    case 'current':
      return { borderWidth: 1.5, borderColor: surface.text };
    case 'disabled':
      return { opacity: 0.5 };
    default:
      return {};
  }
}

/** An answer's empty place. */
export const BLANK_SLOT_FRAME = {
  minWidth: 88,
  minHeight: 48,
  borderRadius: 12,
  borderWidth: 1.5,
  borderStyle: 'dashed',
} satisfies ViewStyle;

export function blankSlotStyle(surface: SurfaceTokens, active = true): ViewStyle {
  return {
    ...BLANK_SLOT_FRAME,
    borderColor: active ? surface.primary : surface.border,
    backgroundColor: surface.cardBackground,
  };
}
