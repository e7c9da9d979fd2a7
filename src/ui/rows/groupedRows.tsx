import { View, type ViewStyle } from 'react-native';

import { appCardOutline } from '../surfaces/appCardStyle';
import type { SurfaceTokens } from '../theme/surfaceTokens';
import { useAppTheme } from '../theme/useAppTheme';

/** Of the outer corners of a grouped list. */
export const GROUPED_LIST_RADIUS = 24;
const DIVIDER_INSET = 16;

/** With `overlay` a row draws it on its own top edge without growing. */
export function GroupedRowDivider({ overlay = false }: { overlay?: boolean }) {
  const { surface } = useAppTheme();
  return (
    <View
      testID="grouped-row-divider"
      style={[
        {
          height: 1,
          marginHorizontal: DIVIDER_INSET,
          backgroundColor: surface.border,
          pointerEvents: 'none',
        },
        overlay && { position: 'absolute', top: 0, left: 0, right: 0 },
      ]}
    />
  );
}

interface GroupedRowPlace {
  index: number;
  count: number;
  surface: SurfaceTokens;
  isDark?: boolean;
}

/** Makes the rows of a list that is drawn row by row look like one card. */
export function groupedRowStyle({ index, count, surface, isDark }: GroupedRowPlace): ViewStyle {
  const { width, color } = appCardOutline(surface, isDark);
  const first = index === 0;
  const last = index === count - 1;
  const topRadius = first ? GROUPED_LIST_RADIUS : 0;
  const bottomRadius = last ? GROUPED_LIST_RADIUS : 0;
  return {
    backgroundColor: surface.cardBackground,
    borderColor: color,
    borderLeftWidth: width,
    borderRightWidth: width,
    borderTopWidth: first ? width : 0,
    borderBottomWidth: last ? width : 0,
    borderTopLeftRadius: topRadius,
    borderTopRightRadius: topRadius,
    borderBottomLeftRadius: bottomRadius,
    borderBottomRightRadius: bottomRadius,
  };
}
