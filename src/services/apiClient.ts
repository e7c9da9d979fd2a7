import { loadHant, toHantDeep } from '@/locales/hant/loader';
import i18n from '@/locales/i18n';
import { getDisplayLocale, getLocale } from '@/locales/localeStore';
import { CLIENT_BUILD_NUMBER, CLIENT_VERSION } from '@/platform/clientVersion';
import { getApiBase } from '@/platform/serverAddress';

import {
  ApiError,
  type ApiProblem,
  CLIENT_UPDATE_REQUIRED_CODE,
  createNetworkFailure,
  TimeoutError,
} from './apiErrors';
import {
  createMobileRequestSignatureResult,
  isRetryableSignatureFailure,
  REQUEST_SIGNATURE_HEADERS,
  SIGNATURE_PLATFORM,
  updateClockOffset,
} from './requestSigning';
import { isAbortError, sendRequest, wholeBody } from './sendRequest';
import { captureApiError } from './telemetry/errorCapture';
import { apiLogger } from './telemetry/loggers';
import { tokenBridge, withAuthHeaders } from './tokenBridge';

export { getApiBase } from '@/platform/serverAddress';
export {
  ApiError,
  type ApiProblem,
  CLIENT_UPDATE_REQUIRED_CODE,
  isNetworkFailure,
  TimeoutError,
} from './apiErrors';
export { tokenBridge, withAuthHeaders } from './tokenBridge';

export const APP_VERSION = CLIENT_VERSION.appVersion;
export const BUILD_NUMBER = CLIENT_BUILD_NUMBER;
/** The time-out to pass when a recording is judged. */
export const SPEECH_EVALUATE_TIMEOUT_MS = 50_000;

const DEFAULT_TIMEOUT_MS = 30_000;
const SLOW_REQUEST_MS = 3_000;
/** Units carry Traditional texts of their own. */
const UNIT_CONTENT_PATH = /^\/api\/course\/v3\/units\/[^/]+\/content$/;

export interface ApiRequestOptions extends Omit<
  RequestInit,
  'method' | 'body' | 'headers' | 'signal' | 'credentials'
> {
  method?: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  /** Any JSON value. */
  body?: unknown;
  timeoutMs?: number;
  signal?: AbortSignal;
  headers?: Record<string, string>;
  /**
   * Leaves the reply as the server wrote it, also when Chinese is shown in Traditional script: for texts that the
   * user may edit and save again, such as their own name.
   */
  keepScript?: boolean;
}

type VerbOptions = Omit<ApiRequestOptions, 'method' | 'body'>;

/** The road to the server's JSON API. `path` begins with "/api/". */
export const apiClient = {
  get: <T>(path: string, options?: ApiRequestOptions) => request<T>(path, { ...options, method: 'GET' }),
  delete: <T>(path: string, options?: ApiRequestOptions) =>
    request<T>(path, { ...options, method: 'DELETE' }),
  post: <T>(path: string, body?: unknown, options?: VerbOptions) =>
    request<T>(path, { ...options, method: 'POST', body }),
  put: <T>(path: string, body?: unknown, options?: VerbOptions) =>
    request<T>(path, { ...options, method: 'PUT', body }),
  patch: <T>(path: string, body?: unknown, options?: VerbOptions) =>
    request<T>(path, { ...options, method: 'PATCH', body }),
};

type Handler = () => void;
type ConsentHandler = () => Promise<boolean>;

let onUnauthorized: Handler | null = null;
let onConsentRequired: ConsentHandler | null = null;
let onClientUpdateRequired: Handler | null = null;

export function setOnUnauthorized(handler: Handler | null): void {
  onUnauthorized = handler;
}

/** The handler asks the user for consent to AI processing; on true the refused request is sent once more. */
export function setOnConsentRequired(handler: ConsentHandler | null): void {
  onConsentRequired = handler;
}

/** For requests that don't come this way. False when the user declines, or when nobody is there to ask. */
export async function askForAiConsent(): Promise<boolean> {
  return (await onConsentRequired?.()) ?? false;
}

export function setOnClientUpdateRequired(handler: Handler | null): void {
  onClientUpdateRequired = handler;
}

/** For a session that turned out to be gone without a 401. */
export function notifyUnauthorized(): void {
  onUnauthorized?.();
}

/** What every log line about one request says. */
interface RequestLabel {
  endpoint: string;
  method: string;
  requestId: string;
}

async function request<T>(path: string, options: ApiRequestOptions, consentAsked = false): Promise<T> {
  const token = tokenBridge.get();
  const label: RequestLabel = {
    endpoint: path,
    method: options.method ?? 'GET',
    requestId: Math.random().toString(16).slice(2, 10),
  };
  const { response, durationMs } = await exchange(label, options, token);

  if (durationMs > SLOW_REQUEST_MS) {
    apiLogger.warn('Slow request detected', { ...label, durationMs, status: response.status });
  }
  if (response.ok) return readValue<T>(path, response, options.keepScript);

  const error = new ApiError(response.status, await inDisplayScript(await readProblem(response)));
  logRefusal(label, error, durationMs, response.headers.get('cf-ray'));

  if (error.isUnauthorized) {
    apiLogger.warn('Received 401', {
      endpoint: path,
      requestId: label.requestId,
      hasToken: Boolean(token),
      hasHandler: Boolean(onUnauthorized),
    });
    // A late 401 of a token that has been replaced since must not end the new session.
    if (token && tokenBridge.get() === token) onUnauthorized?.();
  }
  if (error.isConsentRequired && onConsentRequired && !consentAsked && (await onConsentRequired())) {
    return request<T>(path, options, true);
  }
  if (error.status === 426 && error.problem?.code === CLIENT_UPDATE_REQUIRED_CODE) onClientUpdateRequired?.();
  throw error;
}

/** Sends under the time-out and the caller's signal; both let go as soon as the final reply's head is there. */
async function exchange(
  label: RequestLabel,
  options: ApiRequestOptions,
  token: string | null,
): Promise<{ response: Response; durationMs: number }> {
  const { timeoutMs = DEFAULT_TIMEOUT_MS, signal } = options;
  const startedAt = performance.now();
  const elapsed = () => Math.round(performance.now() - startedAt);
  const canceller = new AbortController();
  const cancel = () => canceller.abort();
  const timer = setTimeout(cancel, timeoutMs);
  if (signal?.aborted) cancel();
  else signal?.addEventListener('abort', cancel);

  try {
    const response = await sendSigned(label, options, token, canceller.signal);
    return { response, durationMs: elapsed() };
  } catch (error) {
    if (isAbortError(error)) {
      if (signal?.aborted) throw error;
      apiLogger.error('Request timeout', { ...label, timeoutMs, durationMs: elapsed() });
      throw new TimeoutError(label.endpoint, timeoutMs);
    }
    apiLogger.error('Network request failed', {
      ...label,
      durationMs: elapsed(),
      error: error instanceof Error ? error.message : 'Unknown network error',
    });
    throw createNetworkFailure(i18n.t('common:networkCheckRetry'), error);
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', cancel);
  }
}

/** Signs and sends; a request refused for its signature is signed anew and sent once more. */
async function sendSigned(
  label: RequestLabel,
  options: ApiRequestOptions,
  token: string | null,
  signal: AbortSignal,
): Promise<Response> {
  const response = await sendOnce('api-client', label, options, token, signal);
  if (response.status !== 403) return response;

  const problem = await readProblem(response.clone());
  const code = problem?.code;
  if (typeof code !== 'string' || !isRetryableSignatureFailure(code, label.method)) return response;
  if (code === 'TIMESTAMP_EXPIRED') updateClockOffset(problem?.serverTime);
  apiLogger.warn('Signature retry', { ...label, code });
  return sendOnce('api-client-retry', label, options, token, signal);
}

async function sendOnce(
  source: 'api-client' | 'api-client-retry',
  { endpoint, method }: RequestLabel,
  options: ApiRequestOptions,
  token: string | null,
  signal: AbortSignal,
): Promise<Response> {
  const {
    method: _method,
    body,
    timeoutMs: _timeoutMs,
    keepScript: _keepScript,
    headers,
    ...transport
  } = options;
  const bodyString = body === undefined ? '' : JSON.stringify(body);
  const signature = await createMobileRequestSignatureResult({
    endpoint,
    method,
    bodyString,
    appVersion: APP_VERSION,
    buildNumber: BUILD_NUMBER,
  });
  return sendRequest(`${getApiBase()}${endpoint}`, {
    ...transport,
    method,
    signal,
    ...(body !== undefined && { body: bodyString }),
    headers: {
      ...withAuthHeaders({ 'Content-Type': 'application/json', ...appHeaders(), ...headers }, token),
      [REQUEST_SIGNATURE_HEADERS.requestSource]: source,
      [REQUEST_SIGNATURE_HEADERS.signerState]: signature.signerState,
      ...signature.headers,
    },
  });
}

/** What every request to our server says about the app. */
export function appHeaders(): Record<string, string> {
  return {
    'X-Locale': getLocale(),
    // The learner's days begin at midnight there.
    'X-Time-Zone': Intl.DateTimeFormat().resolvedOptions().timeZone,
    [REQUEST_SIGNATURE_HEADERS.appVersion]: APP_VERSION,
    [REQUEST_SIGNATURE_HEADERS.appBuild]: BUILD_NUMBER,
    [REQUEST_SIGNATURE_HEADERS.platform]: SIGNATURE_PLATFORM,
    [REQUEST_SIGNATURE_HEADERS.legacyAppBuild]: BUILD_NUMBER,
    [REQUEST_SIGNATURE_HEADERS.legacyPlatform]: SIGNATURE_PLATFORM,
  };
}

/** The connection can be lost after the reply's head too. */
async function readBody(response: Response): Promise<string> {
  try {
    return await wholeBody(response.text());
  } catch (error) {
    throw createNetworkFailure(i18n.t('common:networkCheckRetry'), error);
  }
}

/** What isn't JSON has broken off, or is the sign-in page of a hotspot: the server's own reply never came. */
function parseReply<T>(text: string): T {
  try {
    return JSON.parse(text);
  } catch (error) {
    throw Object.assign(error as SyntaxError, { code: 'NETWORK' });
  }
}

async function readValue<T>(path: string, response: Response, keepScript = false): Promise<T> {
  if (response.status === 204) return undefined as T;
  const value = parseReply<T>(await readBody(response));
  return keepScript || UNIT_CONTENT_PATH.test(path.split('?')[0]) ? value : inDisplayScript(value);
}

async function readProblem(response: Response): Promise<ApiProblem | undefined> {
  try {
    return JSON.parse(await wholeBody(response.text())) ?? undefined;
  } catch {
    return undefined;
  }
}

/** The server always answers in Simplified script. */
async function inDisplayScript<T>(value: T): Promise<T> {
  if (getDisplayLocale() !== 'zh-Hant') return value;
  await loadHant();
  return toHantDeep(value);
}

function logRefusal(label: RequestLabel, error: ApiError, durationMs: number, cfRay: string | null): void {
  const { status, problem, message } = error;
  if (status >= 500) {
    captureApiError(label.endpoint, status, message, cfRay ? { cf_ray: cfRay } : undefined);
    apiLogger.error('Server error', { ...label, status, durationMs, error: message });
  } else if (status >= 400 && status !== 401) {
    apiLogger.warn('Client error', {
      ...label,
      status,
      durationMs,
      error: problem?.title ?? problem?.error ?? message,
      code: problem?.code,
    });
  }
}
