import { signInByPassword, signOut } from './accountScreens';
import { expect, holdBack, type Page, test } from './support';

const PROGRESS = '/api/course/v3/progress';
const FIRST_LEVEL = [1, 2, 3, 4].map((order) => `LEVEL_0_UNIT_${order}`);

const lessonRow = (page: Page, order: number) => page.getByTestId(`course-v3-sub-lesson-${order}`);
const unitTitle = (page: Page, title: string) => page.getByRole('heading', { name: title });

function watchCourseCalls(page: Page): string[] {
  const paths: string[] = [];
  page.on('request', (request) => {
    const { pathname } = new URL(request.url());
    if (pathname.startsWith('/api/course/')) paths.push(pathname);
  });
  return paths;
}

test('the course counts what is done and opens the unit under way', async ({ page, api }) => {
  const units = [...FIRST_LEVEL, 'LEVEL_1_UNIT_1', 'LEVEL_1_UNIT_2'];
  await api.post('/api/test/course', { units, lessonsOfLast: 1 });
  await page.goto('/course');
  await expect(page.getByTestId('course-hero-primary')).toHaveText('5/ 103 units');
  await expect(page.getByTestId('course-v3-level-LEVEL_0')).toContainText('Thai Decoder');
  await page.getByTestId('course-v3-next-unit').click();

  await expect(unitTitle(page, 'Say who you are')).toBeVisible();
  await expect(lessonRow(page, 1).getByLabel('check')).toBeVisible();
  await expect(lessonRow(page, 2)).toContainText('Continue from here');
  await expect(lessonRow(page, 3)).toBeDisabled();
  await expect(page.getByTestId('course-v3-unit-continue')).toHaveText('Continue lesson 2');

  await page.goto('/course/v3/LEVEL_0_UNIT_1');
  await expect(lessonRow(page, 3)).toBeEnabled();
  await expect(page.getByTestId('course-v3-unit-footer')).toBeHidden();
});

test('a word of a unit is heard, and shows its example', async ({ page, sounds }) => {
  await page.goto('/course/v3/LEVEL_0_UNIT_1');
  await page.getByTestId('course-v3-vocab-view-all').click();
  await expect(page.getByTestId('course-v3-vocabulary-count')).toHaveText('11words');
  const list = page.getByTestId('course-v3-unit-vocabulary-screen');
  await list.getByTestId('course-v3-vocab-audio-w-ma').click();
  await expect.poll(() => sounds).toEqual([{ text: 'มา', state: 'finished' }]);

  await list.getByTestId('course-v3-vocab-row-w-ma').click();
  await expect(list.getByTestId('course-v3-vocab-example-w-ma')).toContainText('Are you coming?');
  await list.getByTestId('course-v3-vocab-row-w-mai-new').click();
  await expect(list.getByTestId('course-v3-vocab-example-w-ma')).toBeHidden();
});

test('a unit that takes long to come is seen to load', async ({ page }) => {
  const letGo = await holdBack(page, '**/content');
  await page.goto('/course/v3/LEVEL_0_UNIT_1');
  const tikosEye = page.getByRole('progressbar').locator('path').first();
  const shape = await tikosEye.getAttribute('d');
  await expect(tikosEye).not.toHaveAttribute('d', shape!);
  letGo();
  await expect(lessonRow(page, 1)).toBeVisible();
});

test('a unit opens although the server takes long to tell who is signed in', async ({ page }) => {
  const letGo = await holdBack(page, '**/get-session?disableCookieCache=true');
  await page.goto('/course/v3/LEVEL_0_UNIT_1');
  await expect(lessonRow(page, 1)).toBeVisible();
  letGo();
});

test('a unit that is on the device is not loaded again', async ({ page }) => {
  await page.goto('/course/v3/LEVEL_0_UNIT_1');
  await expect(lessonRow(page, 1)).toBeVisible();
  const calls = watchCourseCalls(page);
  // The browser stores it a moment after it is shown.
  await expect(async () => {
    calls.length = 0;
    await page.reload();
    await expect(lessonRow(page, 1)).toBeVisible();
    expect(calls).toEqual([PROGRESS]);
  }).toPass();

  // Its sounds have moved, and nobody can say where to.
  await page.route(`**${PROGRESS}`, async (route) => {
    const reply = await route.fetch();
    const course = await reply.json();
    await route.fulfill({ json: { ...course, assets: { ...course.assets, audioRevision: 'newer' } } });
  });
  await page.route('**/content', (route) => route.abort());
  await page.reload();
  await expect(lessonRow(page, 1)).toBeVisible();
  expect(calls).toEqual([PROGRESS, PROGRESS, '/api/course/v3/units/LEVEL_0_UNIT_1/content']);
});

test('without the server the open unit stays, and another one can be tried again', async ({ page, api }) => {
  await api.post('/api/test/course', { units: FIRST_LEVEL.slice(0, 1) });
  await page.goto('/course/v3/level/LEVEL_0');
  await page.getByTestId('course-v3-unit-LEVEL_0_UNIT_1').click();
  await page.getByTestId('course-v3-vocab-view-all').click();
  await expect(page.getByTestId('course-v3-vocabulary-count')).toBeVisible();

  await page.route('**/api/course/**', (route) => route.abort());
  await page.goBack();
  const notice = page.getByTestId('toast');
  await expect(notice).toContainText('Please check your connection');
  await expect(lessonRow(page, 1)).toBeVisible();

  await page.goBack();
  await page.getByTestId('course-v3-unit-LEVEL_0_UNIT_2').click();
  const retry = page.getByTestId('course-v3-unit-error-retry');
  await expect(retry).toBeVisible();
  await page.unroute('**/api/course/**');
  await retry.click();
  await expect(unitTitle(page, 'Short or long?')).toBeVisible();
});

test('after the last lesson of a unit, the next one opens beside the level’s list', async ({ page, api }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await api.post('/api/test/course', { units: FIRST_LEVEL.slice(0, 1), lessonsOfLast: 2 });
  await page.route('**/units/LEVEL_0_UNIT_1/content*', async (route) => {
    const response = await route.fetch();
    const { unit, ...content } = await response.json();
    unit.subLessons[2].flow = [{ step: 1, card: { kind: 'vocab', slug: unit.vocabulary[0].slug } }];
    await route.fulfill({ response, json: { ...content, unit } });
  });
  await page.goto('/course/v3/level/LEVEL_0');
  await page.getByRole('button', { name: 'Continue lesson 3' }).click();
  await page.getByTestId('course-v3-continue').click();
  await page.getByRole('button', { name: 'Go to Next Unit' }).click();
  await expect(unitTitle(page, 'Short or long?')).toBeVisible();
});

test('a locked unit explains itself and leads to the course', async ({ page }) => {
  await page.goto('/course/v3/LEVEL_1_UNIT_3');
  await expect(page.getByTestId('course-v3-unit-locked')).toContainText(
    'Complete all lessons in the previous',
  );
  await page.getByTestId('course-v3-unit-locked-back').click();
  await expect(page.getByTestId('course-hero')).toBeVisible();
});

for (const [path, failure] of [
  ['/course/v3/abc', 'course-v3-unit-error'],
  ['/course/v3/level/abc', 'course-v3-level-error'],
]) {
  test(`${path} leads nowhere, but back`, async ({ page }) => {
    await page.goto(path);
    await expect(page.getByTestId(failure)).toBeVisible();
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(page.getByTestId('dashboard-today-sheet')).toBeVisible();
  });
}

test('a switched-off course can be asked for again', async ({ page }) => {
  const switchedOff = { courseV3Enabled: false, progress: {}, serverTime: '' };
  await page.route(`**${PROGRESS}`, (route) => route.fulfill({ json: switchedOff }));
  await page.goto('/course/v3');
  await expect(page.getByTestId('course-v3-disabled')).toContainText('Course is temporarily unavailable');
  await page.unroute(`**${PROGRESS}`);
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByTestId('course-hero-primary')).toHaveText('0/ 103 units');
});

test.describe('in a wide window', () => {
  test.use({ viewport: { width: 1280, height: 800 } });

  test('the chosen unit stands beside the list, and on a page of its own when narrowed', async ({
    page,
    api,
  }) => {
    await api.post('/api/test/course', { units: FIRST_LEVEL.slice(0, 2) });
    await page.goto('/course');
    await page.getByTestId('course-unit-preview-level').click();
    const detail = page.getByTestId('course-v3-level-unit-detail');
    await expect(detail).toContainText('One puff of air');
    await page.getByTestId('course-v3-unit-LEVEL_0_UNIT_2').click();
    await expect(detail).toContainText('Short or long?');
    await expect(page).toHaveURL(/level\/LEVEL_0\?unit=LEVEL_0_UNIT_2$/);

    await page.setViewportSize({ width: 390, height: 800 });
    await expect(page).toHaveURL(/v3\/LEVEL_0_UNIT_2$/);
    await expect(page.getByTestId('course-v3-unit-screen')).toContainText('Short or long?');
    await page.goBack();
    await expect(page.getByTestId('course-v3-unit-play-LEVEL_0_UNIT_3')).toBeVisible();
    await page.getByTestId('course-v3-unit-LEVEL_0_UNIT_1').click();
    await expect(page.getByTestId('course-v3-unit-screen')).toContainText('One sound, five tunes');
    await page.setViewportSize({ width: 1280, height: 800 });
    await expect(detail).toContainText('One sound, five tunes');
  });

  test('a unit that failed beside the list is seen to load again', async ({ page, api, faults }) => {
    await api.post('/api/test/course', { units: FIRST_LEVEL });
    await page.goto('/course/v3/level/LEVEL_0');
    const detail = page.getByTestId('course-v3-level-unit-detail');
    await expect(detail).toContainText('One sound, five tunes');
    await faults.add({ path: '/api/course/v3/units/LEVEL_0_UNIT_2/content', status: 500 });
    await page.getByTestId('course-v3-unit-LEVEL_0_UNIT_2').click();
    const retry = page.getByTestId('course-v3-unit-error-retry');
    await expect(retry).toBeVisible();

    const letGo = await holdBack(page, '**/content');
    await retry.click();
    await expect(retry).toBeHidden();
    letGo();
    await expect(detail).toContainText('Short or long?');
  });

  test('its words take the place of the unit, beside the same list', async ({ page }) => {
    await page.goto('/course');
    await page.getByTestId('course-unit-preview-level').click();
    await page.getByTestId('course-v3-vocab-view-all').click();
    const words = page.getByTestId('course-v3-unit-vocabulary-screen');
    await expect(words).toBeVisible();
    await expect(page.getByTestId('course-v3-unit-LEVEL_0_UNIT_1').filter({ visible: true })).toBeVisible();
    await page.getByTestId('subpage-header-back').click();
    await expect(page.getByTestId('course-v3-level-unit-detail')).toBeVisible();

    await page.getByTestId('course-v3-vocab-view-all').click();
    await expect(words).toBeVisible();
    await page.setViewportSize({ width: 390, height: 800 });
    await expect(page).toHaveURL(/LEVEL_0_UNIT_1\/vocabulary$/);
    await page.goBack();
    await expect(page).toHaveURL(/v3\/LEVEL_0_UNIT_1$/);
    await page.goBack();
    await expect(page).toHaveURL(/level\/LEVEL_0/);
  });
});

test('the next learner sees nothing of the last one', async ({ page, api, account }) => {
  await api.post('/api/test/course', { units: FIRST_LEVEL.slice(0, 2) });
  await page.goto('/course');
  await expect(page.getByTestId('course-hero-primary')).toHaveText('2/ 103 units');
  await page.getByTestId('course-v3-current-level-LEVEL_0').click();
  await expect(page.getByTestId('course-v3-level-percent')).toHaveText('50%');

  const letGo = await holdBack(page, `**${PROGRESS}`);
  await page.goBack();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await signOut(page);
  await signInByPassword(page, account);
  letGo();
  await page.getByRole('tab', { name: 'Course' }).click();
  await expect(page.getByTestId('course-hero-primary')).toHaveText('0/ 103 units');
  await page.getByTestId('course-v3-current-level-LEVEL_0').click();
  await expect(page.getByTestId('course-v3-level-percent')).toHaveText('0%');
});
