import {
  type MessageDetail,
  type StoredMessage,
  toMessageDetail,
} from '../../src/shell/messages/messageFormat';
import { MESSAGES, type SentMessage } from '../content/messages';
import type { ServerContext } from '../context';

const HOUR_MS = 60 * 60 * 1000;
/** Whoever comes later finds them read already. */
const NEWS_MS = 14 * 24 * HOUR_MS;

const READ = 'message-read';

export interface Inbox {
  /** The newest first. */
  list(userId: string): Promise<StoredMessage[]>;
  /** In full; null for an unknown one. */
  find(id: string): Promise<MessageDetail | null>;
  /** False for an unknown message. */
  markRead(userId: string, id: string): Promise<boolean>;
  markAllRead(userId: string): Promise<void>;
}

/** What was sent to everybody, and what each user has read of it. */
export function openInbox({ database: { documents } }: ServerContext): Inbox {
  let firstStart: Promise<string> | null = null;

  const readFirstStart = () =>
    documents.update('server', 'first-start', (known) => known ?? new Date().toISOString());

  async function toStored({ hoursAgo, ...message }: SentMessage): Promise<StoredMessage> {
    firstStart ??= readFirstStart();
    const createdAt = new Date(Date.parse(await firstStart) - hoursAgo * HOUR_MS);
    return { ...message, createdAt, read: Date.now() - createdAt.getTime() > NEWS_MS };
  }

  const markRead = (userId: string, id: string) => documents.write(userId, READ, true, id);

  return {
    async list(userId) {
      const read = new Set((await documents.list(userId, READ)).map(({ id }) => id));
      const messages = await Promise.all(MESSAGES.map(toStored));
      return messages.map((message) => ({ ...message, read: message.read || read.has(message.id) }));
    },
    async find(id) {
      const sent = MESSAGES.find((message) => message.id === id);
      return sent ? toMessageDetail(await toStored(sent)) : null;
    },
    async markRead(userId, id) {
      if (!MESSAGES.some((message) => message.id === id)) return false;
      await markRead(userId, id);
      return true;
    },
    async markAllRead(userId) {
      for (const { id } of MESSAGES) await markRead(userId, id);
    },
  };
}
