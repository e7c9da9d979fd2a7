import { useEffect, useState } from 'react';
import {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { standardSpring } from '@/ui/text/springs';

import { gameAnimationConfig } from '../../play/gameAnimationConfig';

const SHAKE = { distance: 4, legs: 6, legMs: 50 };

const SPRING = { ...standardSpring.defaultEffects, ...gameAnimationConfig(false) };

/** Springs to 1 while it is on, else to 0. */
export function useSpring(isOn: boolean): SharedValue<number> {
  const value = useSharedValue(isOn ? 1 : 0);
  useEffect(() => value.set(withSpring(isOn ? 1 : 0, SPRING)), [isOn, value]);
  return value;
}

/** The same for what is there only while it can be seen. */
export function useSpringPresence(isOn: boolean): { value: SharedValue<number>; isPresent: boolean } {
  const value = useSharedValue(isOn ? 1 : 0);
  const [isPresent, setIsPresent] = useState(isOn);
  if (isOn && !isPresent) setIsPresent(true);
  useEffect(() => {
    value.set(
      withSpring(isOn ? 1 : 0, SPRING, (isFinished) => {
        if (isFinished && !isOn) scheduleOnRN(setIsPresent, false);
      }),
    );
  }, [isOn, value]);
  return { value, isPresent };
}

export function useSpringOpacity(isVisible: boolean) {
  const opacity = useSpring(isVisible);
  return useAnimatedStyle(() => ({ opacity: opacity.get() }));
}

/** From side to side, once each time that it turns on. */
export function useShake(isOn: boolean) {
  const offset = useSharedValue(0);
  useEffect(() => {
    if (!isOn) return;
    const leg = withTiming(SHAKE.distance, { duration: SHAKE.legMs, ...gameAnimationConfig(false) });
    offset.set(withRepeat(leg, SHAKE.legs, true));
  }, [isOn, offset]);
  return useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
}
