import { useEffect, useState } from 'react';
import { Animated, Easing, View } from 'react-native';

import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { useReducedMotionFlag } from '@/ui/useReducedMotionFlag';

const HEIGHT = 56;
const BARS = 32;
const ROUND_MS = 1600;
const STEPS = 8;

/** Heights of one bar over a round, as shares of the whole. A round ends as it begins. */
function barHeights(bar: number): number[] {
  const heightAt = (step: number) => {
    const time = (2 * Math.PI * step) / STEPS;
    const swing = Math.sin(time + bar * 0.9) * 0.6 + Math.sin(2 * time + bar * 2.3) * 0.4;
    return 0.2 + 0.8 * Math.abs(swing);
  };
  return Array.from({ length: STEPS + 1 }, (_, step) => heightAt(step % STEPS));
}

const BAR_HEIGHTS = Array.from({ length: BARS }, (_, bar) => barHeights(bar));
const STEP_TIMES = Array.from({ length: STEPS + 1 }, (_, step) => step / STEPS);

/** Says that the app is listening. It doesn't follow the voice. */
export function LiveWaveform({ active, color }: { active: boolean; color: string }) {
  const [time] = useState(() => new Animated.Value(0));
  const prefersStillness = useReducedMotionFlag();
  const isMoving = active && !prefersStillness;
  useEffect(() => {
    if (!isMoving) return;
    const rounds = Animated.loop(
      Animated.timing(time, {
        toValue: 1,
        duration: ROUND_MS,
        easing: Easing.linear,
        useNativeDriver: USE_NATIVE_DRIVER,
      }),
    );
    rounds.start();
    return () => rounds.stop();
  }, [isMoving, time]);

  return (
    <View
      aria-hidden
      style={{
        alignSelf: 'stretch',
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        height: HEIGHT,
      }}
    >
      {BAR_HEIGHTS.map((heights, bar) => (
        <Animated.View
          key={bar}
          style={{
            width: 4,
            height: HEIGHT,
            borderRadius: 2,
            backgroundColor: color,
            transform: [{ scaleY: time.interpolate({ inputRange: STEP_TIMES, outputRange: heights }) }],
          }}
        />
      ))}
    </View>
  );
}
