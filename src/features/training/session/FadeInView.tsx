import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { useReducedMotionFlag } from '@/ui/useReducedMotionFlag';

interface FadeInViewProps {
  durationMs: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Comes in softly when it is first shown. */
export function FadeInView({ durationMs, style, children }: FadeInViewProps) {
  const isStill = useReducedMotionFlag();
  const [opacity] = useState(() => new Animated.Value(isStill ? 1 : 0));
  useEffect(() => {
    const fade = Animated.timing(opacity, {
      toValue: 1,
      duration: isStill ? 0 : durationMs,
      useNativeDriver: USE_NATIVE_DRIVER,
    });
    fade.start();
    return () => fade.stop();
  }, [opacity, durationMs, isStill]);
  return <Animated.View style={[style, { opacity }]}>{children}</Animated.View>;
}
