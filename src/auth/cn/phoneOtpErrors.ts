import type { TFunction } from 'i18next';

import type { PhoneOtpErrorCode } from '../accountService';

const TEXT_KEYS = {
  INVALID_PHONE_NUMBER: 'phoneOtp.invalidPhone',
  TOO_MANY_REQUESTS: 'phoneOtp.throttled',
  PHONE_OTP_BLOCKED: 'phoneOtp.blocked',
  PHONE_NUMBER_UNREACHABLE: 'phoneOtp.numberUnreachable',
  OTP_SEND_UNAVAILABLE: 'phoneOtp.sendUnavailable',
  CAPTCHA_FAILED: 'phoneOtp.captchaFailed',
  CAPTCHA_UNAVAILABLE: 'phoneOtp.captchaUnavailable',
  OTP_EXPIRED: 'phoneOtp.expired',
  OTP_LOCKED: 'phoneOtp.locked',
  INVALID_OTP: 'phoneOtp.invalid',
  VERIFY_FAILED: 'phoneOtp.verifyFailed',
} as const satisfies Partial<Record<PhoneOtpErrorCode | 'CAPTCHA_UNAVAILABLE' | 'VERIFY_FAILED', string>>;

/** The banner's text for a code of the account service. */
export function mapPhoneOtpError(
  code: string | undefined,
  t: TFunction<'auth'>,
  phase: 'send' | 'verify' = 'send',
): string {
  if (code !== undefined) {
    // A refusal for want of consent comes as a text already.
    if (code === t('authErrors.privacyConsentRequired')) return code;
    if (Object.hasOwn(TEXT_KEYS, code)) return t(TEXT_KEYS[code as keyof typeof TEXT_KEYS]);
    const isTaken = code === 'PHONE_NUMBER_EXIST' || code.toLowerCase() === 'phone number already exists';
    if (isTaken && phase === 'verify') return t('phoneOtp.phoneAlreadyBound');
  }
  return phase === 'verify' ? t('phoneOtp.verifyFailed') : t('phoneOtp.sendFailed');
}
