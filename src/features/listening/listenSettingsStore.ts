import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import { followOtherTabs } from '@/platform/otherTabs';
import { asyncStorage } from '@/platform/persistedStorage';

import { DEFAULT_LISTEN_SETTINGS, type ListenSettings, parseSettings } from './settings';

/** In minutes. */
export type SleepTimer = 'off' | number;

interface ListenSettingsState {
  settings: ListenSettings;
  /** Texts stay hidden until they are tapped. */
  blind: boolean;
  /** Ends with the app's run. */
  sleepTimer: SleepTimer;
  updateSettings(partial: Partial<ListenSettings>): void;
  toggleBlind(): void;
  setSleepTimer(value: SleepTimer): void;
}

type SavedFields = Pick<ListenSettingsState, 'settings' | 'blind'>;

function readBack(stored: unknown, blind: boolean): SavedFields {
  const record = stored as Partial<Record<keyof SavedFields, unknown>>;
  const settings = parseSettings(record.settings);
  // No word could be played without any Thai.
  const isMute = !settings.playWord && !settings.playExample;
  return {
    settings: isMute ? { ...settings, playWord: true, playExample: true } : settings,
    blind: typeof record.blind === 'boolean' ? record.blind : blind,
  };
}

const isRecord = (stored: unknown) => typeof stored === 'object' && stored !== null;

export const useListenSettingsStore = create<ListenSettingsState>()(
  persist(
    (set) => ({
      settings: DEFAULT_LISTEN_SETTINGS,
      blind: false,
      sleepTimer: 'off',
      updateSettings: (partial) => set(({ settings }) => ({ settings: { ...settings, ...partial } })),
      toggleBlind: () => set(({ blind }) => ({ blind: !blind })),
      setSleepTimer: (sleepTimer) => set({ sleepTimer }),
    }),
    {
      name: 'listen-settings-store',
      storage: asyncStorage,
      version: 1,
      partialize: ({ settings, blind }): SavedFields => ({ settings, blind }),
      migrate: (stored) => readBack(isRecord(stored) ? stored : {}, false),
      merge: (stored, state) => (isRecord(stored) ? { ...state, ...readBack(stored, state.blind) } : state),
    },
  ),
);
followOtherTabs(useListenSettingsStore);
