import { type RefObject, useLayoutEffect } from 'react';
import type { View } from 'react-native';

/**
 * For a sheet that opens inside a page: the Tab key goes on in it, and once it has gone from where it was opened.
 * Windows of their own (see modalWindow) do this by themselves.
 */
export function useFocusInside(area: RefObject<View | null>, enabled = true): void {
  useLayoutEffect(() => {
    if (enabled) return takeFocus(area.current as unknown as HTMLElement);
  }, [area, enabled]);
}

/** Returns what gives it back. */
function takeFocus(element: HTMLElement): () => void {
  const opener = document.activeElement;
  // What screen readers don't see meanwhile, the Tab key passes by.
  const covered = opener?.closest<HTMLElement>('[aria-hidden="true"]');
  element.tabIndex = -1;
  element.style.outline = 'none';
  element.focus({ preventScroll: true });
  if (covered) covered.inert = true;
  return () => {
    if (covered) covered.inert = false;
    const { activeElement } = document;
    // While all else was covered, the focus had nowhere else to be.
    const isHere = covered || element.contains(activeElement) || activeElement === document.body;
    if (!isHere || !(opener instanceof HTMLElement)) return;
    // Not at once: React would put the focus back to where it was, if that is still there.
    queueMicrotask(() => opener.focus({ preventScroll: true }));
  };
}
