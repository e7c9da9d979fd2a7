import type { LocaleV3 } from './types';

/** The course's language for a language of the interface. */
export function toLocaleV3(displayLocale: string): LocaleV3 {
  const locale = displayLocale.toLowerCase();
  if (locale === 'zh' || locale === 'zh-cn' || locale === 'zh-hans') return 'zh';
  if (locale.startsWith('zh')) return 'zh-Hant';
  if (locale.startsWith('ko')) return 'ko';
  if (locale.startsWith('ja')) return 'ja';
  return 'en';
}
