import { useEffect, useEffectEvent, useState } from 'react';

import { lookupDictionaryWord, saveDictionaryWord } from '@/features/dictionary/api';
import type { DictionaryEntry, DictionaryLookupResponse } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { useLatest } from '@/platform/latest';
import { ApiError, refusalText } from '@/services/apiErrors';

import { trackLensCollect } from './lensEvents';

export type WordLookup =
  | { kind: 'loading' }
  | { kind: 'entry'; entry: DictionaryEntry; globalWordId: string; isAiEntry: boolean }
  | { kind: 'not-found' }
  | { kind: 'error'; message: string };

export interface StatusNote {
  text: string;
  tone: 'success' | 'error' | 'muted';
}

const NOT_FOUND: WordLookup = { kind: 'not-found' };

function toLookup({ outcome, data, globalWordId, isAiResult, source }: DictionaryLookupResponse): WordLookup {
  if (outcome !== 'entry' || !data) return NOT_FOUND;
  return {
    kind: 'entry',
    entry: data,
    globalWordId: globalWordId || data.globalWordId || '',
    isAiEntry: isAiResult === true || source === 'ai-fallback',
  };
}

/** One word of a photo: what the dictionary knows, and the way into the word book. */
export function useLensWord(word: string) {
  const { t } = useTranslation('cap');
  const [lookup, setLookup] = useState<WordLookup>({ kind: 'loading' });
  const [isAskingAi, setIsAskingAi] = useState(false);
  const [collectState, setCollectState] = useState<'idle' | 'loading' | 'exists' | 'done'>('idle');
  const [note, setNote] = useState<StatusNote | null>(null);
  const latest = useLatest();

  const failLookup = useEffectEvent((error: unknown) => {
    const isLimit = error instanceof ApiError && error.isLookupLimitReached;
    setLookup({ kind: 'error', message: isLimit ? error.userMessage : t('lens.wordCard.lookupFailed') });
  });
  useEffect(() => {
    const signal = latest.begin();
    lookupDictionaryWord({ word }).then(
      (reply) => {
        if (!signal.aborted) setLookup(toLookup(reply));
      },
      (error: unknown) => {
        if (!signal.aborted) failLookup(error);
      },
    );
  }, [word, latest]);

  const failed = (error: unknown, fallback: string): StatusNote => ({
    text: refusalText(error, fallback),
    tone: 'error',
  });

  async function askAi() {
    if (isAskingAi) return;
    setIsAskingAi(true);
    setNote(null);
    const { signal } = latest;
    try {
      const reply = await lookupDictionaryWord({ word, aiFallback: true });
      if (!signal.aborted) setLookup(toLookup(reply));
    } catch (error) {
      if (!signal.aborted) setNote(failed(error, t('lens.wordCard.lookupFailed')));
    }
    if (!signal.aborted) setIsAskingAi(false);
  }

  async function collect() {
    if (collectState === 'loading') return;
    setCollectState('loading');
    const { signal } = latest;
    const knownId = lookup.kind === 'entry' ? lookup.globalWordId : '';
    try {
      const saved = await saveDictionaryWord(knownId ? { globalWordId: knownId } : { thai: word });
      const alreadyExists = saved.alreadyExists === true;
      trackLensCollect({ globalWordId: saved.globalWordId || knownId, success: true, alreadyExists });
      if (signal.aborted) return;
      setCollectState(alreadyExists ? 'exists' : 'done');
      setNote(
        alreadyExists
          ? { text: t('lens.wordCard.alreadyInBook'), tone: 'muted' }
          : { text: t('lens.wordCard.collected'), tone: 'success' },
      );
    } catch (error) {
      trackLensCollect({ globalWordId: knownId, success: false, alreadyExists: false });
      if (signal.aborted) return;
      setNote(failed(error, t('lens.wordCard.collectFailed')));
      setCollectState('idle');
    }
  }

  return { lookup, isAskingAi, askAi, collectState, collect, note };
}
