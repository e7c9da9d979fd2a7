import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { View, ViewStyle } from 'react-native';

import { type FingerHandlers, followFingers } from './fingers';

/** The browser must neither scroll nor zoom the page, nor select text, with the same movement. */
export const HANDLES_FINGERS = { touchAction: 'none', userSelect: 'none' } as ViewStyle;

export function useFingers(handlers: FingerHandlers): RefObject<View | null> {
  const area = useRef<View>(null);
  const latest = useEffectEvent(() => handlers);
  useEffect(() => followFingers(area.current as unknown as HTMLElement, () => latest()), []);
  return area;
}
