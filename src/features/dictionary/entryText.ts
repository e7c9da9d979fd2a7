/** What an entry says in the user's language. */
import type { AppLocale } from '@/locales/localeStore';

import type { BilingualText, DictionaryEntry } from './types';

/** English readers get Chinese where there is no English text, but an empty one is meant. */
export function translationFor(pair: BilingualText | null | undefined, locale: AppLocale): string {
  return (locale === 'zh' ? pair?.zh : (pair?.en ?? pair?.zh)) ?? '';
}

/** The word that a report is about. */
export interface DictionaryReportTarget {
  thai: string;
  ipa?: string;
  translation: string;
  globalWordId?: string;
}

export function reportTargetOf(entry: DictionaryEntry, locale: AppLocale): DictionaryReportTarget {
  return {
    thai: entry.thai,
    ipa: entry.ipa ?? undefined,
    translation: translationFor(entry.senses?.[0]?.translations, locale),
    globalWordId: entry.globalWordId ?? undefined,
  };
}
