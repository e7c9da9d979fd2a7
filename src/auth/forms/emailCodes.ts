/** What the screens that send codes by e-mail say and report about them. */
import type { TFunction } from 'i18next';

import { i18n } from '@/locales/i18n';
import { trackEmailOtpFailed, trackEmailOtpSent } from '@/services/telemetry';

import type { AuthResult, EmailOtpType } from '../accountService';

export const CODE_LENGTH = 6;

/** `unexplained` is for failures that say nothing themselves. */
export function codeSendFailureText(
  t: TFunction<'auth'>,
  error: string | undefined,
  unexplained = t('emailOtp.resendFailed'),
): string {
  switch (error) {
    case 'TOO_MANY_REQUESTS':
      return t('emailOtp.throttled');
    case 'USER_NOT_FOUND':
      return t('emailOtp.userNotFound');
    case 'INVALID_EMAIL':
      return t('emailOtp.invalidEmail');
    case 'SEND_FAILED':
    case undefined:
      return unexplained;
    default:
      return error;
  }
}

const isThrottled = (error = '') => error === 'TOO_MANY_REQUESTS' || error.includes('throttl');

/** Only the domain is reported, never the address. */
export function reportCodeSend(type: EmailOtpType, email: string, { success, error }: AuthResult): void {
  if (success) trackEmailOtpSent({ type, emailDomain: email.split('@')[1]?.toLowerCase() });
  else trackEmailOtpFailed({ type, reason: isThrottled(error) ? 'throttled' : 'unknown' });
}

export function reportRefusedCode(type: EmailOtpType, { error, errorType }: AuthResult): void {
  if (errorType === 'UNKNOWN_ERROR') {
    trackEmailOtpFailed({ type, reason: 'unknown' });
    return;
  }
  const expired = error === i18n.t('auth:emailOtp.expired');
  trackEmailOtpFailed({ type, reason: expired ? 'expired' : 'wrong_code' });
}
