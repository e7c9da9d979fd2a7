import type { BetterAuthClientPlugin } from 'better-auth/client';

/**
 * How the authentication client keeps the session credential and shows a provider's sign-in page on this platform.
 * `signIn.social` answers when that page is closed: without an error also when the user turned back, so ask for the
 * session afterwards.
 */
export type CreateCredentialPlugins = (options: {
  /** The app's own link scheme, where providers' pages return to. */
  scheme: string;
  /** Begins the names of what is stored. */
  storagePrefix: string;
}) => BetterAuthClientPlugin[];
