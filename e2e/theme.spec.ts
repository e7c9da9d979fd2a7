import { expect, test } from './support';

test('x', async ({ page }) => {
  await page.goto('/dev/v3-showcase');
  await expect(page.getByTestId('v3-showcase')).toBeVisible();
});
