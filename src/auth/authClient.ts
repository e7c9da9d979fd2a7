/**
 * The app's one way to the server's account service. Hold `authClient` and its operations freely: each use reaches the
 * current client, which is built anew when the server's address or the language changes.
 */
import { emailOTPClient, phoneNumberClient } from 'better-auth/client/plugins';
import { createAuthClient, useStore } from 'better-auth/react';
import { useSyncExternalStore } from 'react';

import { i18n } from '@/locales/i18n';
import { getLocale } from '@/locales/localeStore';
import { getAppScheme } from '@/platform/appRegion';
import { CLIENT_BUILD_NUMBER, CLIENT_VERSION } from '@/platform/clientVersion';
import { takeEarlySession } from '@/platform/earlySession/earlySession';
import { getApiBase } from '@/platform/serverAddress';
import { readSettings } from '@/platform/settings/settings';
import { createCredentialPlugins } from '@/platform/socialBrowser/socialBrowser';
import { withTimeout } from '@/platform/withTimeout';
import { isAbortError } from '@/services/sendRequest';

import { ALL_SIGN_IN_PATHS, type SessionQuery, sessionTokenPlugin } from './sessionTokenPlugin';

export type { AuthSession, SessionQuery } from './sessionTokenPlugin';

/** Of what the device keeps of a session. */
export const STORAGE_PREFIX = 'velmarion';

type AuthClient = ReturnType<typeof buildClient>;

let cached: { client: AuthClient; apiBase: string; locale: string } | null = null;
const rebuildListeners = new Set<() => void>();

function buildClient(apiBase: string, locale: string) {
  return createAuthClient({
    baseURL: apiBase,
    fetchOptions: {
      customFetchImpl: lateBoundFetch,
      headers: {
        'X-App-Version': CLIENT_VERSION.appVersion,
        'X-App-Build': CLIENT_BUILD_NUMBER,
        'X-App-Channel': readSettings().releaseChannel ?? 'dev',
        'X-App-Locale': locale,
        'X-App-Platform': CLIENT_VERSION.platform,
      },
    },
    plugins: [
      ...createCredentialPlugins({
        scheme: getAppScheme(),
        storagePrefix: STORAGE_PREFIX,
        server: apiBase,
        signInPaths: ALL_SIGN_IN_PATHS,
      }),
      emailOTPClient(),
      phoneNumberClient(),
      sessionTokenPlugin(),
    ],
  });
}

export function ensureClient(): AuthClient {
  const apiBase = getApiBase();
  const locale = getLocale();
  if (cached?.apiBase !== apiBase || cached.locale !== locale) {
    cached = { client: buildClient(apiBase, locale), apiBase, locale };
    // Not at once: the first use after a change may be a component that is rendering.
    queueMicrotask(() => rebuildListeners.forEach((listener) => listener()));
  }
  return cached.client;
}

/** As long as for the rest of the app. The library itself would wait for ever, and the sign-in button turn with it. */
const LONGEST_WAIT_MS = 30_000;

/** Looks the platform's fetch up at each call, since start-up may wrap it after the client is built. */
export async function lateBoundFetch(input: RequestInfo | URL, init?: RequestInit): Promise<Response> {
  try {
    const reply = await withTimeout(
      takeEarlySession(input, init) ?? globalThis.fetch(input, init),
      LONGEST_WAIT_MS,
      () => new TypeError('The server gave no answer'),
    );
    // Such as a hotel's own sign-in page. The library would hand it on as a success, and as the session.
    const isPage = reply.headers.get('content-type')?.startsWith('text/html');
    if (reply.ok && isPage) throw new TypeError("A web page came in place of the server's answer");
    return reply;
  } catch (error) {
    // The sign-in forms show the message, and the platform's own is English and says nothing to a learner.
    // Phones give their failures no name of its own, not even that of a cancelled call.
    if (isAbortError(error) || init?.signal?.aborted) throw error;
    throw new TypeError(i18n.t('common:networkError'), { cause: error });
  }
}

export const authClient = new Proxy({} as AuthClient, {
  get: (_, property) => Reflect.get(ensureClient(), property),
});

/** An operation, or a group of them, that finds its client anew at each use. */
function lateBound<Name extends 'signIn' | 'signUp' | 'signOut' | 'getSession'>(
  name: Name,
): AuthClient[Name] {
  const current = () => ensureClient()[name] as (...args: unknown[]) => unknown;
  return new Proxy(() => {}, {
    get: (_, property) => Reflect.get(current(), property),
    apply: (_, __, args) => current()(...args),
  }) as unknown as AuthClient[Name];
}

export const signIn = lateBound('signIn');
export const signUp = lateBound('signUp');
export const signOut = lateBound('signOut');
export const getSession = lateBound('getSession');

/** The session query as a hook. It goes over to a new client by itself. */
export function useSession(): SessionQuery {
  const client = useSyncExternalStore(subscribeToRebuilds, ensureClient, ensureClient);
  return useStore(client.$store.atoms.session) as unknown as SessionQuery;
}

/** Fetches the session ahead of the first component that asks for it. Returns what ends the watch. */
export function watchSession(): () => void {
  return ensureClient().$store.atoms.session.subscribe(() => {});
}

function subscribeToRebuilds(listener: () => void): () => void {
  rebuildListeners.add(listener);
  return () => void rebuildListeners.delete(listener);
}

export function getSessionToken(): string | null {
  return ensureClient().getSessionToken();
}

/**
 * Rejects at once when the session is observed, idle and still the previous one: start a fetch first, by a sign-in or
 * by `notifySessionChanged`.
 */
export function waitForSessionToken(previousToken: string | null, timeoutMs: number): Promise<string> {
  return ensureClient().waitForSessionToken(previousToken, timeoutMs);
}

/** For changes that only the server knows of: the session is fetched again. */
export function notifySessionChanged(): void {
  ensureClient().notifySessionChanged();
}

/** The next use builds a new client. */
export function resetAuthClient(): void {
  cached = null;
}
