import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';

import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { useSafeAreaFrame } from '@/platform/safeArea/safeArea';

import { standardSpring } from '../text/springs';

/** Brings a page that covers the whole window up from its lower edge. */
export function SlideUp({ children }: { children: ReactNode }) {
  const { height } = useSafeAreaFrame();
  const [offset] = useState(() => new Animated.Value(height));
  useEffect(() => {
    Animated.spring(offset, {
      ...standardSpring.defaultSpatial,
      overshootClamping: true,
      toValue: 0,
      useNativeDriver: USE_NATIVE_DRIVER,
    }).start();
  }, [offset]);
  return <Animated.View style={{ flex: 1, transform: [{ translateY: offset }] }}>{children}</Animated.View>;
}
