// Drawn pictures of words. To add one, add it to scripts/drawings.ts.
import { readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';

import { Hono } from 'hono';

import { problem } from '../problem';

const FOLDER = join(__dirname, 'pictures');
const PATH = '/media/pictures/';

const drawnWords = new Set(readdirSync(FOLDER).map((file) => basename(file, '.webp')));

/** The picture's path on this server, or null for a word without one. */
export function pictureOf(wordId: string): string | null {
  return drawnWords.has(wordId) ? `${PATH}${wordId}.webp` : null;
}

export function pictureRoutes(): Hono {
  const routes = new Hono();
  routes.get(`${PATH}:file`, (c) => {
    const wordId = basename(c.req.param('file'), '.webp');
    if (!drawnWords.has(wordId)) {
      return problem(c, 404, {
        title: 'No such picture',
        detail: 'This word has no picture.',
        code: 'NOT_FOUND',
      });
    }
    return c.body(readFileSync(join(FOLDER, `${wordId}.webp`)), 200, {
      'Content-Type': 'image/webp',
      'Access-Control-Allow-Origin': '*',
      'Cache-Control': 'public, max-age=86400',
    });
  });
  return routes;
}
