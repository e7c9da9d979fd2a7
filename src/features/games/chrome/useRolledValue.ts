import { useEffect, useEffectEvent, useRef, useState } from 'react';

export const SCORE_ROLL_MS = 600;
/** Between two figures. Nobody reads more of them, and meanwhile the tiles move. */
const STEP_MS = 60;

const easeOut = (progress: number) => 1 - (1 - progress) ** 3;

/**
 * The figure to show for a score: after a gain it counts up to the new one, and whatever changes without one is shown at
 * once. `takeGain` says, once for each change, whether a gain came before it.
 */
export function useRolledValue(
  value: number | string,
  takeGain: () => boolean,
  reducedMotion: boolean,
): number | string {
  const [shown, setShown] = useState(value);
  /** What a roll starts from, also in the middle of another one. */
  const last = useRef(value);

  const hasGained = useEffectEvent(() => takeGain());
  useEffect(() => {
    const show = (next: number | string) => {
      last.current = next;
      setShown(next);
    };
    const from = last.current;
    const rolls = hasGained() && !reducedMotion;
    if (!rolls || typeof from !== 'number' || typeof value !== 'number' || from === value) {
      show(value);
      return;
    }
    let start: number | null = null;
    let shownAt = 0;
    let frame = requestAnimationFrame(function roll(time) {
      start ??= time;
      const progress = Math.min(1, (time - start) / SCORE_ROLL_MS);
      if (progress === 1 || time - shownAt >= STEP_MS) {
        shownAt = time;
        show(Math.round(from + (value - from) * easeOut(progress)));
      }
      if (progress < 1) frame = requestAnimationFrame(roll);
    });
    return () => cancelAnimationFrame(frame);
  }, [value, reducedMotion]);
  return shown;
}
