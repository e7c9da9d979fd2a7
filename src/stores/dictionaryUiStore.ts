import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import { followOtherTabs } from '@/platform/otherTabs';
import { asyncStorage } from '@/platform/persistedStorage';
import { createSlot } from '@/platform/slot';

/** Called before the quick sheet opens: the search begins anew. The search itself is loaded only when it is wanted. */
export const quickSheetOpeningSlot = createSlot<() => void>();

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
        quickSheetOpeningSlot.entries().forEach((beginAnew) => beginAnew());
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
followOtherTabs(useDictionaryUiStore);
