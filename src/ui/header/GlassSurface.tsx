import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { hexToRgba } from '../theme/strictColors';
import { useAppTheme } from '../theme/useAppTheme';

const OUTER_STYLES = [
  'flex',
  'flexGrow',
  'flexShrink',
  'minWidth',
  'alignSelf',
  'margin',
  'marginTop',
  'marginBottom',
  'marginLeft',
  'marginRight',
  'marginHorizontal',
  'marginVertical',
] as const satisfies (keyof ViewStyle)[];

/** What places the surface among its neighbours goes outside, since the inner view clips and the outer one casts. */
export function splitGlassStyles(style: StyleProp<ViewStyle>): { outer: ViewStyle; inner: ViewStyle } {
  const flat = StyleSheet.flatten(style) ?? {};
  const set = OUTER_STYLES.filter((name) => flat[name] !== undefined && flat[name] !== null);
  const outer: ViewStyle = Object.fromEntries(set.map((name) => [name, flat[name]]));
  const fills = set.includes('flex') || set.includes('flexGrow');
  return { outer, inner: fills ? { ...flat, flex: 1 } : flat };
}

interface GlassSurfaceProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** The corner radius. */
  rounded: number;
}

export function GlassSurface({ children, style, rounded }: GlassSurfaceProps) {
  const { surface, isDark } = useAppTheme();
  const { outer, inner } = splitGlassStyles(style);
  const shadow: ViewStyle = isDark
    ? { shadowOffset: { width: 0, height: 1 }, shadowOpacity: 0.04, shadowRadius: 6, elevation: 2 }
    : { shadowOffset: { width: 0, height: 3 }, shadowOpacity: 0.08, shadowRadius: 12, elevation: 4 };
  return (
    <View style={[{ borderRadius: rounded, shadowColor: surface.shadowColor }, shadow, outer]}>
      <View
        style={[
          {
            borderRadius: rounded,
            overflow: 'hidden',
            backgroundColor: isDark ? hexToRgba(surface.elevatedBackground, 0.82) : surface.appBackground,
          },
          inner,
        ]}
      >
        {children}
      </View>
    </View>
  );
}
