import { type RefObject, useEffect } from 'react';
import type { View } from 'react-native';

import { focusNext, wayOf } from './arrowKeys';

/** The arrow keys lead to the next tile of `area`: by the Tab key alone a far one takes dozens of presses. */
export function useArrowFocus(area: RefObject<View | null>): void {
  useEffect(() => {
    const element = area.current as unknown as HTMLElement;
    const onKeyDown = (event: KeyboardEvent) => {
      const way = wayOf(event);
      if (!way) return;
      // Else the page would scroll.
      event.preventDefault();
      focusNext(element, event.target as HTMLElement, way);
    };
    element.addEventListener('keydown', onKeyDown);
    return () => element.removeEventListener('keydown', onKeyDown);
  }, [area]);
}
