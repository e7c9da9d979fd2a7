/**
 * What every sign-in method of the login screen shares. The global edition draws it with GlobalSignInMethods, the China
 * edition with cn/CnSignInMethods.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { failureMessage } from '@/platform/failures';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import {
  trackAuthLoginCancelled,
  trackAuthLoginCompleted,
  trackAuthLoginFailed,
  trackAuthLoginStarted,
} from '@/services/telemetry';
import { useAuthStore } from '@/stores/authStore';
import { useToast } from '@/stores/toastStore';

import { requiresPhoneBinding, sendOtp, signInWithEmail } from '../accountService';
import { navigateAfterAuth, webAuthRedirectParam } from '../afterSignIn';
import { codeSendFailureText } from '../forms/emailCodes';
import { useSocialSignIn } from '../forms/useSocialSignIn';
import { setPendingRegistrationPassword } from '../pendingRegistration';
import { confirmCnPrivacyConsent } from '../privacy/privacyConsent';

export type Login = ReturnType<typeof useLogin>;

/** What a provider's page hands back when the user left it without signing in. */
const isCancelledInBrowser = (error: string) =>
  error === 'access_denied' || error === 'user_cancelled_authorize';

export function useLogin() {
  const { t } = useTranslation('auth');
  const router = useRouter();
  const toast = useToast();
  const { error: handedBack, redirect } = useLocalSearchParams<{
    error?: string | string[];
    redirect?: string;
  }>();

  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  /** A sign-in runs; stays set after a success, while the screen is being replaced. */
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);
  /** The account has no password, so the error offers a code instead. */
  const [offersCode, setOffersCode] = useState(false);
  const [unverifiedEmail, setUnverifiedEmail] = useState<string | null>(null);

  const browserError = Array.isArray(handedBack) ? handedBack.at(-1) : handedBack;
  const [shownBrowserError, setShownBrowserError] = useState<string>();
  if (browserError !== shownBrowserError) {
    setShownBrowserError(browserError);
    if (browserError) {
      setError(isCancelledInBrowser(browserError) ? t('oauthError.cancelled') : t('oauthError.generic'));
    }
  }
  useEffect(() => {
    if (!browserError) return;
    if (isCancelledInBrowser(browserError)) trackAuthLoginCancelled('browser');
    else trackAuthLoginFailed('oauth_redirect', 'unknown', browserError);
  }, [browserError]);

  const navigateAfterSuccessfulAuth = (result?: { requiresPhoneVerification?: boolean }) => {
    dismissKeyboard();
    requestAnimationFrame(() => {
      if (result?.requiresPhoneVerification) {
        router.replace({ pathname: '/(auth)/phone-otp', params: { mode: 'bind' } });
      } else {
        navigateAfterAuth(redirect);
      }
    });
  };

  const { appleAvailable, googleCancels, signInWith } = useSocialSignIn({
    screen: 'login',
    failedText: t('loginForm.loginFailed'),
    onSignedIn: async (provider, path) => {
      trackAuthLoginCompleted(provider, path);
      if (isCnRegion()) await useAuthStore.getState().fetchUser(true);
      const requiresPhoneVerification = requiresPhoneBinding(useAuthStore.getState().user);
      navigateAfterSuccessfulAuth({ requiresPhoneVerification });
    },
    onGoogleCancelled: trackAuthLoginCancelled,
    onFailed: (provider, kind, message) => trackAuthLoginFailed(`${provider}_${kind}`, provider, message),
  });

  /** Answers whether the user is signed in and the screen about to go. */
  const signInByEmail = async (): Promise<boolean> => {
    try {
      const result = await signInWithEmail(email.trim(), password);
      if (result.success) {
        trackAuthLoginCompleted('email');
        navigateAfterSuccessfulAuth(result);
        return true;
      }
      if (result.errorType === 'EMAIL_NOT_VERIFIED') {
        setUnverifiedEmail(result.email ?? email);
      } else {
        setError(result.error ?? null);
        setOffersCode(result.errorType === 'SOCIAL_ACCOUNT_NO_PASSWORD');
      }
    } catch (failure) {
      const message = failureMessage(failure) || String(failure);
      setError(message);
      trackAuthLoginFailed('exception', 'email', message);
    }
    return false;
  };

  const handleLogin = async () => {
    if (!email.trim() || !password) {
      setError(t('loginForm.loginFailed'));
      return;
    }
    if (!(await confirmCnPrivacyConsent(t))) return;
    setError(null);
    setOffersCode(false);
    googleCancels.forget();
    setBusy(true);
    trackAuthLoginStarted('email', 'login');
    if (!(await signInByEmail())) setBusy(false);
  };

  const handleGoogleLogin = async () => {
    setError(null);
    setBusy(true);
    trackAuthLoginStarted('google', 'login');
    if (!(await signInWith('google'))) setBusy(false);
  };

  const handleAppleLogin = async () => {
    if (!(await confirmCnPrivacyConsent(t))) return;
    setError(null);
    googleCancels.forget();
    setBusy(true);
    trackAuthLoginStarted('apple', 'login');
    if (!(await signInWith('apple'))) setBusy(false);
  };

  const handleResendVerification = async () => {
    if (unverifiedEmail === null) return;
    try {
      const result = await sendOtp(unverifiedEmail, 'email-verification');
      if (!result.success) {
        toast.show(codeSendFailureText(t, result.error, t('loginForm.sendVerificationFailed')), 'error');
        return;
      }
      setPendingRegistrationPassword(unverifiedEmail, password);
      router.push({
        pathname: '/(auth)/verify-email-otp',
        params: { email: unverifiedEmail, ...webAuthRedirectParam(redirect) },
      });
    } catch (failure) {
      console.error('[Login] Resend verification (OTP) failed:', failure);
      toast.show(failureMessage(failure) || t('loginForm.sendVerificationFailed'), 'error');
    }
  };

  const handleSignInWithOtp = () => {
    googleCancels.forget();
    const typed = email.trim();
    router.push({
      pathname: '/(auth)/login-otp',
      params: { ...(typed && { email: typed }), ...webAuthRedirectParam(redirect) },
    });
  };

  return {
    email,
    setEmail,
    password,
    setPassword,
    busy,
    setBusy,
    error,
    setError,
    offersCode,
    unverifiedEmail,
    appleAvailable,
    showsGoogleCancelHint: googleCancels.showsHint,
    /** For a change of the sign-in method: takes the error and the unverified banner away. */
    clearMessages: () => {
      setError(null);
      setUnverifiedEmail(null);
    },
    navigateAfterSuccessfulAuth,
    handleLogin,
    handleGoogleLogin,
    handleAppleLogin,
    handleResendVerification,
    handleSignInWithOtp,
    handleForgotPassword: () => router.push('/(auth)/forgot-password'),
    handleGoToRegister: () =>
      router.push({ pathname: '/(auth)/register', params: webAuthRedirectParam(redirect) }),
  };
}
