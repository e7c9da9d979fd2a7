import type { ViewStyle } from 'react-native';

/** A dark photo needs an edge on a dark page. */
export function photoStrokeStyle(isDark: boolean): ViewStyle {
  return isDark ? { borderWidth: 1, borderColor: 'rgba(255,255,255,0.08)' } : {};
}
