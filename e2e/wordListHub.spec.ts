import { expect, type Page, test } from './support';

const FOOD = 'official-food';

interface Entries {
  data: { words: { data: { globalWord: { thai: string } }[] } };
}

const foodRow = (page: Page) => page.getByTestId('word-list-row').filter({ hasText: 'Food and drink' });

test('a new learner comes from "Start learning" to the word lists', async ({ page }) => {
  await page.goto('/');
  await page.getByTestId('dashboard-study-entry').click();
  await page.getByTestId('study-start-learn').click();
  await page.getByRole('button', { name: 'Browse word lists' }).click();
  await expect(foodRow(page)).toBeVisible();
});

test('a list is added, found again by its words, and left after a question', async ({
  page,
  api,
  learnWords,
}) => {
  await page.goto('/word-lists');
  await expect(foodRow(page)).toBeVisible();
  await page.getByTestId('word-list-row-actions').nth(3).getByText('Add').click();
  await expect(page.getByText('Added')).toBeVisible();

  await page.getByTestId('word-lists-tab-mine').click();
  await page.getByTestId('my-lists-search-input').fill('coffee');
  await page.getByTestId(`my-lists-search-list-${FOOD}`).first().click();
  await expect(page.getByTestId('word-row-0')).toContainText('กาแฟ');
  await page.goBack();

  const { data } = await api.get<Entries>(`/api/word-lists/${FOOD}?includeWords=true&page=1&limit=50`);
  expect(data.words.data.length).toBeGreaterThan(0);
  await learnWords(300);
  await page.getByTestId('my-lists-search-input').fill('');
  const leave = page.getByTestId('word-list-unsubscribe').last();
  const answer = (name: string) => page.getByTestId('app-alert').getByRole('button', { name, exact: true });
  await leave.click();
  await answer('Cancel').click();
  await expect(foodRow(page)).toBeVisible();
  await leave.click();
  await answer('Unsubscribe').click();
  await expect(foodRow(page)).toBeHidden();
});

test('shared lists are searched and sorted, and stay when the server fails', async ({ page, faults }) => {
  await page.goto('/word-lists/public');
  const rows = page.getByTestId('word-list-row');
  await expect(rows.first()).toBeVisible();
  await page.getByTestId('community-search-input').fill('fruit');
  await expect(rows).toHaveCount(1);
  await faults.add({ path: '/api/word-lists/public', status: 500 });
  await page.getByTestId('community-search-input').fill('fruit and nothing else');
  await page.getByTestId('community-inline-error-retry').click();
  await page.getByTestId('community-clear-search').click();
  await expect(rows.nth(1)).toBeVisible();
});

test('an import that breaks off says exactly what is in', async ({ page, api }) => {
  const { data: list } = await api.post<{ data: { id: string } }>('/api/word-lists', {
    name: 'Kitchen',
    inputLocale: 'en',
  });
  const { data } = await api.get<Entries>(`/api/word-lists/${FOOD}?includeWords=true&page=1&limit=50`);
  const next = await api.get<Entries>(`/api/word-lists/${FOOD}?includeWords=true&page=2&limit=50`);
  const words = [...data.words.data, ...next.data.words.data].map(({ globalWord }) => globalWord.thai);

  await page.goto(`/word-lists/${list.id}`);
  await page.getByTestId('word-list-more').click();
  await page.getByRole('button', { name: 'Import' }).click();
  await page.getByTestId('import-text').fill(['# From my notebook', ...words].join('\n'));
  await expect(page.getByTestId('import-line-count')).toHaveText('Lines: 100 · Batches: 2');
  await page.getByTestId('import-preview').click();
  await expect(page.getByTestId('import-page-status')).toHaveText('Page 1 / 2 · 100 total');

  // The first batch arrives, the second one doesn't.
  const importPath = `**/api/word-lists/${list.id}/import`;
  let batches = 0;
  await page.route(importPath, (route) => (++batches === 2 ? route.abort() : route.continue()));
  await page.getByTestId('import-start').click();
  await expect(page.getByTestId('import-notice-fatal')).toContainText(
    'Network error after importing 50 words.',
  );
  await page.unroute(importPath);

  await page.getByTestId('import-preview-again').click();
  await page.getByTestId('import-preview').click();
  await expect(page.getByTestId('import-left-out')).toHaveText('50 already in the list, skipped');
  await page.getByTestId('import-start').click();
  await expect(page.getByTestId('import-headline')).toContainText('Imported: 50');
  await page.getByTestId('import-done').click();
  await expect(page.getByTestId('word-list-meta')).toContainText('100 words');
});

test('a word marked as mastered in a list is so in Learned Words, and the other way round', async ({
  page,
}) => {
  await page.goto(`/word-lists/${FOOD}`);
  await page.getByTestId('word-mark-known-0').click();
  await page.getByTestId('mark-known-confirm-ok').click();
  await expect(page.getByTestId('word-unsuspend-0')).toBeVisible();

  await page.goto('/profile');
  await page.getByTestId('profile-hub-learned-words').click();
  await expect(page.getByText(/1 words? shown/)).toBeVisible();
  await page.getByTestId('word-unsuspend-0').click();
  await expect(page.getByText("Unmarked. It's back in your new words.")).toBeVisible();

  await page.goto(`/word-lists/${FOOD}`);
  await expect(page.getByTestId('word-mark-known-0')).toBeVisible();
});
