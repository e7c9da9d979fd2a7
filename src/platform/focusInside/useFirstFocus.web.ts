import { type RefObject, useEffect } from 'react';
import type { View } from 'react-native';

/** In a window that has just opened the keyboard begins at the control in `area`, not at the window's first one. */
export function useFirstFocus(area: RefObject<View | null>, enabled: boolean): void {
  useEffect(() => {
    if (!enabled) return;
    // The window takes the focus as it opens, and remembers to whom to give it back.
    const timer = setTimeout(() => {
      const element = area.current as unknown as HTMLElement | null;
      element?.querySelector<HTMLElement>('button:not([disabled])')?.focus({ preventScroll: true });
    });
    return () => clearTimeout(timer);
    // For the opening alone.
  }, []);
}
