import type { Context } from 'hono';

export type Fields = Record<string, unknown>;

const MOST_LEVELS = 100;

const isTooDeep = (value: unknown, levels = MOST_LEVELS): boolean =>
  typeof value === 'object' &&
  value !== null &&
  (levels === 0 || Object.values(value).some((inner) => isTooDeep(inner, levels - 1)));

/** What a request's JSON body holds by name. One that is no record holds nothing. */
export async function readFields(c: Context): Promise<Fields> {
  const body: unknown = await c.req.json();
  // Lists in lists in lists can be read, but not written again.
  if (isTooDeep(body)) throw new SyntaxError('Too many levels');
  return typeof body === 'object' && body !== null ? (body as Fields) : {};
}

/** The one file of an upload; null for a form without one, or no form at all. */
export async function readFile(c: Context): Promise<File | null> {
  const form = await c.req.formData().catch(() => null);
  const file = form?.get('file');
  return file instanceof File ? file : null;
}

/** Trimmed and composed; empty for anything but a text. Half a character would break the addresses that it gets into. */
export function textOf(field: unknown): string {
  return typeof field === 'string' ? field.toWellFormed().normalize('NFC').trim() : '';
}

/** A page, a limit or another count from 1; the usual one for anything else. */
export function countOf(field: unknown, usual: number, most = Number.MAX_SAFE_INTEGER): number {
  const count = typeof field === 'string' || typeof field === 'number' ? Math.floor(Number(field)) : 0;
  return count >= 1 ? Math.min(count, most) : usual;
}
