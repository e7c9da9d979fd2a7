import type { ListenQueuePage } from '../types';
import { rangeOf, type WindowRange } from './listenSessionStore';

/** However long the queue: a window that is larger holds the current word or the next one at its very edge. */
const WINDOW_CAP = 3_000;

interface Joined {
  fields: Partial<WindowRange> & { index: number };
  /** By how much every index into the window moves. */
  shift: number;
}

type Window = WindowRange & { index: number };

/** What is to be dropped, so that the joined window fits. */
function countDropped(length: number, mostDropped: number): number {
  return Math.max(0, Math.min(length - WINDOW_CAP, mostDropped));
}

/** Words come after the window, and leave at its start. */
export function appendWindow(window: Window, page: ListenQueuePage, pendingIndex: number | null): Joined {
  const { queue, index, startOrdinal } = window;
  if (queue.length === 0) return { fields: { ...rangeOf(page), index }, shift: 0 };
  const joined = [...queue, ...page.items];
  const dropped = countDropped(joined.length, Math.min(index, pendingIndex ?? index));
  const fields = {
    queue: joined.slice(dropped),
    index: index - dropped,
    startOrdinal: startOrdinal + dropped,
    hasMore: page.hasMore,
    nextAfterWordId: page.nextAfterWordId,
    ...(dropped > 0 && { hasPrevious: true, prevBeforeWordId: joined[dropped].wordId }),
  };
  return { fields, shift: -dropped };
}

/** Words come before the window, and leave at its end. */
export function prependWindow(window: Window, page: ListenQueuePage, pendingIndex: number | null): Joined {
  const { queue, index, startOrdinal } = window;
  const added = page.items.length;
  const joined = [...page.items, ...queue];
  const kept = Math.max(index, pendingIndex ?? index) + added;
  const dropped = countDropped(joined.length, joined.length - 1 - kept);
  const end = joined.length - dropped;
  const fields = {
    queue: joined.slice(0, end),
    index: index + added,
    startOrdinal: startOrdinal - added,
    hasPrevious: page.hasPrevious,
    prevBeforeWordId: page.prevBeforeWordId,
    ...(dropped > 0 && { hasMore: true, nextAfterWordId: joined[end - 1].wordId }),
  };
  return { fields, shift: added };
}
