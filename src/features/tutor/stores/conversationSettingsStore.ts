import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import { followOtherTabs } from '@/platform/otherTabs';
import { asyncStorage } from '@/platform/persistedStorage';

import type { ConversationStyle } from '../types';

interface ConversationSettings {
  /** Of the Thai sound in the chat. */
  playbackRate: number;
  style: ConversationStyle;
  /** Reads a new reply aloud. */
  autoPlay: boolean;
  /** Lets Tiko use what the learner has studied. */
  velmarionMemoryEnabled: boolean;
  hasSeenVelmarionMemoryBadge: boolean;
}

interface ConversationSettingsActions {
  setPlaybackRate(rate: number): void;
  setStyle(style: ConversationStyle): void;
  setAutoPlay(on: boolean): void;
  setVelmarionMemoryEnabled(on: boolean): void;
  setHasSeenVelmarionMemoryBadge(seen: boolean): void;
}

export const useConversationSettingsStore = create<ConversationSettings & ConversationSettingsActions>()(
  persist(
    (set) => ({
      playbackRate: 0.8,
      style: 'free',
      autoPlay: true,
      velmarionMemoryEnabled: false,
      hasSeenVelmarionMemoryBadge: false,

      setPlaybackRate: (playbackRate) => set({ playbackRate }),
      setStyle: (style) => set({ style }),
      setAutoPlay: (autoPlay) => set({ autoPlay }),
      setVelmarionMemoryEnabled: (velmarionMemoryEnabled) => set({ velmarionMemoryEnabled }),
      setHasSeenVelmarionMemoryBadge: (hasSeenVelmarionMemoryBadge) => set({ hasSeenVelmarionMemoryBadge }),
    }),
    { name: 'conversation-settings', storage: asyncStorage },
  ),
);
followOtherTabs(useConversationSettingsStore);
