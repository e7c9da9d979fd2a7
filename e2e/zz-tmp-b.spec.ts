import { test } from './support';
for (const height of [844, 420]) test.describe(() => {
  test.use({ viewport: { width: 390, height } });
  test(`new list ${height}`, async ({ page }) => {
    await page.goto('/dictionary/lookup');
    await page.getByTestId('dictionary-search-input').fill('น้ำ');
    await page.keyboard.press('Enter');
    await page.getByTestId('dictionary-action-save-button').click();
    await page.getByTestId('add-to-word-list-new').click();
    await page.waitForTimeout(1200);
    console.log(height, await page.evaluate(() => document.activeElement?.getAttribute('data-testid')), await page.getByTestId('create-word-list-form').evaluate((e) => [e.scrollTop, e.scrollHeight, e.clientHeight]));
    await page.screenshot({ path: `/tmp/b-new-${height}.png` });
  });
});
