import { create } from 'zustand';

import type { ListenSegment } from '../segments';
import type { ListenQueueItem, ListenQueuePage, ListenSource, ListenUnit } from '../types';

export type ListenStatus = 'idle' | 'loading' | 'playing' | 'paused' | 'ended';
/** Of the loaded window: to the words before it, or to more after it. */
export type WindowDirection = 'previous' | 'more';

/** The window of the queue that is loaded, and its edges: see `ListenQueuePage`. */
export interface WindowRange extends Pick<
  ListenQueuePage,
  'startOrdinal' | 'hasPrevious' | 'prevBeforeWordId' | 'hasMore' | 'nextAfterWordId'
> {
  queue: ListenQueueItem[];
}

interface SessionFields extends WindowRange {
  status: ListenStatus;
  source: ListenSource;
  /** A word list's id, or "all". */
  scope: string;
  /** All that were fetched during the session, by word id. */
  units: Record<string, ListenUnit>;
  /** Of the current word in `queue`, and of its current step. */
  index: number;
  segmentIndex: number;
  currentSegment: ListenSegment | null;
  /** Why the session is paused, if it failed. */
  error: string | null;
  /** Words in the whole queue. */
  total: number;
  loadingPrevious: boolean;
  loadingMore: boolean;
  failedPrevious: boolean;
  failedMore: boolean;
  /** The sleep timer ended the session: the learner may go on at its word. */
  wentToSleep: boolean;
}

interface SessionActions {
  begin(fields: WindowRange & Pick<SessionFields, 'source' | 'scope' | 'total'>): void;
  replaceWindow(range: WindowRange): void;
  setRange(fields: Partial<WindowRange & Pick<SessionFields, 'index'>>): void;
  setWindowLoading(direction: WindowDirection, value: boolean): void;
  setWindowFailed(direction: WindowDirection, value: boolean): void;
  addUnits(units: ListenUnit[]): void;
  setIndex(index: number): void;
  setSegment(index: number, segment: ListenSegment): void;
  setStatus(status: ListenStatus): void;
  setError(message: string | null): void;
  sleep(): void;
  reset(): void;
}

const INITIAL: SessionFields = {
  status: 'idle',
  source: 'review',
  scope: 'all',
  queue: [],
  units: {},
  index: 0,
  segmentIndex: 0,
  currentSegment: null,
  error: null,
  startOrdinal: 1,
  total: 0,
  hasMore: false,
  nextAfterWordId: null,
  hasPrevious: false,
  prevBeforeWordId: null,
  loadingPrevious: false,
  loadingMore: false,
  failedPrevious: false,
  failedMore: false,
  wentToSleep: false,
};

const AT_FIRST_WORD = { index: 0, segmentIndex: 0, currentSegment: null };

export function rangeOf(page: ListenQueuePage): WindowRange {
  const { items, startOrdinal, hasPrevious, prevBeforeWordId, hasMore, nextAfterWordId } = page;
  return { queue: items, startOrdinal, hasPrevious, prevBeforeWordId, hasMore, nextAfterWordId };
}

/** What the listening screens show. Only the player writes it. */
export const useListenSessionStore = create<SessionFields & SessionActions>()((set) => ({
  ...INITIAL,
  begin: (fields) => set({ ...fields, ...AT_FIRST_WORD, error: null }),
  replaceWindow: (range) => set({ ...range, ...AT_FIRST_WORD, failedPrevious: false, failedMore: false }),
  setRange: (fields) => set(fields),
  setWindowLoading: (direction, value) =>
    set(direction === 'previous' ? { loadingPrevious: value } : { loadingMore: value }),
  setWindowFailed: (direction, value) =>
    set(direction === 'previous' ? { failedPrevious: value } : { failedMore: value }),
  addUnits: (added) =>
    set(({ units }) => ({
      units: { ...units, ...Object.fromEntries(added.map((unit) => [unit.wordId, unit])) },
    })),
  setIndex: (index) => set({ index }),
  setSegment: (segmentIndex, currentSegment) => set({ segmentIndex, currentSegment }),
  setStatus: (status) => set({ status }),
  setError: (error) => set({ error }),
  sleep: () => set({ wentToSleep: true }),
  reset: () => set(INITIAL),
}));
