// The Traditional Chinese text tables are made from the Simplified ones and stay out of git. Whatever reads texts asks
// for them here first: the bundler's configuration, the unit tests' and npm test.
const { execFileSync } = require('node:child_process');
const { createHash } = require('node:crypto');
const { existsSync, readdirSync, readFileSync } = require('node:fs');
const path = require('node:path');

const projectDir = path.join(__dirname, '..');
const simplifiedTexts = path.join(projectDir, 'src/locales/zh');
const traditionalTexts = path.join(projectDir, 'src/locales/zh-Hant');

const CONVERSION = [
  'src/locales/hant/converters.ts',
  'src/locales/hant/overrides.ts',
  'src/locales/namespaces.ts',
  'scripts/makeHantTables.ts',
  'node_modules/opencc-js/package.json',
];

/** Makes the tables anew when a Chinese text, or the way to convert it, has changed. */
function ensureHantTables() {
  const tables = readdirSync(simplifiedTexts).filter((name) => name.endsWith('.ts'));
  const hash = createHash('sha256');
  for (const file of [...CONVERSION, ...tables.map((name) => `src/locales/zh/${name}`)]) {
    hash.update(file).update(readFileSync(path.join(projectDir, file)));
  }
  const sources = hash.digest('hex');
  const stamp = path.join(traditionalTexts, '.sources');
  const areThere = [stamp, ...tables.map((name) => path.join(traditionalTexts, name))].every(existsSync);
  if (areThere && readFileSync(stamp, 'utf8') === sources) return;

  const args = ['--import', 'tsx', 'scripts/makeHantTables.ts', sources];
  try {
    execFileSync(process.execPath, args, { cwd: projectDir, stdio: ['ignore', 'inherit', 'pipe'] });
  } catch (error) {
    // While somebody is writing a text, the older tables do; the bundler and the tests name the fault in its place.
    if (!areThere) throw error;
    console.warn(`The Traditional Chinese texts are not up to date: ${error.stderr}`);
  }
}

module.exports = { ensureHantTables, simplifiedTexts };
