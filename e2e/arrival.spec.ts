/** What a page shows while the server's answer is on its way: the answer comes where its placeholder stood. */
import { expect, holdBack, type Page, test } from './support';

const topOf = async (page: Page, testId: string) => (await page.getByTestId(testId).boundingBox())!.y;
/** A text may take another line than expected. */
const HARDLY_MOVES = 20;

for (const [path, answer, placeholder, content, shownAtLast] of [
  [
    '/dictionary/lookup?word=น้ำ',
    'dictionary/lookup-v2',
    'dictionary-search-sheet',
    'dictionary-search-sheet',
    'dictionary-entry-header',
  ],
  [
    '/dictionary/lookup?word=water',
    'dictionary/reverse-lookup',
    'dictionary-search-sheet',
    'dictionary-search-sheet',
    'reverse-lookup-hero',
  ],
  ['/leaderboard', 'leaderboard?*', 'leaderboard-page-sheet', 'leaderboard-page-sheet', 'leaderboard-hero'],
  ['/games', 'games/overview', 'game-hub-list', 'game-hub-list', 'game-hub-subtitle'],
  ['/word-lists', 'word-lists', 'word-lists-tab-mine', 'word-lists-tab-mine', 'official-lists-sheet'],
  ['/word-lists?subTab=mine', 'word-lists', 'word-list-skeleton-list', 'my-lists-sheet', 'my-lists-stats'],
] as const) {
  test(`${path} doesn't move when its answer comes`, async ({ page, api }) => {
    await api.post('/api/test/xp', { xp: 100 });
    await api.post('/api/word-lists/public', { listId: 'official-food' });
    const letGo = await holdBack(page, `**/api/${answer}`);
    await page.goto(path);
    await expect(page.getByTestId(placeholder)).toBeVisible();
    const before = await topOf(page, placeholder);
    letGo();
    await expect(page.getByTestId(shownAtLast)).toBeVisible();
    expect(Math.abs((await topOf(page, content)) - before)).toBeLessThan(HARDLY_MOVES);
  });
}

test('a level opens at once from the course, which has loaded it', async ({ page }) => {
  await page.goto('/course');
  await expect(page.getByTestId('course-hero')).toBeVisible();
  const letGo = await holdBack(page, '**/api/course/v3/progress');
  await page.getByTestId('course-v3-level-LEVEL_1').click();
  await expect(page.getByTestId('course-v3-unit-LEVEL_1_UNIT_1')).toBeVisible();
  letGo();
});
