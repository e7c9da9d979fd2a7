import { useRef } from 'react';
import type { BlurEvent, ViewProps } from 'react-native';

import type { HeldKeyHandlers } from './types';

interface KeyEvent {
  key: string;
  repeat: boolean;
  preventDefault: () => void;
}

/** For people without a mouse: what is held by a finger can be held by the space bar or Enter. */
export function useHeldKey({ accepts, onStart, onEnd }: HeldKeyHandlers): ViewProps {
  const heldKey = useRef<string | null>(null);
  const end = (taken: boolean) => {
    if (heldKey.current === null) return;
    heldKey.current = null;
    onEnd(taken);
  };
  const view: ViewProps & Record<'onKeyDown' | 'onKeyUp', (event: KeyEvent) => void> = {
    focusable: true,
    onKeyDown(event) {
      if (event.key !== ' ' && event.key !== 'Enter') return;
      // The space bar would scroll the page.
      event.preventDefault();
      if (event.repeat || heldKey.current !== null || !accepts()) return;
      heldKey.current = event.key;
      onStart();
    },
    onKeyUp: ({ key }) => {
      if (key === heldKey.current) end(false);
    },
    onBlur: (_event: BlurEvent) => end(true),
  };
  return view;
}
