import { useEffect, useRef, useState } from 'react';

import type { AppLocale } from '@/locales/localeStore';

import { fetchSuggestions } from './api';
import { toServerQuery } from './queryScript';
import type { DictionarySuggestion } from './types';
import { useDebouncedValue } from './useDebouncedValue';

const TYPING_PAUSE_MS = 300;
const MOST_SUGGESTIONS = 10;

/** Words for what is being typed. Each pause asks once; whatever is newer overtakes it. */
export function useSuggestions(text: string, locale: AppLocale) {
  const query = useDebouncedValue(text, TYPING_PAUSE_MS).trim();
  const [suggestions, setSuggestions] = useState<DictionarySuggestion[]>([]);
  const [isFetching, setIsFetching] = useState(false);
  const latestRequest = useRef<AbortController | null>(null);

  useEffect(() => {
    if (!query) {
      setSuggestions([]);
      setIsFetching(false);
      return;
    }
    const request = new AbortController();
    const { signal } = request;
    latestRequest.current = request;
    const finish = (found: DictionarySuggestion[]) => {
      if (signal.aborted) return;
      setSuggestions(found);
      setIsFetching(false);
    };
    setIsFetching(true);
    fetchSuggestions(toServerQuery(query), { limit: MOST_SUGGESTIONS, locale, signal }).then(
      ({ data }) => finish(Array.isArray(data) ? data : []),
      (error) => {
        if (!signal.aborted) {
          console.warn('[DictionaryScreenContent] Suggest fetch failed:', error?.message ?? error);
        }
        finish([]);
      },
    );
    return () => request.abort();
  }, [query, locale]);

  return {
    suggestions,
    isFetching,
    dropSuggestions: () => setSuggestions([]),
    cancelSuggestions() {
      latestRequest.current?.abort();
      setIsFetching(false);
      setSuggestions([]);
    },
  };
}
