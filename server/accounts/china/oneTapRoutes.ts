import { Hono } from 'hono';

import type { ServerContext } from '../../context';
import { problem } from '../../problem';
import { readFields } from '../../requestFields';
import { createPhoneUser, findUserByPhone, openSession } from '../users';
import type { IdentityCodes } from './identityCodes';

/** Signing in with the phone's own number, which the carrier tells. */
export function oneTapRoutes(context: ServerContext, codes: IdentityCodes): Hono {
  const routes = new Hono();

  // Without a contract no carrier answers; tests bring a carrier of their own, which wants no real secret.
  routes.get('/api/auth/phone-one-tap/config', (c) =>
    c.json({ available: context.config.testControls, secret: context.config.testControls ? 'test' : '' }),
  );

  routes.post('/api/auth/phone-one-tap/sign-in', async (c) => {
    const phoneNumber = codes.redeem('carrier', (await readFields(c)).accessToken);
    if (!phoneNumber) {
      const isChinese = c.req.header('X-Locale') === 'zh';
      const message = isChinese ? '运营商无法验证该号码' : 'The carrier could not verify this number';
      return problem(c, 400, { title: message, message, code: 'ONE_TAP_TOKEN_INVALID' });
    }
    const known = await findUserByPhone(context, phoneNumber);
    const user = known ?? (await createPhoneUser(context, phoneNumber));
    return c.json({ isNewUser: known === null, ...(await openSession(c, context, user)) });
  });
  return routes;
}
