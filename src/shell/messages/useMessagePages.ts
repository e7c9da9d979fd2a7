import { useRef } from 'react';

import { usePages } from '@/services/usePages';

import { fetchMessagePage, markAllMessagesRead, markMessageRead } from './api';
import type { MessageListItem } from './message';

/** Nothing depends on the server having heard it. */
async function tell(action: () => Promise<void>): Promise<void> {
  try {
    await action();
  } catch {
    // The next load shows the message unread again, and the user may open it again.
  }
}

type Mark = (item: MessageListItem) => boolean;

const withRead = (items: MessageListItem[], isMeant: Mark) =>
  items.map((item) => (isMeant(item) ? { ...item, read: true } : item));

/** The user's messages, page by page. A fixed list stands instead of them and needs no server. */
export function useMessagePages(fixedItems?: MessageListItem[]) {
  /** What was read here, in order. A page that was asked for before doesn't know of it. */
  const marks = useRef<Mark[]>([]);
  const pages = usePages(async (cursor) => {
    if (fixedItems) return { items: fixedItems };
    const known = marks.current.length;
    const { items = [], nextCursor } = await fetchMessagePage(cursor);
    return { items: marks.current.slice(known).reduce(withRead, items), nextCursor };
  });
  const markedIds = useRef(new Set<string>());

  const showRead = (isMeant: Mark) => {
    marks.current.push(isMeant);
    pages.change((items) => withRead(items, isMeant));
  };
  return {
    items: fixedItems ?? pages.data ?? NO_ITEMS,
    hasFailed: pages.errorInstance !== null,
    running: fixedItems ? null : pages.running,
    refetch: pages.refetch,
    loadMore: pages.loadMore,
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

const NO_ITEMS: MessageListItem[] = [];
