import { expect, type Page, test } from './support';

const OVERLAYS = ['sheet', 'actions', 'single-select', 'menu', 'dialog', 'confirm'];

const open = (page: Page, overlay: string) => page.getByTestId(`v3-showcase-open-${overlay}`).click();

for (const width of [390, 800, 1280]) {
  test(`in a window ${width} wide everything fits, and Escape closes what opens`, async ({ page }) => {
    await page.setViewportSize({ width, height: 800 });
    await page.goto('/dev/v3-showcase');
    const content = page.getByTestId('v3-showcase');
    expect(await content.evaluate((box) => box.scrollWidth - box.clientWidth)).toBe(0);

    const overlay = page.getByRole('dialog');
    for (const name of OVERLAYS) {
      await open(page, name);
      await expect(overlay).toBeVisible();
      for (const button of await overlay.getByRole('button').all()) {
        await expect(button, `each button of "${name}"`).toBeInViewport({ ratio: 1 });
      }
      await page.keyboard.press('Escape');
      await expect(overlay, `"${name}" after Escape`).toHaveCount(0);
    }
  });
}

test('an alert waits for an answer, and Escape is the one that changes nothing', async ({ page }) => {
  await page.goto('/dev/v3-showcase');
  await open(page, 'alert');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByText('Left', { exact: true })).toBeHidden();
  await open(page, 'alert');
  await page.getByRole('button', { name: 'Leave' }).click();
  await expect(page.getByText('Left', { exact: true })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('an overlay that fails leaves the page usable', async ({ page }) => {
  await page.goto('/dev/v3-showcase');
  await open(page, 'failing');
  await expect(page.getByText('This overlay always fails')).toBeVisible();
  await page.getByTestId('v3-showcase-show-toast').click();
  await expect(page.getByText('Word removed from the list')).toBeVisible();
});
