// Joining and leaving word lists.
import { Hono } from 'hono';

import type { ServerContext } from '../context';
import { learnedWords } from '../learning/learnedWords';
import { readFields } from '../requestFields';
import { requireUser } from '../session';
import { requireList, subscribe } from './library';

export function subscriptionRoutes(context: ServerContext): Hono {
  const routes = new Hono();

  routes.post('/api/word-lists/public', async (c) => {
    const user = await requireUser(c, context);
    const found = await requireList(c, context, user.id, (await readFields(c)).listId);
    await subscribe(context, user.id, found, true);
    return c.json({ success: true });
  });
  routes.delete('/api/subscriptions', async (c) => {
    const user = await requireUser(c, context);
    const found = await requireList(c, context, user.id, c.req.query('wordListId'));
    await subscribe(context, user.id, found, false);
    return c.json({ success: true });
  });
  routes.get('/api/subscriptions/impact', async (c) => {
    const user = await requireUser(c, context);
    const { words } = await requireList(c, context, user.id, c.req.query('wordListId'));
    const learned = await learnedWords(context, user.id);
    return c.json({ learnedCount: words.filter((word) => learned.has(word.globalWordId)).length });
  });
  return routes;
}
