import { useSyncExternalStore } from 'react';

const query = typeof window === 'undefined' ? null : window.matchMedia?.('(prefers-reduced-motion: reduce)');

function subscribe(listener: () => void) {
  query?.addEventListener('change', listener);
  return () => query?.removeEventListener('change', listener);
}

const isEnabled = () => query?.matches ?? false;

/** Whether the user asked the device for less motion; changes with the setting. */
export function useReducedMotion(): boolean {
  return useSyncExternalStore(subscribe, isEnabled, () => false);
}
