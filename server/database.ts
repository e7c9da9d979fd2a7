import path from 'node:path';

import { type Client, createClient } from '@libsql/client';

/**
 * Everything that belongs to a person or to the server beside the accounts: JSON documents by owner, kind and id.
 * A feature picks a kind of its own and needs no tables.
 */
export interface Documents {
  read<T>(owner: string, kind: string, id?: string): Promise<T | null>;
  write<T>(owner: string, kind: string, value: T, id?: string): Promise<void>;
  remove(owner: string, kind: string, id?: string): Promise<void>;
  /** Oldest first. */
  list<T>(owner: string, kind: string): Promise<{ id: string; value: T }[]>;
  /** Gives all documents of one owner to another; what the new owner has already stays. */
  moveOwner(from: string, to: string): Promise<void>;
}

export interface Database {
  client: Client;
  documents: Documents;
}

export async function openDatabase(dataDir: string): Promise<Database> {
  const client = createClient({ url: `file:${path.join(dataDir, 'velmarion.db')}` });
  await client.execute('PRAGMA journal_mode = WAL');
  await client.execute(
    `CREATE TABLE IF NOT EXISTS documents (
      owner TEXT NOT NULL, kind TEXT NOT NULL, id TEXT NOT NULL, value TEXT NOT NULL,
      created INTEGER PRIMARY KEY AUTOINCREMENT, UNIQUE (owner, kind, id))`,
  );

  const documents: Documents = {
    async read<T>(owner: string, kind: string, id = '') {
      const found = await client.execute({
        sql: 'SELECT value FROM documents WHERE owner = ? AND kind = ? AND id = ?',
        args: [owner, kind, id],
      });
      return found.rows[0] ? (JSON.parse(String(found.rows[0].value)) as T) : null;
    },
    async write(owner, kind, value, id = '') {
      await client.execute({
        sql: `INSERT INTO documents (owner, kind, id, value) VALUES (?, ?, ?, ?)
              ON CONFLICT (owner, kind, id) DO UPDATE SET value = excluded.value`,
        args: [owner, kind, id, JSON.stringify(value)],
      });
    },
    async remove(owner, kind, id = '') {
      await client.execute({
        sql: 'DELETE FROM documents WHERE owner = ? AND kind = ? AND id = ?',
        args: [owner, kind, id],
      });
    },
    async list<T>(owner: string, kind: string) {
      const found = await client.execute({
        sql: 'SELECT id, value FROM documents WHERE owner = ? AND kind = ? ORDER BY created',
        args: [owner, kind],
      });
      return found.rows.map((row) => ({ id: String(row.id), value: JSON.parse(String(row.value)) as T }));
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
  };
  return { client, documents };
}
