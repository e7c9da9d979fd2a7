import { hmacSha256Hex, sha256Hex } from '@/platform/requestSigner/hmac';

import {
  ApiError,
  apiClient,
  isNetworkFailure,
  setOnClientUpdateRequired,
  setOnConsentRequired,
  setOnUnauthorized,
  TimeoutError,
  tokenBridge,
} from './apiClient';
import { updateClockOffset } from './requestSigning';
import { buildCanonicalSignaturePayload } from './signaturePayload';
import { captureApiError } from './telemetry/errorCapture';

jest.mock('@/platform/settings/settings', () => ({
  readSettings: () => ({
    apiUrl: 'https://api.example',
    signingKey: 'a key',
    appVersion: '1.2.3',
    buildNumber: '45',
  }),
}));
jest.mock('@/platform/randomBytes/randomBytes', () => ({
  secureRandomBytes: (count: number) => new Uint8Array(require('node:crypto').randomBytes(count)),
}));
jest.mock('./telemetry/errorCapture', () => ({ captureApiError: jest.fn() }));
jest.mock('./telemetry/events', () => ({ trackCustomEvent: jest.fn() }));
jest.mock('./telemetry/loggers', () => ({ apiLogger: { warn: jest.fn(), error: jest.fn() } }));

let mockDisplayLocale = 'zh';
jest.mock('@/locales/localeStore', () => ({
  getLocale: () => 'zh',
  getDisplayLocale: () => mockDisplayLocale,
}));
jest.mock('@/locales/i18n', () => ({ __esModule: true, default: { t: (key: string) => key } }));
jest.mock('@/locales/hant/loader', () => ({
  loadHant: async () => {},
  toHantDeep: (value: unknown) => JSON.parse(JSON.stringify(value).replaceAll('于', '於')),
}));

const send = jest.fn<Promise<Response>, [address: string, options: RequestInit]>();
const sentHeaders = (index: number) => send.mock.calls[index][1].headers as Record<string, string>;

function reply(status: number, body?: unknown, headers?: Record<string, string>): Response {
  const text = typeof body === 'string' ? body : JSON.stringify(body);
  return new Response(status === 204 ? null : text, { status, headers });
}

function failureOf(call: Promise<unknown>): Promise<ApiError> {
  return call.then(
    () => Promise.reject(new Error('The call should have failed')),
    (error) => error,
  );
}

beforeEach(() => {
  send.mockReset();
  globalThis.fetch = send as unknown as typeof fetch;
  tokenBridge.set(null);
  setOnUnauthorized(null);
  setOnConsentRequired(null);
  setOnClientUpdateRequired(null);
  updateClockOffset(Date.now());
  mockDisplayLocale = 'zh';
});

test('a request carries who sends it, and a signature over what is sent', async () => {
  tokenBridge.set('session');
  send.mockResolvedValue(reply(200, { ok: true }));
  await expect(
    apiClient.post('/api/words?b=2&a=x%20y', { word: 'น้ำ' }, { headers: { 'X-Locale': 'en' } }),
  ).resolves.toEqual({ ok: true });

  const [address, { body, credentials }] = send.mock.calls[0];
  const headers = sentHeaders(0);
  expect([address, credentials]).toEqual(['https://api.example/api/words?b=2&a=x%20y', 'omit']);
  expect(headers).toMatchObject({
    'Content-Type': 'application/json',
    'X-Locale': 'en',
    'X-Time-Zone': Intl.DateTimeFormat().resolvedOptions().timeZone,
    Authorization: 'Bearer session',
    'X-App-Request-Source': 'api-client',
    'X-App-Signer-State': 'signed',
    'X-App-Platform': 'android',
    'X-App-Version': '1.2.3',
    'X-Build-Number': '45',
  });
  const payload = buildCanonicalSignaturePayload({
    method: 'POST',
    path: '/api/words',
    query: 'a=x+y&b=2',
    timestamp: headers['X-App-Timestamp'],
    nonce: headers['X-App-Nonce'],
    bodyHash: sha256Hex(body as string),
    appVersion: '1.2.3',
    buildNumber: '45',
  });
  expect(headers['X-App-Signature']).toBe(hmacSha256Hex('a key', payload));
});

test("a refused timestamp is signed again with the server's clock and a new nonce, once", async () => {
  const serverTime = Date.now() + 3_600_000;
  send.mockImplementation(async () => reply(403, { code: 'TIMESTAMP_EXPIRED', serverTime }));
  await expect(apiClient.get('/api/words')).rejects.toMatchObject({ status: 403 });

  expect(send).toHaveBeenCalledTimes(2);
  expect(sentHeaders(1)['X-App-Request-Source']).toBe('api-client-retry');
  expect(sentHeaders(1)['X-App-Nonce']).not.toBe(sentHeaders(0)['X-App-Nonce']);
  expect(Math.abs(Number(sentHeaders(1)['X-App-Timestamp']) - serverTime)).toBeLessThan(5_000);
});

test('a used nonce is retried only where a second send changes nothing', async () => {
  send.mockImplementation(async () => reply(403, { code: 'NONCE_REUSED' }));
  const sentTwice = await failureOf(apiClient.post('/api/words', {}));
  expect(sentTwice.message).toBe('HTTP 403');
  expect(isNetworkFailure(sentTwice)).toBe(true);
  expect(sentTwice.userMessage).toBe('common:networkCheckRetry');
  expect(send).toHaveBeenCalledTimes(1);
  await expect(apiClient.get('/api/words')).rejects.toThrow('HTTP 403');
  expect(send).toHaveBeenCalledTimes(3);
});

test('a 401 signs out, unless its token has been replaced meanwhile', async () => {
  const signOut = jest.fn();
  setOnUnauthorized(signOut);
  tokenBridge.set('old');
  send.mockImplementationOnce(async () => {
    tokenBridge.set('new');
    return reply(401, {});
  });
  await expect(apiClient.get('/api/words')).rejects.toMatchObject({ isUnauthorized: true });
  expect(signOut).not.toHaveBeenCalled();

  send.mockResolvedValueOnce(reply(401, {}));
  await expect(apiClient.get('/api/words')).rejects.toMatchObject({ isUnauthorized: true });
  expect(signOut).toHaveBeenCalledTimes(1);
});

describe('when the server wants consent to AI', () => {
  const refusal = { code: 'AI_CONSENT_REQUIRED', title: 'Consent needed' };

  test('the request is sent once more after a yes', async () => {
    setOnConsentRequired(async () => true);
    send.mockResolvedValueOnce(reply(451, refusal)).mockResolvedValueOnce(reply(200, 'answer'.length));
    await expect(apiClient.post('/api/ai/explain', { word: 'น้ำ' })).resolves.toBe(6);
    expect(send.mock.calls[1][1].body).toBe(send.mock.calls[0][1].body);
  });

  test.each([
    ['no', false, 1],
    ['yes, and it refuses again', true, 2],
  ])('the caller gets the refusal after a %s', async (_answer, consents, sends) => {
    const ask = jest.fn(async () => consents);
    setOnConsentRequired(ask);
    send.mockImplementation(async () => reply(451, refusal));
    await expect(apiClient.post('/api/ai/explain')).rejects.toMatchObject({ aiRejectionReason: 'consent' });
    expect([ask.mock.calls.length, send.mock.calls.length]).toEqual([1, sends]);
  });
});

test('an outdated client is told to update', async () => {
  const update = jest.fn();
  setOnClientUpdateRequired(update);
  send.mockResolvedValueOnce(reply(426, { code: 'CLIENT_UPDATE_REQUIRED' }));
  await expect(apiClient.get('/api/words')).rejects.toMatchObject({ status: 426 });
  expect(update).toHaveBeenCalledTimes(1);
});

describe('without a reply', () => {
  /** Phones fail a cancelled request with an error of an ordinary name. */
  const hangUntilCancelled = (_address: string, { signal }: RequestInit) =>
    new Promise<Response>((_resolve, reject) => {
      const fail = () => reject(new Error('fetch failed: The operation was aborted.'));
      if (signal?.aborted) fail();
      else signal?.addEventListener('abort', fail);
    });

  test('the time-out, a cancel and a lost connection can be told apart', async () => {
    send.mockImplementation(hangUntilCancelled);
    const late = await failureOf(apiClient.get('/api/words', { timeoutMs: 20 }));
    expect(late).toBeInstanceOf(TimeoutError);
    expect(late.message).toBe('Request timeout after 20ms: /api/words');

    const canceller = new AbortController();
    const cancelled = failureOf(apiClient.get('/api/words', { signal: canceller.signal }));
    canceller.abort();
    expect((await cancelled).name).toBe('AbortError');
    expect(isNetworkFailure(await cancelled)).toBe(false);

    const cause = new TypeError('Failed to fetch');
    send.mockRejectedValue(cause);
    const lost = await failureOf(apiClient.get('/api/words'));
    expect(lost).toMatchObject({ message: 'common:networkCheckRetry', code: 'NETWORK', cause });
    expect([late, lost].map(isNetworkFailure)).toEqual([true, true]);

    const brokenOff = new ReadableStream({ pull: (body) => body.error(new TypeError('network error')) });
    send.mockResolvedValue(new Response(brokenOff));
    expect(isNetworkFailure(await failureOf(apiClient.get('/api/words')))).toBe(true);
    // The sign-in page of a hotspot, in place of the server's reply.
    send.mockResolvedValue(new Response('<html>'));
    expect(isNetworkFailure(await failureOf(apiClient.get('/api/words')))).toBe(true);
  });

  test('a body that stops for good is a lost connection: an iPhone would wait for ever', async () => {
    jest.useFakeTimers();
    try {
      const silent = Object.assign(new Response('{}'), { text: () => new Promise<string>(() => {}) });
      send.mockResolvedValue(silent);
      const lost = failureOf(apiClient.get('/api/words'));
      await jest.advanceTimersByTimeAsync(60_000);
      expect(isNetworkFailure(await lost)).toBe(true);
    } finally {
      jest.useRealTimers();
    }
  });
});

test.each([
  ['/api/words', undefined, '於洋'],
  ['/api/user/preferences', { keepScript: true }, '于洋'],
  ['/api/course/v3/units/7/content?revision=2', undefined, '于洋'],
])('in Traditional display %s with %p reads %s', async (path, options, name) => {
  mockDisplayLocale = 'zh-Hant';
  send.mockResolvedValueOnce(reply(200, { name: '于洋' }));
  await expect(apiClient.get(path, options)).resolves.toEqual({ name });

  send.mockResolvedValueOnce(reply(400, { detail: '于洋' }));
  await expect(apiClient.get(path, options)).rejects.toMatchObject({ userMessage: '於洋' });
});

test('bodies that are no JSON: none with 204, a failure with 200, a bare error report with 500', async () => {
  send.mockResolvedValueOnce(reply(204));
  await expect(apiClient.delete('/api/words/1')).resolves.toBeUndefined();
  send.mockResolvedValueOnce(reply(200, ''));
  await expect(apiClient.get('/api/words')).rejects.toMatchObject({ name: 'SyntaxError' });

  send.mockResolvedValueOnce(reply(500, '<html>', { 'cf-ray': 'abc' }));
  const error = await failureOf(apiClient.get('/api/words'));
  expect([error.message, error.userMessage]).toEqual(['HTTP 500', 'An error occurred']);
  expect(captureApiError).toHaveBeenCalledWith('/api/words', 500, 'HTTP 500', { cf_ray: 'abc' });
});

test.each([
  [451, 'AI_CONSENT_REQUIRED', 'consent'],
  [403, 'AI_LOCKED_LEARN_WORDS', 'locked'],
  [403, 'DAILY_LIMIT_EXCEEDED', 'limit'],
  [429, 'DAILY_LIMIT_EXCEEDED', 'limit'],
  [429, 'AI_LOCKED_LEARN_WORDS', null],
  [403, undefined, null],
])('%i %s is the AI rejection %s', (status, code, reason) => {
  expect(new ApiError(status, { code }).aiRejectionReason).toBe(reason);
});

test.each([
  [{ detail: 'for you', title: 'short' }, 'for you'],
  [{ detail: null, title: 'short' }, 'short'],
  [{ detail: '', title: 'short' }, ''],
  [{ error: 'plain' }, 'plain'],
  [{ error: { deep: true } }, 'An error occurred'],
])('the user reads %j as %p', (problem, message) => {
  expect(new ApiError(400, problem).userMessage).toBe(message);
});
