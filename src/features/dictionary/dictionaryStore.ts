/** What every dictionary screen shows: one query with its answer. Lives in memory and is reset when a surface closes. */
import { create } from 'zustand';

import { toServerQuery } from '@/features/words/queryScript';
import type {
  DictionaryAnalysis,
  DictionaryAnalysisRequest,
  DictionarySuggestion,
  LookupOutcome,
  NormalizedEntry,
  ReverseLookupResult,
} from '@/features/words/types';
import { toHansDeep } from '@/locales/hant/loader';
import i18n from '@/locales/i18n';
import { getDisplayLocale, getLocale } from '@/locales/localeStore';
import { failureText } from '@/platform/failures';
import { createLatest } from '@/platform/latest';
import { ApiError, tokenBridge } from '@/services/apiClient';
import { studyLogger } from '@/services/telemetry';
import { requestConsent, useAiConsentStore } from '@/stores/aiConsentStore';
import { quickSheetOpeningSlot } from '@/stores/dictionaryUiStore';
import { showToast } from '@/stores/toastStore';
import { userChangeSlot } from '@/stores/userChange';
import { fetchUserPreferences } from '@/stores/userPreferences';
import { tellWordSaved, wordSavedSlot } from '@/stores/wordSaved';
import { containsThaiScript } from '@/ui/thai/glyphRules';

import { analyzeWord } from './analysis/analyzeWord';
import { lookupDictionaryWord, lookupReverse, saveDictionaryWord } from './api';
import { buildDictionarySaveRequest, normalizeLookupEntry } from './entryRules';
import { searchFailure } from './searchFailure';

export type SearchMode = 'thai' | 'chinese';

interface DictionaryFields {
  /** What the search box holds. */
  searchQuery: string;
  /** "chinese" stands for English, too. */
  searchMode: SearchMode;
  isLoading: boolean;
  error: string | null;
  lookupResult: NormalizedEntry | null;
  /** "Did you mean". */
  nearSuggestions: DictionarySuggestion[];
  lookupOutcome: LookupOutcome | null;
  /** The query without an entry, as the user gave it. */
  missedWord: string;
  /** What was asked last. The answer's own word may be spelt in another way. */
  lastQuery: string;
  isAiResult: boolean;
  savable: boolean;
  reverseLookupResult: ReverseLookupResult | null;
  isAnalyzing: boolean;
  isStreaming: boolean;
  /** Incomplete while it streams. */
  analysisResult: DictionaryAnalysis | null;
  isSaving: boolean;
  /** The entry is in one of the user's word lists. */
  isSaved: boolean;
  /** Kept on the server, like the note. */
  preferences: { autoAddToWordbook: boolean; autoAnalyze: boolean };
  userPersonalNote: string | null;
}

export interface DictionaryState extends DictionaryFields {
  setSearchQuery(text: string): void;
  /** Looks Thai text up, and Thai words for any other text. */
  smartSearch(text: string): Promise<void>;
  lookup(word: string): Promise<void>;
  /** Lets AI write the entry when the dictionary has none. */
  aiSearch(word: string): Promise<void>;
  reverseLookup(query: string, aiFallback?: boolean): Promise<void>;
  /** Asks again what was asked last, with AI if it was. */
  repeatSearch(): Promise<void>;
  analyze(): Promise<void>;
  /** Rejects when it failed and the user hasn't been told. */
  saveWord(): Promise<void>;
  loadUserPreferences(): Promise<void>;
  reset(): void;
}

const NO_MISS = {
  nearSuggestions: [] as DictionarySuggestion[],
  lookupOutcome: null,
  missedWord: '',
  isAiResult: false,
};
const NO_ANALYSIS = { isAnalyzing: false, isStreaming: false, analysisResult: null };

const DEFAULTS: DictionaryFields = {
  ...NO_MISS,
  ...NO_ANALYSIS,
  searchQuery: '',
  searchMode: 'thai',
  isLoading: false,
  error: null,
  lookupResult: null,
  lastQuery: '',
  savable: false,
  reverseLookupResult: null,
  isSaving: false,
  isSaved: false,
  preferences: { autoAddToWordbook: false, autoAnalyze: false },
  userPersonalNote: null,
};

const AUTO_SAVE_DELAY_MS = 100;
const AUTO_ANALYZE_DELAY_MS = 200;

function searchModeOf(text: string): SearchMode {
  return containsThaiScript(text) ? 'thai' : 'chinese';
}

function logged(word: string) {
  return { word: word.slice(0, 20) };
}

function analysisRequest(entry: NormalizedEntry, note: string | null): DictionaryAnalysisRequest {
  const details = {
    ...(entry.senses && {
      senses: entry.senses.map(({ pos, translations }) => ({ pos, translations })),
    }),
    ...(entry.metadata && { metadata: entry.metadata }),
  };
  return {
    word: entry.thai,
    locale: getLocale(),
    ...(note && { note }),
    ...(getDisplayLocale() === 'zh-Hant' ? toHansDeep(details) : details),
  };
}

export const useDictionaryStore = create<DictionaryState>()((set, get) => {
  const search = createLatest();
  const analysis = createLatest();
  let repeatSearch = async () => {};
  /** Runs for the person with this session. */
  let preferencesLoad: { token: string | null; done: Promise<void> } | null = null;

  /** Whatever was under way belongs to the last query. */
  function beginSearch(): AbortSignal {
    analysis.cancel();
    return search.begin();
  }

  async function findEntry(word: string, way: 'plain' | 'ai'): Promise<void> {
    const name = way === 'ai' ? 'Dictionary AI search' : 'Dictionary lookup';
    const signal = beginSearch();
    repeatSearch = () => findEntry(word, way);
    const { nearSuggestions, lookupOutcome, isAiResult, missedWord, isSaved } = get();
    set({
      ...NO_MISS,
      ...NO_ANALYSIS,
      lastQuery: word,
      isLoading: true,
      error: null,
      reverseLookupResult: null,
      isSaved: false,
    });
    studyLogger.info(name, logged(word));

    try {
      const query = toServerQuery(word);
      const reply = await lookupDictionaryWord(
        way === 'ai' ? { word: query, aiFallback: true } : { word: query },
      );
      if (signal.aborted) return; // a newer search has begun

      if (reply.outcome === 'suggestions' || reply.outcome === 'not_found') {
        set({
          isLoading: false,
          lookupResult: null,
          lookupOutcome: reply.outcome,
          nearSuggestions: (reply.outcome === 'suggestions' && reply.suggestions) || [],
          missedWord: word,
        });
        return;
      }
      if (!reply.data) throw new Error('The reply has no entry');
      const { audioUrl = null, ttsUrl = null } = reply.data;
      studyLogger.info(`${name} urls`, { ...logged(word), audioUrl, ttsUrl });
      set({
        ...NO_MISS,
        isLoading: false,
        lookupResult: {
          ...normalizeLookupEntry(reply.data),
          globalWordId: reply.globalWordId,
        },
        lookupOutcome: 'entry',
        isAiResult: reply.isAiResult === true,
        savable: reply.savable === true,
        isSaved: reply.inMyWordLists === true,
      });
    } catch (error) {
      if (signal.aborted) return;
      const text = searchFailure(error, way === 'ai' ? 'AI search failed' : 'Lookup failed');
      if (text !== null) studyLogger.warn(`${name} failed`, { ...logged(word), error: text });
      // What was offered before an AI search that failed or was declined stays on offer, and an entry stays as it was.
      const before = { nearSuggestions, lookupOutcome, isAiResult, missedWord, isSaved };
      set({ ...before, isLoading: false, error: text });
      return;
    }
    if (way === 'ai') return;
    // What the user wants may not be known yet, when a word is looked up from outside the dictionary.
    if (!preferencesLoad) followPreferences(word);
    else void preferencesLoad.done.then(() => !signal.aborted && followPreferences(word));
  }

  /** Both act on what is shown when their time comes. */
  function followPreferences(word: string): void {
    const { autoAddToWordbook, autoAnalyze } = get().preferences;
    if (autoAddToWordbook) {
      studyLogger.info('Dictionary auto-save to wordbook', logged(word));
      setTimeout(() => {
        if (!get().isSaved)
          get()
            .saveWord()
            .catch(() => {});
      }, AUTO_SAVE_DELAY_MS);
    }
    if (autoAnalyze) {
      studyLogger.info('Dictionary auto-analyze', logged(word));
      setTimeout(() => void get().analyze(), AUTO_ANALYZE_DELAY_MS);
    }
  }

  async function loadPreferences(token: string | null): Promise<void> {
    try {
      const { data } = await fetchUserPreferences();
      // Somebody else may be signed in by now.
      if (!data || tokenBridge.get() !== token) return;
      set({
        preferences: {
          autoAddToWordbook: data.autoAddToWordbook ?? false,
          autoAnalyze: data.autoAnalyze ?? false,
        },
        userPersonalNote: data.dictionaryPersonalNote ?? null,
      });
    } catch (error) {
      console.warn('[Dictionary] Failed to load preferences, using defaults:', failureText(error));
    }
  }

  return {
    ...DEFAULTS,

    setSearchQuery: (text) => set({ searchQuery: text, searchMode: searchModeOf(text) }),

    async smartSearch(text) {
      const query = text.trim();
      if (!query) return;
      const searchMode = searchModeOf(query);
      set({
        ...NO_MISS,
        searchQuery: query,
        searchMode,
        lookupResult: null,
        reverseLookupResult: null,
        analysisResult: null,
        isSaved: false,
      });
      await (searchMode === 'thai' ? get().lookup(query) : get().reverseLookup(query, false));
    },

    lookup: (word) => findEntry(word, 'plain'),
    aiSearch: (word) => findEntry(word, 'ai'),

    async reverseLookup(query, aiFallback = false) {
      const signal = beginSearch();
      repeatSearch = () => get().reverseLookup(query, aiFallback);
      const { reverseLookupResult } = get();
      set({
        ...NO_MISS,
        ...NO_ANALYSIS,
        lastQuery: query,
        isLoading: true,
        error: null,
        lookupResult: null,
        reverseLookupResult: null,
      });
      studyLogger.info('Dictionary reverse lookup', logged(query));
      try {
        const { data } = await lookupReverse({
          word: toServerQuery(query),
          locale: getLocale(),
          aiFallback,
        });
        if (!data) throw new Error('The reply has no words');
        // The server has seen it in its own script.
        if (!signal.aborted) set({ reverseLookupResult: { ...data, chinese: query }, isLoading: false });
      } catch (error) {
        if (signal.aborted) return;
        const text = searchFailure(error, 'Reverse lookup failed');
        if (error instanceof ApiError && error.status === 429) {
          studyLogger.warn('Dictionary reverse lookup rate limited', logged(query));
        } else if (text !== null) {
          studyLogger.warn('Dictionary reverse lookup failed', { ...logged(query), error: text });
        }
        // The words that AI was asked to add to stay in sight.
        set({ isLoading: false, error: text, reverseLookupResult });
      }
    },

    repeatSearch: () => repeatSearch(),

    async analyze() {
      const { lookupResult: entry, userPersonalNote } = get();
      if (!entry?.thai) return;
      if (!useAiConsentStore.getState().hasConsent && !(await requestConsent())) return;
      // Another word may have been looked up while the question stood open.
      if (get().lookupResult?.thai !== entry.thai) return;

      const signal = analysis.begin();
      const update = (change: Partial<DictionaryFields>) => {
        if (!signal.aborted) set(change);
      };
      set({ isAnalyzing: true, isStreaming: true, analysisResult: null });
      studyLogger.info('Dictionary AI analysis started', logged(entry.thai));
      await analyzeWord(analysisRequest(entry, userPersonalNote), {
        signal,
        show: (analysisResult) => update({ analysisResult }),
        fail(message) {
          if (signal.aborted) return;
          // Its message lies over the button that would ask again.
          const retry = { label: i18n.t('common:retry'), onPress: () => void get().analyze() };
          const text = message ?? i18n.t('dictionary:storeErrors.analysisFailed');
          showToast(text, 'error', { actionButton: retry });
        },
      });
      update({ isAnalyzing: false, isStreaming: false });
    },

    async saveWord() {
      const { lookupResult: entry, isSaved } = get();
      if (!entry || isSaved) return;
      set({ isSaving: true });
      studyLogger.info('Dictionary save word', logged(entry.thai));
      try {
        const { globalWordId } = await saveDictionaryWord(buildDictionarySaveRequest(entry));
        tellWordSaved(globalWordId, true);
        set({ isSaving: false });
        if (get().lookupResult?.thai !== entry.thai) return;
        set({ isSaved: true });
        if (!entry.globalWordId) set({ lookupResult: { ...entry, globalWordId } });
      } catch (error) {
        set({ isSaving: false });
        if (!(error instanceof ApiError) || !error.problem?.code) throw error;
        showToast(error.userMessage, 'error');
      }
    },

    loadUserPreferences() {
      const token = tokenBridge.get();
      if (preferencesLoad?.token === token) return preferencesLoad.done;
      const load = { token, done: loadPreferences(token) };
      preferencesLoad = load;
      return load.done.finally(() => {
        if (preferencesLoad === load) preferencesLoad = null;
      });
    },

    reset() {
      beginSearch();
      set(DEFAULTS);
    },
  };
});

/** Ready for another search. What the user set for all searches stays, which a reset would forget. */
export function clearSearch(): void {
  const { preferences, userPersonalNote, reset } = useDictionaryStore.getState();
  reset();
  useDictionaryStore.setState({ preferences, userPersonalNote });
}

userChangeSlot.add(() => useDictionaryStore.getState().reset());
wordSavedSlot.add((globalWordId, isSaved) => {
  if (useDictionaryStore.getState().lookupResult?.globalWordId === globalWordId) {
    useDictionaryStore.setState({ isSaved });
  }
});
quickSheetOpeningSlot.add(() => {
  clearSearch();
  void useDictionaryStore.getState().loadUserPreferences();
});
