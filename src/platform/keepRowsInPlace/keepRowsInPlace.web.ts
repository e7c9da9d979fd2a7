import { useLayoutEffect, useRef } from 'react';

import type { RowsInPlace } from './types';

/** What is in sight stays there when rows come or go above it. Gives the properties that the list needs for that. */
export function useRowsInPlace({ list, rowOffset }: RowsInPlace) {
  const lastOffset = useRef(rowOffset);
  useLayoutEffect(() => {
    const scroller = list.current?.getScrollableNode() as HTMLElement | undefined;
    const moved = rowOffset - lastOffset.current;
    lastOffset.current = rowOffset;
    if (!scroller) return;
    // Browsers that keep a row in place by themselves would move it twice.
    scroller.style.setProperty('overflow-anchor', 'none');
    if (moved === 0) return;
    scroller.scrollTop += moved;
    // The list draws the rows that are in sight now before the browser shows anything.
    queueMicrotask(() => scroller.dispatchEvent(new Event('scroll')));
  }, [list, rowOffset]);
  return {};
}
