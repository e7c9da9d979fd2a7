import path from 'node:path';

import { type Client, createClient, type InStatement, type InValue } from '@libsql/client';

import type { DocumentKind, DocumentKinds } from './documentKinds';
import { inTurn } from './inTurn';
import { isDiskFull, StartProblem } from './startProblem';

interface StoredDocument<K extends DocumentKind> {
  owner: string;
  id: string;
  value: DocumentKinds[K];
}

/**
 * Everything that belongs to a person or to the server beside the accounts: JSON documents by owner, kind and id.
 * `documentKinds.ts` says what each kind holds. Whatever depends on the stored value goes through `update`.
 */
export interface Documents {
  read<K extends DocumentKind>(owner: string, kind: K, id?: string): Promise<DocumentKinds[K] | null>;
  write<K extends DocumentKind>(owner: string, kind: K, value: DocumentKinds[K], id?: string): Promise<void>;
  /**
   * Changes a document and answers what it holds then. Changes of one document run one after the other, so none is
   * lost. A change that gives back the very value it got writes nothing.
   */
  update<K extends DocumentKind, V extends DocumentKinds[K] | null>(
    owner: string,
    kind: K,
    change: (stored: DocumentKinds[K] | null) => V | Promise<V>,
    id?: string,
  ): Promise<V>;
  remove(owner: string, kind: DocumentKind, id?: string): Promise<void>;
  /** Oldest first. With `firstId` those whose ids come before it are left out, such as older dates. */
  list<K extends DocumentKind>(
    owner: string,
    kind: K,
    firstId?: string,
  ): Promise<{ id: string; value: DocumentKinds[K] }[]>;
  /** Oldest first, for documents that are too large to read them all. */
  listIds(owner: string, kind: DocumentKind): Promise<string[]>;
  /** Those of all owners, oldest first: by id, or by fields of the value that are texts, numbers or truth values. */
  search<K extends DocumentKind>(
    kind: K,
    by: { id?: string; fields?: Partial<DocumentKinds[K]> },
  ): Promise<StoredDocument<K>[]>;
  /** Gives all documents of one owner to another; what the new owner has already stays. */
  moveOwner(from: string, to: string): Promise<void>;
  removeOwner(owner: string): Promise<void>;
  /** For an account that is gone: what requests under way still write for it is dropped, too. */
  forgetOwner(owner: string): Promise<void>;
}

export interface Database {
  /** Its `transaction()` would open a second connection, which the lock keeps out: use `batch()`. */
  client: Client;
  documents: Documents;
}

function isStorable(value: unknown): boolean {
  if (value === null || typeof value !== 'object') return typeof value !== 'function';
  return value instanceof Date || value instanceof ArrayBuffer || ArrayBuffer.isView(value);
}

/** The database's native part ends the whole process over a list or a record. */
function refuseStrangeValues(client: Client): void {
  const execute = client.execute.bind(client) as (statement: InStatement) => ReturnType<Client['execute']>;
  client.execute = async (statement: InStatement | string, args?: unknown) => {
    const whole = typeof statement === 'string' ? { sql: statement, args: args ?? [] } : statement;
    if (!Object.values(whole.args ?? []).every(isStorable)) throw new TypeError('No value for the database');
    return execute(whole as InStatement);
  };
}

/** Opens the database for this process alone: two servers would overwrite each other's changes. */
async function openClient(file: string): Promise<Client> {
  try {
    const client = createClient({ url: `file:${file}` });
    await client.execute('PRAGMA locking_mode = EXCLUSIVE');
    await client.execute('PRAGMA journal_mode = WAL');
    await client.execute('SELECT name FROM sqlite_schema'); // takes the lock, and shows damage
    refuseStrangeValues(client);
    return client;
  } catch (error) {
    if (isDiskFull(error)) throw error;
    const { code, message } = error as Error & { code?: string };
    if (code === 'SQLITE_BUSY') {
      throw new StartProblem(
        `Another server is using ${path.dirname(file)}. Stop it, or give this one a data folder and a port of its ` +
          'own: DATA_DIR=.data-2 PORT=3001 npm start',
      );
    }
    const isDamaged = code === 'SQLITE_NOTADB' || code === 'SQLITE_CORRUPT';
    throw new StartProblem(
      isDamaged
        ? `The database ${file} is damaged. Put a copy from before in its place, or move it away to start anew.`
        : `The database ${file} can't be opened: ${message}`,
    );
  }
}

/** Temporary tables end with the process, and so do the requests that may come late. */
export async function dropLateWrites(client: Client, table: string): Promise<void> {
  await client.batch(
    [
      'CREATE TEMP TABLE IF NOT EXISTS forgotten_owners (owner TEXT PRIMARY KEY)',
      `CREATE TEMP TRIGGER IF NOT EXISTS drop_late_${table} BEFORE INSERT ON main.${table}
        WHEN NEW.owner IN (SELECT owner FROM forgotten_owners) BEGIN SELECT RAISE(IGNORE); END`,
    ],
    'write',
  );
}

export async function openDatabase(dataDir: string): Promise<Database> {
  const file = path.join(dataDir, 'velmarion.db');
  const client = await openClient(file);
  await client.execute(
    `CREATE TABLE IF NOT EXISTS documents (
      owner TEXT NOT NULL, kind TEXT NOT NULL, id TEXT NOT NULL, value TEXT NOT NULL,
      created INTEGER PRIMARY KEY AUTOINCREMENT, UNIQUE (owner, kind, id))`,
  );
  await client.execute('CREATE INDEX IF NOT EXISTS documents_by_kind ON documents (kind, id)');
  await dropLateWrites(client, 'documents');

  async function deleteStored(owner: string, kind: DocumentKind, id: string): Promise<void> {
    await client.execute({
      sql: 'DELETE FROM documents WHERE owner = ? AND kind = ? AND id = ?',
      args: [owner, kind, id],
    });
  }

  const documents: Documents = {
    async read<K extends DocumentKind>(owner: string, kind: K, id = '') {
      const found = await client.execute({
        sql: 'SELECT value FROM documents WHERE owner = ? AND kind = ? AND id = ?',
        args: [owner, kind, id],
      });
      return found.rows[0] ? (JSON.parse(String(found.rows[0].value)) as DocumentKinds[K]) : null;
    },
    async write(owner, kind, value, id = '') {
      await client.execute({
        sql: `INSERT INTO documents (owner, kind, id, value) VALUES (?, ?, ?, ?)
              ON CONFLICT (owner, kind, id) DO UPDATE SET value = excluded.value`,
        args: [owner, kind, id, JSON.stringify(value)],
      });
    },
    async update(owner, kind, change, id = '') {
      return inTurn(JSON.stringify([file, owner, kind, id]), async () => {
        const stored = await documents.read(owner, kind, id);
        const changed = await change(stored);
        if (changed === null) await deleteStored(owner, kind, id);
        else if (changed !== stored) await documents.write(owner, kind, changed, id);
        return changed;
      });
    },
    async remove(owner, kind, id) {
      // A change under way would write the document anew.
      await documents.update(owner, kind, () => null, id);
    },
    async list<K extends DocumentKind>(owner: string, kind: K, firstId = '') {
      const found = await client.execute({
        sql: 'SELECT id, value FROM documents WHERE owner = ? AND kind = ? AND id >= ? ORDER BY created',
        args: [owner, kind, firstId],
      });
      return found.rows.map((row) => ({
        id: String(row.id),
        value: JSON.parse(String(row.value)) as DocumentKinds[K],
      }));
    },
    async listIds(owner, kind) {
      const found = await client.execute({
        sql: 'SELECT id FROM documents WHERE owner = ? AND kind = ? ORDER BY created',
        args: [owner, kind],
      });
      return found.rows.map((row) => String(row.id));
    },
    async search<K extends DocumentKind>(kind: K, { id, fields = {} }: Parameters<Documents['search']>[1]) {
      const conditions: [string, InValue[]][] = [['kind = ?', [kind]]];
      if (id !== undefined) conditions.push(['id = ?', [id]]);
      for (const [name, value] of Object.entries(fields)) {
        conditions.push(['json_extract(value, ?) = ?', [`$."${name}"`, value as InValue]]);
      }
      const found = await client.execute({
        sql: `SELECT owner, id, value FROM documents WHERE ${conditions.map(([sql]) => sql).join(' AND ')}
              ORDER BY created`,
        args: conditions.flatMap(([, args]) => args),
      });
      return found.rows.map((row) => ({
        owner: String(row.owner),
        id: String(row.id),
        value: JSON.parse(String(row.value)) as DocumentKinds[K],
      }));
    },
    async moveOwner(from, to) {
      await client.batch(
        [
          { sql: 'UPDATE OR IGNORE documents SET owner = ? WHERE owner = ?', args: [to, from] },
          { sql: 'DELETE FROM documents WHERE owner = ?', args: [from] },
        ],
        'write',
      );
    },
    async removeOwner(owner) {
      await client.execute({ sql: 'DELETE FROM documents WHERE owner = ?', args: [owner] });
    },
    async forgetOwner(owner) {
      await client.execute({ sql: 'INSERT OR IGNORE INTO forgotten_owners VALUES (?)', args: [owner] });
      await documents.removeOwner(owner);
    },
  };
  return { client, documents };
}
