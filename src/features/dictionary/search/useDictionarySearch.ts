import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';

import type { DictionarySuggestion, ReverseLookupResult } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import {
  trackDictionaryAddedToWordbook,
  trackDictionaryAiAnalysisRequested,
  trackDictionaryOpened,
  trackDictionaryResultViewed,
  trackDictionarySearch,
} from '@/services/telemetry';
import { navigateTo } from '@/shell/routing/navigateTo';
import { useDictionaryUiStore } from '@/stores/dictionaryUiStore';
import { useToast } from '@/stores/toastStore';
import { containsThaiScript } from '@/ui/thai/glyphRules';

import { clearSearch, useDictionaryStore } from '../dictionaryStore';
import { tutorSlot } from '../tutorSlot';
import { addToSearchHistory, clearSearchHistory, getSearchHistory } from './searchHistory';
import { canBeLearned, visibleParts } from './searchRules';
import { useSuggestions } from './useSuggestions';

export type ReverseOrigin = 'ai' | 'dictionary';

/** The candidate of a reverse look-up whose entry stands beside the list. */
export interface SelectedCandidate {
  thai: string;
  origin: ReverseOrigin;
}

const awaitedAnswer = (query: string): 'entry' | 'words' => (containsThaiScript(query) ? 'entry' : 'words');

export type DictionarySearch = ReturnType<typeof useDictionarySearch>;

/** What one search surface shows and does. The answers themselves are in the store, which all surfaces share. */
export function useDictionarySearch({ listDetail }: { listDetail: boolean }) {
  const { t } = useTranslation('dictionary');
  const toast = useToast();
  const locale = useLocaleStore((state) => state.locale);
  const store = useDictionaryStore();
  const { searchQuery, lookupResult, reverseLookupResult } = store;
  const isAwaited = store.isLoading && !lookupResult && !reverseLookupResult;
  // Taken out of the store, so that handlers stay the same while other things in it change.
  const { setSearchQuery, smartSearch, lookup, aiSearch, reverseLookup, saveWord, analyze } = store;
  const { suggestions, isFetching, dropSuggestions, cancelSuggestions } = useSuggestions(searchQuery, locale);
  const tutor = tutorSlot.useEntries().at(0);

  const [isCommitted, setIsCommitted] = useState(false);
  const [history, setHistory] = useState<string[]>([]);
  const [listReverseSnapshot, setListReverseSnapshot] = useState<ReverseLookupResult | null>(null);
  const [selected, setSelected] = useState<SelectedCandidate | null>(null);
  const [wordListPickerVisible, setWordListPickerVisible] = useState(false);
  const lastViewed = useRef<string | null>(null);

  useEffect(() => {
    void getSearchHistory().then(setHistory);
    void useDictionaryStore.getState().loadUserPreferences();
    trackDictionaryOpened('direct');
  }, []);

  if (listDetail && reverseLookupResult && reverseLookupResult !== listReverseSnapshot) {
    setListReverseSnapshot(reverseLookupResult);
    setSelected(null);
  }

  const viewedWord = lookupResult?.thai;
  useEffect(() => {
    if (!viewedWord || viewedWord === lastViewed.current) return;
    lastViewed.current = viewedWord;
    trackDictionaryResultViewed(viewedWord, viewedWord);
  }, [viewedWord]);

  function dropList(): void {
    setListReverseSnapshot(null);
    setSelected(null);
  }

  async function search(text: string): Promise<void> {
    const query = text.trim();
    if (!query) return;
    dropSuggestions();
    setIsCommitted(true);
    dropList();
    Keyboard.dismiss();
    await smartSearch(query);
    trackDictionarySearch(query.length, containsThaiScript(query) ? 'thai_to_chinese' : 'chinese_to_thai');
    await addToSearchHistory(query);
    setHistory(await getSearchHistory());
  }

  function searchFor(word: string): Promise<void> {
    setSearchQuery(word);
    return search(word);
  }

  function handleClear(): void {
    cancelSuggestions();
    dropList();
    clearSearch();
  }

  function handleChangeText(text: string): void {
    if (text !== useDictionaryStore.getState().searchQuery) setIsCommitted(false);
    if (text.trim()) setSearchQuery(text);
    else handleClear();
  }

  async function handleSelectReverseWord(thai: string, origin: ReverseOrigin): Promise<void> {
    if (listDetail) {
      const { isLoading, lookupResult: shown } = useDictionaryStore.getState();
      const isSelected = selected?.thai === thai && selected.origin === origin;
      if (isSelected && (isLoading || shown?.thai === thai)) return;
      setSelected({ thai, origin });
    } else {
      dropList();
      setSearchQuery(thai);
    }
    dropSuggestions();
    await (origin === 'ai' ? aiSearch(thai) : lookup(thai));
  }

  /** The search whose failure shows, unless something else was typed since. */
  function handleRetry(): Promise<void> {
    const isSameSearch = selected !== null || searchQuery.trim() === store.lastQuery;
    return isSameSearch ? store.repeatSearch() : search(searchQuery);
  }

  async function handleSave(): Promise<void> {
    const { isSaved, lookupResult: entry } = useDictionaryStore.getState();
    if (isSaved) return setWordListPickerVisible(true);
    try {
      await saveWord();
    } catch {
      toast.show(t('storeErrors.saveFailed'), 'error');
      return;
    }
    const now = useDictionaryStore.getState();
    if (!entry || now.lookupResult?.thai !== entry.thai || !now.isSaved) return;
    trackDictionaryAddedToWordbook(entry.thai);
    setWordListPickerVisible(true);
  }

  function handleLearn(): void {
    if (!lookupResult) return;
    tutor?.preloadConversationChat().catch(() => {});
    // The sheet goes by itself only when another page comes, and the tutor may lie below it already.
    useDictionaryUiStore.getState().closeQuickSheet();
    navigateTo(`/tutor?word=${encodeURIComponent(lookupResult.thai)}`);
  }

  async function handleAnalyze(): Promise<void> {
    if (!lookupResult) return;
    trackDictionaryAiAnalysisRequested(lookupResult.thai);
    await analyze();
  }

  const { hidesResults, ...visible } = visibleParts(store, {
    listDetail,
    listReverseSnapshot,
    isCommitted,
    hasSuggestions: suggestions.length > 0 || isFetching,
    hasHistory: history.length > 0,
  });

  return {
    searchQuery,
    searchMode: store.searchMode,
    isLoading: store.isLoading,
    /** What will fill the place of an answer that isn't there yet: a Thai word's entry, or Thai words. */
    awaits: isAwaited ? awaitedAnswer(store.lastQuery) : null,
    error: store.error,
    missedWord: store.missedWord,
    isAiResult: store.isAiResult,
    isAnalyzing: store.isAnalyzing,
    isStreaming: store.isStreaming,
    analysisResult: store.analysisResult,
    isSaving: store.isSaving,
    isSaved: store.isSaved,
    savable: store.savable,

    lookupResult: hidesResults ? null : lookupResult,
    nearSuggestions: hidesResults ? [] : store.nearSuggestions,
    lookupOutcome: hidesResults ? null : store.lookupOutcome,
    reverseLookupResult: hidesResults ? null : reverseLookupResult,
    /** What the list pane shows, also while suggestions are in sight. */
    listReverseResult: reverseLookupResult ?? listReverseSnapshot,

    suggestions,
    history,
    selected,
    wordListPickerVisible,
    ...visible,
    /** Without a tutor there is nobody to learn with. */
    canLearn: tutor !== undefined,
    learnDisabled: !canBeLearned(lookupResult, locale),

    handleChangeText,
    handleSubmit: () => search(searchQuery),
    handleClear,
    handleScrollBeginDrag() {
      setIsCommitted(true);
      Keyboard.dismiss();
    },
    handleSelectSuggestion: ({ thai }: DictionarySuggestion) => searchFor(thai),
    handleSelectNearSuggestion: searchFor,
    handleSelectHistory: searchFor,
    handleAiSearch: () => aiSearch(store.missedWord),
    async handleClearHistory() {
      await clearSearchHistory();
      setHistory([]);
    },
    handleSelectReverseWord,
    handleRetry,
    handleAskAiReverse(query: string) {
      dropSuggestions();
      return reverseLookup(query, true);
    },
    handleSave,
    closeWordListPicker: () => setWordListPickerVisible(false),
    handleWordListSavedChange: (isSaved: boolean) => useDictionaryStore.setState({ isSaved }),
    handleLearn,
    handleAnalyze,
  };
}
