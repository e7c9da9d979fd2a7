import { randomInt } from 'node:crypto';

import { LibsqlDialect } from '@libsql/kysely-libsql';
import { betterAuth, type GenericEndpointContext } from 'better-auth';
import { APIError, createAuthMiddleware, getSessionFromCtx, isAPIError } from 'better-auth/api';
import { getMigrations } from 'better-auth/db/migration';
import { bearer, emailOTP, oauthPopup, phoneNumber } from 'better-auth/plugins';

import { CALLER_ADDRESS_HEADER } from '../callerAddress';
import type { ServerConfig } from '../config';
import type { Database } from '../database';
import { textOf } from '../requestFields';
import { sendCode } from './outbox';
import { dropPasswordLinks, endEarlierAccess, isToBeEnded, noteTypedPassword } from './ownAddress';
import { isPlaceholderEmail, placeholderEmail } from './placeholderEmail';
import { phoneApp, socialProviders } from './socialProviders';

/** Nine digits, the first of them not a zero: what people tell each other. */
function newPublicId(): string {
  return String(randomInt(100_000_000, 1_000_000_000));
}

/** Links bear this machine's own name: anybody can ask for somebody else's link, under a name of their choice. */
function linkSender({ port }: ServerConfig) {
  return async ({ user, url }: { user: { email: string }; url: string }): Promise<void> => {
    const { pathname, search } = new URL(url);
    sendCode(user.email, `http://localhost:${port}${pathname}${search}`);
  };
}

const CODE_LIFETIME_S = 600;
const MAX_NAME_LENGTH = 100;
const MAX_PICTURE_LENGTH = 2000;

/** What the library would store as it comes. */
function refuseInvalidFields(body: Record<string, unknown>): void {
  const isText = (field: unknown, maxLength: number) =>
    field === undefined || field === null || (typeof field === 'string' && field.length <= maxLength);
  if (body.name === null || !isText(body.name, MAX_NAME_LENGTH) || !isText(body.image, MAX_PICTURE_LENGTH)) {
    throw new APIError('BAD_REQUEST', { code: 'INVALID_PROFILE', message: 'Invalid name or picture' });
  }
  // Such an account would keep out the owner of the phone number that the address is made of.
  if ([body.email, body.newEmail].some((email) => typeof email === 'string' && isPlaceholderEmail(email))) {
    throw new APIError('BAD_REQUEST', { code: 'INVALID_EMAIL', message: 'Invalid email' });
  }
}

function authOptions(config: ServerConfig, database: Database) {
  return {
    database: { dialect: new LibsqlDialect({ client: database.client }), type: 'sqlite' as const },
    secret: config.authSecret,
    basePath: '/api/auth',
    // Without a base address each request brings its own: phones reach this machine under whatever name it has in their
    // network. Any other way to allow that makes the library trust every site.
    trustedOrigins: (request?: Request) => {
      const own = request ? [new URL(request.url).origin] : [];
      return [...own, ...config.allowedOrigins, 'velmarion://', 'velmarioncn://'];
    },
    emailAndPassword: {
      enabled: true,
      requireEmailVerification: true,
      autoSignIn: false,
      revokeSessionsOnPasswordReset: true,
      sendResetPassword: linkSender(config),
    },
    emailVerification: {
      // The app asks for codes instead.
      sendOnSignUp: false,
      sendOnSignIn: false,
      sendVerificationEmail: linkSender(config),
      beforeEmailVerification: endEarlierAccess(config, database),
    },
    // Phone accounts have no password here. These codes are never sent, so only somebody who guesses them could use one.
    disabledPaths: [
      '/sign-in/phone-number',
      '/phone-number/request-password-reset',
      '/phone-number/reset-password',
    ],
    logger: { level: 'error' as const }, // it would warn of the missing base address
    advanced: {
      useSecureCookies: false,
      disableOriginCheck: false, // unless told, the library doesn't look under NODE_ENV=test
      ipAddress: { ipAddressHeaders: [CALLER_ADDRESS_HEADER] },
    },
    rateLimit: {
      enabled: !config.testControls,
      window: 60,
      max: 200,
      customRules: { '/email-otp/send-verification-otp': { window: 60, max: 5 } },
    },
    user: {
      additionalFields: {
        publicId: { type: 'string' as const, required: false, input: false },
        wechatVerified: { type: 'boolean' as const, required: false, defaultValue: false, input: false },
      },
    },
    databaseHooks: {
      account: { delete: { before: isToBeEnded } },
      user: {
        create: {
          before: async (user: Record<string, unknown>) => {
            // Whoever signs up with a code gives no name.
            const name = user.name || String(user.email).split('@')[0];
            return { data: { phoneNumberVerified: false, ...user, name, publicId: newPublicId() } as never };
          },
        },
        update: {
          after: async ({ id }: { id: string }, ctx: GenericEndpointContext | null) => {
            if (ctx?.path === '/email-otp/change-email') await dropPasswordLinks(database, id);
          },
        },
      },
    },
    plugins: [
      bearer(),
      phoneApp(),
      oauthPopup(),
      socialProviders(config),
      emailOTP({
        sendVerificationOTP: async ({ email, otp }) => sendCode(email, otp),
        expiresIn: CODE_LIFETIME_S,
        allowedAttempts: 5,
        // Whoever mistypes a code a few times must still get in with the right one within the same minute.
        rateLimit: { window: 60, max: 10 },
        changeEmail: { enabled: true },
      }),
      phoneNumber({
        sendOTP: ({ phoneNumber: number, code }) => sendCode(number, code),
        signUpOnVerification: {
          getTempEmail: (number) => placeholderEmail('phone', number.replace('+', '')),
          getTempName: (number) => number.slice(-4),
        },
      }),
    ],
    hooks: {
      // The library hides whether an address is known. This app tells it, so that nobody waits for a code that never comes.
      before: createAuthMiddleware(async (ctx) => {
        refuseInvalidFields(ctx.body ?? {});
        const email = textOf(ctx.body?.email).toLowerCase();
        if (ctx.path === '/sign-up/email') {
          if (await ctx.context.internalAdapter.findUserByEmail(email)) {
            throw new APIError('UNPROCESSABLE_ENTITY', {
              code: 'USER_ALREADY_EXISTS',
              message: 'User already exists',
            });
          }
        }
        if (ctx.path === '/sign-in/email') {
          const found = await ctx.context.internalAdapter.findUserByEmail(email, { includeAccounts: true });
          if (found && !found.accounts.some(({ providerId }) => providerId === 'credential')) {
            const isChinese = ctx.headers?.get('X-App-Locale') === 'zh';
            throw new APIError('UNAUTHORIZED', {
              code: 'SOCIAL_ACCOUNT_NO_PASSWORD',
              message: isChinese
                ? '该账号没有密码，请使用验证码或注册时的方式登录'
                : 'This account has no password. Sign in with a code, or the way you signed up.',
            });
          }
        }
        // A code for signing in makes the account of whoever has none.
        if (ctx.path === '/email-otp/send-verification-otp' && ctx.body?.type !== 'sign-in') {
          if (!(await ctx.context.internalAdapter.findUserByEmail(email))) {
            throw new APIError('NOT_FOUND', { code: 'USER_NOT_FOUND', message: 'User not found' });
          }
        }
      }),
      after: createAuthMiddleware(async (ctx) => {
        await noteTypedPassword(ctx, ctx.context.returned);
        // To an address that is taken the library sends nothing and says that it did. With a code its owner learns why the
        // address can't be had, and nobody else does.
        if (ctx.path !== '/email-otp/request-email-change' || isAPIError(ctx.context.returned)) return;
        const { internalAdapter } = ctx.context;
        const email = textOf(ctx.body?.newEmail).toLowerCase();
        const session = await getSessionFromCtx(ctx);
        if (!session || !(await internalAdapter.findUserByEmail(email))) return;
        const code = String(randomInt(1_000_000)).padStart(6, '0');
        await internalAdapter.createVerificationValue({
          identifier: `change-email-otp-${session.user.id}:${email}`,
          value: `${code}:0`,
          expiresAt: new Date(Date.now() + CODE_LIFETIME_S * 1000),
        });
        sendCode(email, code);
      }),
    },
  };
}

function createAuth(config: ServerConfig, database: Database) {
  return betterAuth(authOptions(config, database));
}

export type Auth = ReturnType<typeof createAuth>;

export async function openAuth(config: ServerConfig, database: Database): Promise<Auth> {
  // The phone builds' setting, which the library would take for the address of every request.
  delete process.env.BASE_URL;
  const { runMigrations } = await getMigrations(authOptions(config, database));
  await runMigrations();
  return createAuth(config, database);
}
