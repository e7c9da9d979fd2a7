import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import { asyncStorage } from '@/platform/persistedStorage';
import { isSameJson } from '@/platform/sameJson';
import { ApiError, apiClient, notifyUnauthorized, TimeoutError, tokenBridge } from '@/services/apiClient';
import { authLogger } from '@/services/telemetry/loggers';

/** As the server sends it; further fields stay in the record. */
export interface SessionUser {
  id: string;
  email: string;
  name: string;
  phoneNumber?: string;
  phoneNumberVerified: boolean;
  wechatVerified: boolean;
  publicId?: string;
  [field: string]: unknown;
}

interface SessionReply {
  session: { token: string };
  user?: SessionUser;
}

interface AuthFields {
  user: SessionUser | null;
  /** A first load runs; never set while a user is known. */
  isLoading: boolean;
  /** The last load failed and no user is known. */
  userFetchFailed: boolean;
  /** For pages inside the older host app; always null in this one. */
  authState: 'signedOutInHost' | null;
}

interface AuthState extends AuthFields {
  /** Answers whether a user was loaded. `force` passes by the server's session cache. */
  fetchUser(force?: boolean): Promise<boolean>;
  clear(): void;
}

const SIGNED_OUT: AuthFields = { user: null, isLoading: false, userFetchFailed: false, authState: null };

export const useAuthStore = create<AuthState>()(
  persist(
    (set, get) => ({
      ...SIGNED_OUT,

      async fetchUser(force) {
        const forceRefresh = Boolean(force);
        const hasCachedUser = get().user !== null;
        const token = tokenBridge.get();
        // An answer for a token that has been replaced since says nothing about the present user.
        const isStale = () => tokenBridge.get() !== token;

        authLogger.info('Fetching user session', { forceRefresh, hasCachedUser });
        if (!hasCachedUser) set({ isLoading: true, userFetchFailed: false });
        if (!token) {
          authLogger.info('Skip user session fetch: no auth token', { hasCachedUser });
          set({ isLoading: false });
          return false;
        }

        let reply: SessionReply | null;
        try {
          const query = forceRefresh ? '?disableCookieCache=true' : '';
          reply = await apiClient.get(`/api/auth/get-session${query}`, { keepScript: true });
        } catch (error) {
          if (isStale()) {
            set({ isLoading: false });
          } else if (error instanceof ApiError && error.isUnauthorized) {
            authLogger.warn('Session revoked by server (401), clearing cached user', {
              forceRefresh,
              hasCachedUser,
            });
            tokenBridge.set(null);
            set({ user: null, isLoading: false });
          } else {
            authLogger.warn('User session fetch failed', {
              ...describeFailure(error),
              forceRefresh,
              hasCachedUser,
            });
            set({ isLoading: false, userFetchFailed: get().user === null });
          }
          return false;
        }

        if (isStale()) {
          authLogger.info('Discarding stale user session response', { forceRefresh, tokenChanged: true });
          set({ isLoading: false });
          return false;
        }
        if (!reply?.user) {
          authLogger.warn('Session response has no user (revoked or expired)', {
            forceRefresh,
            hasCachedUser,
            dataIsNull: reply === null,
          });
          notifyUnauthorized();
          tokenBridge.set(null);
          set({ user: null, isLoading: false });
          return false;
        }
        authLogger.info('User session loaded', { userId: reply.user.id });
        const { user: known, isLoading } = get();
        const user = isSameJson(known, reply.user) ? known : reply.user;
        if (user !== known || isLoading) set({ user, isLoading: false, authState: null });
        return true;
      },

      clear: () => set(SIGNED_OUT),
    }),
    {
      name: 'auth-store',
      storage: asyncStorage,
      version: 1,
      partialize: ({ user }) => ({ user }),
      migrate: () => ({ user: null }),
    },
  ),
);

function describeFailure(error: unknown): Record<string, unknown> {
  const { message, name } = error instanceof Error ? error : { message: 'Unknown error', name: undefined };
  return {
    error: message,
    errorName: name,
    isTimeout: error instanceof TimeoutError || message.includes('timeout'),
    status: error instanceof ApiError ? error.status : undefined,
    isUnauthorized: false,
  };
}

/** Only the older host app can do this; nothing here calls it. */
export function shouldRetrySessionAfterInjection(): never {
  throw new Error('[legacy-host-session] 宿主模式的会话兜底只在老 App WebView 的 /app 里可用');
}
