/**
 * Signs in with WeChat, or links it to the signed-in account. WeChat gives a one-time code, which our server exchanges.
 * Every step is logged, since much of this happens in another app.
 */
import { randomUUID } from 'expo-crypto';

import { getAppState } from '@/platform/appState/appState';
import { isRealDevice } from '@/platform/device/device';
import { failureCode, failureMessage } from '@/platform/failures';
import { readSettings } from '@/platform/settings/settings';
import {
  canOpenWechat,
  loadWechat,
  type WechatAuthorization,
  type WechatKit,
} from '@/platform/wechat/wechat';
import { authLogger } from '@/services/telemetry';
import { type SessionUser, useAuthStore } from '@/stores/authStore';

import { authClient, getSessionToken, waitForSessionToken } from '../authClient';
import { getPrivacyConsentError } from '../privacy/privacyConsent';
import { waitForAppActive, watchReturn } from './appActivity';

const SCOPE = 'snsapi_userinfo';
const USER_CANCELLED = -2;
/** Back in the app for so long without an answer, the user has given up. */
const ABANDONED_AFTER_MS = 3_000;
/** Before each exchange; an attempt whose request got no answer is followed by the next. */
const EXCHANGE_WAITS_MS = [0, 300, 900];
const SESSION_TIMEOUT_MS = 10_000;

export type WechatIntent = 'sign-in' | 'link';

export interface WechatAuthResult {
  success: boolean;
  cancelled?: boolean;
  /** A code that the screens have texts for. */
  error?: string;
  requiresPhoneVerification?: boolean;
}

const ENDPOINTS = { 'sign-in': '/wechat/mobile', link: '/wechat/mobile/link' };

type Stage = 'register' | 'installation' | 'authorization' | 'exchange' | 'session';

/** Where one attempt stands, for its log lines. */
class Attempt {
  stage: Stage = 'register';
  lastRequest: { url?: string; method?: string } = {};
  private readonly startedAt = performance.now();
  private stageStartedAt = this.startedAt;

  constructor(
    readonly intent: WechatIntent,
    /** Who was signed in at the start; a link is for nobody else. */
    readonly userId: string | undefined,
  ) {}

  enter(stage: Stage): void {
    this.stage = stage;
    this.stageStartedAt = performance.now();
  }

  log(level: 'info' | 'warn' | 'error', message: string, context?: Record<string, unknown>): void {
    const durationMs = Math.round(performance.now() - this.stageStartedAt);
    authLogger[level](message, { intent: this.intent, stage: this.stage, durationMs, ...context });
  }

  get totalDurationMs(): number {
    return Math.round(performance.now() - this.startedAt);
  }
}

const currentUserId = () => useAuthStore.getState().user?.id;

const refused = (error: string): WechatAuthResult => ({ success: false, error });

/** Never fails. */
export async function signInWithWechat(intent: WechatIntent = 'sign-in'): Promise<WechatAuthResult> {
  const attempt = new Attempt(intent, intent === 'link' ? currentUserId() : undefined);
  attempt.log('info', 'WeChat sign-in started', { platform: 'android', isRealDevice });
  const refusal = getPrivacyConsentError();
  attempt.log('info', 'WeChat privacy gate checked', { accepted: refusal === null });
  if (refusal) return refusal;
  if (intent === 'link' && !attempt.userId) return refused('UNAUTHORIZED');
  try {
    const wechat = await registerApp(attempt);
    attempt.enter('installation');
    if (!(await wechat.isWechatInstalled())) return refused('WECHAT_NOT_INSTALLED');
    attempt.enter('authorization');
    const authorization = await authorize(attempt, wechat);
    if ('success' in authorization) return authorization;
    attempt.enter('exchange');
    return await exchangeCode(attempt, authorization.code);
  } catch (failure) {
    const { lastRequest, totalDurationMs } = attempt;
    attempt.log('error', 'WeChat sign-in failed', { ...lastRequest, totalDurationMs, ...describe(failure) });
    return refused(failureMessage(failure) || 'WECHAT_AUTH_FAILED');
  }
}

async function registerApp(attempt: Attempt): Promise<WechatKit> {
  const wechat = await loadWechat();
  const { wechatAppId = 'velmarion-wechat', wechatUniversalLink = 'https://velmarion-cn.example/app/' } =
    readSettings();
  if (!wechatAppId || !wechatUniversalLink) throw new Error('WECHAT_CONFIG_MISSING');
  const registered = await wechat.registerApp(wechatAppId, wechatUniversalLink).catch((failure: unknown) => {
    attempt.log('error', 'WeChat registerApp rejected', describe(failure));
    throw new Error('WECHAT_REGISTER_FAILED');
  });
  if (!registered) {
    attempt.log('error', 'WeChat registerApp reported failure');
    throw new Error('WECHAT_REGISTER_FAILED');
  }
  return wechat;
}

async function authorize(attempt: Attempt, wechat: WechatKit): Promise<{ code: string } | WechatAuthResult> {
  const state = randomUUID();
  const answer = await awaitAuthResponse(wechat.sendAuthRequest({ scope: SCOPE, state }));
  if (answer === 'abandoned') {
    attempt.log('info', 'WeChat authorization abandoned without a callback');
    return { success: false, cancelled: true };
  }
  const { errCode, code } = answer;
  const stateMatches = answer.state === state;
  attempt.log('info', 'WeChat authorization callback received', {
    errCode,
    hasCode: Boolean(code),
    stateMatches,
  });
  if (errCode === USER_CANCELLED) return { success: false, cancelled: true };
  if (errCode !== 0) {
    attempt.log('error', 'WeChat auth response failed', { errCode });
    return refused(`WECHAT_AUTH_FAILED_${errCode}`);
  }
  if (!stateMatches) {
    attempt.log('error', 'WeChat auth state mismatch');
    return refused('WECHAT_STATE_MISMATCH');
  }
  if (!code) {
    attempt.log('error', 'WeChat auth returned no code');
    return refused('WECHAT_CODE_MISSING');
  }
  return { code };
}

/** WeChat doesn't always call back: a user who stays in this app without an answer has turned back. */
export async function awaitAuthResponse(
  request: Promise<WechatAuthorization>,
): Promise<WechatAuthorization | 'abandoned'> {
  const { returned, stop } = watchReturn(ABANDONED_AFTER_MS);
  try {
    return await Promise.race([request, returned.then(() => 'abandoned' as const)]);
  } catch (failure) {
    if (failureCode(failure) === 'WECHAT_AUTH_CANCELLED') return 'abandoned';
    throw failure;
  } finally {
    stop();
  }
}

interface ExchangeReply {
  data: { user?: SessionUser; status?: boolean; wechatVerified?: boolean } | null;
  error: { status?: number; error?: unknown } | null;
}

async function exchangeCode(attempt: Attempt, code: string): Promise<WechatAuthResult> {
  if (getAppState() !== 'active') {
    attempt.log('info', 'WeChat waited for the app to return', { active: await waitForAppActive() });
  }
  const previousToken = getSessionToken();
  const reply = await sendCode(attempt, code);
  if (typeof reply === 'string') return refused(reply);
  if (reply.error || !reply.data) {
    const error = classifyWechatExchangeFailure(reply.error);
    attempt.log('error', 'WeChat code exchange failed', {
      code: error,
      status: reply.error?.status,
      attempts: reply.attempts,
    });
    return refused(error);
  }
  const { data } = reply;
  if (attempt.intent === 'link' && !(data.status === true && data.wechatVerified === true)) {
    throw new Error('WECHAT_LINK_FAILED');
  }
  attempt.log('info', 'WeChat code exchange completed');

  attempt.enter('session');
  if (attempt.intent === 'link') return confirmLink(attempt);
  try {
    await waitForSessionToken(previousToken, SESSION_TIMEOUT_MS);
  } catch (failure) {
    return refreshFailed(attempt, 'WECHAT_SESSION_REFRESH_FAILED', failure);
  }
  attempt.log('info', 'WeChat sign-in completed');
  if (!data.user) throw new Error('WECHAT_EXCHANGE_FAILED');
  return { success: true, requiresPhoneVerification: data.user.phoneNumberVerified !== true };
}

async function confirmLink(attempt: Attempt): Promise<WechatAuthResult> {
  const reloaded = await useAuthStore.getState().fetchUser(true);
  const { user } = useAuthStore.getState();
  if (!reloaded || user?.id !== attempt.userId || user?.wechatVerified !== true) {
    attempt.log('warn', 'WeChat link session refresh did not confirm the binding', { reloaded });
    return refreshFailed(attempt, 'WECHAT_LINK_REFRESH_FAILED', new Error('The account shows no WeChat'));
  }
  attempt.log('info', 'WeChat link completed');
  return { success: true };
}

function refreshFailed(attempt: Attempt, code: string, failure: unknown): WechatAuthResult {
  attempt.log('warn', 'WeChat session refresh failed after a successful exchange', {
    error: failureMessage(failure),
  });
  return refused(code);
}

/** Only requests without any answer are sent again. A text is an error code. */
async function sendCode(
  attempt: Attempt,
  code: string,
): Promise<(ExchangeReply & { attempts: number }) | string> {
  for (const [index, wait] of EXCHANGE_WAITS_MS.entries()) {
    if (wait > 0) await new Promise((resolve) => setTimeout(resolve, wait));
    // The code must not be linked to whoever signed in meanwhile.
    if (attempt.intent === 'link' && currentUserId() !== attempt.userId) return 'UNAUTHORIZED';
    const attempts = index + 1;
    try {
      const reply: ExchangeReply = await postCode(attempt, code, attempts);
      if (attempts > 1) attempt.log('info', 'WeChat code exchange recovered after retry', { attempts });
      return { ...reply, attempts };
    } catch (failure) {
      attempt.log('warn', 'WeChat code exchange transport failure', {
        attempt: attempts,
        maxAttempts: EXCHANGE_WAITS_MS.length,
        appState: getAppState(),
        error: failureMessage(failure),
      });
    }
  }
  attempt.log('error', 'WeChat code exchange failed after retries');
  return 'WECHAT_NETWORK_FAILED';
}

function postCode(attempt: Attempt, code: string, attemptNumber: number) {
  const sentAt = performance.now();
  const describeRequest = (request: { url: string | URL; method?: string }) => {
    const { origin, pathname } = new URL(request.url);
    attempt.lastRequest = { url: origin + pathname, method: request.method };
    return { attempt: attemptNumber, ...attempt.lastRequest };
  };
  const describeReply = ({ status }: Response) => ({
    attempt: attemptNumber,
    ...attempt.lastRequest,
    status,
    durationMs: Math.round(performance.now() - sentAt),
  });
  return authClient.$fetch<ExchangeReply['data']>(ENDPOINTS[attempt.intent], {
    method: 'POST',
    body: { code, ...(attempt.intent === 'link' && { expectedUserId: attempt.userId }) },
    onRequest: (request) => attempt.log('info', 'WeChat backend request', describeRequest(request)),
    onResponse: ({ response }) => attempt.log('info', 'WeChat backend response', describeReply(response)),
    onError: ({ response }) => attempt.log('warn', 'WeChat backend HTTP error', describeReply(response)),
  });
}

export function classifyWechatExchangeFailure(
  failure: { status?: unknown; error?: unknown } | null | undefined,
): string {
  const { status, error } = failure ?? {};
  if (typeof error === 'string' && error) return error;
  if (status === 404) return 'WECHAT_ENDPOINT_MISSING';
  return typeof status === 'number' && status >= 500 ? 'WECHAT_SERVER_UNAVAILABLE' : 'WECHAT_EXCHANGE_FAILED';
}

/** Whether to offer WeChat; never fails. */
export async function isWechatAppInstalled(): Promise<boolean> {
  try {
    const installed = await canOpenWechat();
    authLogger.info('WeChat entry installation checked', { installed });
    return installed;
  } catch (failure) {
    authLogger.warn('WeChat entry installation check failed', { error: failureMessage(failure) });
    return false;
  }
}

export const isWechatLoginAvailable = (): boolean => true;

function describe(failure: unknown): Record<string, unknown> {
  const name = failure instanceof Error ? failure.name : undefined;
  return { error: failureMessage(failure), name, code: failureCode(failure) };
}
