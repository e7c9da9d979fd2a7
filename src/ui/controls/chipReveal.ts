export const CHIP_GAP = 8;

export interface ChipBox {
  left: number;
  width: number;
}

/**
 * Where a chip of a row lies, or null until it and all before it have been measured. Told by the widths, since browsers
 * don't report a chip that only moves when one before it grows.
 */
export function chipBox(
  keys: string[],
  key: string,
  widths: ReadonlyMap<string, number>,
  pad: number,
): ChipBox | null {
  let left = pad;
  for (const each of keys) {
    const width = widths.get(each);
    if (width === undefined) return null;
    if (each === key) return { left, width };
    left += width + CHIP_GAP;
  }
  return null;
}

/** The scroll position that brings a chip into view with `pad` beside it; null when it is in view already. */
export function revealPosition(
  { left, width }: ChipBox,
  view: { position: number; width: number },
  pad: number,
): number | null {
  const right = left + width;
  if (left - pad < view.position) return Math.max(0, left - pad);
  if (right + pad > view.position + view.width) return right + pad - view.width;
  return null;
}
