import { type RefObject, useEffect, useEffectEvent } from 'react';

import { useScrollToIndexRetry } from '@/ui/layout/listNavigation';

type ScrollableList = NonNullable<
  Parameters<ReturnType<typeof useScrollToIndexRetry>['onScrollToIndexFailed']>[0]['current']
>;

interface ScrollToEntryOptions {
  /** Among the list's items; -1 for none. */
  index: number;
  /** Where the item should stand, from the list's top. */
  offset: number;
  /** False until the offset is known. */
  isReady?: boolean;
}

/** Brings one row into sight when the list appears. Gives the list's `onScrollToIndexFailed`. */
export function useScrollToEntry(
  list: RefObject<ScrollableList | null>,
  { index, offset, isReady = true }: ScrollToEntryOptions,
) {
  const retry = useScrollToIndexRetry([]);
  const place = () => ({ viewPosition: 0, viewOffset: offset });

  const show = useEffectEvent(() => {
    if (index > 0) list.current?.scrollToIndex({ ...place(), index, animated: false });
  });
  useEffect(() => {
    if (!isReady) return;
    const frame = requestAnimationFrame(() => show());
    return () => cancelAnimationFrame(frame);
  }, [isReady]);

  return (info: { index: number; averageItemLength: number }) =>
    retry.onScrollToIndexFailed(list, place, info, () => {});
}
