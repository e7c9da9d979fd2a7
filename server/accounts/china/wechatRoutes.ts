import { type Context, Hono } from 'hono';

import type { ServerContext } from '../../context';
import { readFields } from '../../requestFields';
import { currentUser } from '../../session';
import { placeholderEmail } from '../placeholderEmail';
import { type AccountUser, openSession } from '../users';
import type { IdentityCodes } from './identityCodes';

const PROVIDER = 'wechat';

/** The app reads the reason from `error` here. */
const refuse = (c: Context, status: 400 | 401 | 409, error: string) => c.json({ error }, status);

export function wechatRoutes(context: ServerContext, codes: IdentityCodes): Hono {
  const routes = new Hono();

  async function findOwner(accountId: string): Promise<AccountUser | null> {
    const { internalAdapter } = await context.auth.$context;
    const owner = await internalAdapter.findAccountOwnerByKey({ providerId: PROVIDER, accountId });
    return owner?.kind === 'owned' ? (owner.user as unknown as AccountUser) : null;
  }

  routes.post('/api/auth/wechat/mobile', async (c) => {
    const accountId = codes.redeem(PROVIDER, (await readFields(c)).code);
    if (!accountId) return refuse(c, 400, 'WECHAT_CODE_INVALID');
    const known = await findOwner(accountId);
    if (known) return c.json(await openSession(c, context, known));

    const { internalAdapter } = await context.auth.$context;
    const email = placeholderEmail(PROVIDER, accountId);
    if (await internalAdapter.findUserByEmail(email)) {
      return refuse(c, 409, 'WECHAT_PLACEHOLDER_EMAIL_TAKEN');
    }
    const newUser = { email, emailVerified: false, name: 'WeChat learner', wechatVerified: true };
    const { user } = await internalAdapter.createOAuthUser(newUser, { providerId: PROVIDER, accountId });
    return c.json(await openSession(c, context, user as unknown as AccountUser));
  });

  routes.post('/api/auth/wechat/mobile/link', async (c) => {
    const { code, expectedUserId } = await readFields(c);
    const user = await currentUser(c, context);
    if (!user || user.id !== expectedUserId) return refuse(c, 401, 'UNAUTHORIZED');
    const accountId = codes.redeem(PROVIDER, code);
    if (!accountId) return refuse(c, 400, 'WECHAT_CODE_INVALID');
    const owner = await findOwner(accountId);
    if (owner && owner.id !== user.id) return refuse(c, 409, 'WECHAT_ACCOUNT_ALREADY_LINKED');
    const { internalAdapter } = await context.auth.$context;
    if (!owner) await internalAdapter.linkAccount({ userId: user.id, providerId: PROVIDER, accountId });
    await internalAdapter.updateUser(user.id, { wechatVerified: true });
    return c.json({ status: true, wechatVerified: true });
  });
  return routes;
}
