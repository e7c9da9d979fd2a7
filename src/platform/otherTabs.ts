interface PersistedStore {
  persist: { getOptions: () => { name?: string }; rehydrate: () => Promise<void> | void };
}

/** Tabs of one browser keep their data in one place: calls back when another one changed what lies under the name. */
export function subscribeOtherTabs(name: string, onChange: () => void): () => void {
  const tell = ({ key }: StorageEvent) => {
    if (key === name) onChange();
  };
  // Phones have a window without events.
  globalThis.window?.addEventListener?.('storage', tell);
  return () => globalThis.window?.removeEventListener?.('storage', tell);
}

/**
 * For settings. A tab that missed a change would show what was, and write it back with its own next one. What the new state
 * may want is prepared first.
 */
export function followOtherTabs({ persist }: PersistedStore, prepare?: () => Promise<void>): void {
  subscribeOtherTabs(persist.getOptions().name!, async () => {
    try {
      await prepare?.();
      await persist.rehydrate();
    } catch (error) {
      console.warn('[other-tabs] a change was missed', error);
    }
  });
}
