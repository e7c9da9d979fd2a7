import { Redirect, useLocalSearchParams } from 'expo-router';

type RouteParams = Record<'word' | 'tab' | 'subTab', string | string[]>;

/** "/dictionary" is no page of its own: older links name a place behind it. */
export function DictionaryIndexRedirect() {
  const params = useLocalSearchParams<Partial<RouteParams>>();
  const [word] = [params.word].flat();
  const [tab] = [params.tab].flat();
  const [subTab] = [params.subTab].flat();
  return <Redirect href={redirectTarget({ word, tab, subTab })} />;
}

interface Place {
  word?: string;
  tab?: string;
  subTab?: string;
}

function redirectTarget({ word, tab, subTab }: Place) {
  if (word) return { pathname: '/dictionary/lookup', params: { word } };
  if (tab === 'wordlists') return { pathname: '/word-lists', params: subTab ? { subTab } : {} };
  if (tab === 'translate') return { pathname: '/dictionary/lookup', params: { tab } };
  return { pathname: '/dictionary/lookup', params: {} };
}
