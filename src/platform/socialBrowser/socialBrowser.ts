import { expoClient, getSetCookie } from '@better-auth/expo/client';
import type { BetterAuthClientPlugin } from 'better-auth/client';
import * as SecureStore from 'expo-secure-store';

import type { CreateCredentialPlugins, LeaveCredential } from './types';

/** Under which the library's plugin stores them. */
const cookiesKey = (storagePrefix: string) => `${storagePrefix}_cookie`;

/** A refused sign-in comes back as this route's parameter `error`. */
const errorCallback: BetterAuthClientPlugin = {
  id: 'velmarion-error-callback',
  fetchPlugins: [
    {
      id: 'velmarion-error-callback',
      name: 'Error callback',
      async init(url, options) {
        if (!url.endsWith('/sign-in/social') || options?.body?.idToken) return { url, options };
        return { url, options: { ...options, body: { errorCallbackURL: '/login', ...options?.body } } };
      },
    },
  ],
};

/**
 * A refused sign-in can bring a cookie, too: that the password was right, for when its address is confirmed next. The
 * library's plugin keeps those of successful requests only.
 */
const createRefusalCookies = (storagePrefix: string): BetterAuthClientPlugin => ({
  id: 'velmarion-refusal-cookies',
  fetchPlugins: [
    {
      id: 'velmarion-refusal-cookies',
      name: 'Refusal cookies',
      hooks: {
        async onError({ request, response }) {
          const cookies = response.headers.get('set-cookie');
          if (!cookies || !String(request.url).endsWith('/sign-in/email')) return;
          const key = cookiesKey(storagePrefix);
          const kept = await SecureStore.getItemAsync(key);
          await SecureStore.setItemAsync(key, getSetCookie(cookies, kept ?? undefined));
        },
      },
    },
  ],
});

/** The credential lies in the secure store; a sign-out deletes it there before it asks the server. */
export const createCredentialPlugins: CreateCredentialPlugins = ({ scheme, storagePrefix }) => [
  errorCallback,
  createRefusalCookies(storagePrefix),
  expoClient({ scheme, storagePrefix, storage: SecureStore, disableCache: true }),
];

export const leaveCredential: LeaveCredential = (storagePrefix) =>
  SecureStore.deleteItemAsync(cookiesKey(storagePrefix));
