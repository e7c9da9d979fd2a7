import { useRef } from 'react';
import type { GestureResponderEvent, ViewProps } from 'react-native';

import type { HeldTouchHandlers, Point } from './types';

/** Nothing around or inside the view gets the touch: no scrolling, no swipe back. */
export function useHeldTouch(handlers: HeldTouchHandlers): ViewProps {
  const { accepts } = handlers;
  const start = useRef({ page: { x: 0, y: 0 }, view: { x: 0, y: 0 } });

  function move({ nativeEvent }: GestureResponderEvent) {
    const { page, view } = start.current;
    const way: Point = { x: nativeEvent.pageX - page.x, y: nativeEvent.pageY - page.y };
    // Positions within a view aren't reliable once the finger has left it.
    handlers.onMove({ x: view.x + way.x, y: view.y + way.y }, way);
  }

  return {
    onStartShouldSetResponderCapture: accepts,
    onStartShouldSetResponder: accepts,
    onResponderTerminationRequest: () => false,
    onResponderGrant({ nativeEvent }) {
      const { pageX, pageY, locationX, locationY } = nativeEvent;
      start.current = { page: { x: pageX, y: pageY }, view: { x: locationX, y: locationY } };
      handlers.onStart(start.current.view);
      return true; // keeps native scroll views out
    },
    onResponderMove: move,
    onResponderRelease: () => handlers.onEnd(false),
    onResponderTerminate: () => handlers.onEnd(true),
  };
}
