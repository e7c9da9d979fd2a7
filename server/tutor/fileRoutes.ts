// Pictures and documents that learners send to Tiko.
import { Hono } from 'hono';

import { allowLargeBody } from '../bodySize';
import type { ServerContext } from '../context';
import type { PrivateFileType } from '../privateFiles';
import { refusal } from '../refusal';
import { readFile, textOf } from '../requestFields';
import { requireUser } from '../session';
import { deleteUnsentFiles, findFile, keepFile } from './sentFiles';
import { TEXTS } from './texts';

const UPLOAD_PATH = '/api/conversation/upload';
const MOST_BYTES = 10_485_760;
const LONGEST_NAME = 200;
const PICTURES: readonly PrivateFileType[] = ['image/jpeg', 'image/png', 'image/webp', 'image/gif'];
const DOCUMENTS: readonly PrivateFileType[] = ['application/pdf', 'text/plain'];

/** Some pictures are named after another picture type than theirs. */
function typesFor(declared: string): readonly PrivateFileType[] {
  const type = declared.split(';')[0].trim().toLowerCase();
  return PICTURES.some((picture) => picture === type)
    ? PICTURES
    : DOCUMENTS.filter((known) => known === type);
}

/** Phones send it percent-encoded. */
function readName(name: string): string {
  try {
    return textOf(decodeURIComponent(name));
  } catch {
    return textOf(name);
  }
}

export function fileRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  // The file and the form around it.
  allowLargeBody(UPLOAD_PATH, 11);

  routes.post(UPLOAD_PATH, async (c) => {
    const user = await requireUser(c, context);
    const file = await readFile(c);
    if (!file || file.size === 0) throw refusal(c, 400, TEXTS.fileContent, 'invalid_content');
    if (file.size > MOST_BYTES) throw refusal(c, 413, TEXTS.fileTooLarge, 'too_large');
    const allowed = typesFor(file.type);
    if (allowed.length === 0) throw refusal(c, 415, TEXTS.fileType, 'unsupported_type');
    await deleteUnsentFiles(context, user.id);
    const name = readName(file.name).slice(0, LONGEST_NAME).toWellFormed();
    const kept = await keepFile(context, user.id, name, Buffer.from(await file.arrayBuffer()), allowed);
    if (!kept) throw refusal(c, 400, TEXTS.fileContent, 'invalid_content');
    return c.json(kept);
  });

  routes.get('/api/conversation/file', async (c) => {
    const user = await requireUser(c, context);
    const file = await findFile(context, user.id, c.req.query('key') ?? '');
    if (!file) throw refusal(c, 404, TEXTS.noFile);
    return c.redirect(new URL(file.path, c.req.url).href);
  });
  return routes;
}
