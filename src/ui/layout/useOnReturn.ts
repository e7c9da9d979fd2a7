import { useFocusEffect } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';

import { subscribeAppState } from '@/platform/appState/appState';
import { useStableCallback } from '@/platform/useStableCallback';

import { useScreenFocused } from './screenFocus';

const today = () => new Date().toDateString();

/**
 * Calls back whenever the learner comes back to the screen, but not when it opens. Also when it was left open and is seen
 * again on another day: what is due and who leads has changed.
 */
export function useOnReturn(onReturn: () => void): void {
  const isFocused = useScreenFocused();
  const seenOn = useRef<string>(null);
  // A new function would count as another return.
  const onFocus = useStableCallback(() => {
    if (seenOn.current) onReturn();
    seenOn.current = today();
  });
  useFocusEffect(onFocus);

  const onWake = useEffectEvent(() => {
    if (isFocused && seenOn.current !== today()) onFocus();
  });
  useEffect(() => subscribeAppState((state) => void (state === 'active' && onWake())), []);
}
