import { toServerQuery } from '@/features/words/queryScript';
import { loadHant } from '@/locales/hant/loader';
import { type AppLocale, getDisplayLocale } from '@/locales/localeStore';
import { aiFetch } from '@/services/aiFetch';
import { apiClient, type ApiRequestOptions } from '@/services/apiClient';
import { useCurrentWordListStore } from '@/stores/currentWordListStore';

import type { MasteryFilter, SubscriptionImpact, WordList, WordListPage } from './types';

/** Entries a page. */
export const WORD_LIST_PAGE_SIZE = 50;

interface NewWordList {
  name: string;
  description?: string;
  /** The language that the name was typed in. */
  inputLocale: AppLocale;
  isPublic?: boolean;
}

type WordListChange = { isPublic: boolean } | { name: string; inputLocale: AppLocale };
export type WordListNames = Pick<WordList, 'name' | 'nameZh' | 'nameEn'>;

const listPath = (id: string) => `/api/word-lists/${encodeURIComponent(id)}`;

/** The lists that the learner owns or subscribes to. */
export function fetchMyWordLists(): Promise<{ data?: WordList[] | null }> {
  return apiClient.get('/api/word-lists');
}

export function fetchWordListDetail(
  id: string,
  options?: Pick<ApiRequestOptions, 'keepScript'>,
): Promise<{ data: WordList }> {
  return options ? apiClient.get(listPath(id), options) : apiClient.get(listPath(id));
}

export function createWordList(
  list: NewWordList,
  options?: Omit<ApiRequestOptions, 'method' | 'body'>,
): Promise<{ data: WordList }> {
  return options ? apiClient.post('/api/word-lists', list, options) : apiClient.post('/api/word-lists', list);
}

export function updateWordList(id: string, change: WordListChange): Promise<{ data: WordListNames }> {
  return apiClient.put(listPath(id), change);
}

/** Refused with 409 and "HAS_SUBSCRIBERS" while others subscribe to it. */
export function deleteWordList(id: string): Promise<unknown> {
  return apiClient.delete(listPath(id));
}

export function subscribeWordList(listId: string): Promise<unknown> {
  return apiClient.post('/api/word-lists/public', { listId });
}

export async function unsubscribeWordList(id: string): Promise<void> {
  await apiClient.delete(`/api/subscriptions?wordListId=${encodeURIComponent(id)}`);
  useCurrentWordListStore.getState().clearIfCurrent(id);
}

export function fetchSubscriptionImpact(id: string): Promise<SubscriptionImpact> {
  return apiClient.get(`/api/subscriptions/impact?wordListId=${encodeURIComponent(id)}`);
}

/** Null stands for all subscribed lists. */
export async function setCurrentWordList(wordListId: string | null): Promise<void> {
  await apiClient.put('/api/study/current-word-list', { wordListId });
  useCurrentWordListStore.getState().setCurrentId(wordListId);
}

export interface EntryQuery {
  /** From 1. */
  page: number;
  /** Entries a page, if not the usual number. */
  limit?: number;
  filter: MasteryFilter;
  search: string;
}

export async function fetchWordListPage(
  id: string,
  { page, limit = WORD_LIST_PAGE_SIZE, filter, search }: EntryQuery,
): Promise<{ data: WordListPage }> {
  let path = `${listPath(id)}?includeWords=true&page=${page}&limit=${limit}`;
  if (filter !== 'all') path += `&masteryFilter=${filter}`;
  if (search) {
    // A link may bring a search before the converter is there.
    if (getDisplayLocale() === 'zh-Hant') await loadHant();
    path += `&search=${encodeURIComponent(toServerQuery(search))}`;
  }
  return apiClient.get(path);
}

export function removeWordListEntry(id: string, entryId: string): Promise<unknown> {
  return apiClient.delete(`${listPath(id)}/entries/${encodeURIComponent(entryId)}`);
}

/** A good reply's text is the list, one word a line. */
export function exportWordList(id: string, locale: AppLocale): Promise<Response> {
  return aiFetch(`${listPath(id)}?format=text&locale=${locale}`);
}
