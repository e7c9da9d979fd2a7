// What photos have in common: how they arrive, and how those that are kept are listed.
import type { Context } from 'hono';

import { fileType, type PrivateFileType } from '../privateFiles';
import { refusal } from '../refusal';
import { countOf } from '../requestFields';
import { TEXTS } from './texts';

const LARGEST_PAGE = 50;
const USUAL_PAGE = 20;

/** The bytes of a picture that came as base64 text. */
export function readPicture(c: Context, base64: unknown, allowed: readonly PrivateFileType[]): Buffer {
  const bytes = Buffer.from(typeof base64 === 'string' ? base64 : '', 'base64');
  if (!fileType(bytes, allowed)) throw refusal(c, 400, TEXTS.noPicture);
  return bytes;
}

/** The page that a request asks for. A cursor is the id of the last item that the app has. */
export function pageOf<T extends { id: string }>(c: Context, items: T[]) {
  const start = items.findIndex(({ id }) => id === c.req.query('cursor')) + 1;
  const end = start + countOf(c.req.query('limit'), USUAL_PAGE, LARGEST_PAGE);
  const page = items.slice(start, end);
  return { page, nextCursor: end < items.length ? page.at(-1)!.id : null };
}
