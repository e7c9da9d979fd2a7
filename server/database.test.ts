import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { type Database, openDatabase } from './database';
import { openWordLists } from './wordLists/wordLists';

let dataDir: string;
let database: Database;

beforeAll(async () => {
  dataDir = mkdtempSync(path.join(tmpdir(), 'velmarion-database-'));
  database = await openDatabase(dataDir);
});

afterAll(() => {
  database.client.close();
  rmSync(dataDir, { recursive: true });
});

test('changes of one document that begin together are all kept', async () => {
  const wordLists = openWordLists({ database });
  const [wordBook] = await wordLists.listsOf('mia');
  const ids = Array.from({ length: 50 }, (_, index) => `w-${index}`);
  const changed = await Promise.all(ids.map((id) => wordLists.setMembership('mia', wordBook, id, true)));
  expect(changed.every(Boolean)).toBe(true);
  const [kept] = await wordLists.listsOf('mia');
  expect(kept.words.map((word) => word.globalWordId)).toEqual(ids);
});

test('a change that fails keeps the document and lets the next one through', async () => {
  const { documents } = database;
  await documents.write('mia', 'preferences', { theme: 'dark' });
  const broken = documents.update('mia', 'preferences', () => {
    throw new Error('broken');
  });
  const next = documents.update('mia', 'preferences', (stored) => ({ ...stored, language: 'zh' }));
  await expect(broken).rejects.toThrow('broken');
  await expect(next).resolves.toEqual({ theme: 'dark', language: 'zh' });
});

test('what is removed during a change stays removed', async () => {
  const { documents } = database;
  await documents.write('tom', 'preferences', {});
  const changing = documents.update('tom', 'preferences', async (stored) => {
    await new Promise((resolve) => setTimeout(resolve, 20));
    return { ...stored, theme: 'dark' };
  });
  await Promise.all([changing, documents.remove('tom', 'preferences')]);
  expect(await documents.read('tom', 'preferences')).toBeNull();
});

test('a search finds the documents of all owners by what they hold', async () => {
  const wordLists = openWordLists({ database });
  const list = { nameZh: null, nameEn: null, description: null };
  await wordLists.create('mia', { ...list, name: 'Food', isPublic: true });
  const shared = await wordLists.create('tom', { ...list, name: 'Travel', isPublic: true });
  await wordLists.create('tom', { ...list, name: 'Secret', isPublic: false });
  const found = await database.documents.search('word-list', { fields: { isPublic: true } });
  expect(found.map(({ owner, value }) => [owner, value.name])).toEqual([
    ['mia', 'Food'],
    ['tom', 'Travel'],
  ]);
  expect(await database.documents.search('word-list', { id: shared.id })).toHaveLength(1);
});

test('a value that no column can hold is refused', async () => {
  const strange = { sql: 'SELECT ?', args: [['a list']] as unknown as string[] };
  await expect(database.client.execute(strange)).rejects.toThrow(TypeError);
});
