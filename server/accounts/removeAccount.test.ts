import { startTestServer, type TestServer } from './startTestServer';
import { openTestBrowser } from './testBrowser';

let server: TestServer;
beforeAll(async () => {
  server = await startTestServer();
});
afterAll(() => server.stop());

async function signInNewLearner(name: string) {
  const browser = openTestBrowser(server.origin);
  await browser('/api/test/session', { body: { name, email: `${name}@mail.example` } });
  return async (method: string, path: string, body?: unknown) => {
    const reply = await browser(path, { method, body, headers: { 'X-App-Request-Source': 'webview-fetch' } });
    return { status: reply.status, ...(await reply.json()) };
  };
}

test('who leaves takes along what they shared, and their likes', async () => {
  const [leaving, staying] = [await signInNewLearner('leaving'), await signInNewLearner('staying')];
  const { data: list } = await leaving('POST', '/api/word-lists', { name: 'Shared', isPublic: true });
  await staying('POST', '/api/word-lists/public', { listId: list.id });
  await staying('PUT', '/api/study/current-word-list', { wordListId: list.id });
  const recordings = '/api/pronunciations?globalWordId=w-nam';
  const likes = async () => (await staying('GET', recordings)).items[0].likeCount;
  const likesBefore = await likes();
  const [recording] = (await leaving('GET', recordings)).items;
  await leaving('POST', `/api/pronunciations/${recording.id}/like`);
  expect(await likes()).toBe(likesBefore + 1);

  expect((await leaving('DELETE', '/api/user/delete-account')).status).toBe(200);
  expect((await leaving('GET', '/api/word-lists')).status).toBe(401);
  expect(await likes()).toBe(likesBefore);
  expect((await staying('GET', '/api/word-lists')).data).toHaveLength(1);
  expect(await staying('GET', '/api/study/word-lists')).toMatchObject({ currentId: null, items: [{}] });
  expect((await staying('GET', `/api/word-lists/${list.id}`)).status).toBe(404);
});
