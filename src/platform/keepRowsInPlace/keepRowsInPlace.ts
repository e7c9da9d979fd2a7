import type { RowsInPlace } from './types';

/** Phones move the rows by themselves. */
export function useRowsInPlace(_rows: RowsInPlace) {
  return { maintainVisibleContentPosition: { minIndexForVisible: 0 } };
}
