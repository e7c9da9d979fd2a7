/** For tests, in the place of `api`: a server whose queue holds the words "w1", "w2" and so on, in windows of five. */
import { ApiError } from '@/services/apiErrors';

import type { ListenQueueRequest } from '../api';
import type { ListenProgressReport, ListenQueueItem, ListenQueuePage, ListenUnit } from '../types';

const WINDOW = 5;

export function itemOf(wordId: string): ListenQueueItem {
  return {
    wordId,
    senseKey: `${wordId}-1`,
    thai: `ไทย ${wordId}`,
    meaning: `${wordId} means`,
    origin: 'course',
  };
}

export function unitOf(wordId: string): ListenUnit {
  const audio = (row: string) => `https://media.example/${wordId}-${row}.mp3`;
  const { senseKey, thai, meaning } = itemOf(wordId);
  return {
    wordId,
    senseKey,
    thai,
    meaning,
    audio: {
      word: audio('word'),
      meaning: audio('meaning'),
      example: audio('example'),
      translation: audio('translation'),
    },
  };
}

export const server = {
  wordIds: [] as string[],
  /** Words without anything to play. */
  silent: new Set<string>(),
  place: undefined as string | undefined,
  reports: [] as ListenProgressReport[],
  requests: [] as string[],
  /** Thrown by the next requests of that name, "queue", "units" or "progress"; null for one that gets through. */
  failures: {} as Record<string, (Error | null)[] | undefined>,
  /** Requests of that name wait until it is called. */
  holdBack(name: string): () => void {
    let letGo = () => {};
    waiting[name] = new Promise<void>((resolve) => (letGo = resolve));
    return () => {
      delete waiting[name];
      letGo();
    };
  },
};
const waiting: Record<string, Promise<void> | undefined> = {};

async function answer<T>(name: string, reply: () => T): Promise<T> {
  await waiting[name];
  const failure = server.failures[name]?.shift();
  if (failure) throw failure;
  return reply();
}

export const fetchListenQueue = (request: ListenQueueRequest) =>
  answer('queue', (): ListenQueuePage => {
    const { wordIds, place } = server;
    const { afterWordId, beforeWordId, fromStart } = request;
    server.requests.push(`queue after=${afterWordId} before=${beforeWordId} fromStart=${fromStart}`);
    const cursor = wordIds.indexOf(afterWordId ?? beforeWordId ?? '');
    if ((afterWordId ?? beforeWordId) && cursor < 0) {
      throw new ApiError(404, { code: 'LISTEN_CURSOR_NOT_FOUND' });
    }
    const first = fromStart || !place ? 0 : Math.max(0, wordIds.indexOf(place));
    const start = afterWordId ? cursor + 1 : beforeWordId ? Math.max(0, cursor - WINDOW) : first;
    const end = beforeWordId ? cursor : Math.min(wordIds.length, start + WINDOW);
    const shown = wordIds.slice(start, end);
    return {
      items: shown.map(itemOf),
      startOrdinal: start + 1,
      total: wordIds.length,
      hasPrevious: start > 0,
      prevBeforeWordId: start > 0 ? shown[0] : null,
      hasMore: end < wordIds.length,
      nextAfterWordId: end < wordIds.length ? shown.at(-1)! : null,
      resumed: start > 0,
    };
  });

export const fetchListenUnits = (items: { wordId: string }[]) =>
  answer('units', () => {
    server.requests.push(`units ${items.map(({ wordId }) => wordId).join()}`);
    return items.filter(({ wordId }) => !server.silent.has(wordId)).map(({ wordId }) => unitOf(wordId));
  });

export const postListenProgress = (report: ListenProgressReport) =>
  answer('progress', () => {
    server.reports.push(report);
    if (report.current) server.place = report.current.wordId;
    if (report.completed) server.place = undefined;
  });
