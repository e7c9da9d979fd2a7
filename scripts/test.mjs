// npm test: every check of the project. The last line counts them.
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';

import { ensureHantTables } from './hantTables.js';
import { ensureChromium, ensurePackages, ensureWebBuild, expo, projectDir, run } from './project.mjs';

const node = process.execPath;
const bin = (name) => path.join(projectDir, 'node_modules/.bin', name);
const reports = path.join(projectDir, 'dist/reports');
const total = { passed: 0, failed: 0 };

/** One check that passes or fails as a whole. */
async function check(name, work) {
  const start = Date.now();
  try {
    await work();
    total.passed += 1;
    console.log(`✓ ${name} (${Math.round((Date.now() - start) / 1000)} s)`);
  } catch (error) {
    total.failed += 1;
    console.log(`✗ ${name}\n${error.output || error.stack}`);
  }
}

/** A runner that counts its own tests in a report. */
async function suite(name, work, readCounts) {
  const start = Date.now();
  let output = '';
  const fails = await work().then(
    () => false,
    (error) => {
      output = error.output || error.stack;
      return true;
    },
  );
  let counts = { passed: 0, failed: 0 };
  try {
    counts = readCounts();
  } catch {
    // No report: the runner itself broke, and its output says why.
  }
  if (counts.failed === 0 && (fails || counts.passed === 0)) counts.failed = 1;
  total.passed += counts.passed;
  total.failed += counts.failed;
  const mark = counts.failed ? '✗' : '✓';
  const seconds = Math.round((Date.now() - start) / 1000);
  console.log(`${mark} ${name}: ${counts.passed} passed, ${counts.failed} failed (${seconds} s)`);
  if (output) console.log(output);
}

const readReport = (name) => JSON.parse(readFileSync(path.join(reports, name), 'utf8'));

// Ends what runs as well, see run().
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit(1));

try {
  await ensurePackages();
  ensureHantTables();
} catch (error) {
  console.error(error.output ?? error);
  process.exit(1);
}
rmSync(reports, { recursive: true, force: true });
mkdirSync(reports, { recursive: true });

const bundle = (platform) =>
  expo(['export', '--platform', platform, '--output-dir', `dist/${platform}`], {
    env: { BUILD_FOR_WEB: '' },
  });

const unitTests = () =>
  suite(
    'Unit and component tests',
    () =>
      run(node, [bin('jest'), '--json', `--outputFile=${reports}/jest.json`, '--maxWorkers=65%', '--silent']),
    () => {
      const report = readReport('jest.json');
      return {
        passed: report.numPassedTests,
        failed: report.numFailedTests + report.numRuntimeErrorTestSuites,
      };
    },
  );

const journeys = (chromium) =>
  suite(
    'Browser journeys',
    () =>
      run(node, [bin('playwright'), 'test'], {
        env: { CHROMIUM: chromium, PLAYWRIGHT_JSON_OUTPUT_NAME: path.join(reports, 'playwright.json') },
      }),
    () => {
      const { stats } = readReport('playwright.json');
      if (stats.flaky > 0) console.log(`Journeys that passed only at their second try: ${stats.flaky}`);
      return { passed: stats.expected + stats.flaky, failed: stats.unexpected };
    },
  );

await Promise.all([
  check('Types', () => run(node, [bin('tsc'), '--noEmit', '-p', '.'])),
  check('Lint, with no import cycles', () => run(bin('oxlint'), ['--deny-warnings'])),
  check('Formatting', () => run(bin('oxfmt'), ['--check'])),
  // One after the other: each takes 3 GB of memory.
  (async () => {
    await check('Web bundle', ensureWebBuild);
    await check('Android bundle', () => bundle('android'));
    await check('iOS bundle', () => bundle('ios'));
  })(),
  unitTests(),
]);
// After the rest: journeys measure how the app answers, and want the machine for themselves.
let chromium = null;
await check('Chromium', async () => {
  chromium = await ensureChromium();
});
if (chromium) await journeys(chromium);

console.log(`${total.passed} passed, ${total.failed} failed`);
process.exit(total.failed > 0 || total.passed === 0 ? 1 : 0);
