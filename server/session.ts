import { setImmediate as nextTurn } from 'node:timers/promises';

import type { Context } from 'hono';
import { tryGetContext } from 'hono/context-storage';
import { HTTPException } from 'hono/http-exception';

import { setTimeZone } from './clock';
import type { ServerContext } from './context';
import { inTurn } from './inTurn';

export interface SignedInUser {
  id: string;
  email: string;
  name: string;
}

export async function currentUser(c: Context, { auth }: ServerContext): Promise<SignedInUser | null> {
  const session = await auth.api.getSession({ headers: c.req.raw.headers });
  return session?.user ?? null;
}

/** The signed-in user, or a 401 to the caller. */
export async function requireUser(c: Context, context: ServerContext): Promise<SignedInUser> {
  const user = await currentUser(c, context);
  if (!user) throw new HTTPException(401, { message: 'Please sign in' });
  setAsker(c, user.id);
  setTimeZone(user.id, c.req.header('X-Time-Zone'));
  await letOthersIn();
  return user;
}

/** For requests without a session, such as those for sounds: the address that they come from. */
export function setAsker(c: Context, asker: string): void {
  c.set('asker', asker);
}

/** For whom the request under way is answered. What costs something is counted by it, without being told by each caller. */
export function whoAsks(): string {
  return tryGetContext<{ Variables: { asker?: string } }>()?.get('asker') ?? '';
}

/**
 * Between pieces of work that take longer than a few milliseconds. Of all that one asker has under way, a single piece is done
 * before everybody else has had a turn.
 */
export const letOthersIn = (): Promise<void> => inTurn(`turn ${whoAsks()}`, () => nextTurn());
