import type { Context } from 'hono';

export type Fields = Record<string, unknown>;

/** What a request's JSON body holds by name. One that is no record holds nothing. */
export async function readFields(c: Context): Promise<Fields> {
  const body: unknown = await c.req.json();
  return typeof body === 'object' && body !== null ? (body as Fields) : {};
}

/** Trimmed and composed; empty for anything but a text. */
export function textOf(field: unknown): string {
  return typeof field === 'string' ? field.normalize('NFC').trim() : '';
}
