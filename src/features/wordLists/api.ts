import type { AppLocale } from '@/locales/localeStore';
import { apiClient, type ApiRequestOptions } from '@/services/apiClient';

import type { WordList } from './types';

interface NewWordList {
  name: string;
  description?: string;
  /** The language that the name was typed in. */
  inputLocale: AppLocale;
  isPublic?: boolean;
}

export function createWordList(
  list: NewWordList,
  options?: Omit<ApiRequestOptions, 'method' | 'body'>,
): Promise<{ data: WordList }> {
  return options ? apiClient.post('/api/word-lists', list, options) : apiClient.post('/api/word-lists', list);
}
