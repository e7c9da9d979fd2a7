import { aiFetch, aiQuotaErrorMessage, resolveApiUrl } from './aiFetch';
import { tokenBridge } from './apiClient';

jest.mock('@/platform/settings/settings', () => ({
  readSettings: () => ({ apiUrl: 'https://api.example/', signingKey: 'a key', appVersion: '1.2.3' }),
}));
jest.mock('./telemetry/errorCapture', () => ({ captureApiError: jest.fn() }));
jest.mock('./telemetry/events', () => ({ trackCustomEvent: jest.fn() }));
jest.mock('./telemetry/loggers', () => ({ apiLogger: {} }));

let mockDisplayLocale = 'zh';
jest.mock('@/locales/localeStore', () => ({
  getLocale: () => 'zh',
  getDisplayLocale: () => mockDisplayLocale,
}));
jest.mock('@/locales/i18n', () => ({ __esModule: true, default: {} }));
jest.mock('@/locales/hant/loader', () => ({
  loadHant: async () => {},
  toHantDeep: () => ({ name: '於洋' }),
}));

const send = jest.fn<Promise<Response>, [address: string, options: RequestInit]>();
const sentHeaders = (index: number) => send.mock.calls[index][1].headers as Record<string, string>;

beforeEach(() => {
  send.mockReset();
  globalThis.fetch = send as unknown as typeof fetch;
  tokenBridge.set('session');
  mockDisplayLocale = 'zh';
});

test("our API gets the app's headers where the caller has none of its own", async () => {
  send.mockResolvedValue(new Response('answer'));
  await aiFetch('api/ai/chat', { method: 'POST', headers: new Headers({ 'x-locale': 'en' }), body: '{}' });
  expect(send.mock.calls[0][0]).toBe('https://api.example/api/ai/chat');
  expect(sentHeaders(0)).toMatchObject({
    'x-locale': 'en',
    'Content-Type': 'application/json',
    Authorization: 'Bearer session',
    'X-App-Request-Source': 'ai-fetch',
    'X-App-Signer-State': 'signed',
  });
  expect(sentHeaders(0)).not.toHaveProperty('X-Locale');
});

test('another host learns nothing about the session', async () => {
  send.mockResolvedValue(new Response('answer'));
  await aiFetch(new URL('https://elsewhere.example/api/chat'), { method: 'POST', body: '{}' });
  expect(sentHeaders(0)).toEqual({ 'Content-Type': 'application/json' });
});

test('a refused signature is made anew once; other refusals can still be read', async () => {
  send.mockImplementation(async () => new Response('{"code":"INVALID_SIGNATURE"}', { status: 403 }));
  expect((await aiFetch('/api/ai/chat')).status).toBe(403);
  expect(send).toHaveBeenCalledTimes(2);

  const refusal = '{"code":"DAILY_LIMIT_EXCEEDED","error":"Come back tomorrow"}';
  send.mockResolvedValueOnce(new Response(refusal, { status: 403 }));
  const response = await aiFetch('/api/ai/chat');
  expect(response.status).toBe(403);
  expect(aiQuotaErrorMessage(await response.text())).toBe('Come back tomorrow');
  expect(send).toHaveBeenCalledTimes(3);
});

test.each([
  ['application/json; charset=utf-8', '{"name":"于洋"}', '{"name":"於洋"}'],
  ['application/json', '{"name":', '{"name":'],
  ['text/event-stream', 'data: 于洋', 'data: 于洋'],
])('in Traditional display a reply of %s reads on', async (type, body, shown) => {
  mockDisplayLocale = 'zh-Hant';
  send.mockResolvedValueOnce(new Response(body, { headers: { 'content-type': type } }));
  await expect((await aiFetch('/api/ai/chat')).text()).resolves.toBe(shown);
});

test.each([
  ['/api/a', 'https://api.example/api/a'],
  ['api/a', 'https://api.example/api/a'],
  ['HTTPS://elsewhere.example/a', 'HTTPS://elsewhere.example/a'],
])('%s resolves to %s', (path, address) => {
  expect(resolveApiUrl(path)).toBe(address);
});

test.each([
  [''],
  ['no json'],
  ['null'],
  ['{"code":"DAILY_LIMIT_EXCEEDED","error":""}'],
  ['{"code":"OTHER","error":"no"}'],
])('%p explains nothing', (body) => {
  expect(aiQuotaErrorMessage(body)).toBeNull();
});
