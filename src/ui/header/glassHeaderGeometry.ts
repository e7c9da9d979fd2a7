/** The glass header's measures, for those who draw below it or fit content into it. */

/** The largest system font scale that texts in a header follow. */
export const TAB_GLASS_HEADER_MAX_FONT_SCALE = 1.2;

export const PILL_SIZE = 44;
export const PILL_GAP = 8;
export const HEADER_MARGIN = 16;
export const HEADER_PADDING_TOP = 4;
export const HEADER_PADDING_BOTTOM = 8;
const MIN_CENTER_WIDTH = 120;

/** How many pills stand on each side. */
interface SidePills {
  left: number;
  right: number;
}

export const sidePillsWidth = (count: number) =>
  count <= 0 ? 0 : count * PILL_SIZE + (count - 1) * PILL_GAP;

/** The fuller side decides for both, so that the centre stays in the middle of the screen. */
export function centerSideReserve({ left, right }: SidePills): number {
  const width = Math.max(sidePillsWidth(left), sidePillsWidth(right));
  return width > 0 ? width + PILL_GAP : 0;
}

export const tabGlassHeaderContentInsetTop = (topInset: number) =>
  topInset + HEADER_PADDING_TOP + PILL_SIZE + HEADER_PADDING_BOTTOM;

export const tabFloatingGlassScrollPaddingTop = (topInset: number) =>
  tabGlassHeaderContentInsetTop(topInset) + 8;

export const tabGlassHeaderCenterMaxWidth = (width: number, pills: SidePills) =>
  Math.max(MIN_CENTER_WIDTH, width - 2 * HEADER_MARGIN - 2 * centerSideReserve(pills));

/** The header width whose content is as wide as a frame below it. */
export const tabGlassHeaderWidthForFrame = (frameWidth: number) => frameWidth + 2 * HEADER_MARGIN;
