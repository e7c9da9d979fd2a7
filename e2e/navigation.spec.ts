import { expect, type Page, test } from './support';

const currentTab = (page: Page) => page.locator('[aria-current=page], [role=tab][aria-selected=true]');

test('the navigation moves with the width of the window, and the tab stays', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('tab', { name: 'Explore' }).click();
  for (const [width, navigation] of [
    [390, page.getByRole('tablist')],
    [800, page.getByTestId('wide-nav-rail')],
    [1280, page.getByTestId('wide-nav-sidebar')],
    [390, page.getByRole('tablist')],
  ] as const) {
    await page.setViewportSize({ width, height: 844 });
    await expect(navigation).toBeVisible();
    await expect(page.getByTestId('explore-more-grid')).toBeVisible();
    await expect(navigation.locator(currentTab(page))).toHaveText('Explore');
  }
});

test('the Tab key goes through the open tab only', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('tab', { name: 'Explore' }).click();
  await page.getByTestId('explore-games-heading').focus();
  await page.getByRole('tab', { name: 'Learning' }).click();
  await page.getByTestId('dashboard-camera-btn').focus();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('tab', { name: 'Learning' })).toBeFocused();
});

test('a page that was opened by its address leads back to the one above it', async ({ page }) => {
  await page.goto('/messages');
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByTestId('profile-hub')).toBeVisible();
});

test('Back closes what is open even on the page that somebody came in by, and then leaves', async ({
  page,
}) => {
  await page.goto('/api/health');
  await page.goto('/settings/help');
  await page.getByRole('button', { name: /^Contact Us/ }).click();
  const sheet = page.getByRole('dialog', { name: 'Contact Us' });
  await expect(sheet).toBeVisible();
  await page.goBack();
  await expect(sheet).toBeHidden();
  await expect(page.getByTestId('settings-help-screen')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/health/);
});

test('after dozens of pages, Back still closes what is open', async ({ page }) => {
  await page.goto('/settings');
  await expect(page.getByTestId('settings-nav-help')).toBeVisible();
  // Browsers keep 50.
  await page.evaluate(() => {
    for (let count = 0; count < 50; count++) history.pushState(history.state, '');
  });
  await page.getByTestId('settings-nav-help').click();
  await page.getByRole('button', { name: /^Contact Us/ }).click();
  const sheet = page.getByRole('dialog', { name: 'Contact Us' });
  await expect(sheet).toBeVisible();
  await page.goBack();
  await expect(sheet).toBeHidden();
  await expect(page).toHaveURL(/help$/);
});

test('Back leads on, though the page that it came back to shows something else by now', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 844 });
  await page.goto('/profile');
  await page.getByTestId('profile-hub-settings').click();
  for (const [section, row, opened] of [
    ['general', 'settings-thai-font-row', 'settings-font-screen'],
    ['help', 'settings-terms-row', 'app-web-view'],
  ]) {
    await page.getByTestId(`settings-nav-${section}`).click();
    await page.getByTestId(row).click();
    await expect(page.getByTestId(opened)).toBeVisible();
    await page.goBack();
    await expect(page.getByTestId(row)).toBeVisible();
  }
  await page.goBack();
  await expect(page.getByTestId('profile-hub')).toBeVisible();
});

test('quick steps back after a reload leave the pages in between as they were', async ({ page }) => {
  await page.goto('/profile');
  await page.getByTestId('profile-hub-settings').click();
  await page.getByTestId('settings-nav-help').click();
  await expect(page.getByTestId('settings-help-screen')).toBeVisible();
  await page.reload();
  await expect(page.getByTestId('settings-help-screen')).toBeVisible();
  await page.evaluate(() => {
    history.back();
    history.back();
  });
  await expect(page.getByTestId('profile-hub')).toBeVisible();
  await page.goForward();
  await expect(page.getByTestId('settings-nav-help')).toBeVisible();
});

test('a screen that was asked for without a connection says so, and comes when it is back', async ({
  page,
  context,
}) => {
  await page.goto('/settings');
  const general = page.getByTestId('settings-nav-general');
  await expect(general).toBeVisible();
  await context.setOffline(true);
  await general.click();
  const retry = page.getByTestId('screen-missing-retry');
  await expect(retry).toBeVisible();
  await expect(page.getByText('Network disconnected')).toBeVisible();
  // It doesn't help yet.
  await retry.click();
  await context.setOffline(false);
  await expect(page.getByTestId('settings-theme-dark')).toBeVisible();
});

test('a screen comes after the sign-in page of a hotspot had answered in its place', async ({
  page,
  pageErrors,
}) => {
  await page.goto('/settings');
  await expect(page.getByTestId('settings-nav-general')).toBeVisible();
  const scripts = '**/_expo/static/js/web/*.js*';
  await page.route(scripts, (route) => route.fulfill({ contentType: 'text/html', body: '<!doctype html>' }));
  await page.getByTestId('settings-nav-general').click();
  await expect(page.getByTestId('screen-missing-retry')).toBeVisible();
  await page.unroute(scripts);
  await expect(page.getByTestId('settings-theme-dark')).toBeVisible();
  // Of the page that was no script.
  pageErrors.length = 0;
});

for (const [address, screen] of [
  ['/no/such/page', 'dashboard-today-sheet'],
  ['/zh/messages', 'messages-list'],
]) {
  test(`${address} leads to a page that exists`, async ({ page }) => {
    await page.goto(address);
    await expect(page.getByTestId(screen)).toBeVisible();
  });
}

test.describe(() => {
  test.use({ signedIn: false });
  test('nobody sees a page before they have signed in', async ({ page }) => {
    await page.goto('/messages');
    await expect(page.getByTestId('login-email-expand')).toBeVisible();
    await expect(page.getByTestId('messages-header')).toHaveCount(0);
  });
});
