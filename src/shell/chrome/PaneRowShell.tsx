import type { ReactNode } from 'react';
import { View } from 'react-native';

import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { listRowHoverBackground, listRowSelectedBackground } from '@/ui/rows/rowStyles';
import { PAGE_SHEET_PADDING } from '@/ui/sheet/PageSheet';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { type SurfaceTokens, useAppTheme } from '@/ui/theme/useAppTheme';

/** Room on both sides of a row's content in a list pane. */
export const PANE_ROW_SELECTED_INSET = 8;

interface PaneRowShellProps {
  /** From 0. */
  index: number;
  selected?: boolean;
  /** The row above is the selected one. */
  prevSelected?: boolean;
  inset?: number;
  testID?: string;
  children?: ReactNode;
}

/** Frames a row of a list pane; all rows together look like one page sheet. */
export function PaneRowShell({
  index,
  selected = false,
  prevSelected = false,
  inset = PANE_ROW_SELECTED_INSET,
  testID,
  children,
}: PaneRowShellProps) {
  const { surface } = useAppTheme();
  const firstRow = {
    paddingTop: PAGE_SHEET_PADDING,
    borderTopLeftRadius: borderRadius.sheet,
    borderTopRightRadius: borderRadius.sheet,
  };
  return (
    <View
      testID={testID}
      style={[{ paddingHorizontal: inset, backgroundColor: surface.cardBackground }, index === 0 && firstRow]}
    >
      {/* Below the row, whose focus ring it would cut. */}
      {index > 0 && !selected && !prevSelected && <GroupedRowDivider overlay />}
      {children}
    </View>
  );
}

export function paneRowBackground(
  surface: SurfaceTokens,
  isDark: boolean,
  { selected, hovered }: { selected: boolean; hovered: boolean },
): string {
  if (selected) return listRowSelectedBackground(surface, isDark);
  return hovered ? listRowHoverBackground(surface, isDark) : surface.cardBackground;
}
