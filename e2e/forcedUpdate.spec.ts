import { expect, test } from './support';

test('a version that the server refuses can only be updated', async ({ page, faults }) => {
  await page.goto('/');
  await faults.add({ path: '/api/messages', status: 426, code: 'CLIENT_UPDATE_REQUIRED' });
  await page.getByTestId('dashboard-messages-btn').click();
  const update = page.getByRole('button', { name: 'Update Now' });
  await expect(update).toBeVisible();

  await page.keyboard.press('Escape');
  await page.mouse.click(5, 5);
  await page.goBack();
  await expect(page.getByTestId('messages-list')).toBeVisible();
  const store = page.waitForEvent('popup');
  await update.click();
  await expect(await store).toHaveURL(/\/download$/);
  await expect(update).toBeVisible();
});
