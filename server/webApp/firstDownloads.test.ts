import { existsSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import FIRST_SCREENS from '../../scripts/firstScreens.json';
import { findFirstDownloads } from './firstDownloads';

const webDir = mkdtempSync(path.join(tmpdir(), 'web-'));
const scripts = path.join(webDir, '_expo/static/js/web');
beforeAll(() => {
  mkdirSync(scripts, { recursive: true });
  for (const { name } of FIRST_SCREENS) writeFileSync(path.join(scripts, `first-${name}-0a1b.js`), '');
});
afterAll(() => rmSync(webDir, { recursive: true }));

test.each([
  ['/', 'home'],
  ['/course/v3/LEVEL_0_UNIT_1', 'unit'],
  ['/course/v3/LEVEL_0_UNIT_1/learn/2', 'lesson'],
  ['/course/v3/level/LEVEL_1', null],
  ['/study', 'study'],
  ['/study/session', null],
  ['/word-lists/7', 'word-list'],
  ['/word-lists/public', null],
])('the page of %s brings the code of: %s', (pagePath, name) => {
  const tagOf = (screen: string) =>
    `<script src="/_expo/static/js/web/first-${screen}-0a1b.js" defer></script>`;
  expect(findFirstDownloads(webDir, pagePath, true).screenScript).toBe(name ? tagOf(name) : '');
  expect(findFirstDownloads(webDir, pagePath, false).screenScript).toBe(tagOf('sign-in'));
});

// The build passes over one that is gone, and the screen would come late again.
test.each(FIRST_SCREENS.flatMap(({ modules }) => modules))('%s exists', (file) => {
  expect(existsSync(path.join(__dirname, '../..', file))).toBe(true);
});
