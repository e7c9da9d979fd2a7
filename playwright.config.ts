import { defineConfig } from '@playwright/test';

const editions = { global: 4310, cn: 4311 };

export default defineConfig({
  testDir: 'e2e',
  workers: 4,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: [['list'], ['json']],
  use: {
    viewport: { width: 390, height: 844 },
    trace: 'retain-on-failure',
    permissions: ['clipboard-read', 'clipboard-write'],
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
    env: { APP_REGION: appRegion, PORT: String(port), DATA_DIR: `.data/e2e-${appRegion}`, TEST_CONTROLS: '1' },
    reuseExistingServer: !process.env.CI,
  })),
});
