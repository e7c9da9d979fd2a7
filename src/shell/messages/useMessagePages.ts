import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { fetchMessagePage, markAllMessagesRead, markMessageRead } from './api';
import type { MessageListItem, MessagePage } from './message';

type Load = 'first' | 'refresh' | 'more';

interface Pages {
  items: MessageListItem[];
  nextCursor: string | null;
  /** The last load failed. */
  hasFailed: boolean;
}

function withPage(shown: MessageListItem[], { items, nextCursor }: MessagePage): Pages {
  const known = new Set(shown.map(({ id }) => id));
  return {
    items: [...shown, ...(items ?? []).filter(({ id }) => !known.has(id))],
    nextCursor: nextCursor ?? null,
    hasFailed: false,
  };
}

/** Nothing depends on the server having heard it. */
async function tell(action: () => Promise<void>): Promise<void> {
  try {
    await action();
  } catch {
    // The next load shows the message unread again, and the user may open it again.
  }
}

/** The user's messages, page by page. A fixed list stands instead of them and needs no server. */
export function useMessagePages(fixedItems?: MessageListItem[]) {
  const [pages, setPages] = useState<Pages>({ items: [], nextCursor: null, hasFailed: false });
  const [running, setRunning] = useState<Load | null>(fixedItems ? null : 'first');
  const latestRequest = useRef(0);
  const markedIds = useRef(new Set<string>());

  function fetchPages(kind: Load): void {
    const request = ++latestRequest.current;
    const finish = (change: (before: Pages) => Pages) => {
      if (request !== latestRequest.current) return; // a newer load has begun
      setPages(change);
      setRunning(null);
    };
    const isNext = kind === 'more';
    fetchMessagePage(isNext ? pages.nextCursor : null).then(
      (page) => finish((before) => withPage(isNext ? before.items : [], page)),
      () => finish((before) => ({ ...before, hasFailed: true })),
    );
  }

  const fetchFirst = useEffectEvent(() => {
    if (!fixedItems) fetchPages('first');
  });
  useEffect(() => {
    fetchFirst();
    return () => void latestRequest.current++;
  }, []);

  const load = (kind: Load) => {
    setRunning(kind);
    fetchPages(kind);
  };

  const showRead = (isMeant: (item: MessageListItem) => boolean) =>
    setPages((before) => ({
      ...before,
      items: before.items.map((item) => (isMeant(item) ? { ...item, read: true } : item)),
    }));

  return {
    items: fixedItems ?? pages.items,
    hasFailed: pages.hasFailed,
    running,
    retry: () => load('first'),
    refresh() {
      if (running !== 'first') load('refresh');
    },
    loadMore() {
      if (!fixedItems && running === null && pages.nextCursor) load('more');
    },
    wasMarked: (id: string) => markedIds.current.has(id),
    markRead(id: string) {
      if (fixedItems) return;
      markedIds.current.add(id);
      showRead((item) => item.id === id);
      void tell(() => markMessageRead(id));
    },
    markAllRead() {
      if (fixedItems) return;
      showRead(() => true);
      void tell(markAllMessagesRead);
    },
  };
}
