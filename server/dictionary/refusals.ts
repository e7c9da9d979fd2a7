import type { Context } from 'hono';

import { problem } from '../problem';

export function refuse(c: Context, title: string, code: string): Response {
  return problem(c, 400, { title, code });
}

export function unknownWord(c: Context): Response {
  return problem(c, 404, { title: 'This word is not in the dictionary', code: 'WORD_NOT_FOUND' });
}
