import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import { asyncStorage } from '@/platform/persistedStorage';
import { captureError } from '@/services/telemetry';

interface AnnouncementState {
  /** "modal:" or "banner:" and an announcement's id, or the name of a notice of the app itself. */
  viewedIds: string[];
  /** Whether the ids of earlier runs have been read, or can't be. */
  hydrated: boolean;
  markAsViewed: (key: string) => void;
  hasViewed: (key: string) => boolean;
  clearAll: () => void;
  markHydrated: () => void;
}

export const useAnnouncementStore = create<AnnouncementState>()(
  persist(
    (set, get) => ({
      viewedIds: [],
      hydrated: false,
      markAsViewed: (key) => {
        if (!get().hasViewed(key)) set({ viewedIds: [...get().viewedIds, key] });
      },
      hasViewed: (key) => get().viewedIds.includes(key),
      clearAll: () => set({ viewedIds: [] }),
      markHydrated: () => set({ hydrated: true }),
    }),
    {
      name: 'announcement-store',
      version: 0,
      storage: asyncStorage,
      partialize: ({ viewedIds }) => ({ viewedIds }),
      onRehydrateStorage: (initial) => (state, error) => {
        if (error) {
          captureError(error instanceof Error ? error : new Error(String(error)), 'runtime', {
            source: 'announcement_store_rehydrate',
          });
        }
        (state ?? initial).markHydrated();
      },
    },
  ),
);
