import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import { followOtherTabs } from '@/platform/otherTabs';
import { asyncStorage } from '@/platform/persistedStorage';

import { normalizeThemeMode, type ThemeMode } from './themeMode';

export type { ResolvedTheme, ThemeMode } from './themeMode';

interface ThemeState {
  mode: ThemeMode;
  /** Wins over `mode` while it is set; never stored. */
  previewMode: ThemeMode | null;
  showDevThemeSwitch: boolean;
  setMode: (mode: ThemeMode) => void;
  setModeFromServer: (mode: ThemeMode) => void;
  setPreviewMode: (mode: ThemeMode | null | '') => void;
  clearPreviewMode: () => void;
  setShowDevThemeSwitch: (flag: boolean) => void;
}

export const useThemeStore = create<ThemeState>()(
  persist(
    (set) => {
      const setMode = (mode: ThemeMode) => set({ mode: normalizeThemeMode(mode), previewMode: null });
      return {
        mode: 'system',
        previewMode: null,
        showDevThemeSwitch: true,
        setMode,
        setModeFromServer: setMode,
        setPreviewMode: (mode) => set({ previewMode: mode ? normalizeThemeMode(mode) : null }),
        clearPreviewMode: () => set({ previewMode: null }),
        setShowDevThemeSwitch: (showDevThemeSwitch) => set({ showDevThemeSwitch }),
      };
    },
    {
      // The web page reads it before the app has loaded: see themeBootScript.ts.
      name: 'theme-store',
      storage: asyncStorage,
      partialize: ({ mode, showDevThemeSwitch }) => ({ mode, showDevThemeSwitch }),
    },
  ),
);
followOtherTabs(useThemeStore);
