import { defineConfig } from '@playwright/test';

import { SIGNING_KEY } from './e2e/accounts';

// Several people can run the journeys side by side, each with E2E_PORT and WEB_DIR of their own.
const firstPort = Number(process.env.E2E_PORT ?? 4310);
const editions = { global: firstPort, cn: firstPort + 1 };

export default defineConfig({
  testDir: 'e2e',
  outputDir: `test-results/${firstPort}`,
  fullyParallel: true,
  workers: 6,
  // What fails runs again with a trace, which costs a tenth of the time; "flaky" then tells of it.
  retries: 1,
  timeout: 60_000,
  expect: { timeout: 10_000 },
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
  projects: [
    { name: 'global', testIgnore: /\.cn\.spec/, use: { baseURL: `http://localhost:${editions.global}` } },
    { name: 'cn', testMatch: /\.cn\.spec/, use: { baseURL: `http://localhost:${editions.cn}` } },
  ],
  webServer: Object.entries(editions).map(([appRegion, port]) => ({
    command: 'node --import tsx server/main.ts',
    url: `http://localhost:${port}/api/health`,
    env: {
      APP_REGION: appRegion,
      PORT: String(port),
      DATA_DIR: `.data/e2e-${port}`,
      SIGNING_KEY,
      TEST_CONTROLS: '1',
      // Somebody's own models stay out of tests.
      MODEL_URL: '',
      SPEECH_URL: '',
    },
    reuseExistingServer: !process.env.CI,
  })),
});
