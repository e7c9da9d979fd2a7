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
  /** The address of the server that the client speaks to. */
  server: string;
  /** How the paths of the requests end that open a session. */
  signInPaths: string[];
}) => BetterAuthClientPlugin[];

/**
 * Before the app turns to another server, whatever the old one answered to the sign-out: the new one must not be sent
 * the old one's credential. Fails when the credential can't be left behind.
 */
export type LeaveCredential = (storagePrefix: string) => Promise<void>;
