/*
 * Reports sign-in, registration, email code, account deletion and AI consent steps. A call passes
 * its fields under snake_case names to sendEvent, which does nothing while there is no client.
 * Most senders then add a breadcrumb regardless, and captureError later joins those breadcrumbs
 * into its report. Optional fields go through clean, so a null or undefined value leaves its key
 * out, while 0, false and an empty string are kept.
 */
import { addBreadcrumb } from '../breadcrumbs';
import { clean, sendEvent } from './sendEvent';

export function trackAuthLoginStarted(method: string, intent: string): void {
  sendEvent('auth_login_started', { method, intent });
  addBreadcrumb(`Login started: ${method} (${intent})`);
}

/**
 * The path goes to analytics only; the breadcrumb names just the method.
 */
export function trackAuthLoginCompleted(method: string, path?: string | null): void {
  sendEvent('auth_login_completed', clean({ method, path }));
  addBreadcrumb(`Login completed: ${method}`);
}

/**
 * Only the code is required, because a login can fail before the method or an HTTP status is
 * known. The breadcrumb keeps to the code, and the message travels with the event alone.
 */
export function trackAuthLoginFailed(
  errorCode: string,
  method?: string | null,
  errorMessage?: string | null,
  reason?: string | null,
  status?: number | null,
): void {
  sendEvent(
    'auth_login_failed',
    clean({ error_code: errorCode, method, error_message: errorMessage, reason, status }),
  );
  addBreadcrumb(`Login failed: ${errorCode}`);
}

export function trackAuthLoginCancelled(path: string): void {
  sendEvent('auth_login_cancelled', { path });
  addBreadcrumb(`Login cancelled: ${path}`);
}

/**
 * The optional code is dropped when null, so the event may carry the reason alone.
 */
export function trackAuthOneTapUnavailable(reason: string, code?: string | null): void {
  sendEvent('auth_one_tap_unavailable', clean({ reason, code }));
  addBreadcrumb(`One-tap unavailable: ${reason}`);
}

export function trackAuthRegisterStarted(): void {
  sendEvent('auth_register_started');
  addBreadcrumb('Register started');
}

export function trackAuthRegisterCompleted(method: string): void {
  sendEvent('auth_register_completed', { method });
  addBreadcrumb(`Register completed: ${method}`);
}

export function trackAuthRegisterFailed(errorCode: string): void {
  sendEvent('auth_register_failed', { error_code: errorCode });
  addBreadcrumb(`Register failed: ${errorCode}`);
}

export function trackAuthRegisterCancelled(path: string): void {
  sendEvent('auth_register_cancelled', { path });
  addBreadcrumb(`Register cancelled: ${path}`);
}

/**
 * The two hint events leave no breadcrumb, so they do not show up in the trail of a later error
 * report.
 */
export function trackAuthGoogleCancelHintShown(screen: string): void {
  sendEvent('auth_google_cancel_hint_shown', { screen });
}

export function trackAuthGoogleCancelHintClicked(screen: string): void {
  sendEvent('auth_google_cancel_hint_clicked', { screen });
}

export function trackAuthPasswordResetRequested(): void {
  sendEvent('auth_password_reset_requested');
}

/**
 * The type is sent as email_otp_type, the same key the sent, verified and failed events use, so
 * the steps can be joined on it.
 */
export function trackEmailOtpScreenViewed(fields: { type: string }): void {
  sendEvent('email_otp_screen_viewed', { email_otp_type: fields.type });
}

/**
 * Takes the domain of the address rather than the address itself, and the breadcrumb holds only
 * the type.
 */
export function trackEmailOtpSent(fields: {
  type: string;
  emailDomain?: string | null;
  locale?: string | null;
}): void {
  sendEvent(
    'email_otp_sent',
    clean({ email_otp_type: fields.type, email_domain: fields.emailDomain, locale: fields.locale }),
  );
  addBreadcrumb(`Email OTP sent: ${fields.type}`);
}

/**
 * An attempts count or time of 0 is still sent, since clean removes only null and undefined.
 */
export function trackEmailOtpVerified(fields: {
  type: string;
  attemptsUsed?: number | null;
  timeToVerifySec?: number | null;
}): void {
  sendEvent(
    'email_otp_verified',
    clean({
      email_otp_type: fields.type,
      attempts_used: fields.attemptsUsed,
      time_to_verify_sec: fields.timeToVerifySec,
    }),
  );
  addBreadcrumb(`Email OTP verified: ${fields.type}`);
}

/**
 * The reason goes into the breadcrumb as well, so a later error report shows why the code was
 * refused.
 */
export function trackEmailOtpFailed(fields: { type: string; reason: string }): void {
  sendEvent('email_otp_failed', clean({ email_otp_type: fields.type, reason: fields.reason }));
  addBreadcrumb(`Email OTP failed: ${fields.type} (${fields.reason})`);
}

export function trackAccountDeleteStarted(): void {
  sendEvent('account_delete_started');
  addBreadcrumb('Account delete started');
}

export function trackAccountDeleteCompleted(): void {
  sendEvent('account_delete_completed');
  addBreadcrumb('Account deleted');
}

/**
 * The message ends up in both the event and the breadcrumb, and from there in the breadcrumbs of
 * later error reports.
 */
export function trackAccountDeleteFailed(errorMessage: string): void {
  sendEvent('account_delete_failed', clean({ error_message: errorMessage }));
  addBreadcrumb(`Account delete failed: ${errorMessage}`);
}

export function trackAccountDeleteCancelled(): void {
  sendEvent('account_delete_cancelled');
  addBreadcrumb('Account delete cancelled');
}

/**
 * The breadcrumb names only the feature; endpoint, error code and status are found on the event.
 */
export function trackAiConsentRequired(fields: {
  feature: string;
  endpoint: string;
  errorCode?: string | null;
  status?: number | null;
}): void {
  sendEvent(
    'ai_consent_required',
    clean({
      feature: fields.feature,
      endpoint: fields.endpoint,
      error_code: fields.errorCode,
      status: fields.status,
      platform: 'mobile',
    }),
  );
  addBreadcrumb(`AI consent required: ${fields.feature}`);
}
