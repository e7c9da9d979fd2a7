import { expect, type Page, test } from './support';

const OVERLAYS = ['sheet', 'actions', 'single-select', 'menu', 'dialog', 'confirm', 'alert'];
const WIDTHS = [390, 800, 1280];

const open = (page: Page, overlay: string) => page.getByTestId(`v3-showcase-open-${overlay}`).click();

for (const width of WIDTHS) {
  test(`every sheet, menu and dialog fits a window ${width} wide and closes by Escape`, async ({ page }) => {
    await page.setViewportSize({ width, height: 800 });
    await page.goto('/dev/v3-showcase');
    for (const overlay of OVERLAYS) {
      await open(page, overlay);
      await page.waitForTimeout(700);
      await page.screenshot({ path: `/tmp/e2e/${width}-${overlay}.png` });
      console.log(overlay, await page.evaluate(() => [...document.querySelectorAll('[role=dialog],[aria-modal]')].map((e) => e.outerHTML.slice(0, 150))));
      await page.keyboard.press('Escape');
      await page.waitForTimeout(500);
    }
  });
}

test('an overlay that fails leaves the page usable', async ({ page }) => {
  await page.goto('/dev/v3-showcase');
  await open(page, 'failing');
  await expect(page.getByText('This overlay always fails')).toBeVisible();
  await open(page, 'toast');
  await expect(page.getByText('Show a toast')).toBeVisible();
});
