import { useEffect, useRef, useState } from 'react';

import type { AppLocale } from '@/locales/localeStore';

import { fetchSuggestions } from '../api';
import { toServerQuery } from '../queryScript';
import type { DictionarySuggestion } from '../types';
import { useDebouncedValue } from './useDebouncedValue';

const TYPING_PAUSE_MS = 300;
const MOST_SUGGESTIONS = 10;

interface Answer {
  /** What it answers, or what was called off. */
  question: string;
  suggestions: DictionarySuggestion[];
}

/** Words for what is being typed. Each pause asks once; whatever is newer overtakes it. */
export function useSuggestions(text: string, locale: AppLocale) {
  const query = useDebouncedValue(text, TYPING_PAUSE_MS).trim();
  const question = `${locale} ${query}`;
  /** Stays in sight until the next one comes. */
  const [answer, setAnswer] = useState<Answer | null>(null);
  const latestRequest = useRef<AbortController | null>(null);
  if (!query && answer) setAnswer(null);

  useEffect(() => {
    if (!query) return;
    const request = new AbortController();
    const { signal } = request;
    latestRequest.current = request;
    const finish = (suggestions: DictionarySuggestion[]) => {
      if (!signal.aborted) setAnswer({ question: `${locale} ${query}`, suggestions });
    };
    fetchSuggestions(toServerQuery(query), { limit: MOST_SUGGESTIONS, locale, signal }).then(
      ({ data }) => finish(Array.isArray(data) ? data : []),
      (error) => {
        if (signal.aborted) return;
        console.warn('[DictionaryScreenContent] Suggest fetch failed:', error?.message ?? error);
        finish([]);
      },
    );
    return () => request.abort();
  }, [query, locale]);

  return {
    suggestions: answer?.suggestions ?? [],
    isFetching: query !== '' && answer?.question !== question,
    dropSuggestions: () => setAnswer(answer && { ...answer, suggestions: [] }),
    cancelSuggestions() {
      latestRequest.current?.abort();
      setAnswer({ question, suggestions: [] });
    },
  };
}
