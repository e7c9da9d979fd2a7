import { createContext, use, useEffect, useRef } from 'react';
import type { View } from 'react-native';

/** Where the page is to scroll to: so that the thing stands at its top, or just until all of it is in sight. */
export type RevealPlace = 'top' | 'sight';

export const RevealContext = createContext((_target: View, _place: RevealPlace): void => {});

/** Room between what was scrolled into sight and the page's edge. */
const MARGIN = 24;

interface Extent {
  top: number;
  height: number;
}

/** How far the page has to be scrolled; null when it stays. */
export function revealOffset(target: Extent, visible: Extent, place: RevealPlace): number | null {
  if (place === 'top') return target.top;
  const bottom = target.top + target.height;
  if (target.top < visible.top) return Math.max(0, target.top - MARGIN);
  return bottom > visible.top + visible.height ? bottom + MARGIN - visible.height : null;
}

/** For whatever a search or a link leads to: the page scrolls there each time that it becomes wanted. */
export function useRevealWhen(isWanted: boolean, place: RevealPlace) {
  const target = useRef<View>(null);
  const reveal = use(RevealContext);
  useEffect(() => {
    if (isWanted && target.current) reveal(target.current, place);
  }, [isWanted, place, reveal]);
  return target;
}
