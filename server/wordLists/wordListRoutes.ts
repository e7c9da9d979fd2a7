import { type Context, Hono } from 'hono';

import type { WordList } from '../../src/features/wordLists/types';
import type { ServerContext } from '../context';
import { problem } from '../problem';
import { requireUser } from '../session';
import { openWordLists, type StoredWordList } from './wordLists';

const MAX_NAME_LENGTH = 100;
const MAX_DESCRIPTION_LENGTH = 500;

/** A list of the learner's own, as replies give it. */
export function toWordList(list: StoredWordList): WordList {
  const { id, name, nameZh, nameEn, description, isPublic, words } = list;
  return {
    id,
    name,
    nameZh,
    nameEn,
    description,
    isPublic,
    isOfficial: false,
    isOwner: true,
    isSubscribed: true,
    wordCount: words.length,
    learnedCount: 0,
    dueReviewCount: 0,
  };
}

function refuse(c: Context, text: string): Response {
  return problem(c, 400, { title: text, error: text });
}

export function wordListRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const wordLists = openWordLists(context);

  routes.post('/api/word-lists', async (c) => {
    const user = await requireUser(c, context);
    const body = await c.req.json<Record<string, unknown>>();
    const name = typeof body.name === 'string' ? body.name.trim() : '';
    const description = typeof body.description === 'string' ? body.description.trim() : '';
    if (!name) return refuse(c, 'The word list needs a name');
    if (name.length > MAX_NAME_LENGTH) return refuse(c, 'The name is too long');
    if (description.length > MAX_DESCRIPTION_LENGTH) return refuse(c, 'The description is too long');
    const list = await wordLists.create(user.id, {
      name,
      nameZh: body.inputLocale === 'en' ? null : name,
      nameEn: body.inputLocale === 'en' ? name : null,
      description: description || null,
      isPublic: body.isPublic === true,
    });
    return c.json({ data: toWordList(list) });
  });
  return routes;
}
