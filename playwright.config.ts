import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { defineConfig, type Project } from '@playwright/test';

/** Where a run keeps what failed: a place of its own, since others may run theirs. Workers read this file, too. */
const results = (process.env.E2E_RESULTS ??= mkdtempSync(path.join(tmpdir(), 'velmarion-results-')));

/** The journeys of one edition, with a server that is theirs alone. The runner puts its address into E2E_GLOBAL or E2E_CN. */
const edition = (name: string, which: Pick<Project, 'testIgnore' | 'testMatch'>): Project => ({
  ...which,
  name,
  use: { baseURL: process.env[`E2E_${name.toUpperCase()}`] },
  webServer: {
    command: 'node --import tsx e2e/server.ts',
    env: { APP_REGION: name },
    wait: { stdout: new RegExp(`ready: (?<e2e_${name}>\\S+)`) },
    // On a busy machine.
    timeout: 120_000,
    gracefulShutdown: { signal: 'SIGTERM', timeout: 5000 },
  },
});

export default defineConfig({
  testDir: 'e2e',
  outputDir: results,
  fullyParallel: true,
  workers: '75%',
  // What fails runs again with a trace, which costs a tenth of the time; "flaky" then tells of it.
  retries: 1,
  timeout: 60_000,
  // On a busy machine, reading a photo takes longer than ten seconds.
  expect: { timeout: 20_000 },
  reporter: process.env.PLAYWRIGHT_JSON_OUTPUT_NAME ? [['list'], ['json']] : 'list',
  use: {
    viewport: { width: 390, height: 844 },
    trace: 'on-first-retry',
    permissions: ['clipboard-read', 'clipboard-write', 'microphone'],
    launchOptions: {
      executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
      args: [
        '--autoplay-policy=no-user-gesture-required',
        '--use-fake-device-for-media-stream',
        '--use-fake-ui-for-media-stream',
        '--disable-background-networking',
      ],
    },
  },
  projects: [edition('global', { testIgnore: /\.cn\.spec/ }), edition('cn', { testMatch: /\.cn\.spec/ })],
});
