/** How the chat begins when somebody comes with a word or a question. */
import type { AppLocale } from '@/locales/localeStore';
import { firstParam, type RouteParams } from '@/shell/routing/routeQuery';

import type { ConversationChatProps } from '../session/types';

export interface TutorInitialPrompt {
  /** Sent at once, or only put into the composer. */
  mode: 'send' | 'draft';
  text: string;
  /** The chat acts once on each. */
  key: string;
}

interface TutorWord {
  id?: string;
  thai: string;
  /** May be empty. */
  translation: string;
  ipa?: string;
}

export function buildTutorWordPrompt({ thai, translation, ipa = '' }: TutorWord, locale: AppLocale): string {
  const [word, meaning, sound] = [thai, translation, ipa].map((text) => text.trim());
  if (locale === 'en') {
    return [
      `I want to learn the Thai word ${word}.`,
      meaning && `Known meaning: ${meaning}.`,
      sound && `Pronunciation: ${sound}.`,
      'Start directly with this word; do not ask which word I mean.',
    ]
      .filter(Boolean)
      .join(' ');
  }
  return [
    `我想学习泰语单词 ${word}。`,
    meaning && `已知释义：${meaning}。`,
    sound && `发音：${sound}。`,
    '请直接从这个词开始，不要问我要学哪个词。',
  ].join('');
}

/** Nothing for a plain visit, and for one to a stored conversation. */
export function tutorInitialPrompt(params: RouteParams, locale: AppLocale): TutorInitialPrompt | null {
  if (firstParam(params.conversationId)) return null;
  const ask = firstParam(params.ask);
  if (ask) return { mode: 'draft', text: ask, key: `ask:${ask}` };
  const thai = firstParam(params.word) ?? firstParam(params.thai);
  if (!thai) return null;
  const word = {
    id: firstParam(params.wordId),
    thai,
    translation: firstParam(params.translation) ?? '',
    ipa: firstParam(params.ipa),
  };
  return { mode: 'send', text: buildTutorWordPrompt(word, locale), key: `${locale}:${thai}` };
}

export function promptProps(prompt: TutorInitialPrompt | null): ConversationChatProps {
  if (!prompt) return {};
  const { mode, text, key } = prompt;
  return mode === 'send'
    ? { initialPrompt: text, initialPromptKey: key }
    : { initialDraftPrompt: text, initialDraftPromptKey: key };
}
