import { router } from 'expo-router';

import {
  buildTikoAskPrompt,
  buildTutorAskUrl,
  getDefaultTikoAskPrompt,
} from '@/features/dictionary/tutorAskPrompt';
import { tutorSlot } from '@/features/dictionary/tutorSlot';
import { whenRestored } from '@/platform/persistedStorage';
import { preloadSlot } from '@/shell/slots';
import { userChangeSlot } from '@/stores/userChange';
import { askTikoSlot } from '@/ui/thai/textActions';

import { useCustomThemeFavoritesStore } from './scenarios/customThemeFavoritesStore';
import { preloadConversationChat } from './shell/preloadConversationChat';
import { useConversationSettingsStore } from './stores/conversationSettingsStore';
import { useConversationStore } from './stores/conversationStore';

export function registerTutor(): void {
  tutorSlot.add({ preloadConversationChat });
  askTikoSlot.add({
    getDefaultTikoAskPrompt,
    buildTikoAskPrompt,
    openTutor(prompt) {
      // The address alone says nothing new to an open chat that was asked the same before.
      useConversationStore.getState().prefillInput(prompt);
      router.push(buildTutorAskUrl(prompt));
    },
  });
  preloadSlot.add(preloadConversationChat);
  userChangeSlot.add(() => void forgetLearner());
}

async function forgetLearner(): Promise<void> {
  await Promise.all([whenRestored(useConversationSettingsStore), whenRestored(useCustomThemeFavoritesStore)]);
  useConversationSettingsStore.setState({ velmarionMemoryEnabled: false });
  useCustomThemeFavoritesStore.setState({ favoriteIds: [] });
}
