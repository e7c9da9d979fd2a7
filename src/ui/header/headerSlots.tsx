import { type ReactElement, type ReactNode, useLayoutEffect, useState, useSyncExternalStore } from 'react';

interface SlotStore {
  get(): ReactNode;
  set(next: ReactNode): void;
  subscribe(listener: () => void): () => void;
}

export function createSlotStore(initial: ReactNode): SlotStore {
  let node = initial;
  const listeners = new Set<() => void>();
  return {
    get: () => node,
    set(next) {
      if (next === node) return;
      node = next;
      listeners.forEach((listener) => listener());
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

export function HeaderSlotView({ store }: { store: SlotStore }) {
  return useSyncExternalStore(store.subscribe, store.get, store.get);
}

/**
 * An element for the options of a stack's header that always shows the latest `node`. The element itself stays the
 * same, so that the navigator doesn't draw its header anew with each change on the screen.
 */
export function useHeaderSlot(node: ReactNode): ReactElement {
  const [{ store, element }] = useState(() => {
    const created = createSlotStore(node);
    return { store: created, element: <HeaderSlotView store={created} /> };
  });
  useLayoutEffect(() => store.set(node));
  return element;
}
