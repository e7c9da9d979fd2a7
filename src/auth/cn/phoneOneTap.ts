/**
 * Signs in with the phone's own number. The carrier's page verifies it and gives a token, which our server exchanges
 * for a session.
 */
import { getLocale } from '@/locales/localeStore';
import { failureCode, failureMessage } from '@/platform/failures';
import {
  type AuthPageEvent,
  type PhoneOneTapTokenResult,
  type PhoneOneTapUiConfig,
  VelmarionNumberAuth,
} from '@/platform/numberAuth/numberAuth';
import { APP_VERSION, BUILD_NUMBER } from '@/services/apiClient';
import { createMobileRequestSignatureHeaders } from '@/services/requestSigning';
import {
  authLogger,
  trackAuthLoginCancelled,
  trackAuthLoginCompleted,
  trackAuthLoginFailed,
  trackAuthLoginStarted,
  trackCustomEvent,
} from '@/services/telemetry';
import { useAuthStore } from '@/stores/authStore';

import type { ServerError } from '../accountErrors';
import { authClient, getSessionToken, notifySessionChanged, waitForSessionToken } from '../authClient';
import { usePrivacyConsentStore } from '../privacy/privacyConsent';

const METHOD = 'phone_one_tap';
const PAGE_TIMEOUT_MS = 10_000;
/**
 * Limits the request that trades the token for a session; waiting for that session to arrive has
 * its own limit.
 */
const EXCHANGE_TIMEOUT_MS = 25_000;
const SESSION_TIMEOUT_MS = 10_000;

/** The kit's codes for a user who turned back on its page. */
const CANCEL_CODES = ['700010', '700011', '700020'];
const WRONG_SIGNATURE_OR_SECRET = '600017';

/**
 * Goes into logs and tracking only; both intents take the same path and send the same request.
 */
export type OneTapIntent = 'login' | 'register';

/**
 * "cancelled" is wider than the user turning back: it also stands for a second request while a
 * page is open, and for a token dropped because the signed-in user changed.
 */
export type PhoneOneTapResult =
  | { status: 'signed_in'; isNewUser: boolean }
  /** It didn't work: a code by SMS will. */
  | { status: 'fallback'; message?: string }
  /** The server refuses this number. */
  | { status: 'rejected'; message: string }
  /** Signed in at the server, but the new session didn't arrive. */
  | { status: 'refresh_failed' }
  | { status: 'cancelled' };

/** The session token from before a sign-in whose session didn't arrive. */
let pendingRefresh: { previousToken: string | null } | null = null;

const currentUserId = () => useAuthStore.getState().user?.id;

/**
 * Works in rounds, each with one token and one exchange. A retryable failure keeps the carrier's
 * page open and waits there for the next token; any other answer closes the page and ends the
 * loop. Failures the kit reports become results, while unexpected errors close the page and are
 * thrown on.
 */
export async function signInWithPhoneOneTap(
  intent: OneTapIntent,
  uiConfig: PhoneOneTapUiConfig,
  retryToast: string,
): Promise<PhoneOneTapResult> {
  // A new sign-in makes the older pending refresh void, so a retry can't wait for a session from
  // before it.
  pendingRefresh = null;
  trackAuthLoginStarted(METHOD, intent);
  authLogger.info('Phone one-tap sign-in started', { intent });
  const startedAt = performance.now();
  const userId = currentUserId();
  // Subscribed before the page opens, so that its first events are not missed; the `finally` below
  // removes it on every way out.
  const subscription = VelmarionNumberAuth.addListener('onAuthEvent', (event) => noteEvent(event, intent));
  try {
    let answer = await nextToken('getLoginToken', () =>
      VelmarionNumberAuth.getLoginToken(uiConfig, PAGE_TIMEOUT_MS),
    );
    while (answer.status === 'success') {
      // A token is for the person who asked for it, not for whoever is signed in by now.
      if (currentUserId() !== userId) return dropToken();
      // Read before the exchange, since afterwards it may already be the new token, and the wait
      // would then look for a change that has happened.
      const previousToken = getSessionToken();
      const exchange = await exchangeToken(answer.token);
      if (exchange.kind === 'retry') {
        // The page was not closed, so the user can tap again; this promise gives the token of that
        // next tap, or the way the page ended.
        answer = await nextToken('hideLoading', () => VelmarionNumberAuth.hideLoading(retryToast));
        authLogger.info('Phone one-tap got the next round after a retryable failure', {
          status: answer.status,
        });
        continue;
      }
      // Closes the page before the wait for the session. The answer tells whether it was still
      // open, which decides below how a refusal is treated.
      const pageWasOpen = VelmarionNumberAuth.quit();
      if (exchange.kind === 'signedIn') {
        const { isNewUser } = exchange;
        // Checked whether or not the page was still open: the server has signed the user in, and
        // closing the page doesn't undo that.
        if (!(await hasNewSession(previousToken))) return { status: 'refresh_failed' };
        const durationMs = Math.round(performance.now() - startedAt);
        authLogger.info('Phone one-tap sign-in completed', { intent, isNewUser, pageWasOpen, durationMs });
        trackAuthLoginCompleted(METHOD);
        return { status: 'signed_in', isNewUser };
      }
      // The refusal matters only to a user who is still there; one who has closed the page gets a
      // cancellation without a message.
      if (pageWasOpen) return exchange.result;
      authLogger.info('Phone one-tap ignored a sign-in failure after the user closed the auth page');
      return cancelled();
    }
    return answer.status === 'ended' ? answer.result : endWithoutToken(answer);
  } catch (error) {
    // Without this an unexpected error would leave the carrier's page standing over the app.
    VelmarionNumberAuth.quit();
    throw error;
  } finally {
    subscription.remove();
  }
}

/**
 * Consent given on the carrier's page is stored as the app's own. A 700002 counts only when
 * `isChecked` is exactly true; a 700008 counts by itself.
 */
function noteEvent({ code, isChecked }: AuthPageEvent, intent: OneTapIntent): void {
  if (code === '600001') {
    trackCustomEvent('phone_one_tap_auth_page_opened', { intent, platform: 'android' });
    authLogger.info('Phone one-tap auth page opened', { intent });
  } else if ((code === '700002' && isChecked === true) || code === '700008') {
    usePrivacyConsentStore.getState().accept();
    authLogger.info('Phone one-tap consent recorded from auth page', { code });
  }
}

/**
 * Tracks as well as answers, so it should be called once for each ending. Endings that are not the
 * user's choice return the bare status instead.
 */
function cancelled(): PhoneOneTapResult {
  trackAuthLoginCancelled('one_tap');
  return { status: 'cancelled' };
}

/**
 * For the caller this is a cancellation, but it is tracked as a failure, since the user didn't
 * turn back.
 */
function dropToken(): PhoneOneTapResult {
  authLogger.warn('Phone one-tap dropped its token after the session identity changed');
  trackAuthLoginFailed('PHONE_ONE_TAP_SESSION_CHANGED', METHOD, undefined, 'business');
  VelmarionNumberAuth.quit();
  return { status: 'cancelled' };
}

/**
 * Tells a failure to open the page from one in a later round; only the first can mean that another
 * request has the page.
 */
type TokenStep = 'getLoginToken' | 'hideLoading';
type NextToken = PhoneOneTapTokenResult | { status: 'ended'; result: PhoneOneTapResult };

async function nextToken(step: TokenStep, ask: () => Promise<PhoneOneTapTokenResult>): Promise<NextToken> {
  try {
    // The `await` is needed: returning the bare promise would let a rejection slip past the catch.
    return await ask();
  } catch (error) {
    return { status: 'ended', result: endAfterNativeError(step, error) };
  }
}

/**
 * ERR_BUSY has to be handled before `quit`, which would close the page of the other request. Of
 * the remaining codes, ERR_QUIT and ERR_NOT_OPEN count as the user leaving; others lead to the
 * fallback, with their message kept to logs and tracking.
 */
function endAfterNativeError(step: TokenStep, error: unknown): PhoneOneTapResult {
  const code = failureCode(error) ?? 'ERR_NATIVE_UNKNOWN';
  if (step === 'getLoginToken' && code === 'ERR_BUSY') {
    // The open page belongs to the other request.
    authLogger.warn('Phone one-tap rejected a concurrent request');
    return { status: 'cancelled' };
  }
  VelmarionNumberAuth.quit();
  if (code === 'ERR_QUIT' || code === 'ERR_NOT_OPEN') {
    authLogger.info('Phone one-tap auth page was already closed', { step, code });
    return cancelled();
  }
  const message = failureMessage(error);
  authLogger.error(`Phone one-tap ${step} failed`, { code, message });
  trackAuthLoginFailed(code, METHOD, message, 'business');
  return { status: 'fallback' };
}

/**
 * Handles the ends that gave no token, closing the page in each case. The order of the checks
 * matters to the types too: once "switch" and "cancelled" are gone, what remains has a code and a
 * message.
 */
function endWithoutToken(answer: Exclude<PhoneOneTapTokenResult, { status: 'success' }>): PhoneOneTapResult {
  VelmarionNumberAuth.quit();
  if (answer.status === 'switch') {
    authLogger.info('Phone one-tap switched to another phone number');
    // Tracked as a cancelled one-tap, yet answered with "fallback", because a user who wants
    // another number still wants to sign in. `cancelled()` would give the wrong status.
    trackAuthLoginCancelled('one_tap');
    return { status: 'fallback' };
  }
  if (answer.status === 'cancelled' || CANCEL_CODES.includes(answer.code)) {
    authLogger.info('Phone one-tap cancelled by user');
    return cancelled();
  }
  const { code, message } = answer;
  if (code === WRONG_SIGNATURE_OR_SECRET) {
    authLogger.error('Phone one-tap SDK rejected the app signature or scheme secret', { code, message });
  } else {
    authLogger.warn('Phone one-tap SDK failed', { code, message });
  }
  trackAuthLoginFailed(code, METHOD, message, 'business');
  return { status: 'fallback' };
}

type Exchange =
  | { kind: 'signedIn'; isNewUser: boolean }
  /** The carrier's page stays open for another go. */
  | { kind: 'retry' }
  | { kind: 'final'; result: PhoneOneTapResult };

async function exchangeToken(accessToken: string): Promise<Exchange> {
  // Made into text once, because the signature is computed over this very string; the request must
  // send the same one.
  const body = JSON.stringify({ accessToken });
  let reply: { data: { isNewUser: boolean } | null; error: ServerError | null };
  try {
    // Inside the try, so a failure to sign the request is treated like a network failure and may
    // be tried again.
    const signature = await createMobileRequestSignatureHeaders({
      endpoint: '/api/auth/phone-one-tap/sign-in',
      method: 'POST',
      bodyString: body,
      appVersion: APP_VERSION,
      buildNumber: BUILD_NUMBER,
    });
    reply = await authClient.$fetch<{ isNewUser: boolean }>('/phone-one-tap/sign-in', {
      method: 'POST',
      body,
      timeout: EXCHANGE_TIMEOUT_MS,
      headers: {
        'Content-Type': 'application/json',
        'X-Locale': getLocale(),
        'X-Platform': 'android',
        ...signature,
      },
    });
  } catch (failure) {
    const message = failureMessage(failure);
    authLogger.warn('Phone one-tap sign-in request failed in transport', { error: message });
    // Tracked in each failed round, so one sign-in can report several failures and still be
    // completed.
    trackAuthLoginFailed('PHONE_ONE_TAP_NETWORK', METHOD, message, 'network');
    return { kind: 'retry' };
  }
  if (reply.error) return judgeRefusal(reply.error);
  if (reply.data) return { kind: 'signedIn', isNewUser: reply.data.isNewUser };
  authLogger.error('Phone one-tap sign-in succeeded without a response body');
  trackAuthLoginFailed('PHONE_ONE_TAP_EMPTY_RESPONSE', METHOD, undefined, 'server_error');
  return { kind: 'final', result: { status: 'fallback' } };
}

/**
 * Only a server error without a code is worth another tap. A 503 without one becomes HTTP_503 and
 * a retry; a 500 with an unknown code is tracked as a server error too, but ends in the fallback.
 * With neither code nor status it is HTTP_0, counted as "business".
 */
function judgeRefusal({ code, status = 0, message }: ServerError): Exchange {
  const errorCode = code ?? `HTTP_${status}`;
  authLogger.warn('Phone one-tap sign-in rejected by server', { code: errorCode, status });
  trackAuthLoginFailed(errorCode, METHOD, message, status >= 500 ? 'server_error' : 'business');
  if (!code && status >= 500) return { kind: 'retry' };
  if (code === 'ONE_TAP_TOKEN_INVALID') return { kind: 'final', result: { status: 'fallback', message } };
  // These refuse the number or the pace, so the result is "rejected" and not the SMS fallback. The
  // message is required there, hence the empty one if the server sent none.
  if (code === 'RATE_LIMITED' || code === 'PHONE_BLOCKED') {
    return { kind: 'final', result: { status: 'rejected', message: message ?? '' } };
  }
  // The message of a code not known here goes to tracking but not to the caller.
  return { kind: 'final', result: { status: 'fallback' } };
}

/**
 * Waits for a token other than the previous one. On failure it remembers that previous token, so
 * that a later retry compares with the same one and needs no second exchange.
 */
async function hasNewSession(previousToken: string | null): Promise<boolean> {
  try {
    await waitForSessionToken(previousToken, SESSION_TIMEOUT_MS);
    return true;
  } catch (failure) {
    const message = failureMessage(failure);
    authLogger.error('Phone one-tap session refresh failed after a successful exchange', { error: message });
    trackAuthLoginFailed('PHONE_ONE_TAP_SESSION_REFRESH_FAILED', METHOD, message, 'no_session_token');
    pendingRefresh = { previousToken };
    return false;
  }
}

/** For a sign-in that ended in "refresh_failed". Answers whether the session is here now. */
export async function retryPhoneOneTapSessionRefresh(): Promise<boolean> {
  // Calling this without a failed refresh before it is a mistake in the caller, so it throws
  // instead of answering false.
  if (!pendingRefresh) throw new Error('PHONE_ONE_TAP_NO_PENDING_REFRESH');
  try {
    notifySessionChanged();
    await waitForSessionToken(pendingRefresh.previousToken, SESSION_TIMEOUT_MS);
  } catch (failure) {
    const message = failureMessage(failure);
    authLogger.error('Phone one-tap session refresh retry failed', { error: message });
    trackAuthLoginFailed('PHONE_ONE_TAP_SESSION_REFRESH_RETRY_FAILED', METHOD, message, 'no_session_token');
    // `pendingRefresh` stays as it is, so the caller may try again as often as it likes.
    return false;
  }
  // Cleared only once the session is here; from then on another call throws.
  pendingRefresh = null;
  authLogger.info('Phone one-tap session refresh retry succeeded');
  return true;
}
