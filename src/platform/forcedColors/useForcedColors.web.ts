import { useSyncExternalStore } from 'react';

const query = typeof window === 'undefined' ? null : window.matchMedia?.('(forced-colors: active)');

function subscribe(onChange: () => void): () => void {
  query?.addEventListener('change', onChange);
  return () => query?.removeEventListener('change', onChange);
}

/** Whether a high contrast theme of the system has taken all fills away. */
export const useForcedColors = () =>
  useSyncExternalStore(
    subscribe,
    () => query?.matches ?? false,
    () => false,
  );
