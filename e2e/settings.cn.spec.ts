import { randomUUID } from 'node:crypto';

import { expect, type Page, test } from './support';

/** Up to the moment when the code has been typed. */
async function bind(page: Page, email: string, lastCode: (to: string) => Promise<string>) {
  await page.goto('/settings/profile');
  await page.getByTestId('profile-bind-email').click();
  await page.getByTestId('bind-email-input').fill(` ${email.toUpperCase()}`);
  await page.getByTestId('bind-email-send').click();
  await expect(page.getByTestId('bind-email-dialog')).toContainText(email);
  await page.getByTestId('bind-email-otp-0').fill(await lastCode(email));
}

test('an account without an address binds one', async ({ page, lastCode }) => {
  const email = `mali-${randomUUID()}@example.com`;
  await bind(page, email, lastCode);
  await expect(page.getByText('邮箱绑定成功')).toBeVisible();
  await expect(page.getByTestId('profile-email-row')).toContainText(email);
});

test('only who reads the letters of a taken address learns that it is taken', async ({
  page,
  account,
  lastCode,
}) => {
  await bind(page, account.email, lastCode);
  await expect(page.getByRole('alert')).toHaveText('该邮箱已被其他账号使用');
});

test('the compliance page opens its documents in the app', async ({ page }) => {
  await page.goto('/settings/help');
  await page.getByTestId('settings-compliance-row').click();
  for (const document of ['algorithm', 'sdk-list', 'minor-protection', 'report']) {
    await page.getByTestId(`cn-compliance-${document}`).click();
    await expect(page).toHaveURL(`/webview/legal/cn/${document}`);
    const opened = page.frameLocator('[data-testid=app-web-view]');
    await expect(opened.locator('p').first()).toBeVisible();
    await page.goBack();
  }
});
