import { expect, type Page, test } from './support';

const ELSEWHERE = 'https://elsewhere.example';
const openedPage = (page: Page) => page.frameLocator('[data-testid=app-web-view]');

test('a help page opens, and acts for who is signed in', async ({ page, learner }) => {
  await page.goto('/webview/help');
  const question = openedPage(page).getByText('I hear nothing');
  await question.click();
  await expect(openedPage(page).getByText('Turn up the media volume')).toBeVisible();

  const session = await question.evaluate(async () => (await fetch('/api/auth/get-session')).json());
  expect(session.user.email).toBe(learner.email);
});

test('pages of other makers open outside, and learn nothing of the session', async ({ page, context }) => {
  const requests: Record<string, string>[] = [];
  await context.route(`${ELSEWHERE}/**`, async (route) => {
    requests.push(await route.request().allHeaders());
    await route.fulfill({ headers: { 'access-control-allow-origin': '*' }, body: 'Another site' });
  });
  await page.goto('/webview/help');
  const body = openedPage(page).locator('body');
  await expect(body).toContainText('I hear nothing');
  await body.evaluate(async (element, elsewhere) => {
    await fetch(`${elsewhere}/api/visitors`);
    element.insertAdjacentHTML('afterbegin', `<a href="${elsewhere}/">Partner</a>`);
  }, ELSEWHERE);

  const newTab = page.waitForEvent('popup');
  await openedPage(page).getByText('Partner').click();
  const partner = await newTab;
  await expect(partner.getByText('Another site')).toBeVisible();
  expect(await partner.evaluate(() => [opener, '__VELMARION_AUTH_TOKEN__' in globalThis])).toEqual([
    null,
    false,
  ]);
  expect(requests).toHaveLength(2);
  for (const headers of requests) expect(headers).not.toHaveProperty('authorization');
  await expect(body).toContainText('I hear nothing');
});

test('a page that is left stops reading aloud', async ({ page, sounds }) => {
  await page.goto('/webview/grammar/vowels');
  const button = openedPage(page).locator('.play').first();
  const text = 'วันนี้ฉันไปตลาดกับแม่ เราซื้อผลไม้และผักมากมาย';
  await button.evaluate((element, longText) => element.setAttribute('data-text', longText), text);
  await button.click();
  await expect.poll(() => sounds).toEqual([{ text, state: 'playing' }]);
  await page.getByTestId('webview-back').click();
  await expect.poll(() => sounds).toEqual([{ text, state: 'stopped' }]);
});

test('Back returns from a tab that a web page has opened', async ({ page }) => {
  await page.goto('/');
  await page.getByTestId('dashboard-messages-btn').click();
  await page.getByTestId(/^msg-/).first().click();
  const messages = openedPage(page).locator('body');
  await expect(messages).toContainText('Velmarion');
  const request = { type: 'navigateToTab', payload: { route: '/(tabs)/explore' } };
  await messages.evaluate((_, text) => {
    (window as unknown as { ReactNativeWebView: Window }).ReactNativeWebView.postMessage(text);
  }, JSON.stringify(request));
  await expect(page.getByTestId('explore-more-grid')).toBeVisible();
  // The browser's history follows a moment later.
  await expect(page).toHaveURL(/\/explore$/);
  await page.goBack();
  await expect(page.getByTestId('dashboard-today-sheet')).toBeVisible();
});
