/** Texts that come with both languages at once. */
import { i18n } from '@/locales/i18n';
import { type AppLocale, getLocale } from '@/locales/localeStore';

type Text = string | null | undefined;

/** The other language's text is better than none. */
export function localizedField(zh: Text, en: Text, locale: AppLocale = getLocale()): string {
  return (locale === 'en' && en) || zh || en || '';
}

/** `value` is a text, or a record with one for each language. */
export function resolveText(value: unknown, locale: AppLocale = getLocale()): string {
  if (typeof value !== 'object' || value === null) return String(value ?? '');
  const texts = value as Partial<Record<AppLocale, string>>;
  return texts[locale] || texts.zh || texts.en || '';
}

const PROMPTS = {
  thai_to_chinese: 'course:selectionQuestion.selectChineseMeaning',
  chinese_to_thai: 'course:selectionQuestion.selectCorrectThai',
  audio_to_text: 'course:selectionQuestion.listenSelectChinese',
  audio_to_tone: 'course:selectionQuestion.selectCorrectAnswer',
  sentence_thai_to_chinese: 'course:selectionQuestion.selectChineseMeaning',
  sentence_chinese_to_thai: 'course:selectionQuestion.selectCorrectThai',
} as const;

/** What a choice question asks for. */
export function getPromptText(questionType: string, fallback?: unknown): string {
  return Object.hasOwn(PROMPTS, questionType)
    ? i18n.t(PROMPTS[questionType as keyof typeof PROMPTS])
    : resolveText(fallback);
}
