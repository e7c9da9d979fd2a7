import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { ApiError } from '@/services/apiClient';
import { useToast } from '@/stores/toastStore';

import { lookupDictionaryWord, removeDictionaryWord, saveDictionaryWord } from './api';
import { buildDictionarySaveRequest, normalizeLookupEntry } from './entryRules';
import type { DictionaryLookupResponse, DictionarySuggestion, NormalizedEntry } from './types';

export interface PopupEntry {
  kind: 'entry';
  entry: NormalizedEntry;
  isAiResult: boolean;
  savable: boolean;
  isInWordBook: boolean;
}

export type PopupState =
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

/** The look-up behind one word popup, apart from the dictionary's own store. */
export function useWordPopup(givenWord: string, visible: boolean) {
  const { t } = useTranslation('dictionary');
  const toast = useToast();
  /** The given word, or the suggestion that was chosen in its place. */
  const [word, setWord] = useState(givenWord);
  const [state, setState] = useState<PopupState>({ kind: 'loading' });
  const [isSaving, setIsSaving] = useState(false);
  const latestRequest = useRef(0);

  async function lookUp(text: string, { ai = false } = {}): Promise<void> {
    const request = ++latestRequest.current;
    setWord(text);
    setState({ kind: 'loading' });
    setIsSaving(false);
    let next: PopupState;
    try {
      next = readReply(await lookupDictionaryWord(ai ? { word: text, aiFallback: true } : { word: text }));
    } catch (error) {
      next = { kind: 'failed', message: error instanceof ApiError ? error.userMessage : 'Lookup failed' };
    }
    if (request === latestRequest.current) setState(next);
  }

  const lookUpGiven = useEffectEvent(() => void lookUp(givenWord));
  useEffect(() => {
    if (!visible || !givenWord) return;
    lookUpGiven();
    return () => {
      latestRequest.current++;
    };
  }, [givenWord, visible]);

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
    chooseSuggestion: (thai: string) => void lookUp(thai),
    searchWithAi: () => void lookUp(word, { ai: true }),
    toggleSaved: () => void toggleSaved(),
  };
}
