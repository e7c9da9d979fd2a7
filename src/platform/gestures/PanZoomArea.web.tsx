import { useEffect, useRef } from 'react';
import { View } from 'react-native';

import { panned, pinched, UNMOVED } from './panZoomRules';
import type { PanZoomAreaProps, View2D } from './types';
import { HANDLES_FINGERS, useFingers } from './useFingers';

/** Lets fingers move and enlarge its content. Moves it without drawing anything anew. */
export function PanZoomArea({
  subject,
  maxScale,
  content,
  frame,
  onMove,
  style,
  contentStyle,
  testID,
  children,
}: PanZoomAreaProps) {
  const layer = useRef<View>(null);
  const view = useRef(UNMOVED);
  const before = useRef(UNMOVED);

  function show(next: View2D) {
    view.current = next;
    const { style: look } = layer.current as unknown as HTMLElement;
    look.transform = `translate(${next.x}px, ${next.y}px) scale(${next.scale})`;
    onMove?.(next);
  }
  const begin = () => {
    before.current = view.current;
  };
  const area = useFingers({
    onPanStart: begin,
    onPan: (x, y) => show(panned(before.current, view.current, { x, y }, content, frame)),
    onPinchStart: begin,
    onPinch: (factor) => show(pinched(before.current, factor, maxScale, content, frame)),
  });

  useEffect(() => {
    view.current = UNMOVED;
    (layer.current as unknown as HTMLElement).style.transform = '';
  }, [subject]);

  return (
    <View ref={area} testID={testID} style={[HANDLES_FINGERS, style]}>
      <View ref={layer} style={contentStyle}>
        {children}
      </View>
    </View>
  );
}
