import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { appLogger } from '@/services/telemetry';
import { useOnReturn } from '@/ui/layout/useOnReturn';

export const BOARD_PAGE_SIZE = 50;

export interface PagedBoardOptions<Page, Row> {
  /** Names what the board shows; another one loads it anew. */
  resetKey: string;
  /** Whether what is shown stays until the new rows are there. */
  keepPrevious: (loadedKey: string | null) => boolean;
  /** `previous` is the first page, for further ones. */
  load: (offset: number, previous: Page | null) => Promise<Page>;
  entriesOf: (page: Page) => readonly Row[];
}

interface Shown<Page, Row> {
  page: Page | null;
  entries: Row[];
  loadedKey: string | null;
  error: boolean;
  loadingMore: boolean;
  loadMoreFailed: boolean;
}

export interface PagedBoard<Page, Row> extends Shown<Page, Row> {
  /** Loads anew while the last rows are shown. */
  refreshing: boolean;
  /** Loads, with nothing to show yet. */
  loading: boolean;
  loadMore: () => void;
  retry: () => void;
}

const EMPTY = {
  page: null,
  entries: [],
  loadedKey: null,
  error: false,
  loadingMore: false,
  loadMoreFailed: false,
};

const asText = (failure: unknown) => String(failure).slice(0, 120);

/**
 * Unlike `services/usePages`, a failure takes the old rows away, and rows are never merged: ranks move while somebody
 * scrolls.
 */
export function usePagedBoard<Page extends { hasMore: boolean }, Row>(
  options: PagedBoardOptions<Page, Row>,
): PagedBoard<Page, Row> {
  const { resetKey } = options;
  const [shown, setShown] = useState<Shown<Page, Row>>(EMPTY);
  const [isReloading, setReloading] = useState(true);
  const [reloads, setReloads] = useState(0);
  /** Replies of earlier loads no longer count. */
  const generation = useRef(0);
  const isFetchingMore = useRef(false);

  const [started, setStarted] = useState({ resetKey, reloads });
  if (started.resetKey !== resetKey || started.reloads !== reloads) {
    setStarted({ resetKey, reloads });
    setReloading(true);
    if (!options.keepPrevious(shown.loadedKey)) setShown(EMPTY);
  }

  const reload = useEffectEvent(async () => {
    const mine = ++generation.current;
    isFetchingMore.current = false;
    let next: Shown<Page, Row>;
    try {
      const page = await options.load(0, null);
      next = { ...EMPTY, page, entries: [...options.entriesOf(page)], loadedKey: resetKey };
    } catch {
      next = { ...EMPTY, error: true };
    }
    if (mine !== generation.current) return;
    setShown(next);
    setReloading(false);
  });
  useEffect(() => void reload(), [resetKey, reloads]);
  useEffect(() => () => void generation.current++, []);

  const retry = () => setReloads((count) => count + 1);
  useOnReturn(retry);

  const loadMore = async () => {
    const { page, entries } = shown;
    if (!page?.hasMore || isFetchingMore.current || isReloading) return;
    isFetchingMore.current = true;
    const mine = generation.current;
    const offset = entries.length;
    setShown((last) => ({ ...last, loadingMore: true, loadMoreFailed: false }));
    let change: (last: Shown<Page, Row>) => Shown<Page, Row>;
    try {
      const next = await options.load(offset, page);
      change = (last) => ({
        ...last,
        page: { ...page, hasMore: next.hasMore },
        entries: [...last.entries, ...options.entriesOf(next)],
        loadingMore: false,
      });
    } catch (failure) {
      if (mine !== generation.current) return;
      appLogger.warn('排行榜加载更多失败', { resetKey, offset, error: asText(failure) });
      change = (last) => ({ ...last, loadingMore: false, loadMoreFailed: true });
    }
    if (mine !== generation.current) return;
    isFetchingMore.current = false;
    setShown(change);
  };

  return {
    ...shown,
    refreshing: isReloading && shown.page !== null,
    loading: isReloading && shown.page === null,
    loadMore: () => void loadMore(),
    retry,
  };
}
