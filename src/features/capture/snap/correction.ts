/** Which word somebody chose in place of a wrongly recognised one. */
import { pickBilingual } from '@/features/words/bilingual';
import type { DictionaryEntry, DictionarySense, DictionarySuggestion } from '@/features/words/types';
import type { AppLocale } from '@/locales/localeStore';

import type { CapSnapResult, CapWordCard } from '../types';

export interface CapCorrectionResult {
  thai: string;
  ipa: string;
  translation: string;
  translationZh?: string;
  translationEn?: string;
  senses?: DictionarySense[];
}

const ownSenses = ({ senses }: DictionaryEntry) => (senses ?? []).filter((sense) => !sense.isUserDefined);

function toSense({ pos, domain, translations: { zh, en }, examples }: DictionarySense): DictionarySense {
  return {
    translations: { zh: zh ?? '', ...(en && { en }) },
    ...(pos && { pos }),
    domain,
    examples: examples ?? null,
  };
}

/** A suggestion, with what the dictionary knows of it. */
export function correctionFromSuggestion(
  suggestion: DictionarySuggestion,
  entry: DictionaryEntry,
): CapCorrectionResult {
  const senses = ownSenses(entry);
  const { zh, en } = senses[0]?.translations ?? {};
  const translated = senses.filter(({ translations }) => translations.zh || translations.en);
  return {
    ...suggestion,
    ipa: suggestion.ipa ?? '',
    translation: suggestion.translation ?? '',
    ...(zh != null && { translationZh: zh }),
    ...(en != null && { translationEn: en }),
    ...(translated.length > 0 && { senses: translated.map(toSense) }),
  };
}

/** A word that the dictionary made from what was typed. */
export function correctionFromEntry(entry: DictionaryEntry, locale: AppLocale): CapCorrectionResult {
  const translations = ownSenses(entry)[0]?.translations;
  return {
    thai: entry.thai,
    ipa: entry.ipa ?? '',
    translation: pickBilingual(translations, locale),
    ...(translations?.zh && { translationZh: translations.zh }),
    ...(translations?.en && { translationEn: translations.en }),
  };
}

function correctedSenses(correction: CapCorrectionResult, locale: AppLocale): DictionarySense[] {
  const { senses, translation, translationZh, translationEn } = correction;
  if (senses && senses.length > 0) return senses;
  const en = translationEn ?? (locale === 'zh' ? undefined : translation);
  return [
    {
      translations: {
        zh: translationZh ?? (locale === 'zh' ? translation : ''),
        ...(en !== undefined && { en }),
      },
    },
  ];
}

/** The same photo with the chosen word. */
export function withCorrection(
  snap: CapSnapResult,
  globalWordId: string,
  correction: CapCorrectionResult,
  locale: AppLocale,
): CapSnapResult {
  const wordCard: CapWordCard = {
    globalWordId,
    thai: correction.thai,
    ipa: correction.ipa,
    senses: correctedSenses(correction, locale),
    isAiGenerated: false,
  };
  return { ...snap, wordCard, matchMethod: 'user_correction' };
}
