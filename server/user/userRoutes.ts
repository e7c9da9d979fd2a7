import { Hono } from 'hono';

import type { ServerContext } from '../context';
import { requireUser } from '../session';

/** A learner's preferences and consent to the AI features. */
export function userRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const { documents } = context.database;

  routes.get('/api/user/preferences', async (c) => {
    const user = await requireUser(c, context);
    return c.json({ data: (await documents.read(user.id, 'preferences')) ?? {} });
  });
  routes.patch('/api/user/preferences', async (c) => {
    const user = await requireUser(c, context);
    const changed = await c.req.json<Record<string, unknown>>();
    const preferences = { ...(await documents.read<object>(user.id, 'preferences')), ...changed };
    await documents.write(user.id, 'preferences', preferences);
    return c.json({ data: preferences });
  });

  routes.get('/api/user/ai-consent', async (c) => {
    const user = await requireUser(c, context);
    const consentedAt = await documents.read<string>(user.id, 'ai-consent');
    return c.json({ success: true, data: { consented: consentedAt !== null, consentedAt } });
  });
  routes.post('/api/user/ai-consent', async (c) => {
    const user = await requireUser(c, context);
    await documents.write(user.id, 'ai-consent', new Date().toISOString());
    return c.json({ success: true });
  });
  routes.delete('/api/user/ai-consent', async (c) => {
    const user = await requireUser(c, context);
    await documents.remove(user.id, 'ai-consent');
    return c.json({ success: true });
  });
  return routes;
}
