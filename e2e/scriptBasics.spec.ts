import { expect, type Page, test } from './support';

const BASICS = '/training/basics';

const search = (page: Page) => page.getByTestId('basics-search-input');
const cell = (page: Page, letter: string) => page.getByTestId(`basics-letter-${letter}`);
const detail = (page: Page) => page.getByTestId('basics-detail');

test('a typed word is asked for once, and says why it has its tone', async ({ page }) => {
  const asked: string[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/api/thai/transcribe')) asked.push(request.postDataJSON().text);
  });
  await page.goto(BASICS);
  await search(page).pressSequentially('อยาก', { delay: 40 });
  await expect(page.getByTestId('basics-breakdown-ipa')).toHaveText('yàak');
  await expect(page.getByTestId('basics-breakdown-tone-0')).toHaveText('Low tone');
  await expect(page.getByTestId('basics-breakdown-syllable-0')).toContainText('so it counts as class B');
  expect(asked).toEqual(['อยาก']);

  await page.getByText('Class B + Dead · Long vowel → Low tone').click();
  await expect(page.getByTestId('basics-tone-unmarked')).toBeInViewport({ ratio: 1 });
  await expect(search(page)).toHaveValue('');
});

test('a word that could not be looked up can be tried again', async ({ page, faults }) => {
  await faults.add({ path: '/api/thai/transcribe', status: 500 });
  await page.goto(`${BASICS}?q=น้ำ`);
  await page.getByTestId('basics-breakdown-error-retry').click();
  await expect(page.getByTestId('basics-breakdown-ipa')).toHaveText('náam');
});

test('letters, sounds, vowels and tones are found in their charts', async ({ page }) => {
  await page.goto(BASICS);
  for (const [typed, found, line] of [
    ['ห', 'basics-letter-ห', 'Moved to the cell for ห'],
    ['ua', 'basics-vowel-◌ัว', 'Moved to the cell for ua'],
    ['bp', 'basics-letter-ป', 'Moved to the column read bp'],
    ['rising', 'basics-tone-tile-rising', 'Moved to Rising tone'],
  ]) {
    await search(page).fill(typed);
    await expect(page.getByTestId('basics-located')).toHaveText(line);
    await expect(page.getByTestId(found)).toBeInViewport({ ratio: 1 });
  }
  // What was found stays when the search is cleared.
  await expect(page).toHaveURL(/tab=tones/);
  await search(page).fill('');
  await expect(page.getByTestId('basics-tone-tile-mid')).toBeVisible();
});

test('a tapped letter speaks and opens in a sheet, to which its address leads back', async ({
  page,
  sounds,
}) => {
  await page.goto(BASICS);
  await cell(page, 'ท').click();
  await expect(detail(page)).toContainText('Soldier');
  await expect.poll(() => sounds.map(({ text }) => text)).toEqual(['ทอ ทหาร']);

  await page.reload();
  await expect(detail(page)).toContainText('Soldier');
  await page.getByTestId('basics-detail-letter-ถ').click();
  await expect(detail(page)).toContainText('Bag');

  await page.getByText('Practise the dt / t set').click();
  await expect(page.getByTestId('basics-drill-hero')).toBeVisible();
  await expect.poll(() => sounds.length).toBe(2);
  await page.goBack();
  await page.getByTestId('exit-confirm-button').click();
  await expect(page).toHaveURL(/letter=/);
  await expect(detail(page)).toContainText('Bag');
  await page.goBack();
  await expect(detail(page)).toBeHidden();
  await expect(cell(page, 'ถ')).toBeFocused();
  await expect(page).toHaveURL(/basics$/);
});

test('in a wide window the letter stands beside the chart', async ({ page, sounds }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto(BASICS);
  await expect(detail(page)).toContainText('Snake');
  await cell(page, 'ต').click();
  await expect(detail(page)).toContainText('Turtle');
  await page.getByTestId('basics-detail-play').click();
  await expect.poll(() => sounds.map(({ text }) => text)).toEqual(['ตอ เต่า']);
});

test('a link leads to the top of a tone table, also where the tables stand side by side', async ({
  page,
}) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await page.goto(`${BASICS}?tab=tones&rule=marked`);
  const topOf = async (id: string) => (await page.getByTestId(id).boundingBox())!.y;
  const distance = async () =>
    (await topOf('basics-tone-section-marked')) - (await topOf('basics-tones-scroll'));
  await expect.poll(distance).toBeCloseTo(0, 0);
});
