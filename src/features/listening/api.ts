import { apiClient } from '@/services/apiClient';
import { CURRENT_WORD_LIST_PARAM } from '@/stores/currentWordListStore';

import type {
  ListenPreview,
  ListenProgressReport,
  ListenQueueCounts,
  ListenQueuePage,
  ListenSource,
  ListenUnit,
} from './types';

const QUEUE = '/api/listen/queue';

/** Null for all of the learner's lists. */
type ListId = string | null;

/** Switches are sent as "1" or not at all. */
export function scopeQuery(
  currentWordListId: ListId,
  params: Record<string, string | boolean | undefined>,
): string {
  const query = new URLSearchParams();
  if (currentWordListId) query.set(CURRENT_WORD_LIST_PARAM, currentWordListId);
  for (const [name, value] of Object.entries(params)) {
    if (value) query.set(name, value === true ? '1' : value);
  }
  return query.toString();
}

export async function fetchListenCounts(currentWordListId: ListId): Promise<ListenQueueCounts> {
  const query = scopeQuery(currentWordListId, { countsOnly: true });
  return (await apiClient.get<{ counts: ListenQueueCounts }>(`${QUEUE}?${query}`)).counts;
}

export interface ListenQueueRequest {
  currentWordListId: ListId;
  source: ListenSource;
  shuffle: boolean;
  fromStart: boolean;
  afterWordId?: string;
  beforeWordId?: string;
}

export function fetchListenQueue(request: ListenQueueRequest): Promise<ListenQueuePage> {
  const { currentWordListId, source, shuffle, fromStart, afterWordId, beforeWordId } = request;
  const query = scopeQuery(currentWordListId, { source, shuffle, fromStart, afterWordId, beforeWordId });
  return apiClient.get(`${QUEUE}?${query}`);
}

export function fetchListenPreview({
  source,
  currentWordListId,
}: Pick<ListenQueueRequest, 'source' | 'currentWordListId'>): Promise<ListenPreview> {
  return apiClient.get(`${QUEUE}?${scopeQuery(currentWordListId, { source, previewOnly: true })}`);
}

/** In any order; a word that the server has nothing for is missing. */
export async function fetchListenUnits(
  items: Pick<ListenUnit, 'wordId' | 'senseKey'>[],
): Promise<ListenUnit[]> {
  return (await apiClient.post<{ units: ListenUnit[] }>('/api/listen/units', { items })).units;
}

export async function postListenProgress(report: ListenProgressReport): Promise<void> {
  await apiClient.post('/api/listen/progress', report);
}
