import { controlsIn } from './controlsIn';

interface Way {
  x: number;
  y: number;
}

const WAYS: Record<string, Way | undefined> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
};
/** Rather far off in the same row than near in another. */
const ASIDE_WEIGHT = 4;

export function wayOf({ key, ctrlKey, altKey, metaKey, shiftKey }: KeyboardEvent): Way | undefined {
  return ctrlKey || altKey || metaKey || shiftKey ? undefined : WAYS[key];
}

/** Leads the focus to the next control of `area` that way. Whether there was one. */
export function focusNext(area: HTMLElement, control: HTMLElement, way: Way): boolean {
  const from = centreOf(control);
  let next: HTMLElement | null = null;
  let least = Infinity;
  for (const candidate of controlsIn(area)) {
    const { x, y } = centreOf(candidate);
    const ahead = (x - from.x) * way.x + (y - from.y) * way.y;
    const aside = Math.abs((x - from.x) * way.y) + Math.abs((y - from.y) * way.x);
    const cost = ahead + ASIDE_WEIGHT * aside;
    // The rest lies in another direction.
    if (ahead > aside && cost < least) [next, least] = [candidate, cost];
  }
  next?.focus();
  return next !== null;
}

function centreOf(control: HTMLElement): { x: number; y: number } {
  const { x, y, width, height } = control.getBoundingClientRect();
  return { x: x + width / 2, y: y + height / 2 };
}
