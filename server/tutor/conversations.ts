// The talks with Tiko, as they are kept.
import type {
  ConversationFilePart,
  ConversationMessage,
  ConversationMessagePart,
} from '../../src/features/tutor/types';
import { spokenAddress } from '../speech/spokenAddress';
import type { SaidText, TutorPlace } from './types';

export interface StoredConversation {
  /** Addresses of recordings are paths on this server. */
  messages: ConversationMessage[];
  /** Where the talk stands when no model leads it. */
  place: TutorPlace | null;
}

export const MOST_MESSAGES = 200;
const TITLE_LETTERS = 40;

const textIn = (part: ConversationMessagePart): string[] =>
  part.type === 'text' && 'text' in part ? [part.text] : [];

const isFile = (part: ConversationMessagePart): part is ConversationFilePart => part.type === 'file';

/** Of a picture, the name says nothing. */
const documentName = (part: ConversationMessagePart): string[] =>
  isFile(part) && /^(?:application|text)\//.test(part.mediaType) && part.filename ? [part.filename] : [];

/** The beginning of the first text, whoever wrote it. */
export function titleOf({ messages }: StoredConversation): string {
  const texts = messages.flatMap(({ parts }) => {
    const typed = parts.flatMap(textIn);
    return typed.length > 0 ? typed : parts.flatMap(documentName);
  });
  const letters = [...(texts[0] ?? '').replace(/\s+/g, ' ').trim()];
  if (letters.length <= TITLE_LETTERS) return letters.join('');
  return `${letters.slice(0, TITLE_LETTERS).join('').trimEnd()}…`;
}

export const learnerTexts = (messages: ConversationMessage[]): string[] =>
  messages.flatMap(({ role, parts }) => (role === 'user' ? parts.flatMap(textIn) : []));

/** The last texts, oldest first. A last message without a text is an empty one. */
export function lastTexts(messages: ConversationMessage[], most: number): SaidText[] {
  return messages
    .flatMap(({ role, parts }, index) => {
      const text = parts.flatMap(textIn).join('\n');
      const isLast = index === messages.length - 1;
      return text || isLast
        ? [{ role: role === 'user' ? ('user' as const) : ('assistant' as const), text }]
        : [];
    })
    .slice(-most);
}

/** As the app reads it. `server` is any address of the server, as the app named it. */
export function toReply(
  { parts, metadata, ...message }: ConversationMessage,
  server: string,
): ConversationMessage {
  const whole = (url: string) => (url.startsWith('/') ? new URL(url, server).href : url);
  const { translations, audioUrl } = metadata ?? {};
  return {
    ...message,
    parts: parts.map((part) => (isFile(part) ? { ...part, url: whole(part.url) } : part)),
    ...(metadata && {
      metadata: {
        ...metadata,
        ...(audioUrl && { audioUrl: whole(audioUrl) }),
        ...(translations && {
          audioUrls: Object.fromEntries(translations.map(({ thai }) => [thai, spokenAddress(thai, server)])),
        }),
      },
    }),
  };
}
