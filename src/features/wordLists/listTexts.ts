import type { AppLocale } from '@/locales/localeStore';

import type { WordList } from './types';

type Texts = readonly [typed: unknown, chinese: unknown, english: unknown];

/** The first text that says anything, in the order that a reader of this language prefers. */
function pickText(locale: AppLocale, [typed, chinese, english]: Texts): string | null {
  const preferred = locale.startsWith('zh') ? [chinese, english, typed] : [english, chinese, typed];
  return preferred.map((text) => String(text ?? '').trim()).find((text) => text !== '') ?? null;
}

export function pickWordListTitle(
  locale: AppLocale,
  { name, nameZh, nameEn }: Pick<WordList, 'name' | 'nameZh' | 'nameEn'>,
  fallback = '…',
): string {
  return pickText(locale, [name, nameZh, nameEn]) ?? fallback;
}

export function pickWordListDescription(
  locale: AppLocale,
  {
    description,
    descriptionZh,
    descriptionEn,
  }: Pick<WordList, 'description' | 'descriptionZh' | 'descriptionEn'>,
): string | null {
  return pickText(locale, [description, descriptionZh, descriptionEn]);
}
