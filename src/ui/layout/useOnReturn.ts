import { useFocusEffect } from 'expo-router';
import { NavigationContext } from 'expo-router/react-navigation';
import { use, useRef } from 'react';

import { useAppReturn } from '@/platform/appState/useAppReturn';
import { useStableCallback } from '@/platform/useStableCallback';

const today = () => new Date().toDateString();

/**
 * Calls back whenever the learner comes back to the screen, but not when it opens. Also when it was left open and is seen
 * again on another day: what is due and who leads has changed.
 */
export function useOnReturn(onReturn: () => void): void {
  const navigation = use(NavigationContext);
  const seenOn = useRef<string>(null);
  // A new function would count as another return.
  const onFocus = useStableCallback(() => {
    if (seenOn.current) onReturn();
    seenOn.current = today();
  });
  useFocusEffect(onFocus);

  useAppReturn(() => {
    if (navigation?.isFocused() !== false && seenOn.current !== today()) onFocus();
  });
}
