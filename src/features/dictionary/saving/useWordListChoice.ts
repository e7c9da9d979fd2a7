import { useEffect, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { ApiError } from '@/services/apiClient';
import { apiLogger } from '@/services/telemetry';
import { useToast } from '@/stores/toastStore';

import { fetchWordListChoices, setWordLists } from '../api';
import type { DictionaryWordListChoice } from '../types';
import { isChoiceChanged, withNewList } from './wordListChoice';

type ChoiceState =
  | { kind: 'loading' }
  | { kind: 'failed' }
  | {
      kind: 'ready';
      lists: DictionaryWordListChoice[];
      /** The lists that are to hold the word. */
      selection: string[];
    };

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
  const [state, setState] = useState<ChoiceState>({ kind: 'loading' });
  const [isSending, setIsSending] = useState(false);
  const [attempt, setAttempt] = useState(0);

  useEffect(() => {
    let isOvertaken = false;
    const finish = (next: ChoiceState) => {
      if (!isOvertaken) setState(next);
    };
    fetchWordListChoices(globalWordId).then(
      ({ data: { lists } }) => {
        const holding = lists.filter((list) => list.containsWord);
        finish({ kind: 'ready', lists, selection: holding.map((list) => list.id) });
      },
      (error) => {
        apiLogger.warn('Word list picker load failed', { globalWordId, error: error?.message });
        finish({ kind: 'failed' });
      },
    );
    return () => {
      isOvertaken = true;
    };
  }, [globalWordId, attempt]);

  async function send(wordListIds: string[]): Promise<void> {
    setIsSending(true);
    try {
      const { inMyWordLists } = (await setWordLists(globalWordId, wordListIds)).data;
      onSavedChange(inMyWordLists);
      onClose();
      toast.show(t(inMyWordLists ? 'save.picker.updated' : 'save.picker.removedFromAll'), 'success');
    } catch (error) {
      const refusal = error instanceof ApiError ? error : null;
      apiLogger.warn('Word list picker save failed', {
        globalWordId,
        ...(refusal && { status: refusal.status, code: refusal.problem?.code }),
        error: error instanceof Error ? error.message : String(error),
      });
      toast.show(refusal?.problem?.code ? refusal.userMessage : t('save.picker.updateFailed'), 'error');
    }
    setIsSending(false);
  }

  return {
    state,
    isSending,
    selectedCount: state.kind === 'ready' ? state.selection.length : 0,
    retry() {
      setState({ kind: 'loading' });
      setAttempt(attempt + 1);
    },
    toggle(id: string) {
      if (state.kind !== 'ready') return;
      const others = state.selection.filter((selected) => selected !== id);
      const isSelected = others.length < state.selection.length;
      setState({ ...state, selection: isSelected ? others : [...others, id] });
    },
    addCreated(created: { id: string; name: string }) {
      if (state.kind !== 'ready') return;
      const selection = [...state.selection, created.id];
      setState({ kind: 'ready', lists: withNewList(state.lists, created), selection });
    },
    async confirm() {
      if (state.kind !== 'ready') return;
      if (isChoiceChanged(state.lists, state.selection)) await send(state.selection);
      else onClose();
    },
    removeEverywhere: () => send([]),
    /** An update under way must be seen to its end. */
    requestClose() {
      if (!isSending) onClose();
    },
  };
}
