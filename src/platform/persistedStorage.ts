import { createJSONStorage } from 'zustand/middleware';

import { keyValueStore } from './keyValueStore';

/** The one bridge between persisted state stores and the device: their chosen fields, as JSON text under their name. */
export const asyncStorage = createJSONStorage(() => keyValueStore)!;

interface RestoredStore {
  persist: { hasHydrated: () => boolean; rehydrate: () => Promise<void> | void };
}

/** A store begins to read what it kept when it is first used. What is changed before that would be overwritten. */
export async function whenRestored({ persist }: RestoredStore): Promise<void> {
  if (!persist.hasHydrated()) await persist.rehydrate();
}
