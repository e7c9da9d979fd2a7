import { use, useMemo } from 'react';

import { ColumnContentAreaContext } from '../layout/contentColumns';
import { ListDetailSplitContext } from '../layout/listDetail';
import { getListDetailGeometry } from '../layout/listDetailRules';
import type { ResolvedTheme, SurfaceTokens } from '../theme/useAppTheme';

const HEADER_EDGE = 16;

/** Only the header that browsers get reads these; phones keep a header's controls off the edge by themselves. */
export const headerEdges = (margin: number) => ({
  headerLeftContainerStyle: { paddingStart: margin },
  headerRightContainerStyle: { paddingEnd: margin },
});

/** An empty text would be a heading without words to screen readers. */
export const noHeaderTitle = () => null;

/** For the header of a stack: part of the page, without a line below it. */
export const nativeOpaqueHeaderOptions = (surface: SurfaceTokens) => ({
  headerTransparent: false,
  headerBlurEffect: 'none' as const,
  headerStyle: { backgroundColor: surface.appBackground },
  headerShadowVisible: false,
  ...headerEdges(HEADER_EDGE),
});

/**
 * For screens that fill the header themselves: they do so after their first frame, and an empty header keeps its room
 * until then.
 */
export const awaitedHeaderOptions = (surface: SurfaceTokens) => ({
  ...nativeOpaqueHeaderOptions(surface),
  headerShown: true,
  headerTitle: noHeaderTitle,
  headerBackVisible: false,
  // Browsers would show a Back of their own, in another place.
  headerLeft: () => null,
});

export const immersiveStackHeaderOptions = (surface: SurfaceTokens, _resolvedTheme: ResolvedTheme) =>
  nativeOpaqueHeaderOptions(surface);

function useColumnEdge(): number {
  const area = use(ColumnContentAreaContext);
  const isSplit = use(ListDetailSplitContext);
  // Beside the navigation the header stands in the column itself.
  if (!area || area.sideNavWidth > 0) return HEADER_EDGE;
  const { contentAreaWidth, columnMaxWidth } = area;
  const pageWidth = isSplit ? getListDetailGeometry(contentAreaWidth).frameWidth : columnMaxWidth;
  return HEADER_EDGE + Math.max(0, (contentAreaWidth - (pageWidth ?? contentAreaWidth)) / 2);
}

/** Puts a header's controls above the page's column or frame, where the header is wider than that. */
export function useColumnHeaderOptions() {
  const edge = useColumnEdge();
  // With a new record at each change on the screen the navigator would draw itself anew.
  return useMemo(() => headerEdges(edge), [edge]);
}
