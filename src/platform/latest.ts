import { useEffect, useState } from 'react';

/**
 * For work that may be overtaken: only what began last counts, whatever answers last.
 *
 *   const signal = latest.begin();
 *   const entry = await lookUp(word);
 *   if (signal.aborted) return; // a newer search has begun
 *
 * Handing the signal to the request as well cancels it on its way.
 */
export interface Latest {
  /** Begins anew, which overtakes whatever is under way. */
  begin(): AbortSignal;
  /** Of what has begun last, for work that belongs to it. */
  readonly signal: AbortSignal;
  /** Drops what is under way: nobody waits for it any more. */
  cancel(): void;
}

export function createLatest(): Latest {
  let current = new AbortController();
  return {
    begin() {
      current.abort();
      current = new AbortController();
      return current.signal;
    },
    get signal() {
      return current.signal;
    },
    cancel: () => current.abort(),
  };
}

/** The same for a component. What it began is dropped when it goes. */
export function useLatest(): Latest {
  const [latest] = useState(createLatest);
  useEffect(() => latest.cancel, [latest]);
  return latest;
}
