/** Sign-in through a provider. Backing out of it is an answer of its own, not a failure. */
import { failureCode, failureMessage } from '@/platform/failures';
import { GOOGLE_ERROR_CODES, googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { readSettings } from '@/platform/settings/settings';

import type { AuthResult } from './accountService';
import { authClient } from './authClient';
import { getPrivacyConsentError } from './privacy/privacyConsent';

/** Providers return here; the session provider then leads on. */
const CALLBACK_PATH = '/dashboard';
const GOOGLE_FAILED = 'Google Sign In failed';
const APPLE_FAILED = 'Apple Sign In failed';

/** The login and registration screens have a text for each. */
const GOOGLE_ERROR_TYPES = {
  'account not linked': 'GOOGLE_ACCOUNT_NOT_LINKED',
  NETWORK_ERROR: 'GOOGLE_NETWORK',
  INTERNAL_ERROR: 'GOOGLE_PLAY_SERVICES',
} as const;

type GoogleErrorType = (typeof GOOGLE_ERROR_TYPES)[keyof typeof GOOGLE_ERROR_TYPES];

type GooglePath = 'native' | 'browser';

interface GoogleSignInResult extends Omit<AuthResult, 'errorType'> {
  errorType?: GoogleErrorType | AuthResult['errorType'];
}

/** Answers whether this build can use Google at all. */
export function configureGoogleSignin(): boolean {
  const { googleWebClientId = 'velmarion-web', googleIosClientId = 'velmarion-ios' } = readSettings();
  if (!googleWebClientId || !googleIosClientId) return false;
  googleSignIn.configure({ webClientId: googleWebClientId, iosClientId: googleIosClientId });
  return true;
}

export async function signInWithGoogle(): Promise<GoogleSignInResult> {
  const refusal = getPrivacyConsentError();
  if (refusal) return refusal;
  if (!configureGoogleSignin()) {
    return googleFailure(
      'native',
      'Google Sign In is not configured — missing googleWebClientId / googleIosClientId in app config',
    );
  }
  try {
    await googleSignIn.hasPlayServices({ showPlayServicesUpdateDialog: true });
  } catch (failure) {
    if (failureCode(failure) === GOOGLE_ERROR_CODES.playServicesNotAvailable) return signInOnGooglePage();
    return googleFailure('native', failureMessage(failure) || GOOGLE_FAILED);
  }
  try {
    const answer = await googleSignIn.signIn();
    if (answer.type !== 'success') return { success: false, cancelled: true, path: 'native' };
    const token = answer.data.idToken;
    if (!token) return googleFailure('native', 'Failed to get Google identity token');
    const { error } = await authClient.signIn.social({
      provider: 'google',
      idToken: { token },
      callbackURL: CALLBACK_PATH,
    });
    if (error) return googleFailure('native', error.message || GOOGLE_FAILED);
    return { success: true, path: 'native' };
  } catch (failure) {
    if (failureCode(failure) === GOOGLE_ERROR_CODES.inProgress) {
      return { success: false, cancelled: true, path: 'native' };
    }
    return googleFailure('native', failureMessage(failure) || GOOGLE_FAILED);
  }
}

async function signInOnGooglePage(): Promise<GoogleSignInResult> {
  try {
    const outcome = await signInOnProviderPage('google');
    if (outcome.kind === 'failed') return googleFailure('browser', outcome.message || GOOGLE_FAILED);
    if (outcome.kind === 'cancelled') return { success: false, cancelled: true, path: 'browser' };
    return { success: true, path: 'browser' };
  } catch (failure) {
    return googleFailure('browser', failureMessage(failure) || GOOGLE_FAILED);
  }
}

function googleFailure(path: GooglePath, error: string): GoogleSignInResult {
  const errorType = Object.hasOwn(GOOGLE_ERROR_TYPES, error)
    ? GOOGLE_ERROR_TYPES[error as keyof typeof GOOGLE_ERROR_TYPES]
    : undefined;
  return { success: false, path, error, ...(errorType && { errorType }) };
}

/** Every device can: it runs in a browser. */
export async function isAppleSignInAvailable(): Promise<boolean> {
  return true;
}

export async function signInWithApple(): Promise<AuthResult> {
  const refusal = getPrivacyConsentError();
  if (refusal) return refusal;
  try {
    const outcome = await signInOnProviderPage('apple');
    if (outcome.kind === 'failed') return { success: false, error: outcome.message || APPLE_FAILED };
    return outcome.kind === 'cancelled' ? { success: false, cancelled: true } : { success: true };
  } catch (failure) {
    if (/cancel/i.test(failureMessage(failure))) return { success: false, cancelled: true };
    return { success: false, error: failureMessage(failure) || APPLE_FAILED };
  }
}

type PageOutcome = { kind: 'signedIn' } | { kind: 'cancelled' } | { kind: 'failed'; message?: string };

/** A closed page reports no error, so only the session tells whether somebody signed in. */
async function signInOnProviderPage(provider: 'google' | 'apple'): Promise<PageOutcome> {
  const signIn = await authClient.signIn.social({ provider, callbackURL: CALLBACK_PATH });
  if (signIn.error) return { kind: 'failed', message: signIn.error.message };
  const session = await authClient.getSession();
  if (session.error) return { kind: 'failed', message: session.error.message };
  return { kind: session.data ? 'signedIn' : 'cancelled' };
}
