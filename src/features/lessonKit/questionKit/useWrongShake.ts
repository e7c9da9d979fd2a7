import { useState } from 'react';
import { Animated } from 'react-native';

import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';

const STEP_MS = 50;
const OFFSETS = [-8, 8, -8, 8, 0];

/** Shakes a wrong answer from side to side. */
export function useWrongShake() {
  const [shakeValue] = useState(() => new Animated.Value(0));
  const [shakeStyle] = useState(() => ({ transform: [{ translateX: shakeValue }] }));
  const runShake = () => {
    shakeValue.setValue(0);
    Animated.sequence(
      OFFSETS.map((toValue) =>
        Animated.timing(shakeValue, { toValue, duration: STEP_MS, useNativeDriver: USE_NATIVE_DRIVER }),
      ),
    ).start();
  };
  return { runShake, shakeStyle, shakeValue };
}
