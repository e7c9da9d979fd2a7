import type {
  DictionaryAnalysis,
  DictionaryAnalysisRequest,
  DictionaryLookupRequest,
  DictionaryLookupResponse,
  DictionarySaveRequest,
  DictionarySaveResult,
  DictionarySuggestion,
  DictionaryWordListChoice,
  ReverseLookupRequest,
  ReverseLookupResult,
  TranslateExplainRequest,
  TranslateTextRequest,
  TranslateTextResult,
} from '@/features/words/types';
import type { AppLocale } from '@/locales/localeStore';
import { aiFetch } from '@/services/aiFetch';
import { apiClient, type ApiRequestOptions } from '@/services/apiClient';

type SaveOptions = Omit<ApiRequestOptions, 'method' | 'body'>;

export function lookupDictionaryWord(request: DictionaryLookupRequest): Promise<DictionaryLookupResponse> {
  return apiClient.post('/api/dictionary/lookup-v2', request);
}

export function fetchSuggestions(
  query: string,
  { limit, locale, signal }: { limit: number; locale: AppLocale; signal?: AbortSignal },
): Promise<{ data?: DictionarySuggestion[] }> {
  const path = `/api/dictionary/suggest?q=${encodeURIComponent(query)}&limit=${limit}&locale=${locale}`;
  return apiClient.get(path, { signal });
}

export function lookupReverse(request: ReverseLookupRequest): Promise<{ data: ReverseLookupResult }> {
  return apiClient.post('/api/dictionary/reverse-lookup', request);
}

/** The reply's text is one DictionaryAnalysis, for `readAiStream`. */
export function streamAnalysis(request: DictionaryAnalysisRequest, signal?: AbortSignal): Promise<Response> {
  return aiFetch('/api/dictionary/analysis-stream', {
    method: 'POST',
    body: JSON.stringify(request),
    signal,
  });
}

export function fetchAnalysis(request: DictionaryAnalysisRequest): Promise<{ data: DictionaryAnalysis }> {
  return apiClient.post('/api/dictionary/analysis', request);
}

export function saveDictionaryWord(
  request: DictionarySaveRequest,
  options?: SaveOptions,
): Promise<DictionarySaveResult> {
  return options
    ? apiClient.post('/api/dictionary/save', request, options)
    : apiClient.post('/api/dictionary/save', request);
}

/** Takes the word out of the word book. Answers whether another list still holds it. */
export async function removeDictionaryWord(thai: string, options?: SaveOptions): Promise<boolean> {
  const reply = await apiClient.delete<{ inMyWordLists?: boolean } | undefined>('/api/dictionary/save', {
    ...options,
    body: { thai },
  });
  return reply?.inMyWordLists === true;
}

export function fetchWordListChoices(
  globalWordId: string,
): Promise<{ data: { lists: DictionaryWordListChoice[] } }> {
  return apiClient.get(`/api/dictionary/word-lists?globalWordId=${encodeURIComponent(globalWordId)}`);
}

/** The lists given are all that hold the word afterwards. */
export function setWordLists(
  globalWordId: string,
  wordListIds: string[],
): Promise<{ data: { inMyWordLists: boolean } }> {
  return apiClient.put('/api/dictionary/word-lists', { globalWordId, wordListIds });
}

export function translateText(request: TranslateTextRequest): Promise<TranslateTextResult> {
  return apiClient.post('/api/dictionary/translate-text', request);
}

/** The reply's text is one TranslateExplanation, for `readAiStream`. */
export function streamTranslateExplanation(
  request: TranslateExplainRequest,
  signal: AbortSignal,
): Promise<Response> {
  return aiFetch('/api/dictionary/translate-explain', {
    method: 'POST',
    body: JSON.stringify(request),
    signal,
  });
}
