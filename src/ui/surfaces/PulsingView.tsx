import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';

interface PulsingViewProps {
  /** The opacity at the end of each way. */
  dimmedTo: number;
  /** One way. */
  durationMs: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

/** Says that something is going on. Runs beside the app's own thread, which is busy with what arrives. */
export function PulsingView({ dimmedTo, durationMs, style, testID, children }: PulsingViewProps) {
  return (
    <Animated.View
      testID={testID}
      style={[
        style,
        {
          animationName: { from: { opacity: 1 }, to: { opacity: dimmedTo } },
          animationDuration: durationMs,
          animationDirection: 'alternate',
          animationIterationCount: 'infinite',
          animationTimingFunction: 'ease-in-out',
        },
      ]}
    >
      {children}
    </Animated.View>
  );
}
