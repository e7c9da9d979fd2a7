import { expect, type Page, test } from './support';

/** The first word of each font family on the page that Thai text is written in. */
const thaiFonts = (page: Page) =>
  page.evaluate(() => {
    const fonts = new Set<string>();
    const texts = document.createTreeWalker(document.querySelector('#root')!, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) {
      const { nodeValue, parentElement } = texts.currentNode;
      // Only the standard font draws the circle that stands for a consonant.
      if (!/[\u0e01-\u0e5b]/.test(nodeValue!) || nodeValue!.includes('◌')) continue;
      fonts.add(getComputedStyle(parentElement!).fontFamily.match(/\w+/)![0]);
    }
    return [...fonts];
  });

test('the chosen Thai font is used everywhere, also after a reload', async ({ page }) => {
  await page.goto('/dev/v3-showcase');
  await page.getByTestId('v3-showcase-thai-font-pridi').click();
  await expect.poll(() => thaiFonts(page)).toEqual(['Pridi']);
  await page.reload();
  await expect(page.getByTestId('v3-showcase-thai-sentence')).toBeVisible();
  expect(await thaiFonts(page)).toEqual(['Pridi']);
  await expect.poll(() => page.evaluate(() => document.fonts.check('20px Pridi', 'ที่'))).toBe(true);
});

test('stacked marks are whole at every size', async ({ page }) => {
  await page.goto('/dev/v3-showcase');
  for (const testId of ['v3-showcase-thai-sizes', 'v3-showcase-thai-fitted', 'v3-showcase-thai-sentence']) {
    const text = page.getByTestId(testId);
    await text.scrollIntoViewIfNeeded();
    await page.evaluate(() => document.fonts.ready);
    const shown = await text.screenshot();
    // What a box cuts off appears once no box cuts.
    await text.evaluate((element) => {
      for (const each of [element, ...element.querySelectorAll('*')])
        (each as HTMLElement).style.overflow = 'visible';
    });
    expect((await text.screenshot()).equals(shown), `${testId} is drawn whole`).toBe(true);
  }
});

/** Opens the menu of the highlighted word. */
async function longPressMarket(page: Page) {
  await page.goto('/dev/v3-showcase');
  const word = page.getByTestId('v3-showcase-thai-sentence').getByText('ตลาดน้ำ');
  await word.hover({ position: { x: 8, y: 24 } });
  await page.mouse.down();
  await expect(page.getByText('Copy', { exact: true })).toBeVisible();
  await page.mouse.up();
}

test('a long press on a Thai word copies that word', async ({ page }) => {
  await longPressMarket(page);
  await page.getByText('Copy', { exact: true }).click();
  await expect(page.getByText('Copied')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('ตลาด');
});

test('a refused clipboard says so', async ({ page }) => {
  await page.addInitScript(() => {
    navigator.clipboard.writeText = () => Promise.reject(new DOMException('Refused', 'NotAllowedError'));
  });
  await longPressMarket(page);
  await page.getByText('Copy', { exact: true }).click();
  await expect(page.getByText('Copy failed')).toBeVisible();
});
