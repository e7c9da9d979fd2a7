// Pictures and documents for Tiko. Each has a document of its own, since it arrives before the message that it goes with.
import { randomUUID } from 'node:crypto';

import type { ConversationFileRef } from '../../src/features/tutor/types';
import { now } from '../clock';
import type { ServerContext } from '../context';
import { fileType, type PrivateFileType } from '../privateFiles';

export interface StoredTutorFile extends Omit<ConversationFileRef, 'fileKey'> {
  /** On this server. */
  path: string;
  uploadedAt: string;
  /** A message that came back after a failure may be sent again in another conversation. */
  conversationIds: string[];
}

type Store = Pick<ServerContext, 'database' | 'files'>;

const KIND = 'tutor-file';
const UNSENT_FOR_MS = 24 * 60 * 60_000;
const MOST_UNSENT = 20;

/** Null when the file isn't what its type says. */
export async function keepFile(
  { database, files }: Store,
  owner: string,
  fileName: string,
  bytes: Buffer,
  allowed: readonly PrivateFileType[],
): Promise<ConversationFileRef | null> {
  const mediaType = fileType(bytes, allowed);
  if (!mediaType) return null;
  const id = randomUUID();
  const path = (await files.keep({ owner, kind: KIND, id }, bytes, [mediaType]))!;
  const file = { mediaType, fileName, fileSize: bytes.length };
  const uploadedAt = now(owner).toISOString();
  await database.documents.write(owner, KIND, { ...file, path, uploadedAt, conversationIds: [] }, id);
  return { fileKey: id, ...file };
}

/** Those that were chosen and never sent: the old ones, and more than anybody still sends. */
export async function deleteUnsentFiles({ database }: Store, owner: string): Promise<void> {
  const before = new Date(now(owner).getTime() - UNSENT_FOR_MS).toISOString();
  const files = await database.documents.list(owner, KIND);
  const unsent = files.filter(({ value }) => value.conversationIds.length === 0);
  for (const [index, { id, value }] of unsent.entries()) {
    if (value.uploadedAt >= before && index > unsent.length - MOST_UNSENT) continue;
    // It may have been sent meanwhile.
    const isUnsent = (file: StoredTutorFile | null) => file?.conversationIds.length === 0;
    await database.documents.update(owner, KIND, (file) => (isUnsent(file) ? null : file), id);
  }
}

export function findFile({ database }: Store, owner: string, key: string): Promise<StoredTutorFile | null> {
  return database.documents.read(owner, KIND, key);
}

/** From now on the file goes with this conversation. Null when the learner has no such file. */
export function sendFile(
  { database }: Store,
  owner: string,
  key: string,
  conversationId: string,
): Promise<StoredTutorFile | null> {
  return database.documents.update(
    owner,
    KIND,
    (file) => file && { ...file, conversationIds: [...new Set([...file.conversationIds, conversationId])] },
    key,
  );
}

export async function deleteFilesOf(
  { database }: Store,
  owner: string,
  conversationId: string,
): Promise<void> {
  for (const { id, value } of await database.documents.list(owner, KIND)) {
    if (!value.conversationIds.includes(conversationId)) continue;
    await database.documents.update(
      owner,
      KIND,
      (file) => {
        const others = file?.conversationIds.filter((other) => other !== conversationId) ?? [];
        return file && others.length > 0 ? { ...file, conversationIds: others } : null;
      },
      id,
    );
  }
}
