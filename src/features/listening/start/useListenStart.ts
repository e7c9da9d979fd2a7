import { useEffect, useEffectEvent, useState } from 'react';

import { useStudyWordLists } from '@/features/wordLists/currentList/useStudyWordLists';
import { listenLogger } from '@/services/telemetry';

import { fetchListenCounts, fetchListenPreview } from '../api';
import { errorCodeOf } from '../listenErrors';
import type { ListenPreview, ListenSource } from '../types';
import { defaultListenSource } from './startRules';

type Held<T> = { key: string; value: T } | { key: string; error: unknown };

/**
 * Holds what was answered last, with the choice that it was asked for: a newer choice shows nothing of it. Asks while there
 * is a key, and anew after each time without one.
 */
function useKeyedAnswer<T>(key: string | null, ask: () => Promise<T>) {
  const [held, setHeld] = useState<Held<T> | null>(null);
  const request = useEffectEvent(ask);
  useEffect(() => {
    if (key === null) return undefined;
    let isCurrent = true;
    const hold = (answer: Held<T>) => {
      if (isCurrent) setHeld(answer);
    };
    request().then(
      (value) => hold({ key, value }),
      (error: unknown) => hold({ key, error }),
    );
    return () => {
      isCurrent = false;
    };
  }, [key]);
  return { held, forget: () => setHeld(null) };
}

function answerOf<T>(held: Held<T> | null, key: string): { value: T | null; hasFailed: boolean } {
  if (held?.key !== key) return { value: null, hasFailed: false };
  return 'value' in held ? { value: held.value, hasFailed: false } : { value: null, hasFailed: true };
}

function resumePointOf(preview: ListenPreview | null) {
  if (!preview?.resumed || !preview.first) return null;
  const { thai, meaning } = preview.first;
  return { ordinal: preview.startOrdinal, total: preview.total, thai, meaning };
}

/** What the learner has chosen for a listening session, and what the server has for it. */
export function useListenStart(isVisible: boolean, initialWordListId: string | undefined) {
  const lists = useStudyWordLists();
  const [chosenListId, setChosenListId] = useState<string | null>();
  const [chosenSource, setChosenSource] = useState<ListenSource>();
  const [shuffle, setShuffle] = useState(false);
  const [retries, setRetries] = useState(0);

  const listId = chosenListId === undefined ? (initialWordListId ?? lists.current?.id ?? null) : chosenListId;
  const scope = listId ?? 'all';

  const countsKey = `${scope}:${retries}`;
  const canAsk = isVisible && lists.status === 'ready';
  const counting = useKeyedAnswer(canAsk ? countsKey : null, () => fetchListenCounts(listId));
  const counted = answerOf(counting.held, countsKey);
  const counts = counted.value;

  const fittingSource = chosenSource && counts && counts[chosenSource] > 0 ? chosenSource : null;
  const source = counts && (fittingSource ?? defaultListenSource(counts));
  const count = counts && source ? counts[source] : 0;

  const previewKey = `${scope}:${source}:${retries}`;
  const canPreview = isVisible && source !== null && count > 0 && !shuffle;
  const previewing = useKeyedAnswer(canPreview ? previewKey : null, async () => {
    try {
      return await fetchListenPreview({ source: source!, currentWordListId: listId });
    } catch (error) {
      listenLogger.warn('Listen preview failed', { code: errorCodeOf(error) });
      throw error;
    }
  });
  const preview = answerOf(previewing.held, previewKey);

  return {
    lists,
    listId,
    scope,
    chooseList: setChosenListId,
    /** Null until they are known. */
    counts,
    source,
    count,
    chooseSource: setChosenSource,
    shuffle,
    setShuffle,
    /** Where the last session of this choice was. */
    resumePoint: shuffle ? null : resumePointOf(preview.value),
    hasFailed: lists.status === 'error' || counted.hasFailed || preview.hasFailed,
    retry() {
      counting.forget();
      previewing.forget();
      setRetries(retries + 1);
      if (lists.status === 'error') void lists.reload();
    },
  };
}

export type ListenStart = ReturnType<typeof useListenStart>;
