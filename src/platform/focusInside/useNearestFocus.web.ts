import { type RefObject, useEffect } from 'react';
import type { View } from 'react-native';

import { controlsIn } from './controlsIn';

/**
 * When a control in `area` goes away and had the focus, the Tab key goes on at the same one drawn anew, or else at the
 * nearest to its place.
 */
export function useNearestFocus(area: RefObject<View | null>): void {
  useEffect(() => followFocus(area.current as unknown as HTMLElement), [area]);
}

/** Returns what ends that. */
function followFocus(area: HTMLElement): () => void {
  let last: { control: HTMLElement; x: number; y: number } | null = null;

  const placeOf = (control: HTMLElement) => {
    const { left, top } = area.getBoundingClientRect();
    const { x, y, width, height } = control.getBoundingClientRect();
    return { x: x + width / 2 - left, y: y + height / 2 - top };
  };
  const noteFocus = ({ target }: FocusEvent) => {
    if (target instanceof HTMLElement) last = { control: target, ...placeOf(target) };
  };
  const goOn = () => {
    if (!last || last.control.isConnected) return;
    // Whatever has taken the focus since keeps it.
    if (document.activeElement !== document.body) {
      last = null;
      return;
    }
    const { control: gone, x, y } = last;
    const { testid } = gone.dataset;
    const same = testid && area.querySelector<HTMLElement>(`[data-testid="${CSS.escape(testid)}"]`);
    if (same) return same.focus({ preventScroll: true });
    let nearest: HTMLElement | null = null;
    let least = Infinity;
    for (const control of controlsIn(area)) {
      const place = placeOf(control);
      const distance = Math.hypot(place.x - x, place.y - y);
      if (distance < least) [nearest, least] = [control, distance];
    }
    // With none left, the next ones that come are looked at.
    nearest?.focus({ preventScroll: true });
  };
  const observer = new MutationObserver(goOn);
  observer.observe(area, { childList: true, subtree: true });
  area.addEventListener('focusin', noteFocus);
  return () => {
    observer.disconnect();
    area.removeEventListener('focusin', noteFocus);
  };
}
