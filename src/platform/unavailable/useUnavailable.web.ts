import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';

/**
 * For a button that can't be pressed right now. "disabled" would take the focus away from whoever plays by keyboard,
 * and a pressable says nothing without it.
 */
export function useUnavailable(isUnavailable: boolean) {
  const ref = useRef<View>(null);
  useLayoutEffect(() => {
    const element = ref.current as unknown as HTMLElement | null;
    element?.setAttribute('aria-disabled', String(isUnavailable));
  }, [isUnavailable]);
  return { ref };
}
