import { useLayoutEffect, useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

/** So near counts as the end. */
const END_MARGIN = 48;

/**
 * Keeps the end of a growing list in view, but never so far that the beginning of its last message is lost: it is read from
 * there. Who scrolls up to read stays there until they send something themselves.
 */
export function useFollowedMessage(ownMessages: number) {
  const list = useRef<ScrollView>(null);
  const isFollowing = useRef(true);
  const place = useRef({ offset: 0, viewport: 0 });
  const last = useRef({ top: 0, height: 0 });

  function follow() {
    const { offset, viewport } = place.current;
    const distance = last.current.top - offset;
    if (!isFollowing.current || distance <= 0) return;
    // A whole conversation that has just been opened doesn't fly by.
    list.current?.scrollTo({ y: last.current.top, animated: distance < 2 * viewport });
  }

  useLayoutEffect(() => {
    isFollowing.current = true;
  }, [ownMessages]);

  return {
    listProps: {
      ref: list,
      scrollEventThrottle: 16,
      onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
        const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
        const offset = contentOffset.y;
        if (offset + layoutMeasurement.height >= contentSize.height - END_MARGIN) isFollowing.current = true;
        else if (offset < place.current.offset) isFollowing.current = false;
        place.current.offset = offset;
      },
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        // The keyboard opened, or the composer grew.
        place.current.viewport = nativeEvent.layout.height;
        follow();
      },
    },
    onLastMessageLayout({ nativeEvent }: LayoutChangeEvent) {
      const { y: top, height } = nativeEvent.layout;
      // A card above that was opened only moves it.
      const hasGrown = height !== last.current.height;
      last.current = { top, height };
      if (hasGrown) follow();
    },
  };
}
