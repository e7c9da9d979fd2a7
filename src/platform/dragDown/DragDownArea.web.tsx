import { useRef } from 'react';
import { View, type PointerEvent, type ViewStyle } from 'react-native';

import { beginDrag, dragDistance, dragSpeed, moveDrag, type TrackedDrag } from './dragTracker';
import type { DragDownAreaProps } from './types';

// The browser must neither scroll the page nor select text with the same movement.
const DRAGGABLE = { touchAction: 'none', userSelect: 'none' } as ViewStyle;

/** Follows a finger or pointer that drags its content down. */
export function DragDownArea({ onDrag, onRelease, style, ...view }: DragDownAreaProps) {
  const current = useRef<{ pointer: number; drag: TrackedDrag } | null>(null);

  function begin({ nativeEvent, currentTarget, timeStamp }: PointerEvent) {
    if (current.current || nativeEvent.button > 0) return;
    const pointer = nativeEvent.pointerId;
    // Moves go on arriving here after the finger has left the area.
    (currentTarget as unknown as Element).setPointerCapture(pointer);
    current.current = { pointer, drag: beginDrag(nativeEvent.clientY, timeStamp) };
  }

  function move({ nativeEvent, timeStamp }: PointerEvent) {
    const known = current.current;
    if (known?.pointer !== nativeEvent.pointerId) return;
    known.drag = moveDrag(known.drag, nativeEvent.clientY, timeStamp);
    if (known.drag.phase === 'dragging') onDrag(dragDistance(known.drag));
  }

  function end({ nativeEvent, timeStamp }: PointerEvent, taken: boolean) {
    const known = current.current;
    if (known?.pointer !== nativeEvent.pointerId) return;
    current.current = null;
    if (known.drag.phase !== 'dragging') return;
    if (taken) onRelease(0, 0);
    else onRelease(dragDistance(known.drag), dragSpeed(known.drag, timeStamp));
  }

  return (
    <View
      {...view}
      onPointerDown={begin}
      onPointerMove={move}
      onPointerUp={(event) => end(event, false)}
      onPointerCancel={(event) => end(event, true)}
      style={[DRAGGABLE, style]}
    />
  );
}
