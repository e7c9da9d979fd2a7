import { useEffect, useState } from 'react';

import { toServerQuery } from '@/features/words/queryScript';
import type { DictionarySuggestion } from '@/features/words/types';
import type { AppLocale } from '@/locales/localeStore';
import { useLatest } from '@/platform/latest';
import { useDebouncedValue } from '@/ui/useDebouncedValue';

import { fetchSuggestions } from '../api';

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
  const latest = useLatest();
  if (!query && answer) setAnswer(null);

  useEffect(() => {
    if (!query) return;
    const signal = latest.begin();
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
    return latest.cancel;
  }, [query, locale, latest]);

  return {
    suggestions: answer?.suggestions ?? [],
    isFetching: query !== '' && answer?.question !== question,
    dropSuggestions: () => setAnswer(answer && { ...answer, suggestions: [] }),
    cancelSuggestions() {
      latest.cancel();
      setAnswer({ question, suggestions: [] });
    },
  };
}
