import { startTestServer, type TestServer } from '../accounts/startTestServer';
import { openTestBrowser } from '../accounts/testBrowser';

let server: TestServer;
beforeAll(async () => {
  server = await startTestServer();
});
afterAll(() => server.stop());

async function signUp(name: string) {
  const browser = openTestBrowser(server.origin);
  await browser('/api/test/session', { body: { name, email: `${name}@example.com` } });
  const headers = { 'X-App-Request-Source': 'webview-fetch' };
  return async (path: string, method = 'GET') => (await browser(path, { method, headers })).json();
}

test('everybody has the same messages and reads them for themselves', async () => {
  const [mali, ton] = [await signUp('mali'), await signUp('ton')];
  const first = await mali('/api/messages');
  const second = await mali(`/api/messages?cursor=${first.nextCursor}&limit=20`);
  const ids = [...first.items, ...second.items].map(({ id }: { id: string }) => id);
  expect(second.nextCursor).toBeNull();
  expect(new Set(ids).size).toBe(ids.length);

  const { unreadCount } = await mali('/api/messages/unread-count');
  await mali(`/api/messages/${ids[0]}/read`, 'PATCH');
  expect(await mali('/api/messages/unread-count')).toEqual({ unreadCount: unreadCount - 1 });
  await mali('/api/messages/read-all', 'PATCH');
  expect(await mali('/api/messages/unread-count')).toEqual({ unreadCount: 0 });
  expect(await ton('/api/messages/unread-count')).toEqual({ unreadCount });
});
