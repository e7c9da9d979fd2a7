import type { ViewStyle } from 'react-native';

import { appCardStyle } from '../surfaces/appCardStyle';
import { appSurface, type SurfaceTokens } from '../theme/surfaceTokens';

/** Between a row's icon tile, its texts and what stands at its end. */
export const ROW_GAP = 12;
export const ROW_PADDING = 16;
export const ROW_MIN_HEIGHT = 56;
export const ROW_TILE_SIZE = 44;
/** Puts what stands below a row under the row's title. */
export const STACKED_SEGMENTED_INSET_LEFT = ROW_PADDING + ROW_TILE_SIZE + ROW_GAP;

/** Rows touch each other and their list's edges, which would cover or cut a ring around them. */
export const FOCUS_RING_INSIDE: ViewStyle = { outlineOffset: -2 };

export function listRowIconTileBackground(isDark: boolean): string {
  return appSurface[isDark ? 'dark' : 'light'].muted;
}

export function listRowSelectedBackground(surface: SurfaceTokens, isDark: boolean): string {
  return isDark ? surface.muted : surface.pressedBackground;
}

export function listRowHoverBackground(surface: SurfaceTokens, isDark: boolean): string {
  return isDark ? surface.pressedBackground : surface.appBackground;
}

export function courseCardFillStyle(surface: SurfaceTokens, radius?: number): ViewStyle {
  return appCardStyle(surface, undefined, 'default', radius);
}
