import { expect, holdBack, type Page, test } from './support';

const FOOD = 'official-food';

interface Entries {
  data: { words: { data: { id: string; globalWord: { thai: string }; progress: object | null }[] } };
}

/** Scrolls to the end and gives every word that stood in the list, by its place. */
async function readWholeList(page: Page, length: number): Promise<string[]> {
  const words = new Map<number, string>();
  await expect(async () => {
    const rows = await page.locator('[data-testid^="word-row-"]').evaluateAll((elements) =>
      elements.flatMap((element) => {
        const index = /^word-row-(\d+)$/.exec(element.getAttribute('data-testid')!)?.[1];
        return index ? [[Number(index), element.querySelector('[dir]')!.textContent!] as const] : [];
      }),
    );
    rows.forEach(([index, thai]) => words.set(index, thai));
    await page.mouse.wheel(0, 600);
    expect(words.size).toBe(length);
  }).toPass({ intervals: [50], timeout: 30_000 });
  return [...words.entries()].toSorted(([a], [b]) => a - b).map(([, thai]) => thai);
}

test('a long list shows every word once, also after a filter that failed at first', async ({
  page,
  api,
  faults,
}) => {
  await api.post('/api/word-lists/public', { listId: FOOD });
  const all: string[] = [];
  for (const number of [1, 2, 3]) {
    const reply = await api.get<Entries>(`/api/word-lists/${FOOD}?includeWords=true&page=${number}&limit=50`);
    all.push(...reply.data.words.data.map(({ globalWord }) => globalWord.thai));
  }
  await page.goto(`/word-lists/${FOOD}`);
  await page.getByTestId('word-row-0').hover();
  expect(await readWholeList(page, all.length)).toEqual(all);
  const name = await page.getByRole('heading', { name: 'Food and drink' }).first().boundingBox();
  const listen = await page.getByTestId('word-list-listen').boundingBox();
  expect(name!.x + name!.width, 'the name in the bar ends before the buttons').toBeLessThanOrEqual(listen!.x);

  await page.mouse.wheel(0, -100_000);
  await faults.add({ path: `/api/word-lists/${FOOD}`, status: 500 });
  await page.getByTestId('mastery-filter-not_learned').click();
  await expect(page.getByTestId('word-list-error')).toBeVisible();
  await expect(page.getByTestId('word-row-0')).toBeHidden();
  await page.getByTestId('word-list-error-retry').click();
  // A list that had no rows draws more than the first ones once the page is at rest.
  await page.getByTestId('word-row-20').waitFor({ state: 'attached' });
  await page.getByTestId('word-row-0').hover();
  expect(await readWholeList(page, all.length)).toEqual(all);
});

test('a link to a word further down has it on top of the list', async ({ page, api }) => {
  const { data } = await api.get<Entries>(`/api/word-lists/${FOOD}?includeWords=true&page=1&limit=50`);
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto(`/word-lists/${FOOD}?word=${data.words.data[20].id}`);
  const search = page.getByTestId('word-list-search-wrap');
  const row = page.getByTestId('word-row-20');
  await expect(async () => {
    const [above, below] = await Promise.all([search.boundingBox(), row.boundingBox()]);
    const gap = below!.y - above!.y - above!.height;
    expect(gap > 0 && gap < 40, `${gap} below the search`).toBe(true);
  }).toPass({ timeout: 10_000 });
});

test('after a search without a hit, the list that failed to come back can be asked for again', async ({
  page,
  faults,
}) => {
  await page.goto(`/word-lists/${FOOD}`);
  const search = page.getByTestId('word-list-search');
  await search.fill('xyz');
  await expect(page.getByText('No words match "xyz"')).toBeVisible();
  await faults.add({ path: `/api/word-lists/${FOOD}`, status: 500 });
  await search.clear();
  await page.getByTestId('word-list-error-retry').click();
  await expect(page.getByTestId('word-row-0')).toBeVisible();

  await search.fill('xyz');
  await expect(page.getByText('No words match "xyz"')).toBeVisible();
  const letGo = await holdBack(page, `**/api/word-lists/${FOOD}*`);
  await Promise.all([page.waitForRequest(`**/api/word-lists/${FOOD}*`), search.clear()]);
  await expect(search).toBeFocused();
  letGo();
  await expect(page.getByTestId('word-row-0')).toBeVisible();
  await expect(search).toBeFocused();
});

test('who types a search while a filter without words is on its way keeps the field', async ({
  page,
  api,
}) => {
  await api.post('/api/word-lists/public', { listId: FOOD });
  await page.goto(`/word-lists/${FOOD}`);
  await expect(page.getByTestId('word-row-0')).toBeVisible();
  const letGo = await holdBack(page, `**/api/word-lists/${FOOD}*`);
  await page.getByTestId('mastery-filter-familiar').click();
  const search = page.getByTestId('word-list-search');
  await search.press('m');
  letGo();
  await page.keyboard.type('angosteen', { delay: 100 });
  await expect(page.getByText('No words match "mangosteen"')).toBeVisible();
  await expect(search).toBeFocused();
});

test('a word saved on a sheet above the word book appears in the book', async ({ page }) => {
  await page.goto('/settings/dictionary');
  await page.getByTestId('settings-floating-ball-switch').click();
  await page.goto('/profile');
  await page.getByTestId('profile-hub-wordbook').click();
  await expect(page.getByText('No words found')).toBeVisible();
  await page.getByTestId('dictionary-floating-ball').click();
  await page.getByTestId('dictionary-search-input').fill('กิน');
  await page.getByTestId('dictionary-search-input').press('Enter');
  await page.getByTestId('dictionary-action-save-button').click();
  await page.getByTestId('add-to-word-list-confirm').click();
  await page.getByTestId('quick-dictionary-sheet-close').click();
  await expect(page.getByTestId('word-row-0')).toContainText('กิน');
});

test('several words are marked as mastered at once, and taken back', async ({ page, api }) => {
  await page.goto(`/word-lists/${FOOD}`);
  await page.getByTestId('word-list-select').click();
  await page.getByTestId('word-row-0').click();
  await page.getByTestId('word-row-2').click();
  await page.getByTestId('word-list-mark-selected').click();
  await page.getByTestId('mark-known-confirm-ok').click();
  await expect(page.getByText('Marked 2 words as mastered')).toBeVisible();
  await expect(page.getByTestId('word-unsuspend-0')).toBeVisible();
  await expect(page.getByTestId('word-mark-known-1')).toBeVisible();
  await expect(page.getByTestId('word-unsuspend-2')).toBeVisible();

  await page.getByText('Undo').click();
  await expect(page.getByTestId('word-mark-known-2')).toBeVisible();
  const { data } = await api.get<Entries>(`/api/word-lists/${FOOD}?includeWords=true&page=1&limit=50`);
  expect(data.words.data.filter(({ progress }) => progress)).toEqual([]);
});

test('a list is subscribed to, and left after a question once words of it are learned', async ({
  page,
  learnWords,
}) => {
  await page.goto(`/word-lists/official-phrases`);
  await page.getByTestId('word-list-detail-subscribe').click();
  await expect(page.getByTestId('word-list-detail-study')).toBeVisible();
  await learnWords(12);
  await page.reload();
  await expect(page.getByTestId('word-list-progress')).toHaveAttribute('aria-valuenow', '12');

  const leave = async (answer: string) => {
    await page.getByTestId('word-list-more').click();
    await page.getByRole('button', { name: 'Unsubscribe' }).click();
    await expect(page.getByText('12 learned words will no longer appear')).toBeVisible();
    await page.getByTestId('app-alert').getByRole('button', { name: answer, exact: true }).click();
  };
  await leave('Cancel');
  await expect(page.getByTestId('word-list-detail-study')).toBeVisible();
  await leave('Unsubscribe');
  await expect(page.getByTestId('word-list-detail-subscribe')).toBeVisible();
});

test.describe('one’s own list', () => {
  let address: string;
  let listId: string;

  test.beforeEach(async ({ api }) => {
    const { data } = await api.post<{ data: { id: string } }>('/api/word-lists', {
      name: '饮料',
      inputLocale: 'zh',
    });
    listId = data.id;
    address = `/word-lists/${listId}`;
    const text = 'น้ำ\nกาแฟ\nชา';
    await api.post(`/api/word-lists/${listId}/import`, { text, preview: false, locale: 'en' });
  });

  test('loses a word, is saved as a text and deleted', async ({ page, api }) => {
    await page.setViewportSize({ width: 1280, height: 800 });
    await page.goto(address);
    await expect(page.getByTestId('word-list-detail-thai')).toHaveText('น้ำ');
    await page.getByTestId('word-list-detail-remove').click();
    await page.getByTestId('app-alert').getByText('Remove from list').click();
    await expect(page.getByTestId('word-list-detail-thai')).toHaveText('กาแฟ');
    await expect(page.getByTestId('word-list-meta')).toHaveText('2 words');

    await page.getByTestId('word-list-more').click();
    const download = page.waitForEvent('download');
    await page.getByRole('button', { name: 'Export' }).click();
    expect((await download).suggestedFilename()).toBe('饮料.txt');

    await page.getByTestId('word-list-more').click();
    await page.getByRole('button', { name: 'Delete' }).click();
    await page.getByTestId('confirm-modal-confirm').click();
    await expect(page.getByTestId('confirm-modal')).toBeHidden();
    const { data } = await api.get<{ data: { id: string }[] }>('/api/word-lists');
    expect(data.map(({ id }) => id)).not.toContain(listId);
  });

  test.describe('in Traditional Chinese', () => {
    test.use({ locale: 'zh-TW' });

    test('keeps the script that it was named in, whoever renames it', async ({ page, api }) => {
      await page.goto(address);
      await expect(page.getByRole('heading', { name: '飲料' })).toBeVisible();
      await page.getByTestId('word-list-more').click();
      await page.getByTestId('action-sheet-row-2').click();
      await expect(page.getByTestId('word-list-rename-name')).toHaveValue('饮料');
      await page.getByTestId('word-list-rename-name').fill('饮料 A');
      await page.getByTestId('word-list-rename-save').click();
      await expect(page.getByRole('heading', { name: '飲料 A' })).toBeVisible();
      const { data } = await api.get<{ data: { name: string } }>(`/api/word-lists/${listId}`);
      expect(data.name).toBe('饮料 A');
    });
  });
});
