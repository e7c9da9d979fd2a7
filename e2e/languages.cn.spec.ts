import { expect, test } from './support';

test.use({ locale: 'en-US' });

test('the China edition starts in Simplified Chinese whatever the browser speaks', async ({ page }) => {
  await page.goto('/dev/v3-showcase');
  await expect(page.getByTestId('v3-showcase-language-sample')).toContainText('重试');
});
