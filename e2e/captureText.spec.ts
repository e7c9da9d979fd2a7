/** Photographed Thai text: read, explained, kept and read again. */
import { cameraShowing, openCamera } from './photos';
import { expect, type Page, test } from './support';

test.use(cameraShowing('menu'));

const DISH = 'ข้าวผัดหมู 50 บาท';

const line = (page: Page, text: string) => page.getByRole('button', { name: text, exact: true });
const photograph = (page: Page) => page.getByTestId('cap-camera-shutter').click();

test.beforeEach(async ({ api }) => {
  await api.post('/api/user/ai-consent', { consent: true });
});

test('a dish on a menu is explained and collected, and the menu read again later', async ({ page, api }) => {
  await openCamera(page, 'lens');
  await photograph(page);
  await line(page, DISH).click();
  await expect(page.getByTestId('lens-sentence-translation')).toHaveText('Pork fried rice 50 baht');
  await page.getByTestId('lens-sentence-word-0').click();
  const card = page.getByTestId('lens-word-card-sheet');
  await expect(card.getByTestId('lens-word-card-ai-gloss')).toHaveText('pork fried rice');
  await card.getByRole('button', { name: 'Add to Word Book' }).click();
  await expect(card.getByRole('button', { name: 'Added to Word Book' })).toBeVisible();
  expect(await api.get('/api/word-lists')).toMatchObject({ data: [{ wordCount: 1 }] });

  // Back closes one thing after the other.
  await page.goBack();
  await expect(card).toBeHidden();
  await expect(page.getByTestId('lens-sentence-word-0')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByTestId('lens-sentence-sheet')).toBeHidden();
  await page.getByTestId('lens-save').click();
  await expect(page.getByText('Saved to My Photos')).toBeVisible();
  await page.getByTestId('lens-close').click();

  await page.getByTestId('cap-dashboard-see-all').click();
  await page.getByText('Scans', { exact: true }).click();
  await page.getByRole('button', { name: DISH }).click();
  await line(page, 'ชาเย็น 25 บาท').click();
  await expect(page.getByTestId('lens-sentence-translation')).toHaveText(/tea/i);
});

test('without a connection the photo waits to be read', async ({ page, context }) => {
  await openCamera(page, 'lens');
  await context.route('**/api/thai/transcribe', (route) => route.abort());
  await photograph(page);
  await expect(page.getByTestId('lens-error')).toContainText("You're offline");
  await context.unroute('**/api/thai/transcribe');
  await page.getByTestId('lens-retry').click();
  await expect(line(page, DISH)).toBeVisible();
});

test('a recogniser that could not be loaded is loaded again', async ({ page, context }) => {
  await context.route('**/text-reader/**', (route) => route.abort());
  await openCamera(page, 'lens');
  await photograph(page);
  await expect(page.getByTestId('lens-error')).toContainText('temporarily unavailable');
  await context.unroute('**/text-reader/**');
  await page.getByTestId('lens-retry').click();
  await expect(line(page, DISH)).toBeVisible();
});
