import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import { asyncStorage } from '@/platform/persistedStorage';

interface DevState {
  /** The in-app web view collects its pages' console lines and shows them over the page. */
  showWebViewConsole: boolean;
  setShowWebViewConsole(value: boolean): void;
}

export const useDevStore = create<DevState>()(
  persist(
    (set) => ({
      showWebViewConsole: false,
      setShowWebViewConsole: (showWebViewConsole) => set({ showWebViewConsole }),
    }),
    {
      name: 'dev-store',
      storage: asyncStorage,
      partialize: ({ showWebViewConsole }) => ({ showWebViewConsole }),
    },
  ),
);
