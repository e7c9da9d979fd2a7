/*
 * Reports how the dictionary is used, each event marked as mobile. Opening the dictionary or one
 * of its tabs also leaves a breadcrumb; searches and actions on an entry are sent without one. All
 * parameters are required, so nothing passes through clean.
 */
import { addBreadcrumb } from '../breadcrumbs';
import { sendEvent } from './sendEvent';

export function trackDictionaryTabOpened(tab: string): void {
  sendEvent('dictionary_tab_opened', { tab, platform: 'mobile' });
  addBreadcrumb(`Dictionary tab opened: ${tab}`);
}

export function trackDictionaryOpened(trigger: string): void {
  sendEvent('dictionary_opened', { trigger, platform: 'mobile' });
  addBreadcrumb(`Dictionary opened: ${trigger}`);
}

/**
 * Takes the length of the query, so the searched text itself is not part of the event.
 */
export function trackDictionarySearch(queryLength: number, direction: string): void {
  sendEvent('dictionary_search', { query_length: queryLength, direction, platform: 'mobile' });
}

/**
 * Sends the entry's Thai text next to its id.
 */
export function trackDictionaryResultViewed(entryId: string, entryThai: string): void {
  sendEvent('dictionary_result_viewed', { entry_id: entryId, entry_thai: entryThai, platform: 'mobile' });
}

export function trackDictionaryAudioPlayed(entryId: string): void {
  sendEvent('dictionary_audio_played', { entry_id: entryId, platform: 'mobile' });
}

export function trackDictionaryAddedToWordbook(entryId: string): void {
  sendEvent('dictionary_added_to_wordbook', { entry_id: entryId, platform: 'mobile' });
}

export function trackDictionaryAiAnalysisRequested(entryId: string): void {
  sendEvent('dictionary_ai_analysis_requested', { entry_id: entryId, platform: 'mobile' });
}
