/**
 * Google and Apple, played by a page of this very server: "sign in" or "cancel". It knows every browser by a cookie,
 * so nobody can sign in there as somebody else.
 */
import { createHash, randomBytes } from 'node:crypto';

import { expo } from '@better-auth/expo';
import type { BetterAuthPlugin } from 'better-auth';
import { APIError, createAuthEndpoint } from 'better-auth/api';
import { signJWT, verifyJWT } from 'better-auth/crypto';
import { genericOAuth } from 'better-auth/plugins';
import { Hono } from 'hono';
import { getCookie, setCookie } from 'hono/cookie';
import { html } from 'hono/html';
import { z } from 'zod';

import type { ServerConfig } from '../config';
import { problem } from '../problem';
import { placeholderEmail } from './placeholderEmail';

const PROVIDERS = { google: 'Google', apple: 'Apple' } as const;
type ProviderId = keyof typeof PROVIDERS;

const PAGE_PATH = '/api/auth/provider';
const IDENTITY_COOKIE = 'velmarion-provider-identity';
const TOKEN_LIFETIME_S = 300;

/** What an identity token says. The page's codes are such tokens too. */
interface Identity {
  provider: ProviderId;
  id: string;
}

const identityKey = (config: ServerConfig) => `${config.authSecret}:identity`;

async function readIdentity(
  config: ServerConfig,
  provider: ProviderId,
  token = '',
): Promise<Identity | null> {
  const identity = await verifyJWT<Identity>(token, identityKey(config));
  return identity?.provider === provider ? identity : null;
}

/** Apple gives no address away, so its users get one that receives nothing. */
function emailOf({ provider, id }: Identity): string {
  return provider === 'apple' ? placeholderEmail('apple', id) : `${id}@google.example`;
}

/** The providers for sign-in in a browser and by identity token. */
export function socialProviders(config: ServerConfig): BetterAuthPlugin {
  const ids = Object.keys(PROVIDERS) as ProviderId[];
  const plugin = genericOAuth({
    config: ids.map((providerId) => ({
      providerId,
      clientId: 'velmarion',
      authorizationUrl: `http://localhost:${config.port}${PAGE_PATH}/${providerId}`,
      getToken: async ({ code }) => ({ idToken: code }),
      getUserInfo: async ({ idToken }) => {
        const identity = await readIdentity(config, providerId, idToken);
        if (!identity) return null;
        const name = `${PROVIDERS[providerId]} learner`;
        return { id: identity.id, name, email: emailOf(identity), emailVerified: true };
      },
    })),
  });
  return {
    ...plugin,
    async init(context) {
      const registered = await plugin.init(context);
      const socialProviders = registered.context.socialProviders.map((provider) => ({
        ...provider,
        options: {
          ...provider.options,
          verifyIdToken: async (token: string) =>
            (await readIdentity(config, provider.id as ProviderId, token)) !== null,
        },
        // The page must have the name under which the browser reached this server.
        async createAuthorizationURL(data: Parameters<typeof provider.createAuthorizationURL>[0]) {
          const url = await provider.createAuthorizationURL(data);
          return new URL(url.pathname + url.search, data.redirectURI);
        },
      }));
      return { context: { ...registered.context, socialProviders } };
    },
  };
}

/**
 * What the phone app needs beside that. Its browser doesn't share the app's cookies, so sign-in there begins with a
 * page that sets the one that the provider's answer is checked against.
 */
export function phoneApp(): BetterAuthPlugin {
  const query = z.object({ authorizationURL: z.url() });
  const authorizationProxy = createAuthEndpoint(
    '/expo-authorization-proxy',
    { method: 'GET', query },
    async (context) => {
      const url = new URL(context.query.authorizationURL);
      const isOwnPage = url.origin === new URL(context.context.baseURL).origin;
      const state = url.searchParams.get('state');
      if (!isOwnPage || !url.pathname.startsWith(`${PAGE_PATH}/`) || !state) {
        throw new APIError('BAD_REQUEST', { message: 'Invalid authorizationURL' });
      }
      const cookie = context.context.createAuthCookie('state', { maxAge: 300 });
      await context.setSignedCookie(cookie.name, state, context.context.secret, cookie.attributes);
      throw context.redirect(url.href);
    },
  );
  // The library's own proxy leads to secure pages on other hosts only.
  return { ...expo(), endpoints: { expoAuthorizationProxy: authorizationProxy } };
}

export function providerPageRoutes(config: ServerConfig): Hono {
  const routes = new Hono();
  routes.on(['GET', 'POST'], `${PAGE_PATH}/:provider`, async (c) => {
    const provider = c.req.param('provider') as ProviderId;
    const here = new URL(c.req.url);
    const back = here.searchParams.get('redirect_uri');
    const isKnown = Object.hasOwn(PROVIDERS, provider);
    if (!isKnown || back !== `${here.origin}/api/auth/callback/${provider}`) {
      return problem(c, 400, { title: 'This is no sign-in of this server' });
    }
    const name = PROVIDERS[provider];
    if (c.req.method === 'GET') {
      return c.html(
        html`<!doctype html>
          <html lang="en">
            <meta charset="utf-8" />
            <meta name="viewport" content="width=device-width" />
            <title>${name}</title>
            <style>
              body {
                font: 16px system-ui;
                max-width: 20rem;
                margin: 20vh auto;
                padding: 1rem;
                text-align: center;
              }
              button {
                font: inherit;
                width: 100%;
                padding: 0.75rem;
                margin-top: 0.75rem;
              }
            </style>
            <h1>${name}</h1>
            <p>Velmarion asks who you are.</p>
            <form method="post">
              <button name="answer" value="sign-in">Sign in</button>
              <button name="answer" value="cancel">Cancel</button>
            </form>
          </html>`,
      );
    }

    const answer = new URL(back);
    answer.searchParams.set('state', here.searchParams.get('state') ?? '');
    if ((await c.req.parseBody()).answer !== 'sign-in') {
      answer.searchParams.set('error', 'access_denied');
      return c.redirect(answer.href, 303);
    }
    const secret = getCookie(c, IDENTITY_COOKIE) ?? randomBytes(16).toString('hex');
    // The address shows the id, which must not tell the cookie.
    const id = createHash('sha256').update(secret).digest('hex').slice(0, 16);
    setCookie(c, IDENTITY_COOKIE, secret, {
      path: PAGE_PATH,
      httpOnly: true,
      sameSite: 'Lax',
      maxAge: 365 * 24 * 3600,
    });
    answer.searchParams.set('code', await signJWT({ provider, id }, identityKey(config), TOKEN_LIFETIME_S));
    return c.redirect(answer.href, 303);
  });
  return routes;
}
