/** Which of the search surface's parts are to be seen. */
import { translationFor } from '@/features/words/bilingual';
import type { DictionaryEntry, ReverseLookupResult } from '@/features/words/types';
import type { AppLocale } from '@/locales/localeStore';

import type { DictionaryState } from '../dictionaryStore';

type Answer = Pick<
  DictionaryState,
  | 'searchQuery'
  | 'isLoading'
  | 'error'
  | 'lookupResult'
  | 'nearSuggestions'
  | 'lookupOutcome'
  | 'lastQuery'
  | 'reverseLookupResult'
>;

interface Surface {
  listDetail: boolean;
  /** The last reverse result, which the list pane keeps. */
  listReverseSnapshot: ReverseLookupResult | null;
  /** There are suggestions, or they are on their way. */
  hasSuggestions: boolean;
  /** The user has searched for what the box holds. */
  isCommitted: boolean;
  hasHistory: boolean;
}

interface VisibleParts {
  showSuggestions: boolean;
  /** Suggestions stand in the results' place. */
  hidesResults: boolean;
  hasResults: boolean;
  showHistory: boolean;
  showEmptyState: boolean;
}

export function visibleParts(answer: Answer, surface: Surface): VisibleParts {
  const { listDetail, hasHistory } = surface;
  const { isLoading, error } = answer;
  const query = answer.searchQuery.trim();
  const isMiss = answer.nearSuggestions.length > 0 || answer.lookupOutcome === 'not_found';
  const holdsResults = Boolean(answer.lookupResult || answer.reverseLookupResult || isMiss);

  const answeredQueries = [
    answer.lookupResult?.thai,
    answer.reverseLookupResult?.chinese,
    surface.listReverseSnapshot?.chinese,
    holdsResults || error ? answer.lastQuery : '',
  ];
  const showSuggestions =
    query !== '' &&
    surface.hasSuggestions &&
    !surface.isCommitted &&
    !isLoading &&
    !answeredQueries.includes(query);
  const hidesResults = showSuggestions && !listDetail;
  const hasResults = holdsResults && !hidesResults;

  return {
    showSuggestions,
    hidesResults,
    hasResults,
    showHistory: hasHistory && (listDetail ? !showSuggestions : query === '' && !holdsResults && !isLoading),
    showEmptyState: !hasResults && !isLoading && !error,
  };
}

/** The tutor can only teach a word whose meaning it can show. */
export function canBeLearned(entry: DictionaryEntry | null, locale: AppLocale): boolean {
  return Boolean(entry?.thai) && translationFor(entry?.senses?.[0]?.translations, locale).trim() !== '';
}
