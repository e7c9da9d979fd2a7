import { useFocusEffect } from 'expo-router';
import { useRef } from 'react';

import { useStableCallback } from '@/platform/useStableCallback';

/** Calls back whenever the learner comes back to the screen, but not when it opens. */
export function useOnReturn(onReturn: () => void): void {
  const hasOpened = useRef(false);
  // A new function would count as another return.
  const onFocus = useStableCallback(() => {
    if (hasOpened.current) onReturn();
    hasOpened.current = true;
  });
  useFocusEffect(onFocus);
}
