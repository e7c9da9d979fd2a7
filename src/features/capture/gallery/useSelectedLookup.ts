import { useEffect, useEffectEvent, useState } from 'react';

import { ApiError } from '@/services/apiErrors';

type Lookup<Item> = { state: 'loading' | 'failed' | 'missing' } | { state: 'found'; item: Item };

export interface SelectedLookup<Item> {
  item: Item | null;
  pending: boolean;
  failed: boolean;
  retry: () => void;
  /** It was deleted. */
  forget: (id: string) => void;
}

/** Fetches the selected item when the pages loaded so far don't hold it. */
export function useSelectedLookup<Item extends { id: string }>(
  id: string | null,
  enabled: boolean,
  items: readonly Item[],
  fetchItem: (id: string) => Promise<Item>,
): SelectedLookup<Item> {
  const [lookups, setLookups] = useState<ReadonlyMap<string, Lookup<Item>>>(new Map());
  const wanted = enabled && id && !items.some((item) => item.id === id) ? id : null;
  const lookup = wanted === null ? undefined : lookups.get(wanted);

  const keep = (of: string, answer: Lookup<Item>) =>
    setLookups((known) => (known.get(of)?.state === 'missing' ? known : new Map(known).set(of, answer)));
  const look = useEffectEvent((of: string) => {
    fetchItem(of).then(
      (item) => keep(of, { state: 'found', item }),
      (error: unknown) => {
        const isGone = error instanceof ApiError && error.status === 404;
        keep(of, { state: isGone ? 'missing' : 'failed' });
      },
    );
  });
  const isUnknown = wanted !== null && lookup === undefined;
  useEffect(() => {
    if (isUnknown) look(wanted!);
  }, [wanted, isUnknown]);

  return {
    item: lookup?.state === 'found' ? lookup.item : null,
    pending: isUnknown || lookup?.state === 'loading',
    failed: lookup?.state === 'failed',
    retry: () =>
      setLookups((known) => new Map([...known].filter(([of, { state }]) => of !== id || state !== 'failed'))),
    forget: (gone) => setLookups((known) => new Map(known).set(gone, { state: 'missing' })),
  };
}

/** The first candidate that is there, else the first item. */
export function pickSelected<Item extends { id: string }>(
  items: readonly Item[],
  candidates: readonly (string | null | undefined)[],
): Item | null {
  for (const candidate of candidates) {
    const found = candidate && items.find(({ id }) => id === candidate);
    if (found) return found;
  }
  return items[0] ?? null;
}
