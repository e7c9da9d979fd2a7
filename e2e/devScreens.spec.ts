import { spawn } from 'node:child_process';
import { once } from 'node:events';

import { createAccount, createCaller } from './accounts';
import { signInByPassword } from './accountScreens';
import { expect, type Page, test } from './support';

/** Another server on this machine, with accounts of its own, that takes calls of the first one's pages. */
async function startSecondServer(firstOrigin: string) {
  const server = spawn(process.execPath, ['--import', 'tsx', 'e2e/server.ts'], {
    env: { ...process.env, ALLOWED_ORIGINS: firstOrigin },
    stdio: ['pipe', 'pipe', 'inherit'],
  });
  const [greeting] = await once(server.stdout, 'data');
  const origin = new URL(/http\S+/.exec(String(greeting))![0]).origin;
  return { origin, stop: () => server.kill() };
}

async function switchTo(page: Page, address: string) {
  await page.goto('/dev');
  await page.getByTestId('dev-custom-url').fill(address);
  await page.getByTestId('dev-apply-url').click();
  await page.getByRole('button', { name: 'Switch' }).click();
}

test('another server knows nobody of the first one, nor the other way round', async ({
  page,
  baseURL,
  playwright,
}) => {
  const second = await startSecondServer(baseURL!);
  try {
    const elsewhere = await playwright.request.newContext({ baseURL: second.origin });
    const account = await createAccount(createCaller(elsewhere, second.origin));
    const sentCookies: (string | undefined)[] = [];
    page.on('request', async (request) => {
      if (request.url().startsWith(`${second.origin}/api/auth/get-session`))
        sentCookies.push((await request.allHeaders()).cookie);
    });

    await switchTo(page, ` ${second.origin}/ `);
    await expect(page.getByTestId('use-default-server')).toBeVisible();
    await expect.poll(() => sentCookies.length).toBeGreaterThan(0);
    expect(sentCookies.filter(Boolean)).toEqual([]);

    await signInByPassword(page, account);
    await page.getByRole('tab', { name: 'Profile' }).click();
    await expect(page.getByTestId('profile-hub-user-row')).toContainText(account.name);
    await page.goto('/dev');
    await page.getByTestId('dev-backend-0').click();
    await page.getByRole('button', { name: 'Switch' }).click();
    await expect(page.getByTestId('login-email-expand')).toBeVisible();
    await expect(page.getByTestId('use-default-server')).toHaveCount(0);
  } finally {
    second.stop();
  }
});

test('the start page leads back from a dead server', async ({ page }) => {
  await switchTo(page, 'http://localhost:9');
  await expect(page.getByText('Connection Failed')).toBeVisible();
  await page.getByTestId('use-default-server').press('Enter');
  await expect(page.getByTestId('login-email-expand')).toBeVisible();
});

test('five taps on the version lead to where recordings are measured', async ({ page, sounds }) => {
  await page.goto('/settings/help');
  for (let tap = 0; tap < 5; tap++) await page.getByTestId('settings-version-row').click();
  await page.getByTestId('dev-recorder-test').click();
  const button = page.getByTestId('recorder-hold');
  await expect(button).toBeEnabled();
  await button.hover();
  await page.mouse.down();
  // The clock runs from the press. On a busy machine the microphone starts seconds later.
  await expect(button).toContainText(/[6-9]\.\ds/);
  await page.mouse.up();
  const result = page.getByTestId('recorder-result');
  await expect(result).toContainText(/peak 0\.[1-9]/);
  await expect(result).toContainText(/leadingVoice\d+ ms/);
  await page.getByTestId('recorder-play').click();
  await expect.poll(() => sounds).toMatchObject([{ text: 'WAV 16000 Hz, 1 channel' }]);
});

test('what models hear is compared with what was to be said', async ({ page }) => {
  await page.goto('/dev/asr-test');
  await page.getByTestId('asr-model-openai/gpt-transcribe').click();
  const record = page.getByTestId('asr-record');
  await record.click();
  await expect(page.getByTestId('asr-status')).toHaveText('Recording... 1s');
  await record.click();
  await expect(page.getByTestId('asr-result-dashscope/qwen-audio-3.0-asr-flash')).toContainText(
    'Exact match',
  );
  await expect(page.getByTestId('asr-result-openai/gpt-transcribe')).toContainText('Mismatch');
});
