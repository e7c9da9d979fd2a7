import type { CallServer } from './accounts';
import { expect, type Page, test } from './support';

const hero = (page: Page) => page.getByTestId('course-v3-solid-level-card');
const dueWords = (page: Page) => page.getByTestId('dashboard-review-block');

/** The first unit, and the first lesson of the second. */
const beginCourse = (callServer: CallServer) =>
  callServer('POST', '/api/test/course', {
    units: ['LEVEL_0_UNIT_1', 'LEVEL_0_UNIT_2'],
    lessonsOfLast: 1,
  });

test('home tells a new learner to begin the course', async ({ page }) => {
  await page.goto('/');
  await expect(hero(page)).toContainText('Start your Thai journey');
  await expect(dueWords(page)).toContainText('Nothing to review today');
  await page.getByRole('button', { name: 'Start your first lesson' }).click();
  await expect(page.getByTestId('course-hero')).toBeVisible();
});

test('home leads on in the unit that was begun', async ({ page, callServer }) => {
  await beginCourse(callServer);
  await page.goto('/');
  await expect(page.getByLabel(/^Course progress \d+%$/)).toBeVisible();
  await page.getByRole('button', { name: 'Continue Learning' }).click();
  await expect(page).toHaveURL(/LEVEL_0_UNIT_2$/);
  await expect(page.getByTestId('course-v3-unit-continue')).toBeVisible();
});

test('a single due word is reviewed from home, and then all pages agree', async ({
  page,
  api,
  callServer,
  learnWords,
  travelTo,
}) => {
  await api.post('/api/word-lists/public', { listId: 'official-phrases' });
  await learnWords(1);
  await travelTo('2030-01-01T08:00:00');
  await page.goto('/');
  await expect(dueWords(page)).toContainText('1word due for review');
  // The second tap presses nothing on the next page.
  await page.getByTestId('dashboard-study-entry').dblclick();
  await expect(page.getByTestId('study-landing-review')).toContainText('1word due for review');
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Review 1 word due for review' }).click();
  await expect(page.getByTestId('study-start')).toBeVisible();

  await callServer('POST', '/api/test/xp', { xp: 1250 });
  await page.goto('/');
  await expect(
    page.getByLabel(/^Learning Streak 1 day, This week 1 day, Words learned 1 word$/),
  ).toBeVisible();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByTestId('profile-hub-hero-secondary')).toContainText('1.3KCurrent XP');
  await page.setViewportSize({ width: 1280, height: 844 });
  await page.getByRole('link', { name: 'View full stats' }).click();
  const statistics = page.frameLocator('[data-testid=app-web-view]').locator('dl');
  await expect(statistics.first()).toContainText(/XP\s*1250/);
  await expect(statistics.nth(1)).toContainText(/Still to review\s*1/);
});

test('home without its figures offers to try again, and keeps them once it has them', async ({
  page,
  faults,
}) => {
  const noFigures = { path: '/api/dashboard', status: 500, always: true };
  await faults.add(noFigures);
  await page.goto('/');
  await expect(page.getByTestId('dashboard-error')).toBeVisible();
  await expect(dueWords(page)).toContainText('—');
  await page.getByTestId('dashboard-learn-pill').click();
  await expect(page).toHaveURL(/mode=learn/);
  const nextFailure = page.waitForResponse('**/api/dashboard*');
  await page.goBack();
  await nextFailure;

  await faults.clear();
  await page.getByTestId('dashboard-error-retry').click();
  await expect(hero(page)).toBeVisible();

  await faults.add(noFigures);
  await page.getByRole('tab', { name: 'Explore' }).click();
  const laterFailure = page.waitForResponse('**/api/dashboard*');
  await page.getByRole('tab', { name: 'Learning' }).click();
  await laterFailure;
  await expect(hero(page)).toContainText('Start your Thai journey');
  await expect(dueWords(page)).toContainText('Nothing to review today');
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('explore leads to the tutor, the games and the site’s pages', async ({ page }) => {
  await page.goto('/explore');
  for (const [name, address] of [
    ['Tiko · AI Tutor', /\/tutor$/],
    ['AI Reading', /\/webview\/reading$/],
    ['Fun Games', /\/games$/],
    ['Word Triple', /\/games\/word-triple-match$/],
    ['Thai Basics', /\/training\/basics\?from=explore$/],
    ['Leaderboard', /\/leaderboard$/],
  ] as const) {
    await page.getByText(name, { exact: true }).filter({ visible: true }).click();
    await expect(page).toHaveURL(address);
    await page.goBack();
  }
  await page.getByTestId('explore-lens-card').click({ position: { x: 20, y: 20 } });
  await expect(page.getByTestId('cap-camera-shutter')).toBeVisible();
});

test('a device that reads no pictures has no camera on the tabs', async ({ page }) => {
  await page.addInitScript(() => Object.assign(globalThis, { __VELMARION_WITHOUT_CAPTURE__: true }));
  await page.goto('/explore');
  await expect(page.getByTestId('explore-more-grid')).toBeVisible();
  await expect(page.getByTestId('explore-camera-btn')).toHaveCount(0);
  await expect(page.getByTestId('explore-lens-card')).toHaveCount(0);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByTestId('profile-hub-messages')).toBeVisible();
  await expect(page.getByTestId('profile-hub-photos')).toHaveCount(0);
  await page.getByRole('tab', { name: 'Learning' }).click();
  await expect(page.getByTestId('leaderboard-preview')).toBeVisible();
  await expect(page.getByTestId('dashboard-camera-btn')).toHaveCount(0);
});
