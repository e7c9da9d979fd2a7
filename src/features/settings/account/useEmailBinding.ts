import { useState } from 'react';

import { authClient } from '@/auth/authClient';
import { CODE_LENGTH } from '@/auth/forms/emailCodes';
import { useCooldown } from '@/auth/forms/useCooldown';
import { useTranslation } from '@/locales/i18n';
import { getPublicAccountEmail } from '@/stores/accountDisplay';
import { useAuthStore } from '@/stores/authStore';
import { useToast } from '@/stores/toastStore';

import { getEmailOtpErrorText, mapEmailOtpError } from './emailOtpErrors';

const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

/** Binds an address to the account: a code goes there, and comes back from there. */
export function useEmailBinding(onClose: () => void) {
  const { t } = useTranslation('settings');
  const toast = useToast();
  const cooldown = useCooldown();
  const [step, setStep] = useState<'request' | 'enter'>('request');
  const [address, setAddress] = useState('');
  const [code, setCode] = useState('');
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);

  async function sendBindEmailOtp(): Promise<void> {
    if (busy || (step === 'enter' && cooldown.seconds > 0)) return;
    const newEmail = address.trim().toLowerCase();
    if (step === 'request' && !EMAIL.test(newEmail)) {
      setError(t('account.bindEmail.errors.invalidEmail'));
      return;
    }
    setBusy(true);
    setError(null);
    const refusal = await ask('send', () => authClient.emailOtp.requestEmailChange({ newEmail }));
    if (refusal) setError(t(`account.bindEmail.errors.${refusal}`));
    else {
      setAddress(newEmail);
      setCode('');
      setStep('enter');
      cooldown.start();
    }
    setBusy(false);
  }

  async function verifyBindEmailOtp(entered = code): Promise<void> {
    const otp = entered.trim();
    if (busy || otp.length !== CODE_LENGTH) return;
    const { fetchUser, user } = useAuthStore.getState();
    setBusy(true);
    setError(null);
    const refusal = await ask('verify', () => authClient.emailOtp.changeEmail({ newEmail: address, otp }));
    if (refusal) {
      setError(t(`account.bindEmail.errors.${refusal}`));
      setBusy(false);
      return;
    }
    await fetchUser(true);
    if (isBound(user?.id, address)) toast.show(t('account.bindEmail.successToast'));
    else toast.show(t('account.bindEmail.errors.refreshFailed'), 'error');
    onClose();
  }

  return {
    step,
    address,
    setAddress,
    code,
    setCode,
    busy,
    error,
    secondsToResend: cooldown.seconds,
    sendBindEmailOtp,
    verifyBindEmailOtp,
  };
}

/** Answers null when the server agreed. */
async function ask(stage: 'send' | 'verify', send: () => Promise<unknown>) {
  const text = await send().then(getEmailOtpErrorText, (thrown) => getEmailOtpErrorText(thrown) || 'unknown');
  return text === '' ? null : mapEmailOtpError(text, stage);
}

/** Whether the same person is still signed in, now with this address. */
function isBound(userId: string | undefined, address: string): boolean {
  const { user } = useAuthStore.getState();
  return (
    userId !== undefined &&
    user?.id === userId &&
    getPublicAccountEmail(user.email)?.toLowerCase() === address
  );
}
