import { type RefObject, useEffect } from 'react';
import type { View } from 'react-native';

import { controlsIn } from './controlsIn';

/** The arrow keys lead to the next tile of `area`: by the Tab key alone a far one takes dozens of presses. */
export function useArrowFocus(area: RefObject<View | null>): void {
  useEffect(() => {
    const element = area.current as unknown as HTMLElement;
    element.addEventListener('keydown', moveFocus);
    return () => element.removeEventListener('keydown', moveFocus);
  }, [area]);
}

const WAYS: Record<string, { x: number; y: number } | undefined> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
};
/** Rather far off in the same row than near in another. */
const ASIDE_WEIGHT = 4;

function moveFocus(event: KeyboardEvent): void {
  const { key, currentTarget, target, ctrlKey, altKey, metaKey, shiftKey } = event;
  const way = WAYS[key];
  if (!way || ctrlKey || altKey || metaKey || shiftKey) return;
  // Else the page would scroll.
  event.preventDefault();
  const from = centreOf(target as HTMLElement);
  let next: HTMLElement | null = null;
  let least = Infinity;
  for (const control of controlsIn(currentTarget as HTMLElement)) {
    const { x, y } = centreOf(control);
    const ahead = (x - from.x) * way.x + (y - from.y) * way.y;
    const aside = Math.abs((x - from.x) * way.y) + Math.abs((y - from.y) * way.x);
    const cost = ahead + ASIDE_WEIGHT * aside;
    // The rest lies in another direction.
    if (ahead > aside && cost < least) [next, least] = [control, cost];
  }
  next?.focus();
}

function centreOf(control: HTMLElement): { x: number; y: number } {
  const { x, y, width, height } = control.getBoundingClientRect();
  return { x: x + width / 2, y: y + height / 2 };
}
