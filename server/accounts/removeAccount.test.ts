import { once } from 'node:events';
import { cpSync, mkdtempSync, rmSync } from 'node:fs';
import { request } from 'node:http';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { createClient } from '@libsql/client';

import { startTestServer, type TestServer } from './startTestServer';
import { openTestBrowser } from './testBrowser';

let server: TestServer;
beforeAll(async () => {
  server = await startTestServer();
});
afterAll(() => server.stop());

async function signInNewLearner(name: string) {
  const browser = openTestBrowser(server.origin);
  const session = await browser('/api/test/session', { body: { name, email: `${name}@mail.example` } });
  const { token } = await session.json();
  const call = async (method: string, path: string, body?: unknown) => {
    const reply = await browser(path, { method, body, headers: { 'X-App-Request-Source': 'webview-fetch' } });
    return { status: reply.status, ...(await reply.json()) };
  };
  return Object.assign(call, { token: token as string });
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

/** The names of the tables that hold a text anywhere. The server keeps its database to itself, so a copy is read. */
async function tablesWith(text: string): Promise<string[]> {
  const folder = mkdtempSync(path.join(tmpdir(), 'velmarion-copy-'));
  cpSync(server.dataDir, folder, { recursive: true });
  const copy = createClient({ url: `file:${path.join(folder, 'velmarion.db')}` });
  const { rows } = await copy.execute("SELECT name FROM sqlite_schema WHERE type = 'table'");
  const found: string[] = [];
  for (const { name } of rows) {
    const table = await copy.execute(`SELECT * FROM "${String(name)}"`);
    if (table.rows.some((row) => JSON.stringify(Object.values(row)).includes(text))) found.push(String(name));
  }
  copy.close();
  rmSync(folder, { recursive: true });
  return found.sort();
}

test('no table names an account that was deleted', async () => {
  const leaving = await signInNewLearner('forgotten');
  const { user } = await leaving('GET', '/api/auth/get-session');
  await leaving('POST', '/api/auth/email-otp/request-email-change', { newEmail: 'elsewhere@mail.example' });
  await leaving('POST', '/api/word-lists', { name: 'Mine' });
  expect(await tablesWith(user.id)).toEqual(['documents', 'session', 'user', 'verification']);
  await leaving('DELETE', '/api/user/delete-account');
  expect(await tablesWith(user.id)).toEqual([]);
});

/** The server knows who sends it before the body is there. */
async function beginUpload(token: string, path: string, type: string, body: Buffer) {
  const sending = request(server.origin + path, {
    method: 'POST',
    headers: {
      Authorization: `Bearer ${token}`,
      'X-App-Request-Source': 'webview-fetch',
      'Content-Type': type,
      'Content-Length': body.length,
    },
  });
  const reply = once(sending, 'response');
  sending.write(body.subarray(0, 20));
  await new Promise((resolve) => setTimeout(resolve, 300));
  return async () => {
    sending.end(body.subarray(20));
    const [{ statusCode }] = await reply;
    return statusCode;
  };
}

test('what is still on its way when an account is deleted is kept nowhere', async () => {
  const leaving = await signInNewLearner('hasty');
  const { user } = await leaving('GET', '/api/auth/get-session');
  const form = Buffer.from(
    '--end\r\nContent-Disposition: form-data; name="file"; filename="a.jpg"\r\n\r\n\xff\xd8\xff\r\n--end--\r\n',
    'latin1',
  );
  const finish = [
    await beginUpload(leaving.token, '/api/feedback/upload', 'multipart/form-data; boundary=end', form),
    await beginUpload(
      leaving.token,
      '/api/feedback',
      'application/json',
      Buffer.from('{"type":"bug","description":"It hums"}'),
    ),
  ];
  // A busy server comes to this after the two above.
  await leaving('GET', '/api/auth/get-session');
  expect((await leaving('DELETE', '/api/user/delete-account')).status).toBe(200);
  expect(await Promise.all(finish.map((end) => end()))).toEqual([200, 201]);
  expect(await tablesWith(user.id)).toEqual([]);
});
