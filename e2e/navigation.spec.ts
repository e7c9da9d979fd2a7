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
    await expect(page.getByTestId('tab-page-explore')).toBeVisible();
    await expect(navigation.locator(currentTab(page))).toHaveText('Explore');
  }
});
