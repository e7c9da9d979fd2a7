import { useEffect, useState } from 'react';

import type { GamesApiError } from '../api';

export const DEAL_SLOW_MS = 1000;
export const DEAL_TIMEOUT_MS = 10_000;

type Wait = 'short' | 'slow' | 'timedOut';

/** What lies over the board while the next words are on their way. `restart` counts the time from the beginning. */
export function useDealView(waiting: boolean, dealError: GamesApiError | null) {
  const active = waiting && dealError === null;
  const [restarts, setRestarts] = useState(0);
  const [wait, setWait] = useState<Wait>('short');

  useEffect(() => {
    if (!active) return;
    const slow = setTimeout(() => setWait('slow'), DEAL_SLOW_MS);
    const timedOut = setTimeout(() => setWait('timedOut'), DEAL_TIMEOUT_MS);
    return () => {
      clearTimeout(slow);
      clearTimeout(timedOut);
      setWait('short');
    };
  }, [active, restarts]);

  const view = dealView(waiting, dealError !== null, wait);
  return { view, restart: () => setRestarts((count) => count + 1) };
}

function dealView(waiting: boolean, isRefused: boolean, wait: Wait): 'hidden' | 'loading' | 'failed' {
  if (!waiting) return 'hidden';
  if (isRefused || wait === 'timedOut') return 'failed';
  return wait === 'slow' ? 'loading' : 'hidden';
}
