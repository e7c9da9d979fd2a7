import { createStore } from 'zustand/vanilla';

import i18n from '@/locales/i18n';
import { createLatest } from '@/platform/latest';
import { showToast } from '@/stores/toastStore';

import { deleteConversation, fetchConversationList } from '../api';
import { useConversationStore } from '../stores/conversationStore';
import type { ConversationListItem } from '../types';

export const HISTORY_PAGE_SIZE = 20;

interface HistoryState {
  /** What the learner sees of the first page; later pages leave it alone. */
  phase: 'loading' | 'failed' | 'ready';
  items: ConversationListItem[];
  hasMore: boolean;
  isRefreshing: boolean;
  isLoadingMore: boolean;
}

/** The first items win, and each stands once. */
function joined(first: ConversationListItem[], second: ConversationListItem[]): ConversationListItem[] {
  const ids = new Set(first.map(({ id }) => id));
  return [...first, ...second.filter(({ id }) => !ids.has(id))];
}

/** The learner's conversations, page by page. */
export function createHistory() {
  const store = createStore<HistoryState>(() => ({
    phase: 'loading',
    items: [],
    hasMore: false,
    isRefreshing: false,
    isLoadingMore: false,
  }));
  const latest = createLatest();
  /** A page may have been on its way when they were deleted. */
  const deletedIds = new Set<string>();

  /** One item more than a page tells that there are more. */
  async function fetchPage(offset: number) {
    const found = await fetchConversationList(HISTORY_PAGE_SIZE + 1, offset);
    return {
      page: found.slice(0, HISTORY_PAGE_SIZE).filter(({ id }) => !deletedIds.has(id)),
      hasMore: found.length > HISTORY_PAGE_SIZE,
    };
  }
  const warn = (error: unknown) => console.warn('[ConversationHistoryDrawer] list fetch failed', error);

  async function loadFirst(): Promise<void> {
    const signal = latest.begin();
    try {
      const { page, hasMore } = await fetchPage(0);
      if (signal.aborted) return;
      store.setState(({ items }) => ({ phase: 'ready', items: joined(page, items), hasMore }));
    } catch (error) {
      if (signal.aborted) return;
      warn(error);
      store.setState({ phase: 'failed' });
    }
    store.setState({ isRefreshing: false });
  }

  return {
    store,
    /** The items in sight stay until the answer has come. */
    reload: loadFirst,
    refresh() {
      store.setState({ isRefreshing: true });
      return loadFirst();
    },
    retry() {
      store.setState({ phase: 'loading' });
      return loadFirst();
    },

    async loadMore() {
      const { phase, items: shown, hasMore: canLoad, isLoadingMore } = store.getState();
      if (phase !== 'ready' || !canLoad || isLoadingMore) return;
      const { signal } = latest;
      store.setState({ isLoadingMore: true });
      try {
        const { page, hasMore } = await fetchPage(shown.length);
        if (!signal.aborted) store.setState(({ items }) => ({ items: joined(items, page), hasMore }));
      } catch (error) {
        if (!signal.aborted) {
          warn(error);
          showToast(i18n.t('conversation:history.loadFailed'), 'error');
        }
      }
      store.setState({ isLoadingMore: false });
    },

    /** The row goes at once, and comes back when the server fails. */
    async remove(item: ConversationListItem) {
      const position = store.getState().items.findIndex(({ id }) => id === item.id);
      deletedIds.add(item.id);
      store.setState(({ items }) => ({ items: items.filter(({ id }) => id !== item.id) }));
      try {
        await deleteConversation(item.id);
      } catch (error) {
        console.warn('[ConversationHistoryDrawer] delete failed', error);
        deletedIds.delete(item.id);
        store.setState(({ items }) => {
          const isBack = items.some(({ id }) => id === item.id);
          return { items: isBack ? items : [...items.slice(0, position), item, ...items.slice(position)] };
        });
        showToast(i18n.t('conversation:history.deleteFailed'), 'error');
        return;
      }
      const { activeConversationId, newConversation } = useConversationStore.getState();
      if (activeConversationId === item.id) newConversation();
    },

    close: latest.cancel,
  };
}
