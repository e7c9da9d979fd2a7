import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import { followOtherTabs } from '@/platform/otherTabs';
import { asyncStorage } from '@/platform/persistedStorage';

interface CustomThemeFavorites {
  /** Of topics that may be gone by now. */
  favoriteIds: string[];
  toggleFavorite(id: string): void;
}

/** The learner's own topics that a new chat offers. */
export const useCustomThemeFavoritesStore = create<CustomThemeFavorites>()(
  persist(
    (set) => ({
      favoriteIds: [],
      toggleFavorite: (id) =>
        set(({ favoriteIds }) => ({
          favoriteIds: favoriteIds.includes(id)
            ? favoriteIds.filter((other) => other !== id)
            : [...favoriteIds, id],
        })),
    }),
    {
      name: 'custom-theme-favorites',
      storage: asyncStorage,
      partialize: ({ favoriteIds }) => ({ favoriteIds }),
    },
  ),
);
followOtherTabs(useCustomThemeFavoritesStore);
