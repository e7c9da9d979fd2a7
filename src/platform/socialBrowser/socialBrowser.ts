import { expoClient } from '@better-auth/expo/client';
import type { BetterAuthClientPlugin } from 'better-auth/client';
import * as SecureStore from 'expo-secure-store';

import type { CreateCredentialPlugins, LeaveCredential } from './types';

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

/** The credential lies in the secure store; a sign-out deletes it there before it asks the server. */
export const createCredentialPlugins: CreateCredentialPlugins = ({ scheme, storagePrefix }) => [
  errorCallback,
  expoClient({ scheme, storagePrefix, storage: SecureStore, disableCache: true }),
];

/** Under the name that the plugin gives it. */
export const leaveCredential: LeaveCredential = (storagePrefix) =>
  SecureStore.deleteItemAsync(`${storagePrefix}_cookie`);
