import { useEffect, useState } from 'react';

import { failureText } from '@/platform/failures';
import { isNetworkFailure } from '@/services/apiErrors';
import { appLogger } from '@/services/telemetry';

import { fetchBreakdown } from './fetchBreakdown';
import type { WordBreakdown } from './types';

/** Nobody wants to know of every letter on the way to a word. */
export const WORD_BREAKDOWN_DEBOUNCE_MS = 300;

type BreakdownState = { kind: 'loading' } | { kind: 'error' } | { kind: 'done'; breakdown: WordBreakdown };

/** Looks a text up once it stays as it is. What was looked up before shows at once. */
export function useWordBreakdown(text: string): { state: BreakdownState; retry: () => void } {
  const [known, setKnown] = useState<ReadonlyMap<string, WordBreakdown>>(new Map());
  const [failedText, setFailedText] = useState<string | null>(null);
  const [attempt, setAttempt] = useState(0);
  const breakdown = known.get(text);
  const isKnown = breakdown !== undefined;

  useEffect(() => {
    if (text === '' || isKnown) return;
    const request = new AbortController();
    const timer = setTimeout(async () => {
      try {
        const found = await fetchBreakdown(text, request.signal);
        if (!request.signal.aborted) setKnown((before) => new Map(before).set(text, found));
      } catch (error) {
        if (request.signal.aborted) return;
        if (!isNetworkFailure(error)) {
          appLogger.warn('[basics] transcribe failed', { error: failureText(error) });
        }
        setFailedText(text);
      }
    }, WORD_BREAKDOWN_DEBOUNCE_MS);
    return () => {
      clearTimeout(timer);
      request.abort();
      setFailedText(null);
    };
  }, [text, attempt, isKnown]);

  const waiting: BreakdownState = failedText === text ? { kind: 'error' } : { kind: 'loading' };
  return {
    state: breakdown ? { kind: 'done', breakdown } : waiting,
    retry: () => setAttempt((count) => count + 1),
  };
}
