import type { Size } from '../layout/useMeasuredSize';

export interface Rect {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Insets {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

/** The least distance between a popover and the edges of the safe area. */
export const MENU_SCREEN_MARGIN = 12;

interface Placement {
  anchor: Rect;
  panel: Size;
  align: 'start' | 'end';
  gap: number;
  window: Size;
  insets: Insets;
}

/** Below the anchor if it fits there, else above, and always inside the margins as far as the panel's size allows. */
export function computeMenuPosition({ anchor, panel, align, gap, window, insets }: Placement): {
  left: number;
  top: number;
} {
  const leastLeft = insets.left + MENU_SCREEN_MARGIN;
  const greatestLeft = window.width - insets.right - MENU_SCREEN_MARGIN - panel.width;
  const desiredLeft = align === 'end' ? anchor.x + anchor.width - panel.width : anchor.x;
  const left = Math.max(leastLeft, Math.min(desiredLeft, greatestLeft));

  const leastTop = insets.top + MENU_SCREEN_MARGIN;
  const greatestTop = window.height - insets.bottom - MENU_SCREEN_MARGIN - panel.height;
  const below = anchor.y + anchor.height + gap;
  const above = anchor.y - gap - panel.height;
  if (below <= greatestTop) return { left, top: below };
  if (above >= leastTop) return { left, top: above };
  return { left, top: Math.max(leastTop, greatestTop) };
}
