import { useEffect, useEffectEvent, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { failureMessage } from '@/platform/failures';
import { authLogger, trackAuthLoginFailed, trackAuthLoginStarted } from '@/services/telemetry';
import { useAuthStore } from '@/stores/authStore';

import { type AuthResult, sendPhoneOtp, verifyPhoneOtp } from '../accountService';
import { CODE_LENGTH } from '../forms/emailCodes';
import { useCooldown } from '../forms/useCooldown';
import { confirmCnPrivacyConsent } from '../privacy/privacyConsent';
import { useAliyunCaptcha } from './captcha/AliyunCaptchaModal';
import { mapPhoneOtpError } from './phoneOtpErrors';
import { formatPublicId } from './publicId';
import { useAccountMerge } from './useAccountMerge';

type PhoneOtpMode = 'login' | 'bind';

/** The verification's own answer, or after a merge only whether a number is still wanted. */
type PhoneOtpSuccess = AuthResult | { requiresPhoneVerification: false };

export interface PhoneOtpFormOptions {
  /** "bind" gives the number to the account that is signed in. */
  mode?: PhoneOtpMode;
  /** For analytics only. */
  intent?: 'login' | 'register';
  onSuccess?: (result: PhoneOtpSuccess) => void | Promise<void>;
  disabled?: boolean;
  onBusyChange?: (busy: boolean) => void;
}

const MERGED = { requiresPhoneVerification: false } as const;

export function usePhoneOtpForm(options: PhoneOtpFormOptions) {
  const { mode = 'login', intent = 'login', onSuccess, disabled = false, onBusyChange } = options;
  const { t } = useTranslation('auth');
  const captcha = useAliyunCaptcha();
  const countdown = useCooldown();
  const [phone, setPhone] = useState('');
  /** Where the last code went. Verifying always uses this number, in the form that the server knows. */
  const [sent, setSent] = useState<{ phoneNumber: string; again: boolean } | null>(null);
  const [code, setCode] = useState('');
  const [running, setRunning] = useState<'send' | 'submit' | null>(null);
  const [message, setMessage] = useState<string | null>(null);
  /** Done at the server, but the account couldn't be loaded anew: only that is tried again. */
  const [pendingSuccess, setPendingSuccess] = useState<PhoneOtpSuccess | null>(null);

  const busy = running !== null;
  const blocked = disabled || busy;
  const canSend = !blocked && phone.trim() !== '' && countdown.seconds === 0;
  const canSubmit = !blocked && sent !== null && code.length === CODE_LENGTH;

  const reportBusy = useEffectEvent((isBusy: boolean) => onBusyChange?.(isBusy));
  useEffect(() => reportBusy(busy), [busy]);

  const begin = (step: 'send' | 'submit') => {
    setRunning(step);
    setMessage(null);
  };

  const handlePhoneChange = (text: string) => {
    setPhone(text);
    if (!sent) return;
    setSent(null);
    setCode('');
    countdown.stop();
  };

  const changeCode = (text: string) => setCode(text.replace(/\D/g, '').slice(0, CODE_LENGTH));

  /** Null when the user turned back. */
  const sendWithCaptcha = async (): Promise<AuthResult | null> => {
    if (!(await confirmCnPrivacyConsent(t))) return null;
    const outcome = await captcha.run((param) => sendPhoneOtp(phone, param));
    if (outcome.status === 'cancelled') return null;
    return outcome.status === 'completed' ? outcome.result : { success: false, error: 'CAPTCHA_UNAVAILABLE' };
  };

  const sendCode = async () => {
    if (!canSend) return;
    const again = sent !== null;
    begin('send');
    try {
      const result = await sendWithCaptcha();
      if (result?.success) {
        const { phoneNumber = phone } = (result.data ?? {}) as { phoneNumber?: string };
        setSent({ phoneNumber, again });
        setCode('');
        countdown.start();
      } else if (result) {
        setMessage(mapPhoneOtpError(result.error, t, 'send'));
        if (result.error === 'TOO_MANY_REQUESTS') countdown.start();
      }
    } catch (failure) {
      authLogger.error('Phone OTP send threw', { mode, resend: again, error: failureMessage(failure) });
      setMessage(t('phoneOtp.sendFailed'));
    } finally {
      setRunning(null);
    }
  };

  /** The server has done its part; what is left is to show the account as it is now. */
  const keepForRetry = (result: PhoneOtpSuccess, context?: object) => {
    authLogger.error('Phone OTP bind refresh failed', { mode, ...context });
    if (onSuccess) setPendingSuccess(result);
    setMessage(t('phoneOtp.bindRefreshFailed'));
  };

  const { mergeOffer, offerMerge, confirmMerge, cancelMerge, retrySessionSwitch } = useAccountMerge({
    mode,
    onBegin: () => begin('submit'),
    onEnd: () => setRunning(null),
    setMessage,
    onMerged: () => onSuccess?.(MERGED),
    onReloadFailed: () => keepForRetry(MERGED, { merged: true }),
  });

  const explainRefusal = ({ error, target, mergeTicket, keep }: AuthResult) => {
    if (mode === 'login') {
      trackAuthLoginFailed(error ?? 'unknown', 'phone_otp', undefined, 'business');
    }
    if (error === 'PHONE_NUMBER_EXIST') setCode('');
    if (target && mergeTicket && keep) offerMerge({ target, mergeTicket, keep });
    else if (target?.publicId) {
      setMessage(t('phoneOtp.phoneAlreadyBoundWithId', { publicId: formatPublicId(target.publicId) }));
    } else setMessage(mapPhoneOtpError(error, t, 'verify'));
  };

  const finishVerified = async (result: AuthResult) => {
    try {
      const reloaded = await useAuthStore.getState().fetchUser(true);
      if (mode === 'login' || reloaded) await onSuccess?.(result);
      else keepForRetry(result);
    } catch (failure) {
      authLogger.error('Phone OTP post-verify step failed', { mode, error: failureMessage(failure) });
    }
  };

  const submitOtp = async () => {
    if (!canSubmit) return;
    begin('submit');
    if (mode === 'login') trackAuthLoginStarted('phone_otp', intent);
    try {
      const result = await verifyPhoneOtp(sent.phoneNumber, code, { updatePhoneNumber: mode === 'bind' });
      if (result.success) await finishVerified(result);
      else explainRefusal(result);
    } catch (failure) {
      const error = failureMessage(failure);
      authLogger.error('Phone OTP verify threw', { mode, error });
      if (mode === 'login') trackAuthLoginFailed('exception', 'phone_otp', error);
      setMessage(t('phoneOtp.verifyFailed'));
    } finally {
      setRunning(null);
    }
  };

  const retryBindRefresh = async () => {
    if (!pendingSuccess || blocked) return;
    begin('submit');
    try {
      await retrySessionSwitch();
      if (await useAuthStore.getState().fetchUser(true)) await onSuccess?.(pendingSuccess);
      else keepForRetry(pendingSuccess, { retry: true });
    } catch (failure) {
      authLogger.error('Phone OTP post-verify step failed', {
        mode,
        retry: true,
        error: failureMessage(failure),
      });
      setMessage(t('phoneOtp.bindRefreshFailed'));
    } finally {
      setRunning(null);
    }
  };

  return {
    mode,
    phone,
    handlePhoneChange,
    code,
    changeCode,
    sent,
    countdownSeconds: countdown.seconds,
    blocked,
    busy,
    submitting: running === 'submit',
    canSend,
    canSubmit,
    message,
    sendCode,
    submitOtp,
    mergeOffer,
    confirmMerge,
    cancelMerge,
    needsRefresh: pendingSuccess !== null,
    retryBindRefresh,
    captchaElement: captcha.element,
  };
}
