import i18n from '@/locales/i18n';
import { failureCode, hasErrorCode } from '@/platform/failures';

/** The JSON body of a refused request. Features read further fields of their own codes. */
export interface ApiProblem {
  title?: string | null;
  /** For the user. */
  detail?: string | null;
  error?: unknown;
  code?: string;
  /** The server's clock in milliseconds, sent with "TIMESTAMP_EXPIRED". */
  serverTime?: number;
  [field: string]: unknown;
}

export type AiRejectionReason = 'consent' | 'locked' | 'limit';

export const CLIENT_UPDATE_REQUIRED_CODE = 'CLIENT_UPDATE_REQUIRED';

/** Every reply whose status is not 2xx. */
export class ApiError extends Error {
  override name = 'ApiError';

  constructor(
    readonly status: number,
    readonly problem?: ApiProblem,
  ) {
    super(problem?.title ?? `HTTP ${status}`);
  }

  private is(status: number, ...codes: string[]): boolean {
    return this.status === status && codes.includes(this.problem?.code ?? '');
  }

  get isUnauthorized(): boolean {
    return this.status === 401;
  }

  get isConsentRequired(): boolean {
    return this.is(451, 'AI_CONSENT_REQUIRED');
  }

  get isAiLocked(): boolean {
    return this.is(403, 'AI_LOCKED_LEARN_WORDS');
  }

  get isDailyLimitExceeded(): boolean {
    return this.is(403, 'DAILY_LIMIT_EXCEEDED');
  }

  get isLookupLimitReached(): boolean {
    return this.is(403, 'DICTIONARY_LOOKUP_LIMIT_REACHED', 'DICTIONARY_LOOKUP_LIMIT_REACHED_PRO');
  }

  get aiRejectionReason(): AiRejectionReason | null {
    if (this.isConsentRequired) return 'consent';
    if (this.isAiLocked) return 'locked';
    if (this.isDailyLimitExceeded || this.is(429, 'DAILY_LIMIT_EXCEEDED')) return 'limit';
    return null;
  }

  /**
   * When a connection breaks off, browsers send the request once more by themselves, and the server takes it only once.
   * What came of the first is unknown, as with every lost reply.
   */
  get code(): 'NETWORK' | undefined {
    return this.is(403, 'NONCE_REUSED') ? 'NETWORK' : undefined;
  }

  /** The only server text that screens show. */
  get userMessage(): string {
    if (this.code === 'NETWORK') return i18n.t('common:networkCheckRetry');
    const { detail, title, error } = this.problem ?? {};
    return detail ?? title ?? (typeof error === 'string' ? error : 'An error occurred');
  }
}

export class TimeoutError extends Error {
  override name = 'TimeoutError';

  constructor(
    readonly endpoint: string,
    readonly timeoutMs: number,
  ) {
    super(`Request timeout after ${timeoutMs}ms: ${endpoint}`);
  }
}

/** Proxies give up with these while the server may still finish. */
const GATEWAY_TIMEOUTS = [504, 524];

/** Nobody knows whether the server still does what it was asked. */
export function hasTimedOut(error: unknown): boolean {
  return (
    error instanceof TimeoutError || (error instanceof ApiError && GATEWAY_TIMEOUTS.includes(error.status))
  );
}

/** What the learner reads of a failed request: the server's own words if it refused, else the fallback. */
export function refusalText(error: unknown, fallback: string): string {
  return error instanceof ApiError ? error.userMessage : fallback;
}

/**
 * What the learner reads when something wasn't kept. When their room on the server is used up, only they can make some:
 * then that takes the place of the fallback.
 */
export function saveFailureText(error: unknown, fallback: string): string {
  const code = error instanceof ApiError ? error.problem?.code : failureCode(error);
  return code === 'STORAGE_FULL' ? i18n.t('common:storageFull') : fallback;
}

export function createNetworkFailure(message: string, cause: unknown): Error {
  return Object.assign(new Error(message), { code: 'NETWORK', cause });
}

/** Whether a screen should speak of the connection rather than of a fault. */
export function isNetworkFailure(error: unknown): boolean {
  return error instanceof TimeoutError || hasErrorCode(error, 'NETWORK');
}
