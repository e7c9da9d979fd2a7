import {
  type MessageDetail,
  type StoredMessage,
  toMessageDetail,
} from '../../src/shell/messages/messageFormat';
import { messagesUntil } from '../content/messages';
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

  /** The newest first. */
  async function sentSoFar(): Promise<StoredMessage[]> {
    firstStart ??= readFirstStart();
    const start = Date.parse(await firstStart);
    return messagesUntil((Date.now() - start) / HOUR_MS).map(({ hoursAgo, ...message }) => {
      const createdAt = new Date(start - hoursAgo * HOUR_MS);
      return { ...message, createdAt, read: Date.now() - createdAt.getTime() > NEWS_MS };
    });
  }

  async function listFor(userId: string): Promise<StoredMessage[]> {
    const read = new Set((await documents.list(userId, READ)).map(({ id }) => id));
    const messages = await sentSoFar();
    return messages.map((message) => ({ ...message, read: message.read || read.has(message.id) }));
  }

  const markRead = (userId: string, id: string) => documents.write(userId, READ, true, id);

  return {
    list: listFor,
    async find(id) {
      const sent = (await sentSoFar()).find((message) => message.id === id);
      return sent ? toMessageDetail(sent) : null;
    },
    async markRead(userId, id) {
      if (!(await sentSoFar()).some((message) => message.id === id)) return false;
      await markRead(userId, id);
      return true;
    },
    async markAllRead(userId) {
      for (const { id, read } of await listFor(userId)) if (!read) await markRead(userId, id);
    },
  };
}
