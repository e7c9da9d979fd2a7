import type { AppLocale } from '@/locales/localeStore';

const PLACEHOLDER = '{word}';

/** The question that the tutor gets about a Thai text, until the user writes one of their own. */
export function getDefaultTikoAskPrompt(locale: AppLocale): string {
  return locale === 'en'
    ? 'Please explain the Thai "{word}": its meaning, pronunciation, and usage, with one example sentence.'
    : '请帮我讲解泰语「{word}」：它的意思、发音和用法，并给一个例句。';
}

export function buildTikoAskPrompt(template: string, word: string): string {
  const question = template.trim();
  const asked = word.trim();
  return question.includes(PLACEHOLDER)
    ? question.replaceAll(PLACEHOLDER, () => asked)
    : `${question} ${asked}`.trim();
}

export function buildTutorAskUrl(prompt: string): string {
  return `/tutor?ask=${encodeURIComponent(prompt)}`;
}
