import type { Context } from 'hono';
import { setSignedCookie } from 'hono/cookie';

import type { ServerContext } from '../context';
import { placeholderEmail } from './placeholderEmail';

export interface AccountUser {
  id: string;
  name: string;
  email: string;
  emailVerified: boolean;
  createdAt: Date;
  publicId: string;
  phoneNumber: string | null;
  phoneNumberVerified: boolean;
  wechatVerified: boolean;
}

export async function findUser({ auth }: ServerContext, id: string): Promise<AccountUser | null> {
  const { internalAdapter } = await auth.$context;
  return (await internalAdapter.findUserById(id)) as AccountUser | null;
}

export async function findUserByPhone(
  { auth }: ServerContext,
  phoneNumber: string,
): Promise<AccountUser | null> {
  const { adapter } = await auth.$context;
  return adapter.findOne<AccountUser>({
    model: 'user',
    where: [{ field: 'phoneNumber', value: phoneNumber }],
  });
}

export async function createPhoneUser({ auth }: ServerContext, phoneNumber: string): Promise<AccountUser> {
  const { internalAdapter } = await auth.$context;
  const newUser = {
    email: placeholderEmail('phone', phoneNumber.replace('+', '')),
    emailVerified: false,
    name: phoneNumber.slice(-4),
    phoneNumber,
    phoneNumberVerified: true,
  };
  const user = await internalAdapter.createUser(newUser, { method: 'phone-number' });
  return user as unknown as AccountUser;
}

/** What other learners see; empty for somebody whose only name is a part of their phone number or e-mail address. */
export async function publicName(context: ServerContext, userId: string): Promise<string> {
  const user = await findUser(context, userId);
  const isFromAddress = user?.phoneNumber?.endsWith(user.name) || user?.email?.startsWith(`${user.name}@`);
  return !user || isFromAddress ? '' : user.name;
}

/** Signs the caller in, as the library's own routes do, and gives what they answer. */
export async function openSession(c: Context, { auth }: ServerContext, user: AccountUser) {
  const { internalAdapter, authCookies, secret, sessionConfig } = await auth.$context;
  const { token } = await internalAdapter.createSession(user.id);
  const { name, attributes } = authCookies.sessionToken;
  await setSignedCookie(c, name, token, secret, {
    path: attributes.path,
    httpOnly: true,
    secure: attributes.secure,
    sameSite: 'Lax',
    maxAge: sessionConfig.expiresIn,
  });
  return { token, user };
}
