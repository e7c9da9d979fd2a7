import type { Context } from 'hono';
import { HTTPException } from 'hono/http-exception';

import type { ServerContext } from './context';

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
  return user;
}
