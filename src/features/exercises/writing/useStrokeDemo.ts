import { useEffect, useEffectEvent, useState } from 'react';

const FIRST_STROKE_MS = 150;
const STROKE_INTERVAL_MS = 2000;
export const STROKE_MS = 1600;

interface StrokeDemoOptions {
  strokeCount: number;
  /** All strokes show at once. */
  isStatic: boolean;
  onFinished: () => void;
}

/** Shows how a letter is written, one stroke after the other, once for each time that it is mounted. */
export function useStrokeDemo({ strokeCount, isStatic, onFinished }: StrokeDemoOptions) {
  const [activeStroke, setActiveStroke] = useState(isStatic ? strokeCount - 1 : -1);
  const [isFinished, setFinished] = useState(isStatic);
  const reportFinished = useEffectEvent(onFinished);
  useEffect(() => {
    if (isFinished) reportFinished();
  }, [isFinished]);

  useEffect(() => {
    if (isStatic) return;
    const startOf = (stroke: number) => FIRST_STROKE_MS + STROKE_INTERVAL_MS * stroke;
    const timers = Array.from({ length: strokeCount }, (_, stroke) =>
      setTimeout(() => setActiveStroke(stroke), startOf(stroke)),
    );
    timers.push(setTimeout(() => setFinished(true), startOf(strokeCount - 1) + STROKE_MS));
    return () => timers.forEach(clearTimeout);
  }, [strokeCount, isStatic]);
  return { activeStroke, isFinished };
}
