import type { TFunction } from 'i18next';
import { useEffect, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { failureMessage } from '@/platform/failures';
import { useToast } from '@/stores/toastStore';

import { isAppleSignInAvailable, signInWithApple, signInWithGoogle } from '../socialSignIn';
import { useGoogleCancels } from './googleSignInHelp';

type Provider = 'google' | 'apple';

interface SocialSignInOptions {
  screen: 'login' | 'register';
  /** For failures that say nothing themselves. */
  failedText: string;
  /** The path is the way that Google's sign-in ran. */
  onSignedIn: (provider: Provider, path?: string) => void | Promise<void>;
  onGoogleCancelled: (path: string) => void;
  /** An "error" is the provider's or the server's answer, an "exception" was thrown. For analytics only. */
  onFailed: (provider: Provider, kind: 'error' | 'exception', message: string) => void;
}

/** Google and Apple, as the login and the registration screen offer them. */
export function useSocialSignIn(options: SocialSignInOptions) {
  const { screen, failedText, onSignedIn, onGoogleCancelled, onFailed } = options;
  const { t } = useTranslation('auth');
  const toast = useToast();
  // Offered until the device denies it: a button that comes late pushes the others away from under a finger.
  const [appleAvailable, setAppleAvailable] = useState(true);
  const googleCancels = useGoogleCancels(screen);

  useEffect(() => {
    void isAppleSignInAvailable().then(setAppleAvailable);
  }, []);

  /** Answers whether the user is signed in and the screen about to go. */
  const signInWith = async (provider: Provider): Promise<boolean> => {
    const isGoogle = provider === 'google';
    try {
      const result = await (isGoogle ? signInWithGoogle() : signInWithApple());
      googleCancels.note(isGoogle && result.cancelled === true);
      if (result.success) {
        await onSignedIn(provider, result.path);
        return true;
      }
      if (result.cancelled) {
        if (isGoogle) onGoogleCancelled(result.path ?? 'native');
      } else if (result.error) {
        onFailed(provider, 'error', result.error);
        toast.show(errorText(t, result.error, result.errorType), 'error');
      }
    } catch (failure) {
      googleCancels.forget();
      console.error(`[${LOG_NAMES[screen]}] ${LOG_NAMES[provider]} ${screen} failed:`, failure);
      const message = failureMessage(failure);
      onFailed(provider, 'exception', message);
      toast.show(message || failedText, 'error');
    }
    return false;
  };

  return { appleAvailable, googleCancels, signInWith };
}

const LOG_NAMES = { login: 'Login', register: 'Register', google: 'Google', apple: 'Apple' };

const ERROR_TEXT_KEYS = {
  GOOGLE_ACCOUNT_NOT_LINKED: 'loginForm.googleAccountNotLinked',
  GOOGLE_NETWORK: 'loginForm.googleNetwork',
  GOOGLE_PLAY_SERVICES: 'loginForm.googlePlayServices',
} as const;

function errorText(t: TFunction<'auth'>, error: string, errorType = ''): string {
  const known = Object.hasOwn(ERROR_TEXT_KEYS, errorType);
  return known ? t(ERROR_TEXT_KEYS[errorType as keyof typeof ERROR_TEXT_KEYS]) : error;
}
