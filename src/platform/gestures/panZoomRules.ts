import type { Extent, View2D } from './types';

/** Everything here also runs on the animation thread. */

export const MIN_SCALE = 1;
export const UNMOVED: View2D = { scale: MIN_SCALE, x: 0, y: 0 };

function clamp(value: number, limit: number): number {
  'worklet';
  return Math.min(Math.max(value, -limit), limit);
}

/** Keeps the content over its frame. */
function within(view: View2D, content: Extent, frame: Extent): View2D {
  'worklet';
  return {
    scale: view.scale,
    x: clamp(view.x, Math.max(0, (content.width * view.scale - frame.width) / 2)),
    y: clamp(view.y, Math.max(0, (content.height * view.scale - frame.height) / 2)),
  };
}

/** `from` is the view when the finger came down. */
export function panned(
  from: View2D,
  now: View2D,
  moved: { x: number; y: number },
  content: Extent,
  frame: Extent,
): View2D {
  'worklet';
  return within({ scale: now.scale, x: from.x + moved.x, y: from.y + moved.y }, content, frame);
}

export function pinched(
  from: View2D,
  factor: number,
  maxScale: number,
  content: Extent,
  frame: Extent,
): View2D {
  'worklet';
  const scale = Math.min(Math.max(from.scale * factor, MIN_SCALE), maxScale);
  return within({ scale, x: from.x, y: from.y }, content, frame);
}
