import { randomUUID } from 'node:crypto';

import { Hono } from 'hono';

import type { ServerConfig } from '../../config';
import { textOf } from '../../requestFields';

type IdentityProvider = 'wechat' | 'carrier';

/**
 * WeChat and the carriers tell a server who is behind a code that they gave the app. Neither knows this server, so it
 * gives the codes itself, and only to tests: otherwise nobody can sign in this way.
 */
export function createIdentityCodes({ testControls }: ServerConfig) {
  const identities = new Map<string, string>();
  const keyOf = (provider: string, code: string) => `${provider}:${code}`;

  const routes = new Hono();
  if (testControls) {
    routes.get('/api/auth/test-code/:provider/:identity', (c) => {
      const { provider, identity } = c.req.param();
      const code = randomUUID();
      identities.set(keyOf(provider, code), identity);
      return c.json({ code });
    });
  }

  /** Null for a code that was never given, or used before. */
  function redeem(provider: IdentityProvider, code: unknown): string | null {
    const key = keyOf(provider, textOf(code));
    const identity = identities.get(key) ?? null;
    identities.delete(key);
    return identity;
  }
  return { routes, redeem };
}

export type IdentityCodes = ReturnType<typeof createIdentityCodes>;
