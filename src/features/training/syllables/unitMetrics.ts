interface UnitMetrics {
  unitWidth: number;
  unitHeight: number;
  /** Of the gap between two units. */
  sliceWidth: number;
  /** Of the letters. */
  thaiSize: number;
}

const FULL: UnitMetrics = { unitWidth: 56, unitHeight: 64, sliceWidth: 24, thaiSize: 30 };
/** Where the word stands beside its syllables' tones, and rows are dear. */
export const LOW_UNIT_METRICS: UnitMetrics = { unitWidth: 48, unitHeight: 52, sliceWidth: 18, thaiSize: 26 };
const LEAST_WIDTH = 36;
const LEAST_HEIGHT = 44;

/** Smaller tiles for long words. `availableWidth` is 0 where the row may be of any width. */
export function syllableUnitMetrics(unitCount: number, availableWidth: number, full = FULL): UnitMetrics {
  const { unitWidth, unitHeight, sliceWidth, thaiSize } = full;
  const gaps = (unitCount - 1) * sliceWidth;
  if (availableWidth <= 0 || unitCount * unitWidth + gaps <= availableWidth) return full;
  const width = Math.max(LEAST_WIDTH, Math.floor((availableWidth - gaps) / unitCount));
  const scale = width / unitWidth;
  return {
    unitWidth: width,
    unitHeight: Math.max(LEAST_HEIGHT, Math.round(unitHeight * scale)),
    sliceWidth,
    thaiSize: Math.round(thaiSize * scale),
  };
}
