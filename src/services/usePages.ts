import { useEffect, useEffectEvent, useState } from 'react';

import { useLatest } from '@/platform/latest';

/** One page of a list, as the server sends it. */
export interface Page<Item, Cursor = string> {
  items?: readonly Item[] | null;
  /** What to ask the next page with; absent after the last one. */
  nextCursor?: Cursor | null;
}

interface Shown<Item, Cursor> {
  data: Item[] | null;
  nextCursor: Cursor | null;
  errorInstance: unknown;
}

export interface PagesResult<Item> {
  /** Null until the first page has come. It stays while a newer load runs or after one failed. */
  data: Item[] | null;
  /** There is nothing to show yet: the first page is under way. */
  isLoading: boolean;
  running: 'first' | 'refresh' | 'more' | null;
  hasMore: boolean;
  /** Of the last load, or null when that went well. */
  errorInstance: unknown;
  /** Begins again with the first page. */
  refetch: () => void;
  /** For the list's end. Does nothing while a load runs or when everything is there. */
  loadMore: () => void;
  /** Changes what is shown, such as one item that the user has dealt with. */
  change: (change: (items: Item[]) => Item[]) => void;
}

interface PagesOptions<Item> {
  /** Another value of any of them is another list, such as a filter or a search. */
  inputs?: readonly unknown[];
  keyOf?: (item: Item) => unknown;
}

const NOTHING = { data: null, nextCursor: null, errorInstance: null };

/** A list that the server hands out page by page. */
export function usePages<Item extends object, Cursor = string>(
  fetchPage: (cursor: Cursor | null) => Promise<Page<Item, Cursor>>,
  { inputs = [], keyOf = (item) => (item as { id?: unknown }).id }: PagesOptions<Item> = {},
): PagesResult<Item> {
  const [shown, setShown] = useState<Shown<Item, Cursor>>(NOTHING);
  const [running, setRunning] = useState<PagesResult<Item>['running']>('first');
  const [currentInputs, setCurrentInputs] = useState(inputs);
  const latest = useLatest();

  if (inputs.some((input, index) => !Object.is(input, currentInputs[index]))) {
    setCurrentInputs(inputs);
    setShown(NOTHING);
    setRunning('first');
  }

  function fetchPages(next: Cursor | null): void {
    const signal = latest.begin();
    const finish = (change: (before: Shown<Item, Cursor>) => Shown<Item, Cursor>) => {
      if (signal.aborted) return; // a newer load has begun
      setShown(change);
      setRunning(null);
    };
    fetchPage(next).then(
      ({ items, nextCursor }) =>
        finish(({ data }) => ({
          data: joined(next === null ? [] : (data ?? []), items ?? [], keyOf),
          nextCursor: nextCursor ?? null,
          errorInstance: null,
        })),
      (error) => finish((before) => ({ ...before, errorInstance: error ?? new Error('Unknown error') })),
    );
  }

  const fetchFirst = useEffectEvent(() => fetchPages(null));
  useEffect(() => fetchFirst(), [currentInputs]);

  const hasItems = shown.data !== null && shown.data.length > 0;
  return {
    data: shown.data,
    isLoading: running === 'first',
    running,
    hasMore: shown.nextCursor !== null,
    errorInstance: shown.errorInstance,
    refetch() {
      if (running === 'first') return;
      // After a failure with nothing to show, the page starts over.
      setRunning(hasItems || shown.errorInstance === null ? 'refresh' : 'first');
      fetchPages(null);
    },
    loadMore() {
      if (running !== null || shown.nextCursor === null) return;
      setRunning('more');
      fetchPages(shown.nextCursor);
    },
    change: (change) => setShown((before) => ({ ...before, data: before.data && change(before.data) })),
  };
}

/** An item that moved to a later page in the meantime comes twice. */
function joined<Item>(shown: Item[], added: readonly Item[], keyOf: (item: Item) => unknown): Item[] {
  const known = new Set(shown.map(keyOf));
  return [...shown, ...added.filter((item) => !known.has(keyOf(item)))];
}
