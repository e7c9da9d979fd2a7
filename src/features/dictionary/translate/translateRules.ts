import type { TranslateExplanation, TranslateLanguage } from '@/features/words/types';
import type { AppLocale } from '@/locales/localeStore';
import { ApiError } from '@/services/apiClient';
import { containsThaiScript } from '@/ui/thai/glyphRules';

export type TranslateSide = 'from' | 'to';

export type LanguagePair = Record<TranslateSide, TranslateLanguage>;

export const TRANSLATE_LANGUAGES: readonly TranslateLanguage[] = ['zh', 'en', 'th'];

/** One side is always Thai: the other one gives way to the choice. */
export function chooseLanguage(
  pair: LanguagePair,
  side: TranslateSide,
  language: TranslateLanguage,
  uiLanguage: AppLocale,
): LanguagePair {
  const other = side === 'from' ? 'to' : 'from';
  const kept = pair[other] === 'th' ? uiLanguage : pair[other];
  return { ...pair, [side]: language, [other]: language === 'th' ? kept : 'th' };
}

/** Turned round when the text is plainly in the other language: many paste Thai without looking at the languages. */
export function writtenPair(text: string, { from, to }: LanguagePair): LanguagePair {
  const isThai = containsThaiScript(text);
  const isOther = /[a-z\u3400-\u9fff]/i.test(text);
  const isTurned = from === 'th' ? isOther && !isThai : isThai && !isOther;
  return isTurned ? { from: to, to: from } : { from, to };
}

/** Two requests with the same key would get the same reply. */
export function translateRequestKey(text: string, { from, to }: LanguagePair): string {
  return [text.trim(), from, to].join('|');
}

export type TranslateErrorKey = 'translate.error' | 'translate.notUnderstood' | 'translate.loginRequired';

/** The key of the text to show, in the dictionary's namespace. */
export function translateErrorMessage(error: unknown): TranslateErrorKey {
  return error instanceof ApiError && error.isUnauthorized ? 'translate.loginRequired' : 'translate.error';
}

/** The finished explanation, or null when the text isn't a whole one. */
export function readExplanation(text: string): TranslateExplanation | null {
  let value: Partial<Record<keyof TranslateExplanation, unknown>> | null;
  try {
    value = JSON.parse(text);
  } catch {
    return null;
  }
  const { keyPoints, register, culture } = value ?? {};
  const isWhole =
    Array.isArray(keyPoints) &&
    keyPoints.every((point) => typeof point === 'string') &&
    typeof register === 'string' &&
    typeof culture === 'string';
  return isWhole ? { keyPoints, register, culture } : null;
}

/** While an explanation streams in, its list may hold unfinished things. */
export function shownKeyPoints(explanation: Partial<TranslateExplanation> | null): string[] {
  const points: unknown = explanation?.keyPoints;
  if (!Array.isArray(points)) return [];
  return points.filter((point) => typeof point === 'string' && point.trim() !== '');
}
