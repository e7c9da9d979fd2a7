import { startTestServer, type TestServer } from './accounts/startTestServer';
import { openTestBrowser } from './accounts/testBrowser';

let server: TestServer;
beforeAll(async () => {
  server = await startTestServer();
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
