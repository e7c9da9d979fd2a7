import { useEffect, useRef, useState } from 'react';

import { saveDictionaryWord } from '@/features/dictionary/api';
import { useTranslation } from '@/locales/i18n';
import { refusalText } from '@/services/apiErrors';
import { showToast } from '@/stores/toastStore';

import type { LearnWordEntry } from '../../session/types';
import type { LearnWordController } from '../types';

/** Puts a word into the word book, and lets the learner choose further lists. */
export function useSaveWord(
  { globalWordId, inVocabularyBook }: LearnWordEntry,
  { stopBrainwash, setSaved }: LearnWordController,
) {
  const { t } = useTranslation('study');
  const [isSaving, setIsSaving] = useState(false);
  /** The word whose lists are being chosen. */
  const [pickerWordId, setPickerWordId] = useState<string | null>(null);
  const shownWordId = useRef(globalWordId);
  useEffect(() => {
    shownWordId.current = globalWordId;
    return () => {
      shownWordId.current = null;
    };
  }, [globalWordId]);

  async function save(): Promise<void> {
    if (isSaving || !globalWordId) return;
    stopBrainwash();
    if (inVocabularyBook) {
      setPickerWordId(globalWordId);
      return;
    }
    setIsSaving(true);
    try {
      await saveDictionaryWord({ globalWordId });
      setSaved(globalWordId, true);
      if (shownWordId.current === globalWordId) setPickerWordId(globalWordId);
    } catch (error) {
      showToast(refusalText(error, t('learn.favoriteFailed')), 'error');
    }
    setIsSaving(false);
  }

  return {
    isSaving,
    save: () => void save(),
    pickerWordId,
    closePicker: () => setPickerWordId(null),
  };
}
