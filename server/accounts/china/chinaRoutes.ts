import { Hono } from 'hono';
import { csrf } from 'hono/csrf';

import type { ServerContext } from '../../context';
import { problem } from '../../problem';
import { readFields, textOf } from '../../requestFields';
import { requireUser } from '../../session';
import { openSession } from '../users';
import { redeemTicket } from './accountMerge';
import { createCaptcha } from './captcha';
import { createIdentityCodes } from './identityCodes';
import { oneTapRoutes } from './oneTapRoutes';
import { phoneCodeRoutes } from './phoneCodeRoutes';
import { wechatRoutes } from './wechatRoutes';

/** The China edition's ways to sign in. They stand before the account service, which would take their paths. */
export function chinaRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const captcha = createCaptcha(context.config);
  const codes = createIdentityCodes(context.config);
  for (const path of ['account', 'wechat', 'phone-one-tap']) routes.use(`/api/auth/${path}/*`, csrf());

  routes.route('/', captcha.routes);
  routes.route('/', codes.routes);
  routes.route('/', phoneCodeRoutes(context, captcha));
  routes.route('/', wechatRoutes(context, codes));
  routes.route('/', oneTapRoutes(context, codes));

  routes.post('/api/auth/account/absorb', async (c) => {
    const { id } = await requireUser(c, context);
    const { ticket } = await readFields(c);
    const merged = await redeemTicket(context, textOf(ticket), id);
    if (!merged) {
      const isChinese = c.req.header('X-App-Locale') === 'zh';
      const message = isChinese
        ? '合并请求已过期，请重新获取验证码'
        : 'This offer has expired. Please get a new code and try again.';
      return problem(c, 409, { title: message, message, code: 'MERGE_TICKET_INVALID' });
    }
    if (merged.switched) await openSession(c, context, merged.user);
    return c.json({ switched: merged.switched });
  });
  return routes;
}
