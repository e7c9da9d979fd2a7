import { Hono } from 'hono';

import { CALLER_ADDRESS_HEADER, callerAddress } from '../../callerAddress';
import type { ServerContext } from '../../context';
import { problem } from '../../problem';
import { readFields, textOf } from '../../requestFields';
import { requireUser } from '../../session';
import { findUserByPhone } from '../users';
import { offerMerge } from './accountMerge';
import type { Captcha } from './captcha';

const MAINLAND_MOBILE = /^\+861[3-9]\d{9}$/;

/** The library's codes that the app knows by another name. */
const CODES_FOR_APP: Record<string, string> = {
  TOO_MANY_ATTEMPTS: 'OTP_LOCKED',
  // A locked or used code is gone; what helps is the same as with an old one.
  OTP_NOT_FOUND: 'OTP_EXPIRED',
};

/** The app reads what is wrong out of the message. */
function refusal(body: { code?: string } | undefined, status: number) {
  const code = body?.code ?? (status === 429 ? 'TOO_MANY_REQUESTS' : 'VERIFY_FAILED');
  const codeForApp = CODES_FOR_APP[code] ?? code;
  return { code: codeForApp, message: codeForApp };
}

/** Codes by SMS: sent after a captcha, taken for signing in or for binding a number. */
export function phoneCodeRoutes(context: ServerContext, captcha: Captcha): Hono {
  const { auth } = context;
  const routes = new Hono();

  routes.post('/api/phone-otp/send', async (c) => {
    const { phoneNumber, captchaVerifyParam } = await readFields(c);
    if (!MAINLAND_MOBILE.test(textOf(phoneNumber))) {
      return problem(c, 400, { title: 'This is no mainland mobile number', code: 'INVALID_PHONE_NUMBER' });
    }
    if (!captcha.isPassed(captchaVerifyParam)) {
      return problem(c, 400, { title: 'The security check was not passed', code: 'CAPTCHA_FAILED' });
    }
    // By way of the handler, which also counts the requests of each caller.
    const request = new Request(new URL('/api/auth/phone-number/send-otp', c.req.url), {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', [CALLER_ADDRESS_HEADER]: callerAddress(c) },
      body: JSON.stringify({ phoneNumber }),
    });
    const { ok, status } = await auth.handler(request);
    if (ok) return c.json({ success: true });
    if (status === 429) return problem(c, 429, { title: 'Too many codes', code: 'TOO_MANY_REQUESTS' });
    return problem(c, 503, { title: 'The code could not be sent', code: 'OTP_SEND_UNAVAILABLE' });
  });

  // Would send codes without a captcha.
  routes.all('/api/auth/phone-number/send-otp', (c) => problem(c, 404, { title: 'Not found' }));

  routes.post('/api/auth/phone-number/verify', async (c, next) => {
    // The library reads the request itself.
    const sent = (await c.req.raw.clone().json()) ?? {};
    if (sent.updatePhoneNumber === true) {
      const phoneNumber = textOf(sent.phoneNumber);
      const user = await requireUser(c, context);
      const owner = await findUserByPhone(context, phoneNumber);
      if (owner && owner.id !== user.id) {
        // Only who holds the number may learn whose it is.
        const check = await auth.api.consumePhoneNumberOTP({
          body: { phoneNumber, code: textOf(sent.code) },
          asResponse: true,
        });
        if (!check.ok) return Response.json(refusal(await check.json(), check.status), check);
        const offer = await offerMerge(context, user.id, owner);
        return c.json({ ...refusal({ code: 'PHONE_NUMBER_EXIST' }, 409), ...offer }, 409);
      }
    }
    await next();
    const { ok, status } = c.res;
    if (!ok) c.res = Response.json(refusal(await c.res.json(), status), { status });
  });
  return routes;
}
