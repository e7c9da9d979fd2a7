import { toHant } from '@/locales/hant/loader';
import { useDisplayLocale } from '@/locales/localeStore';

import type { BilingualText } from './letterReadings';

/** Picks a text in the learner's language. */
export function useBasicsMeaning(): (text: BilingualText) => string {
  const locale = useDisplayLocale();
  return ({ zh, en }) => {
    if (locale === 'en') return en;
    return locale === 'zh-Hant' ? toHant(zh) : zh;
  };
}
