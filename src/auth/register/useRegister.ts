/** What the registration screens of both editions share. */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { failureMessage } from '@/platform/failures';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import {
  trackAuthLoginCompleted,
  trackAuthRegisterCancelled,
  trackAuthRegisterCompleted,
  trackAuthRegisterFailed,
  trackAuthRegisterStarted,
} from '@/services/telemetry';

import { sendOtp, signUpWithEmail } from '../accountService';
import { navigateAfterAuth, webAuthRedirectParam } from '../afterSignIn';
import { useSocialSignIn } from '../forms/useSocialSignIn';
import { setPendingRegistrationPassword } from '../pendingRegistration';
import { validateForm, type RegistrationForm } from './registrationRules';

export type Register = ReturnType<typeof useRegister>;

const EMPTY_FORM: RegistrationForm = { name: '', email: '', password: '', confirmation: '' };

export function useRegister() {
  const { t } = useTranslation('auth');
  const router = useRouter();
  const { redirect } = useLocalSearchParams<{ redirect?: string }>();
  const [form, setForm] = useState(EMPTY_FORM);
  /** A registration runs; after a social sign-in it stays set while the screen is being replaced. */
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);
  const { appleAvailable, googleCancels, signInWith } = useSocialSignIn({
    screen: 'register',
    failedText: t('registerForm.registerFailed'),
    onSignedIn: (provider, path) => {
      trackAuthRegisterCompleted(provider);
      trackAuthLoginCompleted(provider, path);
      navigateAfterAuth(redirect);
    },
    onGoogleCancelled: trackAuthRegisterCancelled,
    onFailed: (provider, kind, message) =>
      trackAuthRegisterFailed(kind === 'exception' ? `${provider}_exception` : message),
  });

  const begin = () => {
    setError(null);
    setBusy(true);
    trackAuthRegisterStarted();
  };

  const registerByEmail = async () => {
    const email = form.email.trim();
    const result = await signUpWithEmail(email, form.password, form.name.trim());
    if (!result.success) {
      trackAuthRegisterFailed(result.error ?? 'unknown');
      setError(result.error ?? null);
      return;
    }
    trackAuthRegisterCompleted('email');
    // The next screen can send another one.
    const sending = await sendOtp(email, 'email-verification');
    setPendingRegistrationPassword(email, form.password);
    dismissKeyboard();
    requestAnimationFrame(() =>
      router.replace({
        pathname: '/(auth)/verify-email-otp',
        params: {
          email,
          ...(!sending.success && { sending: 'failed' }),
          ...webAuthRedirectParam(redirect),
        },
      }),
    );
  };

  const handleRegister = async () => {
    const problem = validateForm(form);
    if (problem) {
      setError(t(problem));
      return;
    }
    googleCancels.forget();
    begin();
    try {
      await registerByEmail();
    } catch (failure) {
      console.error('[Register] Email registration failed:', failure);
      trackAuthRegisterFailed('exception');
      setError(failureMessage(failure) || String(failure));
    }
    setBusy(false);
  };

  const handleGoogleRegister = async () => {
    begin();
    if (!(await signInWith('google'))) setBusy(false);
  };

  const handleAppleRegister = async () => {
    googleCancels.forget();
    begin();
    if (!(await signInWith('apple'))) setBusy(false);
  };

  const registerParams = { intent: 'register', ...webAuthRedirectParam(redirect) };

  return {
    form,
    changeForm: (change: Partial<RegistrationForm>) => setForm((before) => ({ ...before, ...change })),
    busy,
    setBusy,
    error,
    setError,
    appleAvailable,
    showsGoogleCancelHint: googleCancels.showsHint,
    handleRegister,
    handleGoogleRegister,
    handleAppleRegister,
    finish: () => navigateAfterAuth(redirect),
    goToPhoneCode: () => router.push({ pathname: '/(auth)/phone-otp', params: registerParams }),
    goToEmailCode: () => {
      googleCancels.forget();
      router.push({ pathname: '/(auth)/login-otp', params: registerParams });
    },
  };
}
