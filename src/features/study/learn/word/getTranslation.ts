import type { AppLocale } from '@/locales/localeStore';

interface TextPair {
  zh?: string | null;
  en?: string | null;
}

/** Chinese stands in for missing English, and nothing for missing Chinese. */
export function getTranslation(pair: TextPair | null | undefined, lang: AppLocale = 'zh'): string {
  return (lang === 'en' && pair?.en) || pair?.zh || '';
}
