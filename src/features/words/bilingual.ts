import type { AppLocale } from '@/locales/localeStore';

import type { BilingualText } from './types';

interface TextPair {
  zh: string;
  en: string;
}

/** Older records hold a plain string, which is English. Null when there is nothing to read. */
export function normalizeBilingualField(value: unknown): TextPair | null {
  const { zh, en } =
    typeof value === 'string' ? { zh: '', en: value } : ((value ?? {}) as Record<string, unknown>);
  const pair = { zh: trimmed(zh), en: trimmed(en) };
  return pair.zh || pair.en ? pair : null;
}

function trimmed(value: unknown): string {
  return typeof value === 'string' ? value.trim() : '';
}

/** The side for the interface language, or the other one when that is empty. */
export function pickBilingual(pair: BilingualText | null | undefined, language: AppLocale | string): string {
  const { zh, en } = pair ?? {};
  return (language === 'zh' ? zh || en : en || zh) || '';
}

/** The same for meanings, where an empty side is meant: only English readers get Chinese, and only for a missing one. */
export function translationFor(pair: BilingualText | null | undefined, locale: AppLocale): string {
  return (locale === 'zh' ? pair?.zh : (pair?.en ?? pair?.zh)) ?? '';
}
