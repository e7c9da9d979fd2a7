import { expect, test } from './support';

test('reviews go on by keyboard alone, and say what is chosen and how the answer was', async ({
  page,
  api,
  learnWords,
  travelTo,
}) => {
  await api.post('/api/word-lists/public', { listId: 'official-phrases' });
  await learnWords(3);
  await travelTo('2030-01-01T08:00:00');
  await page.goto('/study/session?mode=review&questionType=thai-to-chinese');
  await page.getByTestId('study-start').press('Enter');

  const option = page.getByTestId('course-v3-option-a');
  await expect(option).toBeVisible();
  while (!(await option.evaluate((element) => element === document.activeElement))) {
    await page.keyboard.press('Tab');
  }
  await page.keyboard.press('Space');
  await expect(option).toHaveAttribute('aria-pressed', 'true');
  await page.getByRole('button', { name: 'Submit' }).press('Enter');

  await expect(page.getByRole('dialog', { name: /You got it!|Look again/ })).toBeVisible();
  // Not "stop reviewing", which stands first.
  await expect(page.getByTestId('feedback-continue-button')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('progress-section-count')).toHaveText('2 / 3');
  // The next question is read out, and the Tab key goes on there.
  await expect(page.getByTestId('session-hero').getByRole('heading').first()).toBeFocused();
});

for (const [device, viewport] of Object.entries({
  'a phone': { width: 390, height: 844 },
  'a computer': { width: 1280, height: 800 },
})) {
  test(`on ${device}, who holds Enter too long still sees how the answer was`, async ({
    page,
    api,
    learnWords,
    travelTo,
  }) => {
    await page.setViewportSize(viewport);
    await api.post('/api/word-lists/public', { listId: 'official-phrases' });
    await learnWords(3);
    await travelTo('2030-01-01T08:00:00');
    const reply = page.waitForResponse('**/api/study/session/v3*');
    await page.goto('/study/session?mode=review&questionType=thai-to-chinese');
    const { questions } = await (await reply).json();
    await page.getByTestId('study-start').press('Enter');
    const count = page.getByTestId('progress-section-count');
    await expect(count).toHaveText('1 / 3');

    const wrong = questions[0].options.findIndex(({ isCorrect }: { isCorrect: boolean }) => !isCorrect);
    await page.keyboard.press(String(wrong + 1));
    await page.keyboard.down('Enter');
    const goOn = page.getByTestId('feedback-continue-button');
    await expect(goOn).toBeFocused();
    // From the second time on, the key repeats by itself.
    await page.keyboard.down('Enter');
    await page.keyboard.up('Enter');
    await expect(goOn).toBeFocused();
    await expect(count).toHaveText('1 / 3');

    if (device === 'a computer') {
      await expect(page.locator('#announcements')).toHaveText('Look again');
      await page.keyboard.press('Tab');
      await expect(page.getByRole('button', { name: 'Explain' })).toBeFocused();
      await page.keyboard.press('Enter');
      await expect(page.getByTestId('feedback-drawer').getByTestId('feedback-continue-button')).toBeFocused();
    }
    await page.keyboard.press('Enter');
    await expect(count).toHaveText('2 / 3');
  });
}

test('what was pressed leaves the focus where one goes on', async ({ page, api, faults }) => {
  const { data: list } = await api.post<{ data: { id: string } }>('/api/word-lists', {
    name: 'Kitchen',
    inputLocale: 'en',
  });
  await page.goto(`/word-lists/${list.id}`);
  await page.getByTestId('word-list-more').press('Enter');
  await page.getByRole('button', { name: 'Import' }).press('Enter');
  await page.getByTestId('import-text').fill('หมา');
  await faults.add({ path: `/api/word-lists/${list.id}/import`, status: 500 });
  await page.getByTestId('import-preview').press('Enter');
  await expect(page.getByTestId('import-notice-fatal')).toBeVisible();
  await expect(page.getByTestId('import-preview')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('import-start')).toBeFocused();
  // No person is as quick as to press in the moment in which the button changes.
  await expect(async () => {
    await page.getByTestId('import-start').press('Enter', { timeout: 1000 });
    await expect(page.getByTestId('import-headline')).toBeFocused({ timeout: 3000 });
  }).toPass();
});

test.describe(() => {
  test.use({ signedIn: false });
  test('a wrong password is corrected without a mouse', async ({ page, account }) => {
    await page.goto('/');
    await page.getByTestId('login-email-expand').press('Enter');
    await expect(page.getByTestId('login-email-input')).toBeFocused();
    await page.keyboard.type(account.email);
    await page.keyboard.press('Enter');
    await page.keyboard.type('not this one');
    await page.keyboard.press('Enter');
    await expect(page.getByTestId('login-error-message')).toBeVisible();
    await page.keyboard.press('ControlOrMeta+A');
    await page.keyboard.type(account.password);
    await page.keyboard.press('Enter');
    await expect(page).toHaveTitle('Learning · Velmarion');
  });
});

test('a question gives the focus back to where it was asked', async ({ page }) => {
  await page.goto('/word-lists/official-phrases');
  const mark = page.getByTestId('word-mark-known-1');
  await mark.press('Enter');
  const question = page.getByRole('dialog', { name: 'Mark as mastered' });
  await expect(question).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(question).toHaveCount(0);
  await expect(mark).toBeFocused();
});

test('the focus goes along to a new page, and back to where that was opened', async ({ page }) => {
  await page.goto('/');
  const opener = page.getByRole('button', { name: 'Study Words' });
  await opener.press('Enter');
  const title = page.getByRole('heading', { name: 'Study Words' });
  await expect(title).toBeFocused();
  // Else its first and last letter would lose a corner.
  await expect(title).toHaveCSS('border-radius', '0px');
  await expect(page).toHaveTitle('Study Words · Velmarion');
  await page.getByRole('button', { name: 'Back' }).press('Enter');
  await expect(opener).toBeFocused();
  await expect(page).toHaveTitle('Learning · Velmarion');

  await page.setViewportSize({ width: 1280, height: 800 });
  await page.getByRole('link', { name: 'Course' }).press('Enter');
  await expect(page).toHaveURL(/\/course$/);
});

test('the focus stays at a title that is drawn anew once its page has data', async ({ page, learnWords }) => {
  await learnWords(3);
  await page.goto('/profile');
  await page.getByRole('button', { name: 'Learned Words' }).press('Enter');
  await expect(page.getByTestId('learned-words-row-0')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Learned Words' })).toBeFocused();
});

test('the focus that went to a title doesn’t come between somebody and the text that they mark', async ({
  page,
}) => {
  await page.goto('/explore');
  await page.getByRole('button', { name: 'Thai Basics' }).first().click();
  await expect(page.getByRole('heading', { name: 'Thai Basics' })).toBeFocused();
  const text = page.getByText('10 letters');
  const { x, y, width, height } = (await text.boundingBox())!;
  await page.mouse.move(x + 1, y + height / 2);
  await page.mouse.down();
  // Nobody marks a text at one stroke.
  await page.waitForTimeout(150);
  await page.mouse.move(x + width, y + height / 2);
  await page.mouse.up();
  expect(await page.evaluate(() => String(getSelection()))).toBe('10 letters');
});

test('who has no mouse speaks while the space bar is held', async ({ page, api, learnWords }) => {
  await api.post('/api/user/ai-consent', { consent: true });
  await api.post('/api/word-lists/public', { listId: 'official-phrases' });
  await learnWords(3);
  await page.goto('/study/session?questionType=oral-practice&mode=review');
  await page.getByTestId('study-start').press('Enter');
  const record = page.getByTestId('course-v3-record');
  await expect(record).toBeVisible();
  while (!(await record.evaluate((element) => element === document.activeElement))) {
    await page.keyboard.press('Tab');
  }
  await page.keyboard.down('Space');
  await page.waitForTimeout(1300);
  await page.keyboard.up('Space');
  await expect(page.getByTestId('course-v3-speech-scored')).toBeVisible();
});

test('a game is played without a mouse or a look at it', async ({ page, api, learnWords }) => {
  await api.post('/api/word-lists/public', { listId: 'official-phrases' });
  await learnWords(30);
  await page.goto('/games/word-pair-match');
  const difficulty = page.getByRole('tablist', { name: 'Difficulty' }).getByRole('tab', { name: 'Medium' });
  await difficulty.press('Space');
  await expect(difficulty).toHaveAttribute('aria-selected', 'true');
  const reply = page.waitForResponse('**/api/games/sessions');
  await page.getByTestId('game-intro-start').press('Enter');
  const { deal } = await (await reply).json();
  const [{ thai, translation }] = deal.cards;
  const said = page.locator('#announcements');

  const tiles = page.getByTestId('pair-board').getByRole('button');
  await tiles.first().press('ArrowRight');
  await expect(tiles.nth(1)).toBeFocused();
  await page.getByRole('button', { name: thai, exact: true }).press('Enter');
  const partner = page.getByRole('button', { name: translation, exact: true });
  await partner.press('Enter');
  await expect(said).toContainText(`${thai} = ${translation}`);
  // The pair goes away, and with it the button that had the focus.
  await expect(partner).toHaveCount(0);
  await expect(page.locator('[data-testid^=pair-tile-]:focus')).toBeVisible();
});

test('Tiko’s reply is read out once, and the open history keeps the Tab key to itself', async ({
  page,
  api,
}) => {
  await api.post('/api/user/ai-consent', { consent: true });
  await page.goto('/tutor');
  await page.getByTestId('conversation-text-input').fill('Teach me common greetings');
  await page.getByTestId('conversation-send-button').press('Enter');
  await expect(page.locator('#announcements').locator('[lang=th]').first()).toContainText('สวัสดี');
  await expect(page.getByRole('group', { name: 'Tiko' })).toContainText('สวัสดี');

  const opener = page.getByTestId('conversation-history-button');
  await opener.press('Enter');
  await page.getByTestId('conversation-drawer-settings').focus();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Close' })).toBeFocused();
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Escape');
  await expect(opener).toBeFocused();
});

test('a page scrolls by the keyboard as soon as it is open, and its tabs follow the arrow keys', async ({
  page,
}) => {
  await page.goto('/explore');
  const last = page.getByRole('button', { name: 'Leaderboard' });
  await expect(last).toBeVisible();
  await expect(last).not.toBeInViewport();
  await page.keyboard.press('End');
  await expect(last).toBeInViewport();

  // Both of two quick presses count.
  await page.goto('/training/basics?tab=transcription');
  await expect(page.getByTestId('basics-transcription')).toBeVisible();
  await page.keyboard.press('PageDown');
  await page.keyboard.press('PageDown');
  const leftBelow = () =>
    page
      .getByTestId('basics-body')
      .evaluate(({ scrollHeight, scrollTop, clientHeight }) => scrollHeight - scrollTop - clientHeight);
  await expect.poll(leftBelow).toBeLessThan(10);

  await page.goto('/webview/grammar/vowels');
  const webPage = page.frameLocator('[data-testid=app-web-view]');
  await expect(webPage.getByRole('heading').first()).toBeInViewport();
  await page.keyboard.press('End');
  await expect(webPage.getByRole('heading').first()).not.toBeInViewport();

  await page.goto('/settings/general');
  await page.getByRole('tab', { name: 'Light' }).press('ArrowRight');
  await expect(page.getByRole('tab', { name: 'Dark' })).toBeFocused();
});

test('who chooses other word lists goes on at the chips', async ({ page }) => {
  await page.goto('/word-lists');
  await page.getByTestId('word-lists-tab-community').press('Enter');
  await expect(page.getByTestId('community-sort-newest')).toBeVisible();
  await expect(page.getByTestId('word-lists-tab-community')).toBeFocused();
});
