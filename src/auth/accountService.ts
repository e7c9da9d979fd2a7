/**
 * What the sign-in screens ask of the server. Every operation answers with a record, also when the network or the
 * server fails; only `error` is for showing.
 */
import { i18n } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { failureMessage } from '@/platform/failures';
import { getApiBase, getWebBase } from '@/platform/serverAddress';
import { withTimeout } from '@/platform/withTimeout';
import { ApiError, apiClient } from '@/services/apiClient';
import { authLogger, trackAuthLoginFailed } from '@/services/telemetry';
import type { SessionUser } from '@/stores/authStore';

import {
  type AuthErrorType,
  errorTextOf,
  mapPhoneError,
  type ServerError,
  translateError,
} from './accountErrors';
import { authClient } from './authClient';
import { getPrivacyConsentError } from './privacy/privacyConsent';

export { type AuthErrorType, mapPhoneError, type PhoneOtpErrorCode, translateError } from './accountErrors';

/**
 * Applies to the email sign-in only; the other operations here set no limit of their own.
 */
const SIGN_IN_TIMEOUT_MS = 15_000;

/** The account that a phone number belongs to already. */
export interface PhoneOwner {
  publicId?: string;
  maskedPhone: string;
  createdAt: string;
}

/**
 * `success` has to be read first: the other fields depend on the outcome and on the operation.
 */
export interface AuthResult {
  success: boolean;
  /**
   * The whole reply after a sign-in or sign-up, or the normalised number after `sendPhoneOtp`.
   */
  data?: unknown;
  /** A translated text, or a code that the form has a text for. */
  error?: string;
  errorType?: AuthErrorType;
  /** The signed-in user has to bind a phone number first. */
  requiresPhoneVerification?: boolean;
  /** The address that waits for its code, with "EMAIL_NOT_VERIFIED". */
  email?: string;
  /** With a phone number of another account; the ticket when both may become one. */
  target?: PhoneOwner;
  /**
   * Set together with `keep`, and only when the server offered a merge.
   */
  mergeTicket?: string;
  keep?: 'target' | 'current';
  /** The user backed out of a provider's sign-in. */
  cancelled?: boolean;
  /** Which way Google's sign-in ran. */
  path?: 'native' | 'browser';
}

export type EmailOtpType = 'sign-in' | 'email-verification' | 'forget-password';

/** The authentication client's answer to any operation. */
interface Reply {
  data?: unknown;
  /**
   * Null and undefined both mean that the operation was accepted.
   */
  error?: ServerError | null;
}

/**
 * Tells three failures apart, each with its own tracking: no answer, a refusal, and an answer
 * without a token.
 */
export async function signInWithEmail(email: string, password: string): Promise<AuthResult> {
  const refusal = getPrivacyConsentError();
  if (refusal) return refusal;
  authLogger.info('Login attempt started');
  let reply: Reply;
  try {
    // Rejects with the error of `createTimeoutError` after 15 seconds, so a silent server ends in
    // the same `catch` as a broken connection.
    reply = await withTimeout(
      authClient.signIn.email({ email, password }),
      SIGN_IN_TIMEOUT_MS,
      createTimeoutError,
    );
  } catch (failure) {
    const message = failureMessage(failure);
    authLogger.error('Login failed (network error)', { error: message });
    trackAuthLoginFailed('network', 'email', message, 'network');
    const text = message || i18n.t('auth:loginForm.loginFailed');
    // The server address is added to the shown text, so a report from a user tells which server
    // the app tried to reach.
    return failed('UNKNOWN_ERROR', `${text} [API: ${getApiBase()}]`);
  }

  if (reply.error) return refusedSignIn(reply.error, email);
  const body = reply.data as { session?: { token?: string }; token?: string } | null;
  // The token may sit in `data.session.token` or in `data.token`. An answer with neither is a
  // failure even though the server reported no error, because there would be no session to go on
  // with.
  if (!(body?.session?.token ?? body?.token)) {
    authLogger.warn('Login failed: no session token in response');
    trackAuthLoginFailed(
      'no_session_token',
      'email',
      'Login response missing session token',
      'no_session_token',
    );
    return failed('UNKNOWN_ERROR', i18n.t('auth:loginForm.loginFailed'));
  }
  const result = signedIn(reply);
  authLogger.info('Login completed successfully', {
    requiresPhoneVerification: result.requiresPhoneVerification,
  });
  return result;
}

function refusedSignIn(serverError: ServerError, email: string): AuthResult {
  const { errorType, error } = translateError(serverError, 'auth:loginForm.loginFailed');
  const { status, code } = serverError;
  // Gives tracking a code when the server sent none: a bare 401 is counted as
  // `INVALID_EMAIL_OR_PASSWORD`, anything else under its error type.
  const errorCode = code ?? (errorType === 'INVALID_CREDENTIALS' ? 'INVALID_EMAIL_OR_PASSWORD' : errorType);
  // A 4xx is an ordinary refusal and is only tracked. A missing status, 0 or a 5xx is logged as a
  // server error too.
  if (status !== undefined && status >= 400 && status < 500) {
    trackAuthLoginFailed(errorCode, 'email', errorType, 'business', status);
  } else {
    authLogger.error('Login failed (server error)', { errorType, errorCode, status });
    trackAuthLoginFailed(errorCode, 'email', errorType, 'server_error', status);
  }
  // The address is added only for an unverified account. In the other cases `false` is spread,
  // which adds no field.
  return { ...failed(errorType, error), ...(errorType === 'EMAIL_NOT_VERIFIED' && { email }) };
}

/**
 * Doesn't ask for a token, unlike `signInWithEmail`: a reply without an error is enough.
 */
export async function signUpWithEmail(email: string, password: string, name: string): Promise<AuthResult> {
  const refusal = getPrivacyConsentError();
  if (refusal) return refusal;
  authLogger.info('Registration attempt started');
  try {
    const reply: Reply = await authClient.signUp.email({ email, password, name });
    if (!reply.error) {
      authLogger.info('Registration completed successfully');
      return signedIn(reply);
    }
    const translated = translateError(reply.error, 'auth:registerForm.registerFailed');
    const { status, code } = reply.error;
    const context = { errorType: translated.errorType, errorCode: code, status };
    // Only a 5xx is logged as an error. A refusal without a status is a warning.
    if (status && status >= 500) authLogger.error('Registration failed (server error)', context);
    else authLogger.warn('Registration failed', context);
    return { success: false, ...translated };
  } catch (failure) {
    authLogger.error('Registration failed (network)', { error: failureMessage(failure) });
    // A thrown value is read like a refusal: a known `code` decides, otherwise its own message is
    // shown, or the registration fallback when it has none.
    return { success: false, ...translateError(failure as ServerError, 'auth:registerForm.registerFailed') };
  }
}

export function sendVerificationEmail(email: string): Promise<AuthResult> {
  return sendLink('auth:authErrors.verificationEmailFailed', () =>
    authClient.sendVerificationEmail({ email, callbackURL: `${getWebBase()}/auth/email-verified` }),
  );
}

export function requestPasswordReset(email: string): Promise<AuthResult> {
  return sendLink('auth:authErrors.resetEmailFailed', () =>
    authClient.requestPasswordReset({ email, redirectTo: '/auth/reset-password' }),
  );
}

/**
 * `send` is passed as a function so that the request starts only after the consent check.
 */
async function sendLink(
  failureKey: 'auth:authErrors.verificationEmailFailed' | 'auth:authErrors.resetEmailFailed',
  send: () => Promise<Reply>,
): Promise<AuthResult> {
  const refusal = getPrivacyConsentError();
  if (refusal) return refusal;
  // A rejected request is turned into a reply with an error, so the next line handles both kinds
  // of failure.
  const reply = await send().catch((error: ServerError): Reply => ({ error }));
  // The server's reason is dropped: the user sees the one text of `failureKey`.
  return reply.error ? failed('UNKNOWN_ERROR', i18n.t(failureKey)) : { success: true };
}

/** Failures are "TOO_MANY_REQUESTS", "USER_NOT_FOUND", "INVALID_EMAIL", "SEND_FAILED" or the server's own text. */
export async function sendOtp(email: string, type: EmailOtpType): Promise<AuthResult> {
  const refusal = getPrivacyConsentError();
  if (refusal) return refusal;
  try {
    const reply: Reply = await authClient.emailOtp.sendVerificationOtp({ email, type });
    if (!reply.error) return { success: true };
    const { code, message } = reply.error;
    // Joins code and message so that a hint in either is found; each stands in for the other when
    // one is missing. Code `INVALID_EMAIL` with the message "Invalid email" is searched as
    // "INVALID_EMAIL Invalid email" and matches by its code.
    const known = knownSendFailure(
      `${code || message || ''} ${message || code || ''}`,
      /too_many_requests|rate/,
    );
    return failed('UNKNOWN_ERROR', known ?? (message || code || 'SEND_FAILED'));
  } catch (failure) {
    // Thrown texts need the full `too_many_requests`; the loose "rate" counts only in replies.
    // Unlike a reply's message, an unknown thrown text is logged and not returned: the caller gets
    // `SEND_FAILED`.
    const known = knownSendFailure(failureMessage(failure), /too_many_requests/);
    if (!known) authLogger.error('sendOtp failed', { error: failureMessage(failure) });
    return failed('UNKNOWN_ERROR', known ?? 'SEND_FAILED');
  }
}

/**
 * Throttling is tested first, so it wins when a text fits several codes. Undefined leaves the
 * choice to the caller.
 */
function knownSendFailure(text: string, throttled: RegExp): string | undefined {
  const lowerCased = text.toLowerCase();
  if (throttled.test(lowerCased)) return 'TOO_MANY_REQUESTS';
  if (lowerCased.includes('user_not_found')) return 'USER_NOT_FOUND';
  return lowerCased.includes('invalid_email') ? 'INVALID_EMAIL' : undefined;
}

export async function verifyEmailWithOtp(email: string, otp: string): Promise<AuthResult> {
  const result = await enterCode('verifyEmailWithOtp', () => authClient.emailOtp.verifyEmail({ email, otp }));
  // `enterCode` returns a `reply` field only on success, which makes its presence the test. The
  // reply itself is dropped, so the caller has to sign in separately.
  return 'reply' in result ? { success: true } : result;
}

export async function resetPasswordWithOtp(
  email: string,
  otp: string,
  password: string,
): Promise<AuthResult> {
  // Passes its own text for a thrown failure. Refusals by the server still get the shared texts of
  // `enterCode`.
  const result = await enterCode(
    'resetPasswordWithOtp',
    () => authClient.emailOtp.resetPassword({ email, otp, password }),
    () => failed('UNKNOWN_ERROR', i18n.t('auth:authErrors.resetFailed')),
  );
  return 'reply' in result ? { success: true } : result;
}

export async function signInWithOtp(email: string, otp: string): Promise<AuthResult> {
  const result = await enterCode('signInWithOtp', () => authClient.signIn.emailOtp({ email, otp }));
  if (!('reply' in result)) return result;
  return signedIn(result.reply);
}

/**
 * Common path of the operations that use up an emailed code. It returns the raw reply on success
 * and a finished failure record otherwise, so callers only decide what success means.
 */
async function enterCode(
  operation: string,
  send: () => Promise<Reply>,
  onThrown = () => failed('UNKNOWN_ERROR', i18n.t('common:networkError')),
): Promise<AuthResult | { reply: Reply }> {
  const refusal = getPrivacyConsentError();
  if (refusal) return refusal;
  try {
    const reply = await send();
    if (!reply.error) return { reply };
    // A missing status counts as 0 and so as a network problem, not as a wrong code.
    const { status = 0 } = reply.error;
    // Nobody has looked at the code: it may well be right.
    if (status === 0 || status >= 500) return failed('UNKNOWN_ERROR', i18n.t('common:networkError'));
    // Has to come before the lines below, which would report a 429 as an incorrect code.
    if (status === 429) return failed('UNKNOWN_ERROR', i18n.t('auth:emailOtp.throttled'));
    // The code is read only when there is no message. Code `OTP_EXPIRED` alone with status 400
    // gives the text for an expired code.
    const isExpired = /expired/i.test(reply.error.message || reply.error.code || '');
    return failed(
      'INVALID_CREDENTIALS',
      i18n.t(isExpired ? 'auth:emailOtp.expired' : 'auth:emailOtp.invalid'),
    );
  } catch (failure) {
    authLogger.error(`${operation} failed`, { error: failureMessage(failure) });
    return onThrown();
  }
}

export async function sendPhoneOtp(phone: string, captchaVerifyParam?: string): Promise<AuthResult> {
  const refusal = getPrivacyConsentError();
  if (refusal) return refusal;
  const phoneNumber = normalizeChinaPhoneNumber(phone);
  // The phone functions return codes where the email ones return texts; the form turns them into
  // words.
  if (!phoneNumber) return failed('UNKNOWN_ERROR', 'INVALID_PHONE_NUMBER');
  try {
    // Only a thrown error counts as a failure here; the body of the answer isn't read.
    await apiClient.post('/api/phone-otp/send', {
      phoneNumber,
      ...(captchaVerifyParam && { captchaVerifyParam }),
    });
    // Hands back the number in the form that was sent: "138-0013 8000" returns as
    // "+8613800138000".
    return { success: true, data: { phoneNumber } };
  } catch (failure) {
    const problem = failure instanceof ApiError ? failure.problem : undefined;
    // The structured fields come before the general text, because a code such as `captcha_failed`
    // matches the phone rules most reliably.
    const texts = [problem?.code, problem?.error, errorTextOf(failure)];
    const text = texts.find((candidate) => typeof candidate === 'string' && candidate) ?? String(failure);
    authLogger.error('sendPhoneOtp failed', { error: text });
    return failed('UNKNOWN_ERROR', mapPhoneError(String(text)));
  }
}

/** `updatePhoneNumber` binds the number to the signed-in account instead of signing in with it. */
export async function verifyPhoneOtp(
  phone: string,
  code: string,
  options: { updatePhoneNumber?: boolean } = {},
): Promise<AuthResult> {
  const refusal = getPrivacyConsentError();
  if (refusal) return refusal;
  // The same normalisation as in `sendPhoneOtp`, so both requests name the number identically
  // however it was typed.
  const phoneNumber = normalizeChinaPhoneNumber(phone);
  if (!phoneNumber) return failed('UNKNOWN_ERROR', 'INVALID_PHONE_NUMBER');
  try {
    const reply: Reply = await authClient.phoneNumber.verify({
      phoneNumber,
      code,
      ...(options.updatePhoneNumber === true && { updatePhoneNumber: true }),
    });
    if (!reply.error) return signedIn(reply);
    // When the number belongs to another account, the details travel on the error object beside
    // the usual fields.
    const { target, mergeTicket, keep } = reply.error as Partial<AuthResult>;
    // A server failure says nothing about the code, so it must not reach the mapping below, which
    // falls back to `INVALID_OTP`.
    if ((reply.error.status ?? 0) >= 500) return failed('UNKNOWN_ERROR', 'VERIFY_FAILED');
    // Each extra is added only when the server sent it, and `keep` only along with a ticket.
    return {
      ...failed('INVALID_CREDENTIALS', mapPhoneError(errorTextOf(reply), 'INVALID_OTP')),
      ...(target && { target }),
      ...(mergeTicket && { mergeTicket, keep }),
    };
  } catch (failure) {
    const text = errorTextOf(failure) || String(failure);
    authLogger.error('verifyPhoneOtp failed', { error: text });
    // Thrown failures use the same mapping, so "OTP expired" gives `OTP_EXPIRED` whether it was
    // answered or thrown.
    return failed('INVALID_CREDENTIALS', mapPhoneError(text, 'INVALID_OTP'));
  }
}

/** Never fails: on this device the user is signed out whatever the server says. */
export async function signOut(): Promise<void> {
  authLogger.info('Sign out initiated');
  try {
    const reply: Reply = await authClient.signOut();
    // Sends a refusal through the same logging as a thrown failure. Nothing is thrown again, so
    // the caller can go on either way.
    if (reply.error) throw reply.error;
    authLogger.info('Sign out completed');
  } catch (failure) {
    // The status may be on the failure itself or on a nested `response`; the first one present is
    // used.
    const { status: ownStatus, response } = failure as { status?: unknown; response?: { status?: unknown } };
    const status = ownStatus ?? response?.status;
    const context = { error: failureMessage(failure), status };
    if (typeof status !== 'number') {
      authLogger.error('Sign out failed with no status (likely client/proxy bug)', context);
    } else if (status >= 500) {
      authLogger.error('Sign out server error (proceeding locally)', context);
    } else {
      authLogger.warn('Sign out server call failed (proceeding locally)', context);
    }
  }
}

/** "+86" and eleven digits, or null when it isn't a mainland mobile number. */
export function normalizeChinaPhoneNumber(text: string): string | null {
  // Blanks and hyphens are removed first. The prefix is optional, and the rest must be a 1, a
  // digit from 3 to 9 and nine more digits, so "12800138000" is refused.
  const digits = /^(?:\+86)?(1[3-9]\d{9})$/.exec(text.replace(/[\s-]/g, ''));
  // A failed match is null and passes through `&&` unchanged.
  return digits && `+86${digits[1]}`;
}

export function requiresPhoneBinding(
  user: Pick<SessionUser, 'phoneNumberVerified'> | null | undefined,
): boolean {
  // Only an explicit `true` counts as verified, so a user whose field is missing still has to
  // bind. Without a user, or outside the China edition, the answer is false.
  return isCnRegion() && Boolean(user) && user?.phoneNumberVerified !== true;
}

function signedIn(reply: Reply): AuthResult {
  // Finds the user at the top of the reply or inside `data`, where the latter wins. Spreading a
  // null `data` adds nothing.
  const { user } = { ...reply, ...(reply.data as object | null) } as { user?: SessionUser };
  return { success: true, data: reply, requiresPhoneVerification: requiresPhoneBinding(user) };
}

function failed(errorType: AuthErrorType, error: string): AuthResult {
  return { success: false, errorType, error };
}

/**
 * Derives the seconds from the constant (15000 / 1000 gives "15s"), so text and limit can't drift
 * apart.
 */
function createTimeoutError(): Error {
  return new Error(`Request timeout (${SIGN_IN_TIMEOUT_MS / 1000}s) — API: ${getApiBase()}`);
}
