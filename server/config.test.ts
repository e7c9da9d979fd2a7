import { mkdirSync, mkdtempSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { readConfig } from './config';
import { openDatabase } from './database';
import { StartProblem } from './startProblem';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(path.join(tmpdir(), 'velmarion-config-'));
});
afterEach(() => rmSync(folder, { recursive: true }));

test('only the owner may look into the data folder, and an empty key is none', () => {
  const dataDir = path.join(folder, 'data');
  mkdirSync(dataDir, { mode: 0o755 });
  writeFileSync(path.join(dataDir, 'auth-secret'), '');
  const { authSecret } = readConfig({ DATA_DIR: dataDir });
  expect(authSecret).toMatch(/^[0-9a-f]{64}$/);
  expect(readConfig({ DATA_DIR: dataDir }).authSecret).toBe(authSecret);
  expect(statSync(dataDir).mode & 0o777).toBe(0o700);
});

test.each(['0', '70000', '3000a', '-1'])('PORT=%s is refused in a sentence', (port) => {
  expect(() => readConfig({ DATA_DIR: folder, PORT: port })).toThrow(StartProblem);
});

test('other origins may stand apart by a comma and a blank', () => {
  const { allowedOrigins } = readConfig({
    DATA_DIR: folder,
    ALLOWED_ORIGINS: 'http://one.example, http://two.example',
  });
  expect(allowedOrigins).toEqual(['http://one.example', 'http://two.example']);
});

test('a data folder that is none is refused in a sentence', () => {
  const file = path.join(folder, 'file');
  writeFileSync(file, '');
  expect(() => readConfig({ DATA_DIR: file })).toThrow(/^The data folder .* can't be used/);
});

test('a damaged database is refused in a sentence', async () => {
  writeFileSync(path.join(folder, 'velmarion.db'), 'This is no database. '.repeat(100));
  await expect(openDatabase(folder)).rejects.toThrow(/^The database .* is damaged/);
});
