// Pictures, recordings and other files of learners. Each belongs to a document and is deleted with it.
import { randomBytes } from 'node:crypto';

import type { Client } from '@libsql/client';
import { Hono } from 'hono';

import { dropLateWrites } from './database';
import type { DocumentKind } from './documentKinds';
import { problem } from './problem';
import { isDiskFull } from './startProblem';
import { MOST_STORED_BYTES, openStorageLimit, type RequireRoom } from './storageLimit';

const startsWith = (bytes: Buffer, text: string, at = 0) =>
  bytes.toString('latin1', at, at + text.length) === text;

function isPlainText(bytes: Buffer): boolean {
  try {
    return !new TextDecoder('utf-8', { fatal: true }).decode(bytes).includes('\0');
  } catch {
    return false;
  }
}

const FILE_TYPES = {
  'image/jpeg': { ending: 'jpg', matches: (bytes: Buffer) => startsWith(bytes, '\xff\xd8\xff') },
  'image/png': { ending: 'png', matches: (bytes: Buffer) => startsWith(bytes, '\x89PNG\r\n\x1a\n') },
  'image/webp': {
    ending: 'webp',
    matches: (bytes: Buffer) => startsWith(bytes, 'RIFF') && startsWith(bytes, 'WEBP', 8),
  },
  'image/gif': {
    ending: 'gif',
    matches: (bytes: Buffer) => /^GIF8[79]a/.test(bytes.toString('latin1', 0, 6)),
  },
  'audio/wav': {
    ending: 'wav',
    matches: (bytes: Buffer) => startsWith(bytes, 'RIFF') && startsWith(bytes, 'WAVE', 8),
  },
  'application/pdf': { ending: 'pdf', matches: (bytes: Buffer) => startsWith(bytes, '%PDF-') },
  'text/plain': { ending: 'txt', matches: isPlainText },
};

export type PrivateFileType = keyof typeof FILE_TYPES;

/** By the first bytes; null when they are of none of the allowed types. */
export function fileType(bytes: Buffer, allowed: readonly PrivateFileType[]): PrivateFileType | null {
  return allowed.find((candidate) => FILE_TYPES[candidate].matches(bytes)) ?? null;
}

export interface PrivateFile {
  type: PrivateFileType;
  bytes: Buffer<ArrayBuffer>;
}

export interface PrivateFiles {
  /**
   * Keeps a file for a document of this owner, kind and id, which may be written before or after. Answers the file's
   * path on this server, for `new URL(path, c.req.url).href`; null when the bytes are of none of the allowed types. Fails
   * with StorageFull when the owner has no room left.
   */
  keep(
    document: { owner: string; kind: DocumentKind; id?: string },
    bytes: Uint8Array,
    allowed: readonly PrivateFileType[],
  ): Promise<string | null>;
  /** For what learners add without a file. What they learn is always kept. */
  requireRoom: RequireRoom;
  /** By the path that `keep` gave. */
  read(path: string): Promise<PrivateFile | null>;
}

const FOLDER = '/media/';

export async function openPrivateFiles(client: Client, mostBytes = MOST_STORED_BYTES): Promise<PrivateFiles> {
  await client.batch(
    [
      `CREATE TABLE IF NOT EXISTS private_files (
        name TEXT PRIMARY KEY, owner TEXT NOT NULL, kind TEXT NOT NULL, id TEXT NOT NULL,
        type TEXT NOT NULL, bytes BLOB NOT NULL)`,
      'CREATE INDEX IF NOT EXISTS private_files_by_document ON private_files (owner, kind, id)',
      `CREATE TRIGGER IF NOT EXISTS delete_private_files AFTER DELETE ON documents BEGIN
        DELETE FROM private_files WHERE owner = OLD.owner AND kind = OLD.kind AND id = OLD.id; END`,
      `CREATE TRIGGER IF NOT EXISTS move_private_files AFTER UPDATE OF owner ON documents BEGIN
        UPDATE private_files SET owner = NEW.owner
          WHERE owner = OLD.owner AND kind = OLD.kind AND id = OLD.id; END`,
    ],
    'write',
  );
  // The server may have ended between a file and its document. Deleting takes room, too: without any it can wait.
  await client
    .execute(
      `DELETE FROM private_files WHERE NOT EXISTS (SELECT 1 FROM documents
        WHERE owner = private_files.owner AND kind = private_files.kind AND id = private_files.id)`,
    )
    .catch((error: unknown) => {
      if (!isDiskFull(error)) throw error;
    });
  const requireRoom = await openStorageLimit(client, mostBytes);
  await dropLateWrites(client, 'private_files');
  // A file whose document comes too late.
  await client.execute(
    `CREATE TEMP TRIGGER IF NOT EXISTS forget_private_files AFTER INSERT ON forgotten_owners BEGIN
      DELETE FROM private_files WHERE owner = NEW.owner; END`,
  );
  return {
    requireRoom,
    async keep({ owner, kind, id = '' }, bytes, allowed) {
      const content = Buffer.from(bytes);
      const type = fileType(content, allowed);
      if (!type) return null;
      await requireRoom(owner, content.length);
      // Whoever has the address may read the file, as pictures and players send no session: nobody can guess it.
      const name = `${randomBytes(16).toString('hex')}.${FILE_TYPES[type].ending}`;
      await client.execute({
        sql: 'INSERT INTO private_files (name, owner, kind, id, type, bytes) VALUES (?, ?, ?, ?, ?, ?)',
        args: [name, owner, kind, id, type, content],
      });
      return FOLDER + name;
    },
    async read(path) {
      const found = await client.execute({
        sql: 'SELECT type, bytes FROM private_files WHERE name = ?',
        args: [path.slice(FOLDER.length)],
      });
      if (!found.rows[0]) return null;
      const { type, bytes } = found.rows[0];
      return { type: type as PrivateFileType, bytes: Buffer.from(bytes as ArrayBuffer) };
    },
  };
}

export function privateFileRoutes(files: PrivateFiles): Hono {
  const routes = new Hono();
  routes.get(`${FOLDER}:name`, async (c) => {
    const file = await files.read(c.req.path);
    if (!file) return problem(c, 404, { title: 'There is no such file' });
    return c.body(file.bytes, 200, {
      'Content-Type': file.type === 'text/plain' ? 'text/plain; charset=utf-8' : file.type,
      'X-Content-Type-Options': 'nosniff',
      'Cache-Control': 'private, max-age=3600',
    });
  });
  return routes;
}
