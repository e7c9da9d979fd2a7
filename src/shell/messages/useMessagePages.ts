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

/** The user's messages, page by page. A fixed list stands instead of them and needs no server. */
export function useMessagePages(fixedItems?: MessageListItem[]) {
  const pages = usePages(fixedItems ? async () => ({ items: fixedItems }) : fetchMessagePage);
  const markedIds = useRef(new Set<string>());

  const showRead = (isMeant: (item: MessageListItem) => boolean) =>
    pages.change((items) => items.map((item) => (isMeant(item) ? { ...item, read: true } : item)));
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
