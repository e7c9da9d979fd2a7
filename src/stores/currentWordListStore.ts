import { create } from 'zustand';

import { ApiError, apiClient } from '@/services/apiClient';

import { userChangeSlot } from './userChange';

/** The query parameter that tells the server which word list is the user's current one. */
export const CURRENT_WORD_LIST_PARAM = 'currentWordListId';
/** The server's refusal when the user no longer subscribes to that list. */
export const CURRENT_WORD_LIST_NOT_SUBSCRIBED = 'CURRENT_WORD_LIST_NOT_SUBSCRIBED';

export interface StudyWordList {
  id: string;
  name: string;
  learned: number;
  total: number;
}

export interface StudyWordListSummary {
  currentId: string | null;
  items: StudyWordList[];
}

type CurrentId = string | null;

interface CurrentWordListState {
  /** Absent until known; null when the user has no current list. */
  currentId: CurrentId | undefined;
  /** As they were last read: a screen shows them at once and reads them anew. */
  lastLists: StudyWordListSummary | null;
  /** After the server has taken the new choice. */
  setCurrentId(id: CurrentId): void;
  clearIfCurrent(id: string): void;
  fetchWordLists(): Promise<StudyWordListSummary>;
  ensureLoaded(): Promise<CurrentId>;
  reset(): void;
}

export const useCurrentWordListStore = create<CurrentWordListState>()((set, get) => {
  // Rises with every choice and reset: a reply asked for before that must not undo it.
  let generation = 0;
  let pending: { generation: number; reply: Promise<StudyWordListSummary> } | null = null;

  async function load(startedAt: number): Promise<StudyWordListSummary> {
    const lists = await apiClient.get<StudyWordListSummary>('/api/study/word-lists');
    if (generation === startedAt) set({ currentId: lists.currentId, lastLists: lists });
    return lists;
  }

  return {
    currentId: undefined,
    lastLists: null,

    setCurrentId(id) {
      generation++;
      set(({ lastLists }) => ({ currentId: id, lastLists: lastLists && { ...lastLists, currentId: id } }));
    },

    clearIfCurrent(id) {
      if (get().currentId === id) get().setCurrentId(null);
    },

    fetchWordLists() {
      if (pending?.generation === generation) return pending.reply;
      const started = { generation, reply: load(generation) };
      pending = started;
      const forget = () => {
        if (pending === started) pending = null;
      };
      started.reply.then(forget, forget);
      return started.reply;
    },

    async ensureLoaded() {
      const { currentId } = get();
      // Lists that are read anew may tell of a choice on another device.
      if (currentId !== undefined && pending?.generation !== generation) return currentId;
      const startedAt = generation;
      const lists = await get()
        .fetchWordLists()
        .catch((error: unknown) => {
          if (currentId === undefined) throw error;
          return { currentId };
        });
      return generation === startedAt ? lists.currentId : get().ensureLoaded();
    },

    reset() {
      generation++;
      pending = null;
      set({ currentId: undefined, lastLists: null });
    },
  };
});

userChangeSlot.add(() => useCurrentWordListStore.getState().reset());

/** Runs a server call with the current list's id; once more with the right one when that list is no longer subscribed. */
export async function withCurrentWordList<T>(call: (id: CurrentId) => Promise<T>): Promise<T> {
  const { ensureLoaded, reset } = useCurrentWordListStore.getState();
  const id = await ensureLoaded();
  try {
    return await call(id);
  } catch (error) {
    if (!id || !isCurrentWordListNotSubscribed(error)) throw error;
    reset();
    return call(await ensureLoaded());
  }
}

export function currentWordListPath(
  path: string,
  params?: Record<string, string> | string | [name: string, value: string][] | URLSearchParams,
  id?: CurrentId,
): string {
  const query = new URLSearchParams(params);
  if (id) query.set(CURRENT_WORD_LIST_PARAM, id);
  const text = query.toString();
  return text ? `${path}?${text}` : path;
}

export function isCurrentWordListNotSubscribed(error: unknown): boolean {
  return (
    error instanceof ApiError &&
    error.status === 403 &&
    error.problem?.code === CURRENT_WORD_LIST_NOT_SUBSCRIBED
  );
}
