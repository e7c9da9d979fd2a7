import { type RefObject, useEffect } from 'react';
import type { View } from 'react-native';

/** In what has just opened, the keyboard begins at the control in `area`, not at the first one. */
export function useFirstFocus(area: RefObject<View | null>): void {
  useEffect(() => {
    // A window takes the focus as it opens, and remembers to whom to give it back.
    const timer = setTimeout(() => {
      const element = area.current as unknown as HTMLElement | null;
      element?.querySelector<HTMLElement>('button:not([disabled])')?.focus({ preventScroll: true });
    });
    return () => clearTimeout(timer);
  }, [area]);
}
