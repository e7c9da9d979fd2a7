import { spawnSync } from 'node:child_process';
import path from 'node:path';

test('drills, letter texts, syllables and typing sentences hold together', () => {
  const cwd = path.join(__dirname, '../../..');
  const check = path.join(__dirname, 'check.ts');
  const { stdout, stderr } = spawnSync(process.execPath, ['--import', 'tsx', check], {
    cwd,
    encoding: 'utf8',
  });
  // Else it names the faults.
  expect(stdout + stderr).toMatch(/Clean\.\n$/);
});
