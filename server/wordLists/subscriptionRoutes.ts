// Joining and leaving word lists.
import { Hono } from 'hono';

import type { ServerContext } from '../context';
import { readLearner } from '../learning/learner';
import { coursePlaces } from '../learning/wordSources';
import { readFields } from '../requestFields';
import { requireUser } from '../session';
import { requireList, studiedLists, subscribe } from './library';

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
    const { list, words } = await requireList(c, context, user.id, c.req.query('wordListId'));
    const learner = await readLearner(context, user.id);
    const others = (await studiedLists(context, user.id)).filter((other) => other.list.id !== list.id);
    const staying = new Set([
      ...(await coursePlaces(learner)).keys(),
      ...others.flatMap((other) => other.words.map((word) => word.globalWordId)),
    ]);
    // Those that the reviews lose with the list.
    const lost = words.filter(
      ({ globalWordId }) => learner.learned.has(globalWordId) && !staying.has(globalWordId),
    );
    return c.json({ learnedCount: lost.length });
  });
  return routes;
}
