import type { TFunction } from 'i18next';

import { pickBilingual } from '@/features/words/bilingual';
import type { DictionarySense } from '@/features/words/types';
import type { AppLocale } from '@/locales/localeStore';

import type { CapEntry, LensCapture } from '../types';

export function pickTranslation(sense: DictionarySense | undefined, locale: AppLocale): string {
  return pickBilingual(sense?.translations, locale);
}

/** The word's first meaning. */
export function capEntryGloss({ globalWord }: CapEntry, locale: AppLocale): string {
  return pickTranslation(globalWord.senses?.[0], locale);
}

/** The first line of a photographed text. */
export function lensCaptureTitle({ ocrPayload }: LensCapture, t: TFunction<'cap'>): string {
  return ocrPayload.lines[0]?.text ?? t('lens.history.untitled');
}

/** Month and day, such as "Mar 5". */
export function formatCaptureDate(createdAt: string, locale: AppLocale): string {
  const format = new Intl.DateTimeFormat(locale === 'zh' ? 'zh-CN' : 'en', {
    month: 'short',
    day: 'numeric',
  });
  return format.format(new Date(createdAt));
}
