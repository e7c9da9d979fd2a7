import { type ReactNode, useEffect } from 'react';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { DragDownArea } from '@/platform/dragDown/DragDownArea';

import { partTestID } from '../layout/testIds';
import { DISMISS_DISTANCE_THRESHOLD, DISMISS_VELOCITY_THRESHOLD, SETTLE_SPRING } from './sheetMotion';

interface SlidingPanelProps {
  /** How far below its place the panel begins. */
  startOffset: number;
  /** Dragging it moves the panel. */
  header: ReactNode;
  /** After a drag over this distance, or a fast one. The panel then stays where it is until its owner removes it. */
  onRequestClose: () => void;
  dismissDistance?: number;
  onLayout?: ViewProps['onLayout'];
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

/** Comes up into its place and follows a drag of its header. */
export function MovingPanel({
  startOffset,
  header,
  onRequestClose,
  dismissDistance = DISMISS_DISTANCE_THRESHOLD,
  onLayout,
  style,
  testID,
  children,
}: SlidingPanelProps) {
  const offset = useSharedValue(startOffset);
  const slide = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  useEffect(() => offset.set(withSpring(0, SETTLE_SPRING)), [offset]);

  function follow(distance: number) {
    'worklet';
    offset.set(Math.max(0, distance));
  }

  function release(distance: number, speed: number) {
    'worklet';
    if (distance > dismissDistance || speed > DISMISS_VELOCITY_THRESHOLD) scheduleOnRN(onRequestClose);
    else offset.set(withSpring(0, SETTLE_SPRING));
  }

  return (
    <Animated.View testID={testID} onLayout={onLayout} style={[style, slide]}>
      <DragDownArea
        testID={partTestID(testID, '-header')}
        onDrag={follow}
        onRelease={release}
        style={{ flexShrink: 0 }}
      >
        {header}
      </DragDownArea>
      {children}
    </Animated.View>
  );
}
