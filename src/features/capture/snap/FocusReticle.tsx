import { useEffect, useEffectEvent, useState } from 'react';
import { Animated } from 'react-native';

import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { CAMERA_COLORS } from '@/ui/theme/palette';

const SIZE = 64;
const POP_SCALE = 1.25;
const HOLD_MS = 650;
const FADE_MS = 180;

interface FocusReticleProps {
  at: { x: number; y: number };
  /** Settles when the camera has focused there. */
  focused: Promise<unknown>;
  onGone: () => void;
}

/** The ring where somebody tapped. A new tap needs a new one. */
export function FocusReticle({ at, focused, onGone }: FocusReticleProps) {
  const [scale] = useState(() => new Animated.Value(POP_SCALE));
  const [opacity] = useState(() => new Animated.Value(1));
  const gone = useEffectEvent(onGone);

  useEffect(() => {
    let isGone = false;
    let timer: ReturnType<typeof setTimeout>;
    Animated.spring(scale, {
      toValue: 1,
      friction: 5,
      tension: 120,
      useNativeDriver: USE_NATIVE_DRIVER,
    }).start();
    void focused.then(() => {
      if (isGone) return;
      timer = setTimeout(() => {
        const fade = { toValue: 0, duration: FADE_MS, useNativeDriver: USE_NATIVE_DRIVER };
        Animated.timing(opacity, fade).start(() => {
          if (!isGone) gone();
        });
      }, HOLD_MS);
    });
    return () => {
      isGone = true;
      clearTimeout(timer);
    };
  }, [focused, scale, opacity]);

  return (
    <Animated.View
      testID="cap-camera-focus-reticle"
      style={{
        position: 'absolute',
        left: at.x - SIZE / 2,
        top: at.y - SIZE / 2,
        width: SIZE,
        height: SIZE,
        borderRadius: SIZE / 2,
        borderWidth: 2,
        borderColor: CAMERA_COLORS.white,
        opacity,
        transform: [{ scale }],
        pointerEvents: 'none',
      }}
    />
  );
}
