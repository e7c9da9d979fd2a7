/**
 * On the web the credential is a cookie that no script can read or delete. The session token is only known while the
 * page lives.
 */
import type { BetterAuthClientPlugin } from 'better-auth/client';
import { createSignInPopup } from 'better-auth/client/plugins';

import { sha256Hex } from '../requestSigner/hmac';
import type { CreateCredentialPlugins, LeaveCredential } from './types';

/** What providers and the pop-up window say when the user turned back. */
const TURNED_BACK = ['access_denied', 'user_cancelled_authorize', 'POPUP_CLOSED'];

type GetActions = NonNullable<BetterAuthClientPlugin['getActions']>;
type SocialSignIn = { provider: string; callbackURL?: string; idToken?: { token: string } };

const signedOutKey = (storagePrefix: string, server: string) => `${storagePrefix}.signed-out.${server}`;

/** Names the server that somebody signed in to since the last change of servers. Nothing before the first change. */
const signedInKey = (storagePrefix: string) => `${storagePrefix}.signed-in-at`;

function noteSignIn(key: string, server: string): void {
  if (localStorage.getItem(key) !== null) localStorage.setItem(key, server);
}

/**
 * A page can't delete its cookies, and cookies ignore ports. So after a change of servers none are sent until somebody
 * signs in at the new one, but for a sign-out that it still has to be told of.
 */
function createCookieGuard(
  storagePrefix: string,
  server: string,
  signInPaths: string[],
): BetterAuthClientPlugin {
  const key = signedInKey(storagePrefix);
  const isSignIn = (address: string) => signInPaths.some((path) => address.endsWith(path));
  return {
    id: 'velmarion-cookie-guard',
    fetchPlugins: [
      {
        id: 'velmarion-cookie-guard',
        name: 'Cookie guard',
        async init(url, options) {
          const isSignedInHere = [null, server].includes(localStorage.getItem(key));
          const endsSession =
            url.endsWith('/get-session') &&
            localStorage.getItem(signedOutKey(storagePrefix, server)) !== null;
          if (isSignedInHere || endsSession || isSignIn(url)) return { url, options };
          return { url, options: { ...options, credentials: 'omit' } };
        },
        hooks: {
          onResponse({ request, response }) {
            if (response.ok && isSignIn(new URL(request.url).pathname)) noteSignIn(key, server);
            return response;
          },
        },
      },
    ],
  };
}

export const leaveCredential: LeaveCredential = async (storagePrefix) => {
  const key = signedInKey(storagePrefix);
  const lastServer = localStorage.getItem(key);
  if (lastServer) {
    // Its cookie took the place of those of the other servers on that machine: there is no session left to end with them.
    const { protocol, hostname } = new URL(lastServer);
    const ofMachine = signedOutKey(storagePrefix, `${protocol}//${hostname}`);
    const isOther = (name: string) =>
      name.startsWith(ofMachine) && name !== signedOutKey(storagePrefix, lastServer);
    Object.keys(localStorage)
      .filter(isOther)
      .forEach((name) => localStorage.removeItem(name));
  }
  localStorage.setItem(key, '');
};

const createPopupSignIn = (onOpen: () => void): BetterAuthClientPlugin => ({
  id: 'velmarion-popup-sign-in',
  getActions: ($fetch, $store, options) => {
    const notifySessionSignal = () => $store.notify('$sessionSignal');
    const openPopup = createSignInPopup({ $fetch, options, notifySessionSignal });
    return {
      signIn: {
        async social({ provider, callbackURL, idToken }: SocialSignIn) {
          if (idToken) {
            return $fetch('/sign-in/social', { method: 'POST', body: { provider, callbackURL, idToken } });
          }
          onOpen();
          const reply = await openPopup({ provider, callbackURL });
          // The window closes itself after a sign-in too, and that may be noticed before its message arrives.
          if (reply.error?.code === 'POPUP_CLOSED') notifySessionSignal();
          return TURNED_BACK.includes(reply.error?.code ?? '') ? { data: null, error: null } : reply;
        },
      },
    } satisfies ReturnType<GetActions>;
  },
});

let currentToken: string | null = null;

/**
 * Remembers a sign-out that the server hasn't confirmed, by a hash of the session's token. Without this, a sign-out
 * without network would be undone by the next reload, since the cookie is still there.
 */
function createSignOutMark(key: string): BetterAuthClientPlugin {
  return {
    id: 'velmarion-sign-out-mark',
    fetchPlugins: [
      {
        id: 'velmarion-sign-out-mark',
        name: 'Sign-out mark',
        async init(url, options) {
          if (!url.endsWith('/sign-out') || currentToken === null) return { url, options };
          localStorage.setItem(key, sha256Hex(currentToken));
          return { url, options: { ...options, ...byToken(currentToken, options?.headers) } };
        },
        hooks: {
          async onResponse({ request, response }) {
            const { origin, pathname } = new URL(request.url);
            if (!response.ok) return response;
            if (pathname.endsWith('/sign-out')) localStorage.removeItem(key);
            if (!pathname.endsWith('/get-session')) return response;

            const reply: { session?: { token?: string } } | null = await response.clone().json();
            currentToken = reply?.session?.token ?? null;
            const mark = localStorage.getItem(key);
            if (mark === null) return response;
            if (currentToken === null || sha256Hex(currentToken) !== mark) {
              localStorage.removeItem(key);
              return response;
            }
            const address = origin + pathname.replace(/get-session$/, 'sign-out');
            const signOut = await fetch(address, {
              method: 'POST',
              body: '{}',
              ...byToken(currentToken, { 'Content-Type': 'application/json' }),
            });
            if (!signOut.ok) return signOut;
            localStorage.removeItem(key);
            currentToken = null;
            return new Response('null', { headers: { 'Content-Type': 'application/json' } });
          },
        },
      },
    ],
  };
}

/**
 * Names the session to end by its token instead of the cookie: another tab may have signed somebody else in
 * meanwhile, and a late reply must not delete their cookie.
 */
function byToken(token: string, headers?: object): { credentials: 'omit'; headers: Record<string, string> } {
  return { credentials: 'omit', headers: { ...headers, Authorization: `Bearer ${token}` } };
}

export const createCredentialPlugins: CreateCredentialPlugins = ({ storagePrefix, server, signInPaths }) => [
  // The provider's window has the cookies anyway.
  createPopupSignIn(() => noteSignIn(signedInKey(storagePrefix), server)),
  createCookieGuard(storagePrefix, server, signInPaths),
  createSignOutMark(signedOutKey(storagePrefix, server)),
];
