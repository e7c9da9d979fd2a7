import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';

import type { Drawer } from './types';

/** A phone's screen reader keeps the strokes of a finger to itself. */
export function useCannotDraw(): Drawer {
  const [cannotDraw, setCannotDraw] = useState(false);
  useEffect(() => {
    let isHere = true;
    const update = (isReading: boolean) => {
      if (isHere) setCannotDraw(isReading);
    };
    AccessibilityInfo.isScreenReaderEnabled().then(update, () => {});
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', update);
    return () => {
      isHere = false;
      subscription.remove();
    };
  }, []);
  return { cannotDraw, canvasProps: {} };
}
