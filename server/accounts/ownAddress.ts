/**
 * Anybody can sign up with anybody's address. Whoever confirms it is its owner: what opened the account before ends
 * then. Only a password that was typed in the same browser stays, as it is the owner's own.
 */
import type { GenericEndpointContext } from 'better-auth';
import { isAPIError } from 'better-auth/api';
import { parseSigned } from 'hono/utils/cookie';

import type { ServerConfig } from '../config';
import type { Database } from '../database';
import { textOf } from '../requestFields';
import { isPlaceholderEmail } from './placeholderEmail';

/** Holds the ids of the accounts whose password was typed, the latest first. Phones keep only cookies that begin like this. */
const COOKIE = 'better-auth.password_typed';
const MOST_ACCOUNTS = 10;
/** Browsers keep no cookie longer. */
const COOKIE_LIFETIME_S = 400 * 24 * 3600;

async function typedAccounts(headers: Headers | undefined, secret: string): Promise<string[]> {
  const { [COOKIE]: ids } = await parseSigned(headers?.get('cookie') ?? '', secret, COOKIE);
  return ids ? ids.split('.') : [];
}

/** Whose password a request had right, though the address still has to be confirmed. */
async function unconfirmedAccount(
  { path, body, context }: GenericEndpointContext,
  answer: unknown,
): Promise<string | null> {
  if (path === '/sign-up/email') {
    return isAPIError(answer) ? null : (answer as { user: { id: string } }).user.id;
  }
  const isRefused = isAPIError(answer) && answer.body?.code === 'EMAIL_NOT_VERIFIED';
  if (path !== '/sign-in/email' || !isRefused) return null;
  return (await context.internalAdapter.findUserByEmail(textOf(body.email).toLowerCase()))?.user.id ?? null;
}

/** For the end of every request. */
export async function noteTypedPassword(ctx: GenericEndpointContext, answer: unknown): Promise<void> {
  const accountId = await unconfirmedAccount(ctx, answer);
  if (!accountId) return;
  const others = (await typedAccounts(ctx.headers, ctx.context.secret)).filter((id) => id !== accountId);
  const ids = [accountId, ...others].slice(0, MOST_ACCOUNTS).join('.');
  await ctx.setSignedCookie(COOKIE, ids, ctx.context.secret, {
    path: '/api/auth',
    httpOnly: true,
    sameSite: 'lax',
    maxAge: COOKIE_LIFETIME_S,
  });
}

/** Signing in with a code confirms the address, too: the library then deletes all ways in, and asks before each. */
export async function isToBeEnded(
  { userId }: { userId: string },
  ctx: GenericEndpointContext | null,
): Promise<boolean> {
  if (ctx?.path !== '/sign-in/email-otp') return true;
  return !(await typedAccounts(ctx.headers, ctx.context.secret)).includes(userId);
}

interface AddressOwner {
  id: string;
  email: string;
  emailVerified: boolean;
}

/** For the moment before an address counts as confirmed. */
export function endEarlierAccess({ authSecret }: ServerConfig, { client }: Database) {
  return async ({ id, email, emailVerified }: AddressOwner, request?: Request): Promise<void> => {
    // Who signed up by phone had nothing to confirm until now.
    if (emailVerified || isPlaceholderEmail(email)) return;
    if ((await typedAccounts(request?.headers, authSecret)).includes(id)) return;
    await client.batch(
      [
        { sql: 'DELETE FROM account WHERE userId = ?', args: [id] },
        { sql: 'DELETE FROM session WHERE userId = ?', args: [id] },
      ],
      'write',
    );
  };
}

/** Links for a new password that were sent to the address before. */
export async function dropPasswordLinks({ client }: Database, userId: string): Promise<void> {
  await client.execute({
    sql: "DELETE FROM verification WHERE value = ? AND identifier LIKE 'reset-password:%'",
    args: [userId],
  });
}
