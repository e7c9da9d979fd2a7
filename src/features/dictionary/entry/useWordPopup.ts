import { useEffect, useEffectEvent, useState } from 'react';

import type {
  DictionaryLookupRequest,
  DictionaryLookupResponse,
  DictionarySuggestion,
  NormalizedEntry,
} from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { useLatest } from '@/platform/latest';
import { ApiError } from '@/services/apiErrors';
import { useToast } from '@/stores/toastStore';
import { tellWordSaved } from '@/stores/wordSaved';

import { lookupDictionaryWord, removeDictionaryWord, saveDictionaryWord } from '../api';
import { buildDictionarySaveRequest, normalizeLookupEntry } from '../entryRules';
import { searchFailure } from '../searchFailure';

export interface PopupEntry {
  kind: 'entry';
  entry: NormalizedEntry;
  isAiResult: boolean;
  savable: boolean;
  isInWordBook: boolean;
}

type PopupState =
  | { kind: 'loading' }
  | { kind: 'failed'; message: string; lookup: DictionaryLookupRequest }
  | { kind: 'suggestions'; suggestions: DictionarySuggestion[] }
  | { kind: 'notFound' }
  | PopupEntry;

function readReply(reply: DictionaryLookupResponse): PopupState {
  if (reply.outcome === 'suggestions') return { kind: 'suggestions', suggestions: reply.suggestions ?? [] };
  if (reply.outcome === 'not_found') return { kind: 'notFound' };
  if (!reply.data) throw new Error('The reply has no entry');
  return {
    kind: 'entry',
    entry: normalizeLookupEntry(reply.data, reply.globalWordId),
    isAiResult: reply.isAiResult === true,
    savable: reply.savable === true,
    isInWordBook: reply.inVocabularyBook === true,
  };
}

/** The look-up behind one word popup, apart from the dictionary's own store. Lives as long as the popup. */
export function useWordPopup(givenWord: string) {
  const { t } = useTranslation('dictionary');
  const toast = useToast();
  /** The given word, or the suggestion that was chosen in its place. */
  const [word, setWord] = useState(givenWord);
  const [state, setState] = useState<PopupState>({ kind: 'loading' });
  const [isSaving, setIsSaving] = useState(false);
  const latest = useLatest();

  function load(lookup: DictionaryLookupRequest, offered: PopupState): void {
    const signal = latest.begin();
    const readFailure = (error: unknown): PopupState => {
      const message = searchFailure(error, 'Lookup failed');
      // Who says no to AI keeps what was offered before.
      return message === null ? offered : { kind: 'failed', message, lookup };
    };
    const reply = lookupDictionaryWord(lookup).then(readReply).catch(readFailure);
    void reply.then((next) => !signal.aborted && setState(next));
  }

  const loadGiven = useEffectEvent(() => load({ word: givenWord }, { kind: 'notFound' }));
  useEffect(() => {
    loadGiven();
  }, []);

  function lookUp(lookup: DictionaryLookupRequest): void {
    setWord(lookup.word);
    setState({ kind: 'loading' });
    setIsSaving(false);
    load(lookup, state);
  }

  function failSaving(error: unknown): void {
    if (error instanceof ApiError && error.problem?.code) {
      toast.show(error.userMessage, 'error');
      return;
    }
    console.warn('[DictionaryPopupCard] Save failed:', error instanceof Error ? error.message : error);
    toast.show(t('storeErrors.saveFailed'), 'error');
  }

  /** Puts the word into the word book, or takes it out. */
  async function toggleSaved(): Promise<void> {
    if (isSaving || state.kind !== 'entry') return;
    const { entry, isInWordBook } = state;
    const { signal } = latest; // of the entry that is shown
    setIsSaving(true);
    try {
      if (isInWordBook) {
        tellWordSaved(entry.globalWordId, await removeDictionaryWord(entry.thai));
        if (signal.aborted) return;
        setState({ ...state, isInWordBook: false });
        toast.show(t('save.removedFromVocab'), 'success');
      } else {
        const { globalWordId } = await saveDictionaryWord(buildDictionarySaveRequest(entry));
        tellWordSaved(globalWordId, true);
        if (signal.aborted) return;
        const saved = { ...entry, globalWordId: entry.globalWordId || globalWordId };
        setState({ ...state, entry: saved, isInWordBook: true });
        toast.show(t('save.saved'), 'success');
      }
    } catch (error) {
      if (signal.aborted) return;
      failSaving(error);
    }
    setIsSaving(false);
  }

  return {
    word,
    state,
    isSaving,
    chooseSuggestion: (thai: string) => lookUp({ word: thai }),
    searchWithAi: () => lookUp({ word, aiFallback: true }),
    retry: () => state.kind === 'failed' && lookUp(state.lookup),
    toggleSaved: () => void toggleSaved(),
  };
}
