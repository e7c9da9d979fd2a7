/**
 * A word list with its entries, page by page. The server counts the entries of the filter and search of now; what the
 * learner removes or marks meanwhile moves the later ones, and pages still have to follow without gap or repeat.
 */
import { createStore } from 'zustand/vanilla';

import { failureText } from '@/platform/failures';
import { createLatest } from '@/platform/latest';
import { studyLogger } from '@/services/telemetry/loggers';

import { fetchWordListDetail, fetchWordListPage, WORD_LIST_PAGE_SIZE } from '../api';
import { createWordChanges } from '../entries/wordChanges';
import type { MasteryFilter, WordList, WordListEntry, WordListPage, WordProgress } from '../types';

/** What is shown comes anew in large pages: the server reads all that the learner knows for each. */
const MOST_ENTRIES_A_PAGE = 1000;

type Progress = WordProgress | null | undefined;

export function inFilter(progress: Progress, filter: MasteryFilter): boolean {
  return filter === 'all' || (filter === 'not_learned') === !progress;
}

/**
 * How the server's count up to the loaded entries moves when one changes. A word that was marked by hand, or isn't any
 * more, may have left a filter by mastery, which only the server knows: then the next page begins earlier, and what it
 * repeats is dropped.
 */
function countChange(before: Progress, after: Progress, filter: MasteryFilter): number {
  const isByMastery = filter !== 'all' && filter !== 'not_learned';
  if (isByMastery && Boolean(before?.suspendedAt) !== Boolean(after?.suspendedAt)) return -1;
  return Number(inFilter(after, filter)) - Number(inFilter(before, filter));
}

/**
 * All but "more" begin with the first page again. The learner sees nothing of a "quiet" one but its outcome, and keeps
 * their place in the list.
 */
type Load = 'first' | 'refresh' | 'quiet' | 'reload' | 'more';

export interface EntryPagesState {
  /** Null until the first page has come. */
  list: WordList | null;
  entries: WordListEntry[];
  running: Load | null;
  /** Of the last load. */
  loadError: string | null;
  filter: MasteryFilter;
  search: string;
  /** What the entries answer: something else than what is asked for, until that has come. */
  answered: { filter: MasteryFilter; search: string };
  /** Raised by every new filter and search. */
  question: number;
  /** The learner subscribed to the list when its last page came. */
  hasStats: boolean;
  /** By word id. */
  busyWords: ReadonlySet<string>;
  /** Raised by every reset and every filter or search that failed: earlier choices among the entries no longer count. */
  resets: number;
}

type Question = Pick<EntryPagesState, 'filter' | 'search' | 'answered'>;

/** Whether the entries are what is asked for now. */
export function isAnswered({ filter, search, answered }: Question): boolean {
  return answered.filter === filter && answered.search === search;
}

export function createEntryPages(listId: string, search: string) {
  const store = createStore<EntryPagesState>(() => ({
    list: null,
    entries: [],
    running: 'first',
    loadError: null,
    filter: 'all',
    search,
    answered: { filter: 'all', search },
    question: 0,
    hasStats: false,
    busyWords: new Set(),
    resets: 0,
  }));
  const { getState: get, setState: set } = store;
  const latestLoad = createLatest();
  const latestStats = createLatest();
  let isClosed = false;
  /** Where the next unknown entry stands in the server's count, for the question that the entries answer. */
  let loadedCount = 0;
  let hasMore = false;
  /** The list's end was reached during a quiet load. */
  let isMoreWanted = false;
  const changes = createWordChanges<Load>({ load: loadEntries, isClosed: () => isClosed });

  async function loadEntries(kind: Load): Promise<void> {
    const signal = latestLoad.begin();
    const isUncrossed = changes.watch(kind);
    isMoreWanted = false;
    const { filter, search: query, entries } = get();
    const firstPage = kind === 'more' ? Math.floor(Math.max(loadedCount, 0) / WORD_LIST_PAGE_SIZE) + 1 : 1;
    const usualPages = kind === 'quiet' ? Math.max(1, Math.ceil(entries.length / WORD_LIST_PAGE_SIZE)) : 1;
    const wanted = usualPages * WORD_LIST_PAGE_SIZE;
    const limit = Math.min(wanted, MOST_ENTRIES_A_PAGE);
    const pageCount = Math.ceil(wanted / limit);
    set({ running: kind });
    try {
      const replies = await Promise.all(
        Array.from({ length: pageCount }, (_, index) =>
          fetchWordListPage(listId, { page: firstPage + index, limit, filter, search: query }),
        ),
      );
      if (signal.aborted) return; // closed, or a newer load has begun
      if (isUncrossed()) showPages(kind, { lastPage: firstPage + pageCount - 1, limit }, replies);
      // A page of nothing but repeats doesn't move the list's end, which asks for the next one.
      if (kind === 'more' && hasMore && get().running === null && get().entries.length === entries.length) {
        isMoreWanted = true;
      }
    } catch (error) {
      if (signal.aborted) return;
      set((state) => ({
        running: null,
        loadError: failureText(error),
        resets: isAnswered(state) ? state.resets : state.resets + 1,
      }));
    }
    if (isMoreWanted) loadMore();
  }

  /** For the list's end. */
  function loadMore(): void {
    const { running } = get();
    if (running !== null) isMoreWanted = running === 'quiet';
    else if (hasMore && isAnswered(get())) void loadEntries('more');
  }

  function showPages(
    kind: Load,
    { lastPage, limit }: { lastPage: number; limit: number },
    replies: { data: WordListPage }[],
  ): void {
    const { words, ...list } = replies.at(-1)!.data;
    hasMore = lastPage < (words.pagination?.totalPages ?? 0);
    // A page before the last counts as full, whatever the server left out of it.
    const end = (lastPage - 1) * limit + (hasMore ? limit : words.data.length);
    const shown = kind === 'more' ? get().entries : [];
    loadedCount = kind === 'more' ? Math.max(loadedCount, end) : end;
    const known = new Set<string>();
    set(({ resets, filter, search: text }) => ({
      list,
      answered: { filter, search: text },
      entries: [...shown, ...replies.flatMap(({ data }) => data.words.data)].filter(
        ({ id }) => !known.has(id) && known.add(id),
      ),
      running: null,
      loadError: null,
      hasStats: list.isSubscribed,
      resets: kind === 'more' ? resets : resets + 1,
    }));
  }

  async function refreshListStats(): Promise<void> {
    const signal = latestStats.begin();
    try {
      const { learnedCount, dueReviewCount } = (await fetchWordListDetail(listId)).data;
      if (signal.aborted) return;
      set(({ list }) => ({ list: list && { ...list, learnedCount, dueReviewCount } }));
    } catch (error) {
      studyLogger.warn('Word list stats refresh failed', { listId, error: failureText(error) });
    }
  }

  return {
    store,
    refreshListStats,

    open(): void {
      isClosed = false;
      void loadEntries('first');
    },
    close(): void {
      isClosed = true;
      latestLoad.cancel();
      latestStats.cancel();
    },
    isClosed: () => isClosed,

    refresh: () => void loadEntries('refresh'),
    /** Something has changed the words elsewhere. */
    reloadQuietly: () => void loadEntries('quiet'),
    loadMore,
    /** After a filter or search that failed. */
    retry: () => void loadEntries('reload'),
    setFilter(filter: MasteryFilter): void {
      if (get().running === 'reload') return;
      set(({ question }) => ({ filter, question: question + 1 }));
      void loadEntries('reload');
    },
    setSearch(text: string): void {
      set(({ question }) => ({ search: text, question: question + 1 }));
      void loadEntries('reload');
    },

    /** What the server has confirmed of the list itself. */
    changeList(change: Partial<WordList>): void {
      if (isClosed) return;
      changes.note();
      set(({ list }) => ({ list: list && { ...list, ...change } }));
    },

    /** After the server has removed it. */
    removeEntry(entry: WordListEntry): void {
      if (isClosed) return;
      changes.note();
      const removed = get().entries.find(({ id }) => id === entry.id);
      if (!removed) return;
      if (inFilter(removed.progress, get().answered.filter)) loadedCount--;
      set(({ list, entries }) => ({
        list: list && { ...list, wordCount: list.wordCount - 1 },
        entries: entries.filter(({ id }) => id !== entry.id),
      }));
      void refreshListStats();
    },

    applyProgressChange(
      words: ReadonlySet<string>,
      newProgressOf: (entry: WordListEntry) => WordProgress | null,
    ): void {
      if (isClosed) return;
      changes.note(words);
      const { filter } = get().answered;
      const entries = get().entries.map((entry) => {
        if (!words.has(entry.globalWordId)) return entry;
        const progress = newProgressOf(entry);
        loadedCount += countChange(entry.progress, progress, filter);
        return { ...entry, progress };
      });
      set({ entries });
      void refreshListStats();
    },

    versionOf: changes.versionOf,
    isBusy: (word: string) => get().busyWords.has(word),

    /** Runs a change of words on the server. No page is shown until it has ended. */
    whileBusy: <T>(words: readonly string[], change: () => Promise<T>): Promise<T> =>
      changes.during(async () => {
        set(({ busyWords }) => ({ busyWords: new Set([...busyWords, ...words]) }));
        try {
          return await change();
        } finally {
          set(({ busyWords }) => ({
            busyWords: new Set([...busyWords].filter((word) => !words.includes(word))),
          }));
        }
      }),
  };
}

export type EntryPages = ReturnType<typeof createEntryPages>;
