import { Hono } from 'hono';
import { z } from 'zod';

import type { UserPreferences } from '../../src/stores/userPreferences';
import { removeAccount } from '../accounts/removeAccount';
import type { ServerContext } from '../context';
import { problem } from '../problem';
import { readFields } from '../requestFields';
import { requireUser } from '../session';

const PREFERENCES = {
  language: z.enum(['en', 'zh', 'zh-Hant']),
  theme: z.enum(['light', 'dark', 'system']),
  thaiFontStyle: z.string().max(50),
  enableVibration: z.boolean(),
  autoAddToWordbook: z.boolean(),
  autoAnalyze: z.boolean(),
  dictionaryPersonalNote: z.string().max(10_000).nullable(),
  studySenseScopes: z.array(z.enum(['uwe', 'default', 'common', 'rare'])),
} satisfies Record<keyof UserPreferences, z.ZodType>;

const ChangedPreferencesSchema = z.object(PREFERENCES).partial();

/** A learner's preferences, their consent to the AI features, and their leaving. */
export function userRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const { documents } = context.database;

  routes.get('/api/user/preferences', async (c) => {
    const user = await requireUser(c, context);
    return c.json({ data: (await documents.read(user.id, 'preferences')) ?? {} });
  });
  routes.patch('/api/user/preferences', async (c) => {
    const user = await requireUser(c, context);
    const changed = ChangedPreferencesSchema.safeParse(await readFields(c));
    if (!changed.success) return problem(c, 400, { title: 'These preferences are not valid' });
    const preferences = await documents.update(user.id, 'preferences', (stored) => ({
      ...stored,
      ...changed.data,
    }));
    return c.json({ data: preferences });
  });

  routes.get('/api/user/ai-consent', async (c) => {
    const user = await requireUser(c, context);
    const consentedAt = await documents.read(user.id, 'ai-consent');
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

  routes.delete('/api/user/delete-account', async (c) => {
    const user = await requireUser(c, context);
    await removeAccount(context, user.id);
    return c.json({ success: true });
  });
  return routes;
}
