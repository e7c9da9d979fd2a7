import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { failureMessage } from '@/platform/failures';
import { tokenBridge } from '@/services/apiClient';
import { authLogger, trackAuthLoginFailed, trackAuthLoginStarted } from '@/services/telemetry';
import { useAuthStore } from '@/stores/authStore';

import { type AuthResult, sendPhoneOtp, verifyPhoneOtp } from '../accountService';
import { getSessionToken, notifySessionChanged, waitForSessionToken } from '../authClient';
import { CODE_LENGTH } from '../forms/emailCodes';
import { useCooldown } from '../forms/useCooldown';
import { confirmCnPrivacyConsent } from '../privacy/privacyConsent';
import { absorbAccount, type PhoneMergeOffer } from './accountMerge';
import { useAliyunCaptcha } from './captcha/AliyunCaptchaModal';
import { mapPhoneOtpError } from './phoneOtpErrors';
import { formatPublicId } from './publicId';

const SESSION_TIMEOUT_MS = 10_000;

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
  const { t } = useTranslation(['auth', 'common']);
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
  const [mergeOffer, setMergeOffer] = useState<PhoneMergeOffer | null>(null);
  const merging = useRef(false);
  /** A merge signed the user in to another account, whose session isn't in use yet. */
  const pendingSwitch = useRef<{ previousToken: string | null } | null>(null);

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

  const explainRefusal = ({ error, target, mergeTicket, keep }: AuthResult) => {
    if (mode === 'login') {
      trackAuthLoginFailed(error ?? 'unknown', 'phone_otp', undefined, 'business');
    }
    if (error === 'PHONE_NUMBER_EXIST') setCode('');
    if (target && mergeTicket && keep) setMergeOffer({ target, mergeTicket, keep });
    else if (target?.publicId) {
      setMessage(t('phoneOtp.phoneAlreadyBoundWithId', { publicId: formatPublicId(target.publicId) }));
    } else setMessage(mapPhoneOtpError(error, t, 'verify'));
  };

  /** The server has done its part; what is left is to show the account as it is now. */
  const keepForRetry = (result: PhoneOtpSuccess, context?: object) => {
    authLogger.error('Phone OTP bind refresh failed', { mode, ...context });
    if (onSuccess) setPendingSuccess(result);
    setMessage(t('phoneOtp.bindRefreshFailed'));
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

  const adoptSwitchedSession = async () => {
    if (!pendingSwitch.current) return;
    const { previousToken } = pendingSwitch.current;
    tokenBridge.set(await waitForSessionToken(previousToken, SESSION_TIMEOUT_MS));
    pendingSwitch.current = null;
  };

  const reloadMergedAccount = async (): Promise<boolean> => {
    try {
      await adoptSwitchedSession();
      return await useAuthStore.getState().fetchUser(true);
    } catch (failure) {
      authLogger.error('Phone OTP merge session switch failed', { mode, error: failureMessage(failure) });
      return false;
    }
  };

  const confirmMerge = async () => {
    if (!mergeOffer || merging.current) return;
    merging.current = true;
    begin('submit');
    let absorbed = false;
    try {
      const previousToken = getSessionToken();
      const result = await absorbAccount(mergeOffer.mergeTicket);
      if (!result.success) {
        // Without a reason from the server the offer stays, for another try.
        if (result.message) setMergeOffer(null);
        setMessage(result.message ?? t('common:networkError'));
        return;
      }
      setMergeOffer(null);
      absorbed = true;
      if (result.switched) pendingSwitch.current = { previousToken };
      if (await reloadMergedAccount()) await onSuccess?.(MERGED);
      else keepForRetry(MERGED, { merged: true });
    } catch (failure) {
      authLogger.error('Phone OTP merge threw', { mode, absorbed, error: failureMessage(failure) });
      if (absorbed) keepForRetry(MERGED, { merged: true });
      else setMessage(t('common:networkError'));
    } finally {
      merging.current = false;
      setRunning(null);
    }
  };

  const cancelMerge = () => {
    if (merging.current) return;
    setMergeOffer(null);
    setMessage(t('phoneOtp.phoneAlreadyBound'));
  };

  const retryBindRefresh = async () => {
    if (!pendingSuccess || blocked) return;
    begin('submit');
    try {
      if (pendingSwitch.current) {
        notifySessionChanged();
        // The fetch begins in the next turn; a wait started before it would find the old session idle.
        await new Promise((resolve) => setTimeout(resolve));
      }
      await adoptSwitchedSession();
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
