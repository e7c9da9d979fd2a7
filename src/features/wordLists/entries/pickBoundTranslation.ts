import { pickBilingual } from '@/features/words/bilingual';
import type { AppLocale } from '@/locales/localeStore';

import type { WordListEntry } from '../types';

/** Empty when the entry's meaning says nothing in either language. */
export function pickBoundTranslation(
  { boundSense }: Pick<WordListEntry, 'boundSense'>,
  locale: AppLocale,
): string {
  return pickBilingual(boundSense.translations, locale);
}
