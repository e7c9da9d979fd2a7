import { randomInt } from 'node:crypto';

import { LibsqlDialect } from '@libsql/kysely-libsql';
import { betterAuth } from 'better-auth';
import { APIError, createAuthMiddleware } from 'better-auth/api';
import { getMigrations } from 'better-auth/db/migration';
import { bearer, emailOTP, phoneNumber } from 'better-auth/plugins';

import type { ServerConfig } from '../config';
import type { Database } from '../database';
import { sendCode } from '../outbox';

/** Nine digits, the first of them not a zero: what people tell each other. */
function newPublicId(): string {
  return String(randomInt(100_000_000, 1_000_000_000));
}

function authOptions(config: ServerConfig, database: Database) {
  return {
    database: { dialect: new LibsqlDialect({ client: database.client }), type: 'sqlite' as const },
    secret: config.authSecret,
    basePath: '/api/auth',
    // Phones reach this machine under whatever name it has in their network.
    baseURL: { allowedHosts: ['*'], fallback: `http://localhost:${config.port}`, protocol: 'http' as const },
    trustedOrigins: (request?: Request) => {
      const own = request ? [new URL(request.url).origin] : [];
      return [...own, ...config.allowedOrigins, 'velmarion://', 'velmarioncn://'];
    },
    emailAndPassword: { enabled: true, requireEmailVerification: true, autoSignIn: false },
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
      user: {
        create: {
          before: async (user: Record<string, unknown>) => ({
            data: { phoneNumberVerified: false, ...user, publicId: newPublicId() } as never,
          }),
        },
      },
    },
    plugins: [
      bearer(),
      emailOTP({
        sendVerificationOTP: async ({ email, otp }) => sendCode(email, otp),
        disableSignUp: true,
        expiresIn: 600,
        allowedAttempts: 5,
      }),
      phoneNumber({
        sendOTP: ({ phoneNumber: number, code }) => sendCode(number, code),
        signUpOnVerification: {
          getTempEmail: (number) => `${number.replace('+', '')}@phone.velmarion.invalid`,
          getTempName: (number) => number.slice(-4),
        },
      }),
    ],
    hooks: {
      // The library hides whether an address is known. This app tells it, so that nobody waits for a code that never comes.
      before: createAuthMiddleware(async (ctx) => {
        const email = String(ctx.body?.email ?? '').toLowerCase();
        if (ctx.path === '/sign-up/email') {
          if (await ctx.context.internalAdapter.findUserByEmail(email)) {
            throw new APIError('UNPROCESSABLE_ENTITY', {
              code: 'USER_ALREADY_EXISTS',
              message: 'User already exists',
            });
          }
        }
        if (ctx.path === '/email-otp/send-verification-otp') {
          if (!(await ctx.context.internalAdapter.findUserByEmail(email))) {
            throw new APIError('NOT_FOUND', { code: 'USER_NOT_FOUND', message: 'User not found' });
          }
        }
      }),
    },
  };
}

function createAuth(config: ServerConfig, database: Database) {
  return betterAuth(authOptions(config, database));
}

export type Auth = ReturnType<typeof createAuth>;

export async function openAuth(config: ServerConfig, database: Database): Promise<Auth> {
  const { runMigrations } = await getMigrations(authOptions(config, database));
  await runMigrations();
  return createAuth(config, database);
}
