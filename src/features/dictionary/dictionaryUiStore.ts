import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import { asyncStorage } from '@/platform/persistedStorage';

import { useDictionaryStore } from './dictionaryStore';

interface DictionaryUiState {
  /** The user wants the floating dictionary button. */
  showFloatingBall: boolean;
  isQuickSheetOpen: boolean;
  setShowFloatingBall(shown: boolean): void;
  openQuickSheet(): void;
  closeQuickSheet(): void;
}

export const useDictionaryUiStore = create<DictionaryUiState>()(
  persist(
    (set) => ({
      showFloatingBall: false,
      isQuickSheetOpen: false,
      setShowFloatingBall: (showFloatingBall) => set({ showFloatingBall }),
      openQuickSheet() {
        useDictionaryStore.getState().reset();
        set({ isQuickSheetOpen: true });
      },
      closeQuickSheet: () => set({ isQuickSheetOpen: false }),
    }),
    {
      name: 'dictionary-ui-store',
      storage: asyncStorage,
      partialize: ({ showFloatingBall }) => ({ showFloatingBall }),
    },
  ),
);
