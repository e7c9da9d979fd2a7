/** How messages are written and stored. The server reads and checks them with the same rules. */
import { z } from 'zod';

import {
  type BilingualText,
  type MessageListItem,
  normalizeBilingual,
  type UserMessageType,
} from './message';

/** Schemes are read as a browser reads them: it skips control characters and white space. */
function schemeOf(link: string): string | undefined {
  const read = [...link]
    .filter((char) => char > '\u001f' && char !== '\u007f' && char.trim() !== '')
    .join('');
  return /^([a-z][a-z\d+.-]*):/i.exec(read)?.[1].toLowerCase();
}

function isSafeLink(link: string): boolean {
  return /^[/#]/.test(link.trim()) || ['http', 'https'].includes(schemeOf(link) ?? '');
}

const SafeLinkSchema = z.string().refine(isSafeLink, 'unsafe URL scheme');
const BilingualTextSchema = z.object({ zh: z.string(), en: z.string() });

export const MessageBlockSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('text'), content: BilingualTextSchema }),
  z.object({ type: z.literal('image'), url: SafeLinkSchema, alt: z.string().optional() }),
  z.object({ type: z.literal('divider') }),
]);

export const MessageBodySchema = z.object({
  version: z.literal(1),
  summary: BilingualTextSchema.optional(),
  blocks: z.array(MessageBlockSchema).optional(),
  detailUrl: SafeLinkSchema.optional(),
  cta: z.object({ label: BilingualTextSchema, url: SafeLinkSchema }).optional(),
  imageUrl: SafeLinkSchema.optional(),
});
export type MessageBody = z.infer<typeof MessageBodySchema>;

const ReceiverListSchema = z.array(z.string().trim().min(1)).optional();

export const SendTargetSchema = z.discriminatedUnion('kind', [
  z.strictObject({ kind: z.literal('broadcast') }),
  z
    .strictObject({
      kind: z.literal('users'),
      userIds: ReceiverListSchema,
      emails: ReceiverListSchema,
      phones: ReceiverListSchema,
    })
    .refine(
      ({ userIds, emails, phones }) => [userIds, emails, phones].some((list) => list && list.length > 0),
      'users target requires at least one of userIds / emails / phones',
    ),
]);

export interface StoredMessage {
  id: string;
  type: UserMessageType;
  title: unknown;
  body: unknown;
  read: boolean;
  createdAt: string | Date;
  expiresAt?: string | Date | null;
}

export interface MessageDetail {
  id: string;
  type: UserMessageType;
  title: BilingualText;
  body?: MessageBody;
  read: boolean;
  createdAt: string;
  expiresAt: string | null;
}

export function safeParseMessageBody(value: unknown): MessageBody | undefined {
  return MessageBodySchema.safeParse(value).data;
}

const toText = (date: string | Date) => (typeof date === 'string' ? date : date.toISOString());

export function toMessageDetail(stored: StoredMessage): MessageDetail {
  const { id, type, title, body, read, createdAt, expiresAt } = stored;
  return {
    id,
    type,
    title: normalizeBilingual(title),
    body: safeParseMessageBody(body),
    read,
    createdAt: toText(createdAt),
    expiresAt: expiresAt ? toText(expiresAt) : null,
  };
}

export function toMessageListItem(stored: StoredMessage): MessageListItem {
  const { body, ...message } = toMessageDetail(stored);
  return {
    ...message,
    summary: body?.summary && normalizeBilingual(body.summary),
    detailUrl: body?.detailUrl,
    imageUrl: body?.imageUrl,
  };
}
