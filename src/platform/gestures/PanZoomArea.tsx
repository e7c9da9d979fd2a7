import { useEffect } from 'react';
import { View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { panned, pinched, UNMOVED } from './panZoomRules';
import type { PanZoomAreaProps, View2D } from './types';

const PAN_START_DISTANCE = 10;

/** Lets fingers move and enlarge its content. Has to stand below a `GestureRoot`. */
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
  const view = useSharedValue(UNMOVED);
  const before = useSharedValue(UNMOVED);

  function begin() {
    'worklet';
    before.set(view.get());
  }
  function show(next: View2D) {
    'worklet';
    view.set(next);
    if (onMove) scheduleOnRN(onMove, next);
  }
  const pan = Gesture.Pan()
    .minDistance(PAN_START_DISTANCE)
    .onStart(begin)
    .onUpdate(({ translationX: x, translationY: y }) => {
      'worklet';
      show(panned(before.get(), view.get(), { x, y }, content, frame));
    });
  const pinch = Gesture.Pinch()
    .onStart(begin)
    .onUpdate(({ scale }) => {
      'worklet';
      show(pinched(before.get(), scale, maxScale, content, frame));
    });

  useEffect(() => {
    view.set(UNMOVED);
    before.set(UNMOVED);
  }, [subject, view, before]);

  const moved = useAnimatedStyle(() => {
    const { x, y, scale } = view.get();
    return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
  });

  return (
    <GestureDetector gesture={Gesture.Simultaneous(pan, pinch)}>
      <View testID={testID} collapsable={false} style={style}>
        <Animated.View style={[contentStyle, moved]}>{children}</Animated.View>
      </View>
    </GestureDetector>
  );
}
