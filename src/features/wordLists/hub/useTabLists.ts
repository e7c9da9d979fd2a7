import { useApi } from '@/services/useApi';
import { useOnReturn } from '@/ui/layout/useOnReturn';

import type { WordList } from '../types';
import type { WordListsReply } from './api';

const NO_LISTS: WordList[] = [];

/** The lists of one tab. They load again whenever the learner comes back, and stay on screen meanwhile. */
export function useTabLists(fetchLists: () => Promise<WordListsReply>, inputs?: readonly unknown[]) {
  const { data, isLoading, errorInstance, refetch } = useApi(fetchLists, inputs);
  useOnReturn(() => void refetch());
  const lists = data?.data ?? NO_LISTS;

  function view(): 'loading' | 'failed' | 'empty' | 'lists' {
    if (lists.length > 0) return 'lists';
    if (isLoading) return 'loading';
    return errorInstance === null ? 'empty' : 'failed';
  }
  return { lists, hasLoaded: data !== null, view: view(), errorInstance, refetch };
}
