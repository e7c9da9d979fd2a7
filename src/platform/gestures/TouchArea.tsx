import { View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { scheduleOnRN } from 'react-native-worklets';

import type { TouchAreaProps } from './types';

const LONGEST_TAP_MS = 250;

/** Has to stand below a `GestureRoot`. */
export function TouchArea({ onPinch, onPinchStart, onTap, ...view }: TouchAreaProps) {
  const pinch = Gesture.Pinch()
    .onStart(() => {
      'worklet';
      scheduleOnRN(onPinchStart);
    })
    .onUpdate(({ scale }) => {
      'worklet';
      scheduleOnRN(onPinch, scale);
    });
  const tap = Gesture.Tap()
    .maxDuration(LONGEST_TAP_MS)
    .onEnd(({ x, y }, success) => {
      'worklet';
      if (success) scheduleOnRN(onTap, x, y);
    });
  return (
    <GestureDetector gesture={Gesture.Simultaneous(pinch, tap)}>
      <View {...view} collapsable={false} />
    </GestureDetector>
  );
}
