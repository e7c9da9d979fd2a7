import { expect, test } from './support';

const SESSION = '/api/auth/get-session';

test.beforeEach(({ page }) => page.clock.install());

for (const [name, fault] of [
  ['fails', { path: SESSION, status: 503, always: true }],
  ['never answers', { path: SESSION, delayMs: 60_000, always: true }],
] as const) {
  test(`a server that ${name} at the start leads to a page with one way on`, async ({ page, faults }) => {
    await faults.add(fault);
    await page.goto('/profile');
    await expect(page.getByTestId('session-resolving')).toBeVisible();
    await page.clock.fastForward(10_000);
    await expect(page.getByText('Connection Failed')).toBeVisible();

    await faults.clear();
    await page.getByRole('button', { name: 'Retry' }).click();
    await expect(page.getByTestId('profile-account')).toBeVisible();
  });
}
