import { useState } from 'react';

import type { OneTapIntent } from './phoneOneTap';
import { usePhoneOneTap } from './usePhoneOneTap';

interface PhoneOneTapHandlers {
  onSignedIn: () => void | Promise<void>;
  /** One-tap didn't work. A message, if any, stands in the error text already. */
  onFallback?: (message?: string) => void;
  setError: (text: string | null) => void;
  /** For failures that say nothing themselves. */
  failedText: string;
  setRefreshing: (refreshing: boolean) => void;
}

/** What a screen does with the phone's own number, from the tap to the next screen. */
export function usePhoneOneTapFlow(intent: OneTapIntent, handlers: PhoneOneTapHandlers) {
  const { onSignedIn, onFallback, setError, failedText, setRefreshing } = handlers;
  const { status, signIn, retryRefresh: retrySession } = usePhoneOneTap(intent);
  const [refreshFailed, setRefreshFailed] = useState(false);

  const start = async () => {
    setError(null);
    try {
      const result = await signIn();
      if (result.status === 'signed_in') {
        await onSignedIn();
      } else if (result.status === 'fallback') {
        if (result.message) setError(result.message);
        onFallback?.(result.message);
      } else if (result.status === 'rejected') {
        setError(result.message || failedText);
      } else if (result.status === 'refresh_failed') {
        setRefreshFailed(true);
      }
    } catch {
      setError(failedText);
    }
  };

  const retryRefresh = async () => {
    setError(null);
    setRefreshing(true);
    try {
      if (await retrySession()) await onSignedIn();
      else setRefreshing(false);
    } catch {
      setError(failedText);
      setRefreshing(false);
    }
  };

  return { status, start, retryRefresh, refreshFailed };
}
