import { useState } from 'react';

import type { DictionaryWordListChoice } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { failureText } from '@/platform/failures';
import { ApiError } from '@/services/apiClient';
import { apiLogger } from '@/services/telemetry';
import { useApi } from '@/services/useApi';
import { useToast } from '@/stores/toastStore';
import { tellWordSaved } from '@/stores/wordSaved';
import { useLoadState } from '@/ui/states/useLoadState';

import { fetchWordListChoices, setWordLists } from '../api';
import { isChoiceChanged, withNewList } from './wordListChoice';

export interface WordListChoiceOptions {
  globalWordId: string;
  onClose: () => void;
  /** Whether the word is in any list after a change. */
  onSavedChange: (isSaved: boolean) => void;
}

/** The user's word lists as a choice for one word, sent as a whole. */
export function useWordListChoice({ globalWordId, onClose, onSavedChange }: WordListChoiceOptions) {
  const { t } = useTranslation('dictionary');
  const toast = useToast();
  const load = useApi(() => readLists(globalWordId), [globalWordId]);
  const lists = useLoadState(load);
  /** The lists that are to hold the word; those that hold it until something is chosen. */
  const [chosen, setChosen] = useState<string[] | null>(null);
  const [isSending, setIsSending] = useState(false);
  const known = load.data ?? [];
  const selection = chosen ?? known.filter((list) => list.containsWord).map((list) => list.id);

  async function send(wordListIds: string[]): Promise<void> {
    setIsSending(true);
    try {
      const { inMyWordLists } = (await setWordLists(globalWordId, wordListIds)).data;
      onSavedChange(inMyWordLists);
      tellWordSaved(globalWordId, inMyWordLists);
      onClose();
      toast.show(t(inMyWordLists ? 'save.picker.updated' : 'save.picker.removedFromAll'), 'success');
    } catch (error) {
      const refusal = error instanceof ApiError ? error : null;
      apiLogger.warn('Word list picker save failed', {
        globalWordId,
        ...(refusal && { status: refusal.status, code: refusal.problem?.code }),
        error: failureText(error),
      });
      toast.show(refusal?.problem?.code ? refusal.userMessage : t('save.picker.updateFailed'), 'error');
    }
    setIsSending(false);
  }

  return {
    lists,
    selection,
    isSending,
    toggle(id: string) {
      const others = selection.filter((selected) => selected !== id);
      setChosen(others.length < selection.length ? others : [...selection, id]);
    },
    addCreated(created: { id: string; name: string }) {
      load.mutate(withNewList(known, created));
      setChosen([...new Set([...selection, created.id])]);
    },
    async confirm() {
      if (isChoiceChanged(known, selection)) await send(selection);
      else onClose();
    },
    removeEverywhere: () => send([]),
    /** An update under way must be seen to its end. */
    requestClose() {
      if (!isSending) onClose();
    },
  };
}

async function readLists(globalWordId: string): Promise<DictionaryWordListChoice[]> {
  try {
    return (await fetchWordListChoices(globalWordId)).data.lists;
  } catch (error) {
    apiLogger.warn('Word list picker load failed', { globalWordId, error: failureText(error) });
    throw error;
  }
}
