import { expect, type Page, test } from './support';

const session = { path: '/api/auth/get-session', always: true };

async function tryAgain(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByTestId('profile-hub-user-row')).toBeVisible();
}

test('a server that fails at the start can be asked again', async ({ page, faults }) => {
  await faults.add({ ...session, status: 503 });
  await page.goto('/profile');
  await expect(page.getByText('Connection Failed')).toBeVisible();
  await faults.clear();
  await tryAgain(page);
});

test('a server that says nothing at the start can be asked again after ten seconds', async ({
  page,
  faults,
}) => {
  await page.clock.install();
  await faults.add({ ...session, delayMs: 60_000 });
  await page.goto('/profile');
  await expect(page.getByTestId('session-resolving')).toBeVisible();
  await page.clock.fastForward(10_000);
  await expect(page.getByText('Connection Failed')).toBeVisible();
  await faults.clear();
  await tryAgain(page);
});
