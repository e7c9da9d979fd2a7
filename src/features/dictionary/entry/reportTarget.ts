import { translationFor } from '@/features/words/bilingual';
import type { DictionaryEntry } from '@/features/words/types';
import type { AppLocale } from '@/locales/localeStore';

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
