/**
 * Who is signed in. A failed session call never signs anybody out: the last good answer holds until the server gives
 * another one, or until the user or a 401 ends it here.
 */
import { createContext, type ReactNode, useContext, useEffect, useRef, useState } from 'react';

import { isCnRegion } from '@/platform/appRegion';
import { subscribeAppState } from '@/platform/appState/appState';
import { googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { subscribeOtherTabs } from '@/platform/otherTabs';
import { setOnConsentRequired, setOnUnauthorized, tokenBridge } from '@/services/apiClient';
import { authLogger, identifyPostHogUser, resetPostHogUser } from '@/services/telemetry';
import { requestConsent, useAiConsentStore } from '@/stores/aiConsentStore';
import { useAuthStore } from '@/stores/authStore';
import { forgetUserState } from '@/stores/userChange';

import { requiresPhoneBinding, signOut as signOutOnServer } from './accountService';
import { type AuthSession, type SessionQuery, useSession as useSessionQuery } from './authClient';
import { isSessionExpected, noteSessionAnswer, noteSessionFailure } from './sessionArrival';
import { configureGoogleSignin } from './socialSignIn';

/** How old the server's own session cache may make the user record. */
const FORCED_FETCH_INTERVAL_MS = 600_000;

export interface SessionContextValue {
  /** Null while signed out or not yet known. */
  token: string | null;
  isLoading: boolean;
  /** The server has answered at least once; never false again. */
  isResolved: boolean;
  /** The last session call failed. */
  sessionFailed: boolean;
  refetchSession: () => Promise<void>;
  /** China edition: a session from an earlier run whose user never verified a phone number. It is being ended. */
  isUnboundRestoredSession: boolean;
  signOut: () => Promise<void>;
}

const SessionContext = createContext<SessionContextValue>({
  token: null,
  isLoading: true,
  isResolved: false,
  sessionFailed: false,
  refetchSession: async () => {},
  isUnboundRestoredSession: false,
  signOut: async () => {},
});

export function useSession(): SessionContextValue {
  return useContext(SessionContext);
}

export function SessionProvider({ children }: { children: ReactNode }) {
  const query = useSessionQuery();
  const [signedOutToken, setSignedOutToken] = useState<string | null>(null);
  const { session, token, restoredToken } = useSessionInForce(query, signedOutToken);
  const confirmedToken = useUserRecord(session, restoredToken);
  useApiHandlers(setSignedOutToken);
  useArrivalWatch(query);
  useAnalyticsIdentity(session);

  const signOut = () => signOutHere(setSignedOutToken);
  const needsBinding = useAuthStore((state) => requiresPhoneBinding(state.user));
  const isUnboundRestoredSession = isCnRegion() && token !== null && token === restoredToken && needsBinding;
  const discardedToken = useRef<string | null>(null);
  useEffect(() => {
    if (!isUnboundRestoredSession || confirmedToken !== token || discardedToken.current === token) return;
    discardedToken.current = token;
    authLogger.info('Discarding restored CN session without a verified phone number');
    signOut().catch((error: Error) => {
      authLogger.error('signOut of unbound restored session failed', { errorMessage: error.message });
    });
  }, [isUnboundRestoredSession, confirmedToken, token]);

  const value: SessionContextValue = {
    token,
    isLoading: query.isPending,
    isResolved: restoredToken !== undefined,
    sessionFailed: Boolean(query.error),
    refetchSession: query.refetch,
    isUnboundRestoredSession,
    signOut,
  };
  return <SessionContext value={value}>{children}</SessionContext>;
}

/** `restoredToken` is the one that the first good answer brought; undefined before it. */
function useSessionInForce(query: SessionQuery, signedOutToken: string | null) {
  // The bridge must hold the token before any effect or handler of this very render runs, so nothing may be skipped.
  'use no memo';
  const [lastGood, setLastGood] = useState<AuthSession | null>(null);
  const [firstToken, setFirstToken] = useState<string | null | undefined>(undefined);
  const [heldBack, setHeldBack] = useState<AuthSession | null>(null);

  const isAnswer = !query.isPending && !query.error;
  const known = isAnswer ? (query.data ?? null) : lastGood;
  // Another tab changed the account. Nobody is signed in for a moment, which closes the last learner's screens: what they
  // hold would be shown and sent under the new name.
  const wasSignedIn = lastGood?.session.token !== signedOutToken;
  const isTakenOver = wasSignedIn && isOtherPerson(known, lastGood) && !isSessionExpected();
  const isHeldBack = known !== null && (isTakenOver || known === heldBack);
  const session = isHeldBack || known?.session.token === signedOutToken ? null : known;
  const token = session?.session.token ?? null;
  const restoredToken = isAnswer && firstToken === undefined ? token : firstToken;
  if (known !== lastGood) setLastGood(known);
  if (isTakenOver) setHeldBack(known);
  if (restoredToken !== firstToken) setFirstToken(restoredToken);
  tokenBridge.set(token);

  useEffect(() => {
    if (!heldBack) return;
    const timer = setTimeout(() => setHeldBack(null));
    return () => clearTimeout(timer);
  }, [heldBack]);

  const { error } = query;
  const hasFailed = Boolean(error);
  useEffect(() => {
    if (!hasFailed) return;
    authLogger.warn('get-session failed, keeping last-good session', {
      status: error?.status,
      errorMessage: error?.message,
      hadSession: known !== null,
    });
    // Once for each run of failures.
  }, [hasFailed]);
  return { session, token, restoredToken };
}

function isOtherPerson(session: AuthSession | null, last: AuthSession | null): boolean {
  return Boolean(session?.user && last?.user && session.user.id !== last.user.id);
}

/**
 * Keeps what belongs to the user in step with the session. Answers the restored token once the server has sent the
 * user record for it anew.
 */
function useUserRecord(session: AuthSession | null, restoredToken: string | null | undefined): string | null {
  const token = session?.session.token ?? null;
  const userId = session?.user?.id;
  const previous = useRef<{ token: string | null; userId?: string }>({ token: null });
  const lastForcedFetch = useRef(0);
  const [confirmedToken, setConfirmedToken] = useState<string | null>(null);

  async function fetchUser(force: boolean, confirms: boolean): Promise<void> {
    if (force) lastForcedFetch.current = Date.now();
    const isLoaded = await useAuthStore.getState().fetchUser(force);
    if (isLoaded && confirms && token === restoredToken) setConfirmedToken(token);
  }

  useEffect(() => {
    const { token: oldToken, userId: oldUserId } = previous.current;
    previous.current = { token, userId };
    if (token === null) {
      forgetUser();
      return;
    }
    const isFirst = oldToken === null;
    const isNewToken = oldToken !== token;
    const areUsersKnown = oldUserId !== undefined && userId !== undefined;
    const isOtherUser = areUsersKnown && oldUserId !== userId;
    // A token that replaces another may be anybody's until both users are known.
    if (isOtherUser || (isNewToken && !isFirst && !areUsersKnown)) forgetUser();
    // The record that the device kept may be older than the last sign-out.
    const keptUser = useAuthStore.getState().user;
    if (keptUser && userId !== undefined && keptUser.id !== userId) useAuthStore.getState().clear();

    void fetchUser(isNewToken || isOtherUser || userId === undefined, isFirst);
    void useAiConsentStore.getState().fetchConsent();
  }, [token, userId]);

  useEffect(() => {
    if (token === null) return;
    return subscribeAppState((state) => {
      if (state !== 'active') return;
      const force = Date.now() - lastForcedFetch.current > FORCED_FETCH_INTERVAL_MS;
      void fetchUser(force, force);
    });
  }, [token]);

  useEffect(() => {
    if (token === null) return;
    return subscribeOtherTabs(useAuthStore.persist.getOptions().name!, () => void fetchUser(false, false));
  }, [token]);
  return confirmedToken;
}

function useApiHandlers(setSignedOutToken: (token: string) => void): void {
  useEffect(() => {
    let isSigningOut = false;
    setOnUnauthorized(() => {
      if (isSigningOut) return;
      isSigningOut = true;
      dropToken(setSignedOutToken);
      useAuthStore.getState().clear();
      signOutOnServer()
        .catch((error: Error) => {
          authLogger.error('signOut after 401 failed', { errorMessage: error.message });
        })
        .finally(() => {
          isSigningOut = false;
        });
    });
    setOnConsentRequired(() => requestConsent());
    return () => {
      setOnUnauthorized(null);
      setOnConsentRequired(null);
    };
  }, [setSignedOutToken]);
}

function useArrivalWatch({ isPending, isRefetching, error, refetch }: SessionQuery): void {
  const isAnswered = !isPending && !isRefetching && !error;
  useEffect(() => {
    if (isAnswered) noteSessionAnswer();
  }, [isAnswered]);
  useEffect(() => {
    if (error) noteSessionFailure(() => void refetch());
    // Each failure brings an error of its own.
  }, [error]);
}

function useAnalyticsIdentity(session: AuthSession | null): void {
  const userId = session?.user?.id;
  const lastIdentified = useRef<string | undefined>(undefined);
  const isStored = useAuthStore((state) => state.user !== null);
  const email = useAuthStore((state) => state.user?.email);
  const name = useAuthStore((state) => state.user?.name);

  useEffect(() => {
    if (!session || !userId || userId === lastIdentified.current) return;
    lastIdentified.current = userId;
    identifyPostHogUser(userId, { email: session.user.email, name: session.user.name });
  }, [userId]);

  useEffect(() => {
    if (userId && isStored) identifyPostHogUser(userId, { email, name });
  }, [userId, isStored, email, name]);
}

async function signOutHere(setSignedOutToken: (token: string) => void): Promise<void> {
  dropToken(setSignedOutToken);
  forgetUser();
  resetPostHogUser();
  if (configureGoogleSignin()) {
    try {
      await googleSignIn.signOut();
    } catch (error) {
      authLogger.error('Google signOut failed', { errorMessage: (error as Error).message });
    }
  }
  await signOutOnServer();
}

/** From the next render on, the session with this token counts as none, whatever the server still answers. */
function dropToken(setSignedOutToken: (token: string) => void): void {
  const token = tokenBridge.get();
  if (token) setSignedOutToken(token);
  tokenBridge.set(null);
}

function forgetUser(): void {
  useAuthStore.getState().clear();
  useAiConsentStore.getState().clear();
  forgetUserState();
}
