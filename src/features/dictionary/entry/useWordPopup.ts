import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { ApiError } from '@/services/apiClient';
import { useToast } from '@/stores/toastStore';

import { lookupDictionaryWord, removeDictionaryWord, saveDictionaryWord } from '../api';
import { buildDictionarySaveRequest, normalizeLookupEntry } from '../entryRules';
import type {
  DictionaryLookupRequest,
  DictionaryLookupResponse,
  DictionarySuggestion,
  NormalizedEntry,
} from '../types';

export interface PopupEntry {
  kind: 'entry';
  entry: NormalizedEntry;
  isAiResult: boolean;
  savable: boolean;
  isInWordBook: boolean;
}

type PopupState =
  | { kind: 'loading' }
  | { kind: 'failed'; message: string }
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

function readFailure(error: unknown): PopupState {
  return { kind: 'failed', message: error instanceof ApiError ? error.userMessage : 'Lookup failed' };
}

/** The look-up behind one word popup, apart from the dictionary's own store. Lives as long as the popup. */
export function useWordPopup(givenWord: string) {
  const { t } = useTranslation('dictionary');
  const toast = useToast();
  /** The given word, or the suggestion that was chosen in its place. */
  const [word, setWord] = useState(givenWord);
  const [state, setState] = useState<PopupState>({ kind: 'loading' });
  const [isSaving, setIsSaving] = useState(false);
  const latestRequest = useRef(0);

  async function load(lookup: DictionaryLookupRequest): Promise<void> {
    const request = ++latestRequest.current;
    const next = await lookupDictionaryWord(lookup).then(readReply).catch(readFailure);
    if (request === latestRequest.current) setState(next);
  }

  const loadGiven = useEffectEvent(() => load({ word: givenWord }));
  useEffect(() => {
    void loadGiven();
    return () => {
      latestRequest.current++;
    };
  }, []);

  function lookUp(lookup: DictionaryLookupRequest): void {
    setWord(lookup.word);
    setState({ kind: 'loading' });
    setIsSaving(false);
    void load(lookup);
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
    const request = latestRequest.current;
    const isOvertaken = () => request !== latestRequest.current;
    setIsSaving(true);
    try {
      if (isInWordBook) {
        await removeDictionaryWord(entry.thai);
        if (isOvertaken()) return;
        setState({ ...state, isInWordBook: false });
        toast.show(t('save.removedFromVocab'), 'success');
      } else {
        const { globalWordId } = await saveDictionaryWord(buildDictionarySaveRequest(entry));
        if (isOvertaken()) return;
        const saved = { ...entry, globalWordId: entry.globalWordId || globalWordId };
        setState({ ...state, entry: saved, isInWordBook: true });
        toast.show(t('save.saved'), 'success');
      }
    } catch (error) {
      if (isOvertaken()) return;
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
    toggleSaved: () => void toggleSaved(),
  };
}
