import { expect, type Page, test } from './support';

const message = (page: Page, id: string) => page.getByTestId(`msg-${id}`);
const unreadDot = (page: Page, id: string) => message(page, id).getByTestId('unread-dot');
const openedPage = (page: Page) => page.frameLocator('[data-testid=app-web-view]');

test('a message opens, and is read from then on', async ({ page }) => {
  await page.goto('/');
  await page.getByTestId('dashboard-messages-btn').click();
  await expect(unreadDot(page, 'welcome')).toBeVisible();
  await message(page, 'welcome').click();
  await expect(openedPage(page).getByText('Listen before you read.')).toBeVisible();

  await page.getByTestId('webview-back').click();
  await expect(message(page, 'welcome')).toBeVisible();
  await expect(unreadDot(page, 'welcome')).toBeHidden();
  await page.reload();
  await expect(unreadDot(page, 'dictionary')).toBeVisible();
  await expect(unreadDot(page, 'welcome')).toBeHidden();
});

test('a wide window shows the message beside the list', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto('/messages');
  await expect(openedPage(page).getByText('Listen before you read.')).toBeVisible();
  await message(page, 'songkran-words').click();
  await expect(openedPage(page).getByText('Happy new year.')).toBeVisible();
  await page.getByTestId('mark-all-read').click();
  await expect(page.getByTestId('unread-dot')).toHaveCount(0);
});

test('the message that was read last is the chosen one once the window is wide', async ({ page }) => {
  await page.goto('/messages');
  await message(page, 'songkran-words').click();
  await expect(openedPage(page).getByText('Happy new year.')).toBeVisible();
  await page.goBack();
  await expect(message(page, 'songkran-words')).toBeVisible();
  await page.setViewportSize({ width: 1280, height: 800 });
  await expect(openedPage(page).getByText('Happy new year.')).toBeVisible();
});
