import { useEffect, useRef, useState } from 'react';

import { fetchSuggestions, lookupDictionaryWord } from '@/features/dictionary/api';
import { toServerQuery } from '@/features/words/queryScript';
import type { DictionaryLookupRequest, DictionarySuggestion } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { useLatest } from '@/platform/latest';
import { refusalText } from '@/services/apiErrors';
import { studyLogger, trackCustomEvent } from '@/services/telemetry';
import { showToast } from '@/stores/toastStore';

import { type CapCorrectionResult, correctionFromEntry, correctionFromSuggestion } from './correction';

const QUIET_MS = 200;
const MOST_SUGGESTIONS = 5;
/** The sheet goes first. */
const SELECT_AFTER_MS = 280;
const LOGGED_LENGTH = 20;

export type SelectCorrection = (globalWordId: string, result: CapCorrectionResult) => void;

/** The dictionary's words for what is typed. A list that a newer text has overtaken never shows. */
function useSuggestions() {
  const locale = useLocaleStore((state) => state.locale);
  const [query, setQuery] = useState('');
  const [suggestions, setSuggestions] = useState<DictionarySuggestion[]>([]);
  const [isLoading, setIsLoading] = useState(false);
  const latest = useLatest();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  async function load(text: string) {
    const signal = latest.begin();
    setIsLoading(true);
    const options = { limit: MOST_SUGGESTIONS, locale, signal };
    const found = await fetchSuggestions(toServerQuery(text), options).catch(() => ({ data: [] }));
    if (signal.aborted) return;
    setSuggestions(found.data ?? []);
    setIsLoading(false);
  }

  function type(text: string) {
    setQuery(text);
    clearTimeout(timer.current);
    const wanted = text.trim();
    if (wanted) {
      timer.current = setTimeout(() => void load(wanted), QUIET_MS);
      return;
    }
    latest.cancel();
    setSuggestions([]);
    setIsLoading(false);
  }

  return { query, type, suggestions, isLoading };
}

/** What is typed, what the dictionary offers for it, and the two ways to a word. */
export function useCorrection({
  onSelect,
  onDismiss,
}: {
  onSelect: SelectCorrection;
  onDismiss: () => void;
}) {
  const { t } = useTranslation('cap');
  const locale = useLocaleStore((state) => state.locale);
  const { query, type, suggestions, isLoading } = useSuggestions();
  const [isCreating, setIsCreating] = useState(false);
  /** A word that comes after the sheet was left, or after another was chosen, would change the wrong card. */
  const latest = useLatest();

  async function lookUp(request: DictionaryLookupRequest) {
    const { outcome, data, globalWordId } = await lookupDictionaryWord(request);
    if (outcome !== 'entry' || !data) throw new Error('The dictionary has no entry');
    return { entry: data, globalWordId: globalWordId ?? '' };
  }

  function finish(globalWordId: string, result: CapCorrectionResult) {
    dismissKeyboard();
    onDismiss();
    setTimeout(() => onSelect(globalWordId, result), SELECT_AFTER_MS);
  }

  const failureOf = (failure: unknown) => refusalText(failure, t('modal.errorFallback'));

  async function choose(suggestion: DictionarySuggestion) {
    const signal = latest.begin();
    try {
      const { entry, globalWordId } = await lookUp({ word: suggestion.thai, aiFallback: true });
      if (signal.aborted) return;
      if (!globalWordId) {
        console.warn('[CapCorrection] lookup returned empty globalWordId for:', suggestion.thai);
      }
      finish(globalWordId, correctionFromSuggestion(suggestion, entry));
    } catch (failure) {
      if (signal.aborted) return;
      const error = failureOf(failure);
      const thai = suggestion.thai.slice(0, LOGGED_LENGTH);
      studyLogger.error('CapCorrection dictionary lookup failed', { thai, error });
      trackCustomEvent('cap_correction_lookup_failed', { thai });
      showToast(error, 'error');
    }
  }

  function reportFailedCreation(error: string) {
    const logged = query.slice(0, LOGGED_LENGTH);
    studyLogger.error('CapCorrection create failed', { query: logged, error });
    trackCustomEvent('cap_correction_create_failed', { query: logged });
    showToast(error, 'error');
  }

  async function create() {
    const word = query.trim();
    if (!word || isCreating) return;
    setIsCreating(true);
    const signal = latest.begin();
    try {
      const { entry, globalWordId } = await lookUp({ word: toServerQuery(word), allowTranslate: true });
      if (!signal.aborted) finish(globalWordId, correctionFromEntry(entry, locale));
    } catch (failure) {
      if (!signal.aborted) reportFailedCreation(failureOf(failure));
    }
    setIsCreating(false);
  }

  return { query, type, suggestions, isLoading, choose, create, isCreating, cancel: latest.cancel };
}
