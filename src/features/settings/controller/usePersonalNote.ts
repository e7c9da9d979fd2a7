import { useRef, useState } from 'react';

import { useDictionaryStore } from '@/features/dictionary/dictionaryStore';

import { savePreferences } from '../savePreferences';

/** What the learner tells the AI about themselves. It is saved when they leave the field. */
export function usePersonalNote() {
  const [draft, setDraft] = useState(() => useDictionaryStore.getState().userPersonalNote ?? '');
  const saved = useRef(draft);

  function keep(note: string): void {
    saved.current = note;
    useDictionaryStore.setState({ userPersonalNote: note || null });
  }

  return {
    draft,
    change: setDraft,

    /** What the server has. A text that isn't saved yet stays in the field. */
    receive(note: string): void {
      if (note !== saved.current && draft.trim() === saved.current) setDraft(note);
      keep(note);
    },

    async handleDictionaryPersonalNoteEndEditing(): Promise<void> {
      const note = draft.trim();
      const previous = saved.current;
      if (note === previous) return;
      keep(note);
      const isSaved = await savePreferences({ dictionaryPersonalNote: note || null });
      if (!isSaved && saved.current === note) keep(previous);
    },
  };
}
