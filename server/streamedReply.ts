import type { Context } from 'hono';
import { stream } from 'hono/streaming';

const PIECE_BYTES = 40;
const PIECE_PAUSE_MS = 20;

/**
 * Sends a value's JSON text the way a model writes: piece by piece. Pieces may end inside a character. The type must
 * not be that of JSON, which clients read as a whole.
 */
export function streamJson(c: Context, value: unknown): Response {
  const bytes = new TextEncoder().encode(JSON.stringify(value));
  c.header('Content-Type', 'text/plain; charset=utf-8');
  c.header('Cache-Control', 'no-cache, no-transform');
  return stream(c, async (reply) => {
    for (let sent = 0; sent < bytes.length && !reply.aborted; sent += PIECE_BYTES) {
      await reply.write(bytes.subarray(sent, sent + PIECE_BYTES));
      await reply.sleep(PIECE_PAUSE_MS);
    }
  });
}
