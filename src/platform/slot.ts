import { useSyncExternalStore } from 'react';

/**
 * A place where something low lets something high take part: the low part reads the slot, the high part fills it
 * at start-up. An empty slot does nothing.
 */
export interface Slot<T> {
  /** Returns what takes the entry out again. */
  add(entry: T): () => void;
  entries(): readonly T[];
  useEntries(): readonly T[];
}

export function createSlot<T>(): Slot<T> {
  let entries: readonly T[] = [];
  const listeners = new Set<() => void>();
  const change = (next: readonly T[]) => {
    entries = next;
    listeners.forEach((listener) => listener());
  };
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };
  const read = () => entries;
  return {
    add(entry) {
      change([...entries, entry]);
      return () => change(entries.filter((other) => other !== entry));
    },
    entries: read,
    useEntries: () => useSyncExternalStore(subscribe, read, read),
  };
}
