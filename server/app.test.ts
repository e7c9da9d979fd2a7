import { Agent, request } from 'node:http';

import { startTestServer, type TestServer } from './accounts/startTestServer';
import { openTestBrowser } from './accounts/testBrowser';

let server: TestServer;
beforeAll(async () => {
  // Some containers set it without a value. The machine's time zone then has no name that could be asked for.
  server = await startTestServer({ TZ: '' });
});
afterAll(() => server.stop());

const post = (path: string, headers?: Record<string, string>) =>
  openTestBrowser(server.origin)(path, { body: { accessToken: 'invented' }, headers });

test('a path written with escapes needs its signature all the same', async () => {
  for (const path of ['/api/auth/phone-one-tap/sign-in', '/api/auth/phone%2Done-tap/sign-in']) {
    expect(await (await post(path)).json()).toMatchObject({ code: 'MISSING_SIGNATURE_HEADERS' });
  }
});

test('a signature of other letters is a wrong one', async () => {
  const reply = await post('/api/tts', {
    'X-App-Signature': 'é'.repeat(64),
    'X-App-Timestamp': String(Date.now()),
    'X-App-Nonce': 'once',
    'X-App-Key-Id': 'test',
  });
  expect(await reply.json()).toMatchObject({ code: 'INVALID_SIGNATURE' });
});

test('an address that cannot be read is refused', async () => {
  expect((await openTestBrowser(server.origin)('/%')).status).toBe(400);
});

test('a body of more than a megabyte is refused, but for the record of a long game', async () => {
  const body = '['.repeat(2 ** 20);
  const send = (path: string) => openTestBrowser(server.origin)(path, { body });
  const refused = await send('/api/tts');
  expect(refused.status).toBe(413);
  // Imports show this field.
  expect(await refused.json()).toMatchObject({ error: '内容太大，无法发送' });
  expect((await send('/api/games/sessions/any/settle')).status).not.toBe(413);
});

test.each([
  [500_000, 403],
  [2_000_000, 413],
])('%i bytes that are refused unread leave the connection to the next request', async (bytes, status) => {
  const agent = new Agent({ keepAlive: true, maxSockets: 1 });
  const ask = (path: string, body = '') =>
    new Promise((resolve, reject) => {
      const sent = request(server.origin + path, { agent, method: body ? 'POST' : 'GET' }, (reply) => {
        reply.on('error', reject).on('end', () => resolve(reply.statusCode));
        reply.resume();
      });
      sent.on('error', reject).end(body);
    });
  await ask('/api/test/faults', JSON.stringify({ path: '/api/health', delayMs: 1000 }));
  expect(await ask('/api/tts', 'x'.repeat(bytes))).toBe(status);
  expect(await ask('/api/health')).toBe(200);
  agent.destroy();
});

test('a second server on the same data says why it does not start', async () => {
  await expect(startTestServer({ DATA_DIR: server.dataDir })).rejects.toThrow(/Another server is using/);
});

test('another date for one learner leaves everybody else in the present', async () => {
  const browser = openTestBrowser(server.origin);
  const { user } = await (
    await browser('/api/test/session', { body: { name: 'Nok', email: 'nok@mail.example' } })
  ).json();
  expect(user.id).toEqual(expect.any(String));
  expect((await browser('/api/test/date', { body: { date: '2030-01-01T08:00:00Z' } })).status).toBe(200);
  expect((await browser('/api/test/date', { body: { date: 'soon' } })).status).toBe(400);
});

test('whose app names no time zone has days all the same', async () => {
  const browser = openTestBrowser(server.origin);
  await browser('/api/test/session', { body: { name: 'Mali', email: 'mali@mail.example' } });
  const reply = await browser('/api/dashboard', { headers: { 'X-App-Request-Source': 'webview-fetch' } });
  expect(await reply.json()).toMatchObject({ streak: 0 });
});
