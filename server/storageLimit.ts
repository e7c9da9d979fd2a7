// What one learner may store on the server, in all. Nothing that is stored is ever deleted for it.
import type { Client } from '@libsql/client';

/** Years of photos, recordings and talks. */
export const MOST_STORED_BYTES = 500_000_000;

export class StorageFull extends Error {}

/** Fails with StorageFull when the owner has no room for so many bytes more. */
export type RequireRoom = (owner: string, bytes?: number) => Promise<void>;

export async function openStorageLimit(client: Client, mostBytes: number): Promise<RequireRoom> {
  // With the sizes in indexes, adding them up reads neither files nor documents.
  await client.batch(
    [
      'CREATE INDEX IF NOT EXISTS private_files_by_size ON private_files (owner, length(bytes))',
      'CREATE INDEX IF NOT EXISTS documents_by_size ON documents (owner, octet_length(value))',
    ],
    'write',
  );
  return async (owner, bytes = 0) => {
    const { rows } = await client.execute({
      sql: `SELECT (SELECT total(length(bytes)) FROM private_files WHERE owner = ?1)
                   + (SELECT total(octet_length(value)) FROM documents WHERE owner = ?1) AS stored`,
      args: [owner],
    });
    if (Number(rows[0].stored) + bytes > mostBytes) throw new StorageFull();
  };
}
