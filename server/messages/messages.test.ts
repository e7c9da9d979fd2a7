import { startTestServer, type TestServer } from '../accounts/startTestServer';
import { openTestBrowser } from '../accounts/testBrowser';
import { openTestLearners } from '../learning/testLearners';
import { openInbox } from './inbox';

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

test('the word of the week comes each week', async () => {
  const { context, close } = await openTestLearners();
  const firstStart = new Date(Date.now() - 15 * 24 * 60 * 60 * 1000).toISOString();
  await context.database.documents.write('server', 'first-start', firstStart);
  const inbox = openInbox(context);
  const latest = async () => (await inbox.list('mali')).slice(0, 3).map(({ id, read }) => [id, read]);
  expect(await latest()).toEqual([
    ['week-2', false],
    ['week-1', false],
    ['welcome', true],
  ]);
  await inbox.markAllRead('mali');
  expect(await latest()).toContainEqual(['week-2', true]);
  expect(await inbox.markRead('mali', 'week-3')).toBe(false);
  close();
});
