/** How any screen has a word looked up. */
import { router } from 'expo-router';

import { useDictionaryUiStore } from '@/stores/dictionaryUiStore';

import { useDictionaryStore } from './dictionaryStore';
import { addToSearchHistory } from './search/searchHistory';

/** The word that the next dictionary page is to search with AI. Kept out of the page's address. */
let pendingAiLookup: string | null = null;

/** In the quick sheet over the screen in sight. */
export function triggerDictionaryLookup(text: string, { openSheet = true, ai = false } = {}): void {
  const word = text.trim();
  if (!word) return;
  // Before the sheet opens: a module runs when it is first used, and this store fills a slot of that opening.
  const { setSearchQuery, aiSearch, smartSearch } = useDictionaryStore.getState();
  if (openSheet) useDictionaryUiStore.getState().openQuickSheet();
  if (ai) {
    setSearchQuery(word);
    void aiSearch(word);
  } else {
    void smartSearch(word);
  }
  void addToSearchHistory(word);
}

export function openDictionaryLookupPage(word: string, { ai = false } = {}): void {
  pendingAiLookup = ai ? word : null;
  router.navigate({ pathname: '/dictionary/lookup', params: { word } });
}

/** Whether the page was opened to search this word with AI. Asking forgets it. */
export function consumePendingAiLookup(word: string): boolean {
  const isPending = pendingAiLookup === word;
  pendingAiLookup = null;
  return isPending;
}
