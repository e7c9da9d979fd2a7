/**
 * The words that the learner has learned, page by page. Marking one moves it between the server's filters while its row
 * stays where it is, and the pages that follow must still neither skip a word nor repeat one.
 */
import { createStore } from 'zustand/vanilla';

import { createWordChanges } from '@/features/wordLists/entries/wordChanges';
import { i18n } from '@/locales/i18n';
import { failureText } from '@/platform/failures';
import { createLatest } from '@/platform/latest';
import { isNetworkFailure } from '@/services/apiErrors';
import { studyLogger } from '@/services/telemetry/loggers';
import { showToast } from '@/stores/toastStore';

import { fetchLearnedWords, LEARNED_WORDS_PAGE_SIZE } from './api';
import { inFilter, isMastered } from './mastery';
import type { LearnedFilter, LearnedWordEntry, LearnedWordsPage, LearnedWordsStats } from './types';

type Load = 'first' | 'refresh' | 'more';

export interface LearnedWordsState {
  filter: LearnedFilter;
  entries: LearnedWordEntry[];
  /** Null until the first page has come. */
  stats: LearnedWordsStats | null;
  running: Load | null;
  /** The first page could not be loaded. */
  hasFailed: boolean;
  hasMore: boolean;
  /** Open in its place, or shown beside the list. */
  selectedId: string | null;
}

/** A word before and after a change on the server; null while it is a new word. */
interface WordChange {
  before: LearnedWordEntry | null;
  after: LearnedWordEntry | null;
  shown: LearnedWordEntry;
}

export function createLearnedWords() {
  const store = createStore<LearnedWordsState>(() => ({
    filter: 'all',
    entries: [],
    stats: null,
    running: 'first',
    hasFailed: false,
    hasMore: false,
    selectedId: null,
  }));
  const { getState: get, setState: set } = store;
  const latestLoad = createLatest();
  let isClosed = false;
  /** Words of the filter that the server has delivered, as it counts them now. */
  let consumed = 0;
  /** Rows whose words are new ones again. */
  let newAgain = new Set<string>();
  const busy = new Set<string>();
  const changes = createWordChanges<Load>({ load, isClosed: () => isClosed });

  async function load(kind: Load): Promise<void> {
    const signal = latestLoad.begin();
    const isUncrossed = changes.watch(kind);
    const { filter } = get();
    const page = kind === 'more' ? Math.floor(consumed / LEARNED_WORDS_PAGE_SIZE) + 1 : 1;
    set(
      kind === 'first' ? { running: kind, hasFailed: false, entries: [], hasMore: false } : { running: kind },
    );
    try {
      const reply = await fetchLearnedWords(filter, page);
      if (signal.aborted) return; // closed, or a newer load has begun
      if (!isUncrossed()) return;
      if (kind === 'more') appendPage(page, reply);
      else showFirstPage(reply);
    } catch (error) {
      if (kind === 'first') {
        if (signal.aborted) return;
        studyLogger.warn('Learned words load failed', { filter, error: failureText(error) });
        set({ running: null, hasFailed: true });
      } else {
        reportFailure(kind, { filter, page }, error, signal.aborted);
      }
    }
  }

  function reportFailure(
    kind: 'refresh' | 'more',
    asked: { filter: LearnedFilter; page: number },
    error: unknown,
    superseded: boolean,
  ): void {
    if (!isNetworkFailure(error)) {
      const message = kind === 'more' ? 'Learned words loadMore failed' : 'Learned words refresh failed';
      const context = { ...asked, ...(superseded && { superseded }), error: failureText(error) };
      studyLogger.warn(message, context);
    }
    if (superseded) return;
    set({ running: null });
    showToast(i18n.t('settings:learnedWords.error'), 'error');
  }

  function showFirstPage({ entries, stats, pagination }: LearnedWordsPage): void {
    consumed = entries.length;
    newAgain = new Set();
    set(({ selectedId }) => ({
      entries,
      stats,
      hasMore: pagination.hasMore,
      running: null,
      hasFailed: false,
      selectedId: entries.some(({ id }) => id === selectedId) ? selectedId : null,
    }));
  }

  function appendPage(page: number, { entries, pagination }: LearnedWordsPage): void {
    consumed = (page - 1) * LEARNED_WORDS_PAGE_SIZE + entries.length;
    set((shown) => {
      const known = new Set(shown.entries.map(({ id }) => id));
      return {
        entries: [...shown.entries, ...entries.filter(({ id }) => !known.has(id))],
        hasMore: pagination.hasMore,
        running: null,
      };
    });
  }

  return {
    store,

    open(): void {
      isClosed = false;
      void load('first');
    },
    close(): void {
      isClosed = true;
      latestLoad.cancel();
    },
    /** A first page on its way begins anew: there is nothing yet that could stay if the refresh failed. */
    refresh: () => void load(get().running === 'first' ? 'first' : 'refresh'),
    /** For the list's end. */
    loadMore(): void {
      if (get().running === null && get().hasMore) void load('more');
    },
    setFilter(filter: LearnedFilter): void {
      if (filter === get().filter) return;
      set({ filter, selectedId: null });
      void load('first');
    },
    select: (id: string | null) => set({ selectedId: id }),

    /** What the server has confirmed. The row stays, even where its word has left the filter. */
    applyChange({ before, after, shown }: WordChange, changesStats = true): void {
      if (isClosed) return;
      const { id } = shown;
      changes.note([id]);
      if (after) newAgain.delete(id);
      else newAgain.add(id);
      const { filter } = get();
      consumed += Number(inFilter(after, filter)) - Number(inFilter(before, filter));
      const masteredOf = (word: LearnedWordEntry | null) => Number(word !== null && isMastered(word));
      set(({ entries, stats }) => ({
        entries: entries.map((entry) => (entry.id === id ? shown : entry)),
        stats:
          stats && changesStats
            ? {
                total: stats.total + Number(after !== null) - Number(before !== null),
                masteredCount: stats.masteredCount + masteredOf(after) - masteredOf(before),
              }
            : stats,
      }));
    },

    async refreshStats(): Promise<void> {
      try {
        const { stats } = await fetchLearnedWords(get().filter, 1, 1);
        if (!isClosed) set({ stats });
      } catch (error) {
        studyLogger.warn('Learned words stats refresh failed', { error: failureText(error) });
      }
    },

    isNewAgain: (id: string) => newAgain.has(id),
    versionOf: changes.versionOf,

    /** One change of a word at a time; another press meanwhile does nothing. */
    async whileBusy(id: string, change: () => Promise<void>): Promise<void> {
      if (busy.has(id)) return;
      busy.add(id);
      await changes.during(change);
      busy.delete(id);
    },
  };
}

export type LearnedWords = ReturnType<typeof createLearnedWords>;
