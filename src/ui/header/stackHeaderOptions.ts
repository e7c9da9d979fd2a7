import { use } from 'react';

import { ColumnContentAreaContext } from '../layout/contentColumns';
import type { ResolvedTheme, SurfaceTokens } from '../theme/useAppTheme';

const HEADER_EDGE = 16;

/** Only the header that browsers get reads these; phones keep a header's controls off the edge by themselves. */
const headerEdges = (margin: number) => ({
  headerLeftContainerStyle: { paddingStart: margin },
  headerRightContainerStyle: { paddingEnd: margin },
});

/** For the header of a stack: part of the page, without a line below it. */
export const nativeOpaqueHeaderOptions = (surface: SurfaceTokens) => ({
  headerTransparent: false,
  headerBlurEffect: 'none' as const,
  headerStyle: { backgroundColor: surface.appBackground },
  headerShadowVisible: false,
  ...headerEdges(HEADER_EDGE),
});

export const immersiveStackHeaderOptions = (surface: SurfaceTokens, _resolvedTheme: ResolvedTheme) =>
  nativeOpaqueHeaderOptions(surface);

/** Puts a header's controls above the page's column, where the header is wider than that. */
export function useColumnHeaderOptions() {
  const area = use(ColumnContentAreaContext);
  // Beside the navigation the header stands in the column itself.
  if (!area || area.columnMaxWidth === null || area.sideNavWidth > 0) return headerEdges(HEADER_EDGE);
  return headerEdges(HEADER_EDGE + Math.max(0, (area.contentAreaWidth - area.columnMaxWidth) / 2));
}
