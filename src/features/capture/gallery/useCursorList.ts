import { useRef, useState } from 'react';

import { usePages } from '@/services/usePages';

export interface CursorPage<Item> {
  items: Item[];
  nextCursor?: string | null;
}

export interface CursorList<Item> {
  items: Item[];
  /** The first page is on its way and there is nothing to show yet. */
  loading: boolean;
  refreshing: boolean;
  loadingMore: boolean;
  hasMore: boolean;
  /** Of the last load or deletion, until one goes well. */
  error: unknown;
  setError: (error: unknown) => void;
  refresh: () => void;
  loadMore: () => void;
  removeById: (id: string) => void;
}

/**
 * A list that the server pages by the id of the last item: when that item is deleted, the page begins after the one
 * before it. `onFirstPage` gets whatever else comes with the newest first page.
 */
export function useCursorList<Item extends { id: string }, More extends object = object>(
  loadPage: (cursor: string | null) => Promise<CursorPage<Item> & More>,
  onFirstPage?: (page: CursorPage<Item> & More) => void,
): CursorList<Item> {
  const [ownError, setOwnError] = useState<unknown>(null);
  const firstPages = useRef(0);
  /** By id, with what stood before it. A page that was asked for earlier may still hold them. */
  const deleted = useRef(new Map<string, string | null>());

  const pages = usePages<Item>(async (cursor) => {
    const request = cursor === null ? ++firstPages.current : 0;
    let from = cursor;
    while (from !== null && deleted.current.has(from)) from = deleted.current.get(from) ?? null;
    const page = await loadPage(from);
    if (request && request === firstPages.current) onFirstPage?.(page);
    setOwnError(null);
    return { ...page, items: page.items.filter(({ id }) => !deleted.current.has(id)) };
  });
  const items = pages.data ?? [];

  return {
    items,
    loading: pages.isLoading,
    refreshing: pages.running === 'refresh',
    loadingMore: pages.running === 'more',
    hasMore: pages.hasMore && items.length > 0,
    error: ownError ?? pages.errorInstance,
    setError: setOwnError,
    refresh: pages.refetch,
    loadMore: pages.loadMore,
    removeById(id) {
      const last = items.findLast((item) => item.id !== id && !deleted.current.has(item.id));
      deleted.current.set(id, last?.id ?? null);
      pages.change((shown) => shown.filter((item) => item.id !== id));
    },
  };
}
