import { useState } from 'react';
import type { FocusEvent } from 'react-native';

import type { Drawer } from './types';

/** Who comes to the canvas by the Tab key, with a screen reader or without, has no use for it. */
export function useCannotDraw(): Drawer {
  const [cannotDraw, setCannotDraw] = useState(false);
  const onFocus = ({ target }: FocusEvent) => {
    // A click focuses it too, but shows no ring.
    if ((target as unknown as Element).matches(':focus-visible')) setCannotDraw(true);
  };
  return { cannotDraw, canvasProps: { focusable: true, onFocus } };
}
