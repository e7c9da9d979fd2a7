/** Lets flows that must act on a new session at once wait for its token. */
import { type BetterAuthClientPlugin, getGlobalBroadcastChannel } from 'better-auth/client';

import type { SessionUser } from '@/stores/authStore';

import { expectSession } from './sessionArrival';

export interface AuthSession {
  session: { token: string };
  user: SessionUser;
}

interface SessionError {
  status?: number;
  message?: string;
}

/** The authentication client's observable answer to "who is signed in?". */
export interface SessionQuery {
  data: AuthSession | null;
  /** No answer yet. */
  isPending: boolean;
  isRefetching: boolean;
  error: SessionError | null;
  refetch(): Promise<void>;
}

export interface SessionAtom {
  /** How many listen. */
  readonly lc: number;
  get(): SessionQuery;
  /** Calls the listener at once, and again for every later state. */
  subscribe(listener: (state: SessionQuery) => void): () => void;
}

/** Requests after which the library asks for the session by itself. */
const SIGN_IN_PATHS = ['/sign-in/email', '/sign-in/email-otp', '/phone-number/verify'];
/** Raw requests that open a session: the library doesn't know them. */
const RAW_SIGN_IN_PATHS = ['/sign-in/social', '/wechat/mobile', '/phone-one-tap/sign-in', '/account/absorb'];

/** How the addresses end of all requests that open a session. */
export const ALL_SIGN_IN_PATHS = [...SIGN_IN_PATHS, ...RAW_SIGN_IN_PATHS];

export function sessionTokenPlugin() {
  let notifySessionChanged = () => {};
  return {
    id: 'velmarion-session-token',
    getActions(_fetch, $store) {
      const query = $store.atoms.session as unknown as SessionAtom;
      notifySessionChanged = () => $store.notify('$sessionSignal');
      return {
        getSessionToken: () => query.get().data?.session.token ?? null,
        notifySessionChanged,
        waitForSessionToken: (previousToken: string | null, timeoutMs: number) =>
          waitForAtomToken(query, previousToken, timeoutMs),
      };
    },
    fetchPlugins: [
      {
        id: 'velmarion-session-token',
        name: 'Session token',
        hooks: {
          onSuccess({ request }) {
            const { pathname } = new URL(request.url);
            const isAmong = (paths: string[]) => paths.some((path) => pathname.endsWith(path));
            if (isAmong(ALL_SIGN_IN_PATHS)) {
              expectSession();
              tellOtherTabs();
            }
            if (isAmong(RAW_SIGN_IN_PATHS)) notifySessionChanged();
          },
        },
      },
    ],
  } satisfies BetterAuthClientPlugin;
}

/** The library tells them only of sign-outs: they would go on asking for a sign-in. */
function tellOtherTabs(): void {
  getGlobalBroadcastChannel().post({ event: 'session', data: { trigger: 'getSession' }, clientId: '' });
}

/** The first session token that differs from the previous one. */
export function waitForAtomToken(
  query: SessionAtom,
  previousToken: string | null,
  timeoutMs: number,
): Promise<string> {
  return new Promise((resolve, reject) => {
    // An unobserved query shows an old state first and only then begins to fetch.
    const wasObserved = query.lc > 0;
    let fetchSeen = false;
    let lastError: SessionError | null = null;
    let settled = false;
    let unsubscribe: (() => void) | undefined;

    function settle(finish: () => void): void {
      if (settled) return;
      settled = true;
      clearTimeout(timer);
      unsubscribe?.();
      finish();
    }

    const timer = setTimeout(() => {
      const cause = lastError ? ` lastError ${describeSessionError(lastError)}` : '';
      settle(() => reject(new Error(`SESSION_TOKEN_TIMEOUT after ${timeoutMs}ms${cause}`)));
    }, timeoutMs);

    unsubscribe = query.subscribe(({ data, error, isPending, isRefetching }) => {
      if (error) lastError = error;
      const token = data?.session.token;
      if (token && token !== previousToken) settle(() => resolve(token));
      else if (isRefetching) fetchSeen = true;
      else if (!isPending && (fetchSeen || wasObserved)) {
        let cause = token ? 'SESSION_TOKEN_UNCHANGED' : 'SESSION_MISSING';
        if (error) cause = `SESSION_FETCH_FAILED ${describeSessionError(error)}`;
        settle(() => reject(new Error(cause)));
      }
    });
    if (settled) unsubscribe();
  });
}

export function describeSessionError({ status, message = '' }: SessionError): string {
  return `status=${status} ${message}`.trim();
}
