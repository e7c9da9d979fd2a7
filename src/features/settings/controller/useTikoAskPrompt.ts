import { useState } from 'react';

import { getDefaultTikoAskPrompt } from '@/features/dictionary/tutorAskPrompt';
import { useLocaleStore } from '@/locales/localeStore';
import { useUiStore } from '@/stores/uiStore';

/** The learner's own question to the tutor about a word. It stays on the device; without one the default stands there. */
export function useTikoAskPrompt() {
  const defaultPrompt = getDefaultTikoAskPrompt(useLocaleStore((state) => state.locale));
  const prompt = useUiStore((state) => state.tikoAskPrompt) ?? defaultPrompt;
  const [draft, setDraft] = useState(prompt);
  const [isEditing, setIsEditing] = useState(false);
  const [lastPrompt, setLastPrompt] = useState(prompt);
  if (prompt !== lastPrompt) {
    setLastPrompt(prompt);
    if (!isEditing) setDraft(prompt);
  }

  return {
    draft,
    defaultPrompt,
    change(text: string): void {
      setIsEditing(true);
      setDraft(text);
    },
    handleTikoAskPromptEndEditing(): void {
      const text = draft.trim();
      const own = text === '' || text === defaultPrompt ? null : text;
      setIsEditing(false);
      const { tikoAskPrompt, setTikoAskPrompt } = useUiStore.getState();
      if (own !== tikoAskPrompt) setTikoAskPrompt(own);
    },
    handleTikoAskPromptReset(): void {
      setIsEditing(false);
      setDraft(defaultPrompt);
      useUiStore.getState().setTikoAskPrompt(null);
    },
  };
}
