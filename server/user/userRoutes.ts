import { Hono } from 'hono';
import { z } from 'zod';

import type { UserPreferences } from '../../src/stores/userPreferences';
import { removeAccount } from '../accounts/removeAccount';
import type { ServerContext } from '../context';
import { THAI_PAGE_FONTS } from '../pages/fonts';
import { problem } from '../problem';
import { readFields } from '../requestFields';
import { requireUser } from '../session';

const SCOPES = ['uwe', 'default', 'common', 'rare'] as const;
/** Devices that kept one of these from an early version still send it. */
const OLD_FONT_STYLES = ['sans', 'hand'];

/** Each once, in their order; the further meanings of a word only with its main one. */
function areScopes(scopes: (typeof SCOPES)[number][]): boolean {
  const inOrder = SCOPES.filter((scope) => scopes.includes(scope));
  const hasFurther = scopes.includes('common') || scopes.includes('rare');
  return scopes.length > 0 && scopes.join() === inOrder.join() && (scopes.includes('default') || !hasFurther);
}

const PREFERENCES = {
  language: z.enum(['en', 'zh', 'zh-Hant']),
  theme: z.enum(['light', 'dark', 'system']),
  thaiFontStyle: z.enum([...Object.keys(THAI_PAGE_FONTS), ...OLD_FONT_STYLES]),
  enableVibration: z.boolean(),
  autoAddToWordbook: z.boolean(),
  autoAnalyze: z.boolean(),
  dictionaryPersonalNote: z.string().max(500).nullable(),
  studySenseScopes: z.array(z.enum(SCOPES)).max(SCOPES.length).refine(areScopes),
} satisfies Record<keyof UserPreferences, z.ZodType>;

const ChangedPreferencesSchema = z.object(PREFERENCES).partial();

/** What counts until somebody chooses, where the app has to show it. */
const DEFAULTS = { studySenseScopes: ['default'] } satisfies UserPreferences;

/** A learner's preferences, their consent to the AI features, and their leaving. */
export function userRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const { documents } = context.database;

  routes.get('/api/user/preferences', async (c) => {
    const user = await requireUser(c, context);
    return c.json({ data: { ...DEFAULTS, ...(await documents.read(user.id, 'preferences')) } });
  });
  routes.patch('/api/user/preferences', async (c) => {
    const user = await requireUser(c, context);
    const changed = ChangedPreferencesSchema.safeParse(await readFields(c));
    if (!changed.success) return problem(c, 400, { title: 'These preferences are not valid' });
    const preferences = await documents.update(user.id, 'preferences', (stored) => ({
      ...stored,
      ...changed.data,
    }));
    return c.json({ data: { ...DEFAULTS, ...preferences } });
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
