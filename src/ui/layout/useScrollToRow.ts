import { type RefObject, useEffect, useEffectEvent } from 'react';

import { useScrollToIndexRetry } from './listNavigation';

type ScrollableList = NonNullable<
  Parameters<ReturnType<typeof useScrollToIndexRetry>['onScrollToIndexFailed']>[0]['current']
>;

interface ScrollToRowOptions {
  /** Among the list's items; -1 for none. */
  index: number;
  /** In the list's room, as `scrollToIndex` takes it. */
  place: { viewPosition: number; viewOffset?: number };
  /** False until there are rows and the place is known. */
  isReady?: boolean;
}

/** Brings one row into sight when the list appears. Gives the list's `onScrollToIndexFailed`. */
export function useScrollToRow(
  list: RefObject<ScrollableList | null>,
  { index, place, isReady = true }: ScrollToRowOptions,
) {
  const retry = useScrollToIndexRetry([]);
  const show = useEffectEvent(() => {
    if (index > 0) list.current?.scrollToIndex({ ...place, index, animated: false });
  });
  useEffect(() => {
    if (!isReady) return;
    const frame = requestAnimationFrame(() => show());
    return () => cancelAnimationFrame(frame);
  }, [isReady]);

  return (info: { index: number; averageItemLength: number }) =>
    retry.onScrollToIndexFailed(
      list,
      () => place,
      info,
      () => {},
    );
}
