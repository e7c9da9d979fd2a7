import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { trackBasicsSearchSubmitted } from '@/services/telemetry';
import { firstParam } from '@/shell/routing/routeQuery';

import { classifyBasicsQuery } from '../search/classifyBasicsQuery';
import type { BasicsTab } from './basicsRoute';

/** How long a search has to stay as it is to count. */
export const BASICS_SEARCH_SETTLE_MS = 800;

/** Of a text that the page's address keeps. Servers refuse an address of 16 kB, and a Thai letter takes nine bytes. */
const LONGEST_IN_ADDRESS = 1000;

export function useBasicsSearch() {
  const router = useRouter();
  const params = useLocalSearchParams();
  const [query, setQuery] = useState(() => firstParam(params.q) ?? '');
  const reported = useRef<string | null>(null);

  const report = () => {
    const text = query.trim();
    if (text === '' || text === reported.current) return;
    reported.current = text;
    trackBasicsSearchSubmitted({ resultType: classifyBasicsQuery(text).kind });
  };
  const reportLatest = useEffectEvent(report);
  useEffect(() => {
    if (query.trim() === '') return;
    const timer = setTimeout(() => reportLatest(), BASICS_SEARCH_SETTLE_MS);
    return () => clearTimeout(timer);
  }, [query]);

  return {
    query,
    result: classifyBasicsQuery(query),
    type(text: string) {
      setQuery(text);
      router.setParams({ q: text && text.length <= LONGEST_IN_ADDRESS ? text : undefined });
    },
    /** Leaves the page's address to whoever ends the search. */
    clear: () => setQuery(''),
    report,
  };
}

export type BasicsSearch = ReturnType<typeof useBasicsSearch>;

/** The tab on which something was found becomes the address's own, unless the search changes soon. */
export function useSettledTab(located: BasicsTab | null, tab: BasicsTab, isFocused: boolean): void {
  const router = useRouter();
  useEffect(() => {
    if (!isFocused || located === null || located === tab) return;
    const timer = setTimeout(
      () => router.setParams({ tab: located, rule: undefined }),
      BASICS_SEARCH_SETTLE_MS,
    );
    return () => clearTimeout(timer);
  }, [isFocused, located, tab, router]);
}
