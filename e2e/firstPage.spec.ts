import { expect, test } from './support';

for (const [address, part] of [
  ['/', 'dashboard-learn-pill'],
  ['/course/v3/LEVEL_0_UNIT_1', 'course-v3-unit-screen'],
  ['/course/v3/LEVEL_0_UNIT_1/learn/1', 'course-v3-continue'],
  ['/dictionary/lookup', 'dictionary-search-input'],
  ['/study', 'study-landing'],
]) {
  test(`${address} needs nothing but what its page names, however large the app is`, async ({ page }) => {
    await page.route('**/shared-*.js', (route) => route.abort());
    await page.goto(address);
    await expect(page.getByTestId(part)).toBeVisible();
  });
}

test('an app that lost the line while it loaded starts once the line is back', async ({ page }) => {
  const app = /\/index-[^/]*\.js$/;
  await page.route(app, (route) => route.abort());
  await page.route('**/api/health', (route) => route.abort(), { times: 1 });
  await page.goto('/');
  await expect(page.getByRole('alert')).toHaveText('Network disconnected');
  await page.unroute(app);
  await expect(page.getByTestId('dashboard-learn-pill')).toBeVisible();
});

test('Thai Basics shows at once, while it fetches the texts of its other half', async ({ page }) => {
  await page.goto('/training/basics');
  await expect(page.getByTestId('basics-letter-ก')).toBeVisible();
  // It would go after 5 seconds in any case.
  await expect(page.locator('#page-splash')).toHaveCount(0, { timeout: 3000 });
});

test.describe('Traditional Chinese', () => {
  test.use({ locale: 'zh-TW' });

  test('texts that do not load at the start can be asked for again', async ({ page }) => {
    const texts = /\/bundle[-.][^/]*$/;
    await page.route(texts, (route) => route.abort());
    await page.goto('/');
    const retry = page.getByTestId('error-boundary-retry');
    await expect(retry).toBeVisible();
    await page.unroute(texts);
    // Fails while anything lies over the button.
    await retry.click();
    await expect(page.getByTestId('dashboard-study-entry')).toHaveText('背單詞');
    await expect(page.locator('html')).toHaveAttribute('lang', 'zh-Hant');
    await expect(page.locator('#page-splash')).toHaveCount(0);
  });
});
