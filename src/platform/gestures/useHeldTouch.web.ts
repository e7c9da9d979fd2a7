import { useRef } from 'react';
import type { PointerEvent, ViewProps, ViewStyle } from 'react-native';

import type { HeldTouchHandlers, Point } from './types';
import { HANDLES_FINGERS } from './useFingers';

interface HeldPointer {
  id: number;
  start: Point;
}

const pointOf = ({ clientX, clientY }: { clientX: number; clientY: number }): Point => ({
  x: clientX,
  y: clientY,
});

/** Nothing around or inside the view gets the touch: no scrolling, no text selection, no menu of the browser. */
export function useHeldTouch(handlers: HeldTouchHandlers): ViewProps {
  const held = useRef<HeldPointer | null>(null);

  const placeOf = ({ currentTarget, nativeEvent }: PointerEvent): Point => {
    const { left, top } = (currentTarget as unknown as Element).getBoundingClientRect();
    const { x, y } = pointOf(nativeEvent);
    return { x: x - left, y: y - top };
  };
  const isHeld = ({ nativeEvent }: PointerEvent) => held.current?.id === nativeEvent.pointerId;
  const end = (event: PointerEvent, taken: boolean) => {
    if (!isHeld(event)) return;
    held.current = null;
    handlers.onEnd(taken);
  };

  const view: ViewProps & { onContextMenu: (event: Event) => void } = {
    style: HANDLES_FINGERS as ViewStyle,
    // A long press would open it.
    onContextMenu: (event) => event.preventDefault(),
    onPointerDown(event) {
      const { pointerId, button } = event.nativeEvent;
      if (held.current || button > 0 || !handlers.accepts()) return;
      (event.currentTarget as unknown as Element).setPointerCapture(pointerId);
      held.current = { id: pointerId, start: pointOf(event.nativeEvent) };
      handlers.onStart(placeOf(event));
    },
    onPointerMove(event) {
      if (!held.current || !isHeld(event)) return;
      const { start } = held.current;
      const now = pointOf(event.nativeEvent);
      handlers.onMove(placeOf(event), { x: now.x - start.x, y: now.y - start.y });
    },
    onPointerUp: (event) => end(event, false),
    onPointerCancel: (event) => end(event, true),
  };
  return view;
}
