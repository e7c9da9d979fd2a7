import { useFocusEffect } from 'expo-router';
import { useCallback, useLayoutEffect, useRef } from 'react';

/** Calls back whenever the learner comes back to the screen, but not when it opens. */
export function useOnReturn(onReturn: () => void): void {
  const latest = useRef(onReturn);
  useLayoutEffect(() => {
    latest.current = onReturn;
  });
  const hasOpened = useRef(false);
  // Must stay the same function: a new one would count as another return.
  const onFocus = useCallback(() => {
    if (hasOpened.current) latest.current();
    hasOpened.current = true;
  }, []);
  useFocusEffect(onFocus);
}
