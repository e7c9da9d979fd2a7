import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { type Database, openDatabase } from './database';
import { openPrivateFiles, type PrivateFiles, privateFileRoutes } from './privateFiles';
import { StorageFull } from './storageLimit';

let dataDir: string;
let database: Database;
let files: PrivateFiles;

beforeAll(async () => {
  dataDir = mkdtempSync(path.join(tmpdir(), 'velmarion-files-'));
  database = await openDatabase(dataDir);
  files = await openPrivateFiles(database.client);
});
afterAll(() => {
  database.client.close();
  rmSync(dataDir, { recursive: true });
});

const WAV = Buffer.from('RIFF\x24\0\0\0WAVEfmt \xff\x00\x80', 'latin1');
const report = (owner: string, id: string) => ({ owner, kind: 'feedback' as const, id });
const get = (address: string) => privateFileRoutes(files).request(address);

test('a file is served with its own type, at an address that nobody guesses', async () => {
  const address = await files.keep(report('mia', 'a'), WAV, ['image/jpeg', 'audio/wav']);
  expect(address).toMatch(/^\/media\/[0-9a-f]{32}\.wav$/);
  const reply = await get(address!);
  expect(Buffer.from(await reply.arrayBuffer())).toEqual(WAV);
  expect(reply.headers.get('Content-Type')).toBe('audio/wav');
  expect(reply.headers.get('X-Content-Type-Options')).toBe('nosniff');
  expect((await get('/media/%25.wav')).status).toBe(404);
});

test.each([
  ['a page', '<script>alert(1)</script>'],
  ['nothing', ''],
  ['a WebP picture', 'RIFF0000WEBP'],
])('%s is no recording', async (_, text) => {
  expect(await files.keep(report('mia', 'b'), Buffer.from(text), ['audio/wav'])).toBeNull();
});

test('a file goes where its document goes', async () => {
  const { documents } = database;
  const stored = { type: 'bug', description: 'It hums', receivedAt: '2027-01-01' } as const;
  await documents.write('tom', 'feedback', stored, 'c');
  const address = (await files.keep(report('tom', 'c'), WAV, ['audio/wav']))!;
  await documents.write('tom', 'feedback', { ...stored, description: 'It hums a lot' }, 'c');
  await documents.moveOwner('tom', 'ann');
  expect((await get(address)).status).toBe(200);
  await documents.remove('ann', 'feedback', 'c');
  expect((await get(address)).status).toBe(404);
});

test('a file whose document was never written goes with the next start', async () => {
  const address = (await files.keep(report('eve', 'd'), WAV, ['audio/wav']))!;
  expect((await get(address)).status).toBe(200);
  await openPrivateFiles(database.client);
  expect((await get(address)).status).toBe(404);
});

test('whoever has used up their room can keep nothing more until they delete something', async () => {
  const { documents, client } = database;
  const small = await openPrivateFiles(client, 3 * WAV.length);
  const keep = (owner: string, id: string) => small.keep(report(owner, id), WAV, ['audio/wav']);
  await documents.write('noi', 'feedback-picture', 'ก', 'a');
  const first = (await small.keep({ owner: 'noi', kind: 'feedback-picture', id: 'a' }, WAV, ['audio/wav']))!;
  await keep('noi', 'b');
  await expect(keep('noi', 'c')).rejects.toThrow(StorageFull);
  await keep('lek', 'c');
  expect((await get(first)).status).toBe(200);

  const reopened = await openPrivateFiles(client, WAV.length);
  await expect(reopened.requireRoom('noi')).rejects.toThrow(StorageFull);
  await documents.remove('noi', 'feedback-picture', 'a');
  await reopened.requireRoom('noi');
});
