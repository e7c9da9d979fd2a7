import { useEffect } from 'react';
import { useSharedValue } from 'react-native-reanimated';
import { scheduleOnUI } from 'react-native-worklets';

/**
 * Calls a worklet with the seconds since the last frame, for every display frame while active. The first one after a
 * start gets 0. (The animation library's own frame callback isn't ready until a frame after loading, which a test with
 * a fake clock never sees.)
 */
export function useFrameLoop(active: boolean, onFrame: (seconds: number) => void) {
  const latestRun = useSharedValue(0);
  useEffect(() => {
    if (!active) return;
    scheduleOnUI(() => {
      'worklet';
      const run = latestRun.get() + 1;
      latestRun.set(run);
      let previous: number | null = null;
      const step = (timestamp: number) => {
        if (run !== latestRun.get()) return;
        onFrame(previous === null ? 0 : (timestamp - previous) / 1000);
        previous = timestamp;
        requestAnimationFrame(step);
      };
      requestAnimationFrame(step);
    });
    return () => {
      scheduleOnUI(() => {
        'worklet';
        latestRun.set(latestRun.get() + 1);
      });
    };
  }, [active, onFrame, latestRun]);
}
