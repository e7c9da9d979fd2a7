import { expect, type Page, test } from './support';

/** The font families of all elements that hold Thai text themselves. */
const thaiFonts = (page: Page) =>
  page.evaluate(() => {
    const ownText = (element: Element) =>
      [...element.childNodes]
        .filter((node) => node.nodeType === Node.TEXT_NODE)
        .map((node) => node.nodeValue);
    const thai = [...document.querySelectorAll('#root *')].filter((element) =>
      /[\u0e01-\u0e5b]/.test(ownText(element).join('')),
    );
    return [
      ...new Set(
        thai.map((element) =>
          getComputedStyle(element)
            .fontFamily.split(/[-,"]+/)
            .find(Boolean),
        ),
      ),
    ];
  });

test('the chosen Thai font is used everywhere, also after a reload', async ({ page }) => {
  await page.goto('/dev/v3-showcase');
  await page.getByTestId('v3-showcase-thai-font-pridi').click();
  await expect.poll(() => thaiFonts(page)).toEqual(['Pridi']);
  await page.reload();
  await expect(page.getByTestId('v3-showcase-thai-sentence')).toBeVisible();
  expect(await thaiFonts(page)).toEqual(['Pridi']);
  expect(await page.evaluate(() => document.fonts.check('20px Pridi', 'ที่'))).toBe(true);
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

async function longPress(page: Page, testId: string) {
  const text = page.getByTestId(testId);
  await text.scrollIntoViewIfNeeded();
  const { x, y } = (await text.boundingBox())!;
  await page.mouse.move(x + 30, y + 24);
  await page.mouse.down();
  await expect(page.getByText('Copy', { exact: true })).toBeVisible();
  await page.mouse.up();
}

test('a long press on a Thai word copies that word', async ({ page }) => {
  await page.goto('/dev/v3-showcase');
  await longPress(page, 'v3-showcase-thai-sentence');
  await page.getByText('Copy', { exact: true }).click();
  await expect(page.getByText('Copied')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('พรุ่งนี้');
});

test('a refused clipboard says so', async ({ page }) => {
  await page.goto('/dev/v3-showcase');
  await page.evaluate(() => {
    navigator.clipboard.writeText = () => Promise.reject(new DOMException('Refused', 'NotAllowedError'));
  });
  await longPress(page, 'v3-showcase-thai-sentence');
  await page.getByText('Copy', { exact: true }).click();
  await expect(page.getByText('Copy failed')).toBeVisible();
});
