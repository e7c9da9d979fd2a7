import { View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

import { DRAG_REFUSAL_DISTANCE, DRAG_START_DISTANCE, type DragDownAreaProps } from './types';

/** Follows a finger that drags its content down. Has to stand below a `GestureRoot`, in modal windows one of their own. */
export function DragDownArea({ onDrag, onRelease, ...view }: DragDownAreaProps) {
  const drag = Gesture.Pan()
    .activeOffsetY(DRAG_START_DISTANCE)
    .failOffsetY(-DRAG_REFUSAL_DISTANCE)
    .onUpdate(({ translationY }) => {
      'worklet';
      onDrag(translationY);
    })
    .onEnd(({ translationY, velocityY }, finished) => {
      'worklet';
      if (finished) onRelease(translationY, velocityY);
      else onRelease(0, 0);
    });
  return (
    <GestureDetector gesture={drag}>
      <View {...view} />
    </GestureDetector>
  );
}
