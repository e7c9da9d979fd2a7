import { createLatest } from '@/platform/latest';
import { listenLogger } from '@/services/telemetry';

import { fetchListenQueue, type ListenQueueRequest } from '../api';
import { errorCodeOf, isListenCursorNotFound } from '../listenErrors';
import type { ListenQueuePage } from '../types';
import { rangeOf, useListenSessionStore, type WindowDirection } from './listenSessionStore';
import type { ProgressReports } from './progressReports';
import type { ListenSession } from './session';
import { appendWindow, prependWindow } from './windowJoins';

const MOST_ROUNDS = 7;
const MOST_EMPTY_PAGES = 6;
/** A new window is asked for once the server knows the current word, but not much later. */
export const PROGRESS_WAIT_MS = 3_000;

/** Loads the queue window by window: it can hold thousands of words. */
export class QueueWindows {
  /** Begun anew whenever a window takes the place of the whole queue: what was asked for before is dropped. */
  private readonly rangeToken = createLatest();
  private windowLoads: Record<WindowDirection, { range: AbortSignal; load: Promise<void> } | null> = {
    previous: null,
    more: null,
  };

  constructor(
    private readonly session: ListenSession,
    private readonly progress: ProgressReports,
  ) {}

  queueParams(fromStart: boolean): ListenQueueRequest {
    const { source, scope, shuffle } = this.session;
    return { source, currentWordListId: scope === 'all' ? null : scope, shuffle, fromStart };
  }

  /** From now on the store holds another queue. */
  beginRange(): void {
    this.rangeToken.begin();
  }

  /** Never fails: what went wrong shows in the playlist, with a way to try again. */
  async loadAdjacent(direction: WindowDirection): Promise<void> {
    const store = useListenSessionStore.getState();
    if (!this.session.sessionActive || store.status === 'ended' || store.queue.length === 0) return;
    const { signal } = this.session.generation;
    try {
      try {
        await this.loadWindow(direction);
      } catch (error) {
        if (signal.aborted || !isListenCursorNotFound(error)) throw error;
        listenLogger.warn('Listen window cursor not found, reopening', { direction });
        await this.reopenAroundCurrent(direction, signal);
      }
    } catch (error) {
      if (signal.aborted) return;
      store.setWindowFailed(direction, true);
      listenLogger.warn('Listen playlist window load failed', { direction, code: errorCodeOf(error) });
    }
  }

  /** One at a time in each direction: whoever asks meanwhile waits for the same. */
  loadWindow(direction: WindowDirection): Promise<void> {
    const range = this.rangeToken.signal;
    const running = this.windowLoads[direction];
    if (running?.range === range) return running.load;
    const { setWindowLoading, setWindowFailed } = useListenSessionStore.getState();
    const load = this.runLoadWindow(direction).finally(() => {
      if (this.windowLoads[direction]?.load !== load) return;
      this.windowLoads[direction] = null;
      setWindowLoading(direction, false);
    });
    this.windowLoads[direction] = { range, load };
    setWindowLoading(direction, true);
    setWindowFailed(direction, false);
    return load;
  }

  endSession(): void {
    this.windowLoads = { previous: null, more: null };
  }

  private edgeCursor(direction: WindowDirection): string | null {
    const { hasMore, nextAfterWordId, hasPrevious, prevBeforeWordId } = useListenSessionStore.getState();
    if (direction === 'more') return hasMore ? nextAfterWordId : null;
    return hasPrevious ? prevBeforeWordId : null;
  }

  private async runLoadWindow(direction: WindowDirection): Promise<void> {
    const generation = this.session.generation.signal;
    const range = this.rangeToken.signal;
    const isStale = () => generation.aborted || range.aborted;
    let hasReanchored = false;
    let emptyPages = 0;
    for (let round = 0; round < MOST_ROUNDS; round++) {
      const cursor = this.edgeCursor(direction);
      if (cursor === null) return;
      let page: ListenQueuePage;
      try {
        page = await fetchListenQueue({
          ...this.queueParams(false),
          [direction === 'more' ? 'afterWordId' : 'beforeWordId']: cursor,
        });
      } catch (error) {
        if (isStale()) return;
        if (hasReanchored || !isListenCursorNotFound(error) || !this.reanchor(direction, cursor)) throw error;
        hasReanchored = true;
        continue;
      }
      if (isStale()) return;
      if (this.edgeCursor(direction) !== cursor) continue;
      this.join(direction, page);
      const { startOrdinal, hasMore, hasPrevious } = page;
      if (page.items.length > 0) {
        const count = page.items.length;
        listenLogger.info('Listen window loaded', { direction, count, startOrdinal, hasMore, hasPrevious });
        return;
      }
      emptyPages++;
      if (emptyPages === MOST_EMPTY_PAGES) {
        listenLogger.warn('Listen window empty after retries', { direction, count: emptyPages });
        return;
      }
    }
    listenLogger.warn('Listen window load gave up', { direction, attempts: MOST_ROUNDS });
  }

  /** The word at the edge has left the queue: the next one may still be there. */
  private reanchor(direction: WindowDirection, cursor: string): boolean {
    const { queue, setRange } = useListenSessionStore.getState();
    const isOther = ({ wordId }: { wordId: string }) => wordId !== cursor;
    const anchor = direction === 'more' ? queue.findLast(isOther) : queue.find(isOther);
    if (!anchor) return false;
    listenLogger.warn('Listen window cursor re-anchored', { direction });
    setRange(direction === 'more' ? { nextAfterWordId: anchor.wordId } : { prevBeforeWordId: anchor.wordId });
    return true;
  }

  private join(direction: WindowDirection, page: ListenQueuePage): void {
    const store = useListenSessionStore.getState();
    const joinPage = direction === 'more' ? appendWindow : prependWindow;
    const { fields, shift } = joinPage(store, page, this.session.pendingIndex);
    store.setRange(fields);
    if (shift !== 0) this.session.shiftIndices(shift);
  }

  /** A new window in place of the old one, while its word plays on. */
  private async reopenAroundCurrent(direction: WindowDirection, generation: AbortSignal): Promise<void> {
    await this.progress.withTimeout(this.progress.flushProgress(), PROGRESS_WAIT_MS);
    if (generation.aborted) return;
    const range = this.rangeToken.signal;
    const page = await fetchListenQueue(this.queueParams(false));
    if (generation.aborted || range.aborted) return;
    const { queue, index, setRange, setWindowFailed } = useListenSessionStore.getState();
    const found = page.items.findIndex(({ wordId }) => wordId === queue[index]?.wordId);
    if (found < 0 || this.session.pendingIndex !== null) {
      setWindowFailed(direction, true);
      const reason = found < 0 ? 'misses current word' : 'during switch';
      listenLogger.warn(`Listen reopened window ${reason}`, { direction });
      return;
    }
    this.beginRange();
    setRange({ ...rangeOf(page), index: found });
    this.session.shiftIndices(found - index);
  }
}
