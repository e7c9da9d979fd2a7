import type { ViewStyle } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';

import { WIDE_CONTENT_MAX_WIDTH } from '../layout/layoutConstants';
import { useWindowSize } from '../layout/windowTiers';

interface Sides {
  left: number;
  right: number;
}

interface SheetSafeAreaSides {
  /** Margins of the sheet's frame. */
  frame: Sides;
  /** What the panel adds to its own padding. */
  content: Sides;
}

const NO_SIDES: Sides = { left: 0, right: 0 };
const WIDE_PANEL: ViewStyle = { width: '100%', maxWidth: WIDE_CONTENT_MAX_WIDTH, marginHorizontal: 'auto' };

/** The panel of a bottom sheet spans a phone, and is a centred column on wider windows. */
export function useSheetPanelStyle(): ViewStyle | undefined {
  return useWindowSize().tier === 'compact' ? undefined : WIDE_PANEL;
}

/** A panel that spans the screen keeps its content clear of notches; a narrower one keeps clear of them itself. */
export function useSheetSafeAreaSides(): SheetSafeAreaSides {
  const { tier } = useWindowSize();
  const { left, right } = useSafeAreaInsets();
  const insets = { left, right };
  return tier === 'compact' ? { frame: NO_SIDES, content: insets } : { frame: insets, content: NO_SIDES };
}
