import { DRAG_REFUSAL_DISTANCE, DRAG_START_DISTANCE } from './types';

/** A finger that rests this long before it lifts has no speed left. */
const SPEED_WINDOW_MS = 100;

interface Sample {
  y: number;
  /** Milliseconds. */
  time: number;
}

/** One touch, from its first contact on. */
export interface TrackedDrag {
  phase: 'waiting' | 'dragging' | 'refused';
  /** Where the touch began, then where the drag did. */
  from: number;
  recent: Sample[];
}

export function beginDrag(y: number, time: number): TrackedDrag {
  return { phase: 'waiting', from: y, recent: [{ y, time }] };
}

export function moveDrag(drag: TrackedDrag, y: number, time: number): TrackedDrag {
  const recent = [...drag.recent.filter((sample) => time - sample.time <= SPEED_WINDOW_MS), { y, time }];
  if (drag.phase !== 'waiting') return { ...drag, recent };
  const distance = y - drag.from;
  if (distance <= -DRAG_REFUSAL_DISTANCE) return { ...drag, phase: 'refused', recent };
  if (distance >= DRAG_START_DISTANCE) return { phase: 'dragging', from: y, recent };
  return { ...drag, recent };
}

export const dragDistance = (drag: TrackedDrag) => drag.recent.at(-1)!.y - drag.from;

/** Points per second, downwards. */
export function dragSpeed(drag: TrackedDrag, releasedAt: number): number {
  const recent = drag.recent.filter((sample) => releasedAt - sample.time <= SPEED_WINDOW_MS);
  const first = recent[0];
  const last = recent.at(-1);
  if (!first || !last || last.time === first.time) return 0;
  return ((last.y - first.y) / (last.time - first.time)) * 1000;
}
