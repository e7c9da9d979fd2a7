import { loadHant, toHantDeep } from '@/locales/hant/loader';
import { getDisplayLocale } from '@/locales/localeStore';
import { failureText } from '@/platform/failures';
import { getApiBase } from '@/platform/serverAddress';

import { APP_VERSION, appHeaders, BUILD_NUMBER, tokenBridge, withAuthHeaders } from './apiClient';
import {
  createMobileRequestSignatureResult,
  isRetryableSignatureFailure,
  isSameOriginApiEndpoint,
  reportSigning,
  REQUEST_SIGNATURE_HEADERS,
  updateClockOffset,
} from './requestSigning';
import { sendRequest, wholeBody } from './sendRequest';

export type AiFetchOptions = Pick<RequestInit, 'method' | 'headers' | 'body' | 'signal'>;

/** Statuses whose replies have no body to convert. */
const BODILESS_STATUSES = [204, 205, 304];

/**
 * Sends like the API client, but hands back the reply itself, unread, so that answers can be read as they stream in.
 * It has no time-out and judges no status: callers do.
 */
export async function aiFetch(address: string | URL, options: AiFetchOptions = {}): Promise<Response> {
  const url = typeof address === 'string' ? resolveApiUrl(address) : String(address);
  const isOwnApi = isSameOriginApiEndpoint(url);
  const headers = isOwnApi
    ? withAuthHeaders(toRecord(options.headers), tokenBridge.get())
    : toRecord(options.headers);
  if (options.body && !headers['Content-Type'] && !headers['content-type']) {
    headers['Content-Type'] = 'application/json';
  }
  const response = isOwnApi
    ? await sendToOwnApi(url, options, withAppHeaders(headers))
    : await send(url, options, headers);
  return inDisplayScript(response);
}

/** An absolute address for a server path; absolute addresses pass unchanged. */
export function resolveApiUrl(path: string): string {
  if (/^https?:\/\//i.test(path)) return path;
  return `${getApiBase().replace(/\/+$/, '')}${path.startsWith('/') ? '' : '/'}${path}`;
}

const EXPLAINED_REFUSALS = ['AI_LOCKED_LEARN_WORDS', 'DAILY_LIMIT_EXCEEDED', 'COURSE_UNIT_REQUIRES_PREVIOUS'];

/** The server's own explanation in the body of a refused reply, or null when there is none to show. */
export function aiQuotaErrorMessage(bodyText: string | null | undefined): string | null {
  const { code, error } = parseRecord(bodyText);
  return EXPLAINED_REFUSALS.includes(code as string) && typeof error === 'string' && error ? error : null;
}

/** Signs and sends; a request refused for its signature is signed anew and sent once more. */
async function sendToOwnApi(
  url: string,
  options: AiFetchOptions,
  headers: Record<string, string>,
): Promise<Response> {
  const pathname = pathOf(url);
  const method = options.method ?? 'GET';
  const bodyString = options.body ?? '';
  const canSign = typeof bodyString === 'string';

  const sendSigned = async () => {
    if (canSign) {
      const signature = await createMobileRequestSignatureResult({
        endpoint: url,
        method,
        bodyString,
        appVersion: APP_VERSION,
        buildNumber: BUILD_NUMBER,
      });
      headers[REQUEST_SIGNATURE_HEADERS.signerState] = signature.signerState;
      Object.assign(headers, signature.headers);
    } else {
      headers[REQUEST_SIGNATURE_HEADERS.signerState] = 'nonstring-body';
    }
    return send(url, options, headers);
  };

  if (!canSign) reportSigning('signature_sign_skipped_nonstring_body', { pathname });
  const response = await sendSigned();
  if (response.status !== 403) return response;

  let text: string;
  try {
    text = await wholeBody(response.text());
  } catch (error) {
    reportSigning('signature_retry_body_read_failed', {
      pathname,
      error: failureText(error),
    });
    return response;
  }
  const { code, serverTime } = parseRecord(text);
  if (typeof code === 'string' && isRetryableSignatureFailure(code, method)) {
    if (code === 'TIMESTAMP_EXPIRED') updateClockOffset(serverTime);
    if (canSign) {
      reportSigning('signature_retry_attempted', { pathname, code });
      return sendSigned();
    }
  }
  return withBody(response, text, response.headers);
}

function send(url: string, options: AiFetchOptions, headers: Record<string, string>): Promise<Response> {
  const { method, body, signal } = options;
  return sendRequest(url, { method, headers, body: body ?? undefined, signal });
}

function toRecord(headers: AiFetchOptions['headers']): Record<string, string> {
  if (!headers) return {};
  if (Array.isArray(headers)) return Object.fromEntries(headers);
  if (!(headers instanceof Headers)) return { ...headers };
  const record: Record<string, string> = {};
  headers.forEach((value, name) => {
    record[name] = value;
  });
  return record;
}

/** The caller's own headers win, whatever their letter case. */
function withAppHeaders(headers: Record<string, string>): Record<string, string> {
  const given = new Set(Object.keys(headers).map((name) => name.toLowerCase()));
  const own = { ...appHeaders(), [REQUEST_SIGNATURE_HEADERS.requestSource]: 'ai-fetch' };
  const missing = Object.entries(own).filter(([name]) => !given.has(name.toLowerCase()));
  return { ...headers, ...Object.fromEntries(missing) };
}

/** Converts whole JSON replies for Traditional display. Streams pass untouched: their readers convert the text. */
async function inDisplayScript(response: Response): Promise<Response> {
  const isJson = response.headers.get('content-type')?.includes('application/json');
  if (getDisplayLocale() !== 'zh-Hant' || !isJson || BODILESS_STATUSES.includes(response.status)) {
    return response;
  }
  const text = await wholeBody(response.text());
  let value: unknown;
  try {
    value = JSON.parse(text);
  } catch {
    return withBody(response, text, response.headers);
  }
  await loadHant();
  const headers = new Headers(response.headers);
  headers.delete('content-length');
  return withBody(response, JSON.stringify(toHantDeep(value)), headers);
}

/** The same reply with a body that can still be read. */
function withBody({ status, statusText }: Response, text: string, headers: Headers): Response {
  return new Response(text, { status, statusText, headers });
}

function parseRecord(text: string | null | undefined): Record<string, unknown> {
  try {
    return JSON.parse(text ?? '') ?? {};
  } catch {
    return {};
  }
}

function pathOf(url: string): string {
  try {
    return new URL(url).pathname;
  } catch {
    return url;
  }
}
