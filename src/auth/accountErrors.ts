/** What the server's refusals mean to the screens. */
import { toHant } from '@/locales/hant/loader';
import { i18n } from '@/locales/i18n';
import { getDisplayLocale } from '@/locales/localeStore';

/**
 * Screens branch on this, not on the text. Refusals that need no branch of their own, such as an
 * existing account, are `UNKNOWN_ERROR` with a specific text.
 */
export type AuthErrorType =
  | 'INVALID_CREDENTIALS'
  | 'EMAIL_NOT_VERIFIED'
  | 'SOCIAL_ACCOUNT_NO_PASSWORD'
  | 'UNKNOWN_ERROR';

/**
 * Every field is optional because thrown values are cast to this as well. The index signature
 * leaves room for extras such as the merge ticket of a phone conflict.
 */
export interface ServerError {
  status?: number;
  code?: string;
  message?: string;
  [field: string]: unknown;
}

type FallbackKey = 'auth:loginForm.loginFailed' | 'auth:registerForm.registerFailed';

/**
 * Holds a translation key instead of a text: the table is built once at load, while `explain`
 * looks the text up at the time of the error.
 */
type Meaning = [errorType: AuthErrorType, textKey: FallbackKey | `auth:authErrors.${AuthErrorText}`];
type AuthErrorText = 'invalidCredentials' | 'emailNotVerified' | 'userAlreadyExists' | 'requestFailed';

const INVALID_CREDENTIALS: Meaning = ['INVALID_CREDENTIALS', 'auth:authErrors.invalidCredentials'];
const ALREADY_EXISTS: Meaning = ['UNKNOWN_ERROR', 'auth:authErrors.userAlreadyExists'];

/**
 * Keyed by `unknown` so that any `code`, also undefined, can be looked up without a cast. A wrong
 * address, a wrong password and an unknown user share one meaning, so the text doesn't tell them
 * apart.
 */
const KNOWN_CODES = new Map<unknown, Meaning>([
  ['INVALID_EMAIL_OR_PASSWORD', INVALID_CREDENTIALS],
  ['EMAIL_NOT_VERIFIED', ['EMAIL_NOT_VERIFIED', 'auth:authErrors.emailNotVerified']],
  ['USER_ALREADY_EXISTS', ALREADY_EXISTS],
  ['USER_ALREADY_EXISTS_USE_ANOTHER_EMAIL', ALREADY_EXISTS],
  ['INVALID_EMAIL', INVALID_CREDENTIALS],
  ['INVALID_PASSWORD', INVALID_CREDENTIALS],
  ['USER_NOT_FOUND', INVALID_CREDENTIALS],
  ['TOO_MANY_REQUESTS', ['UNKNOWN_ERROR', 'auth:authErrors.requestFailed']],
  ['FAILED_TO_CREATE_USER', ['UNKNOWN_ERROR', 'auth:registerForm.registerFailed']],
]);

/**
 * The code decides before the status: a 403 with `EMAIL_NOT_VERIFIED` gets its own meaning, and a
 * 401 counts as wrong credentials only when its code isn't known.
 */
export function translateError(
  error: ServerError,
  fallbackKey: FallbackKey,
): { errorType: AuthErrorType; error: string } {
  const known = KNOWN_CODES.get(error.code);
  if (known) return explain(known);
  if (error.code === 'SOCIAL_ACCOUNT_NO_PASSWORD') {
    const text = error.message ?? i18n.t(fallbackKey);
    // The server writes Chinese in Simplified.
    const shown = getDisplayLocale() === 'zh-Hant' ? toHant(text) : text;
    return { errorType: 'SOCIAL_ACCOUNT_NO_PASSWORD', error: shown };
  }
  if (error.status === 401) return explain(INVALID_CREDENTIALS);
  // The type is checked at run time because the value may be a cast exception. " Try later " is
  // shown as "Try later", and a message of blanks gives way to the fallback.
  const message = typeof error.message === 'string' ? error.message.trim() : '';
  return { errorType: 'UNKNOWN_ERROR', error: message || i18n.t(fallbackKey) };
}

function explain([errorType, textKey]: Meaning): { errorType: AuthErrorType; error: string } {
  return { errorType, error: i18n.t(textKey) };
}

/** The phone form has a text for each. */
export type PhoneOtpErrorCode =
  | 'TOO_MANY_REQUESTS'
  | 'CAPTCHA_FAILED'
  | 'PHONE_NUMBER_UNREACHABLE'
  | 'OTP_SEND_UNAVAILABLE'
  | 'PHONE_OTP_BLOCKED'
  | 'INVALID_PHONE_NUMBER'
  | 'OTP_EXPIRED'
  | 'PHONE_NUMBER_EXIST'
  | 'OTP_LOCKED'
  | 'INVALID_OTP'
  | 'SEND_FAILED';

/** The first that fits counts: the server's texts are loose. */
const PHONE_RULES: [pattern: RegExp, code: PhoneOtpErrorCode][] = [
  [/too_many_requests|rate|frequency|business_limit_control/, 'TOO_MANY_REQUESTS'],
  [/captcha/, 'CAPTCHA_FAILED'],
  [/otp_number_rejected/, 'PHONE_NUMBER_UNREACHABLE'],
  [/otp_send_unavailable/, 'OTP_SEND_UNAVAILABLE'],
  [/blocked/, 'PHONE_OTP_BLOCKED'],
  [/invalid_phone_number/, 'INVALID_PHONE_NUMBER'],
  [/expired/, 'OTP_EXPIRED'],
  [/phone_number_exist|phone number already exists/, 'PHONE_NUMBER_EXIST'],
  [/otp_locked/, 'OTP_LOCKED'],
];

/** A `PhoneOtpErrorCode`, or the server's own text when no rule knows it. */
export function mapPhoneError(text: string, fallback: PhoneOtpErrorCode = 'SEND_FAILED'): string {
  // The patterns are written in lower case, so the text has to be lowered before the test.
  const lowerCased = text.toLowerCase();
  const rule = PHONE_RULES.find(([pattern]) => pattern.test(lowerCased));
  if (rule) return rule[1];
  // Comes after the rules so that "OTP expired" stays `OTP_EXPIRED`. Only callers that check a
  // code pass this fallback: for them "Invalid code" means `INVALID_OTP`, while with the default
  // it is returned unchanged.
  if (fallback === 'INVALID_OTP' && /invalid|otp/.test(lowerCased)) return 'INVALID_OTP';
  return text || fallback;
}

/** The text that a reply or a thrown failure carries, wherever it is. */
export function errorTextOf(failure: unknown): string {
  if (typeof failure === 'string') return failure;
  // The empty object stands in for null and undefined, which can't be destructured.
  const { error, message } = (failure ?? {}) as { error?: unknown; message?: unknown };
  const inner = (typeof error === 'object' && error ? error : {}) as ServerError;
  // The order is the priority: a plain string in `error`, then the nested message, the nested code
  // and last the outer message. `{ error: { code: 'OTP_LOCKED' }, message: 'x' }` gives
  // "OTP_LOCKED". With no usable text the result is empty, and callers supply their own.
  const texts = [error, inner.message, inner.code, message];
  return texts.find((text): text is string => typeof text === 'string' && text !== '') ?? '';
}
