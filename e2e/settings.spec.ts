import { createCaller, signIn } from './accounts';
import { signInByPassword } from './accountScreens';
import { CAT_PHOTO, MENU_PHOTO } from './photos';
import { expect, holdBack, type Page, test } from './support';

const PREFERENCES = '/api/user/preferences';

const toggle = (page: Page, name: string) => page.getByTestId(`settings-${name}`).getByRole('switch');

test('what is chosen counts at once, and what the server refuses goes back', async ({ page, faults }) => {
  await page.goto('/settings/general');
  const refused = page.getByText('Save failed');
  await faults.add({ path: PREFERENCES, method: 'PATCH', status: 500, always: true, delayMs: 300 });

  await toggle(page, 'haptic-switch').click();
  await expect(toggle(page, 'haptic-switch')).not.toBeChecked();
  await expect(refused).toBeVisible();
  await expect(toggle(page, 'haptic-switch')).toBeChecked();

  await page.getByTestId('settings-thai-font-row').click();
  const fonts = {
    old: page.getByTestId('settings-font-option-standard'),
    chosen: page.getByTestId('settings-font-option-kanit'),
  };
  await fonts.chosen.click();
  await expect(fonts.chosen).toHaveAttribute('aria-pressed', 'true');
  await expect(fonts.old).toHaveAttribute('aria-pressed', 'true');

  // Theme and language are the device's own.
  await page.goBack();
  await page.getByTestId('settings-theme-dark').click();
  await page.getByTestId('settings-locale-option-zh').click();
  await expect(page.getByRole('heading', { name: '通用' })).toBeVisible();
  await expect(page.getByText('保存失败')).toBeVisible();
  await faults.clear();
  await page.reload();
  await expect(page.getByRole('heading', { name: '通用' })).toBeVisible();
  await expect(page.getByTestId('settings-theme-dark')).toHaveAttribute('aria-selected', 'true');
});

test('the next review has the chosen meanings and number of questions', async ({
  page,
  api,
  learnWords,
  travelTo,
}) => {
  await api.post('/api/word-lists/public', { listId: 'official-phrases' });
  await learnWords(30);
  await travelTo('2030-01-01T08:00:00');
  await page.goto('/settings/learning');
  await page.getByTestId('study-settings-review-size-15').click();
  const answer = page.waitForResponse((reply) => reply.url().includes('/api/study/session/v3'));
  await page.goto('/study/session?mode=review');
  expect((await (await answer).json()).questions).toHaveLength(15);

  // Nobody has learned a definition of their own yet.
  await page.goto('/settings/learning');
  await toggle(page, 'sense-scope-uwe').click();
  await expect(toggle(page, 'sense-scope-default')).toBeEnabled();
  await toggle(page, 'sense-scope-default').click();
  await expect(page.getByText('Keep at least one on')).toBeVisible();
  await expect(toggle(page, 'sense-scope-uwe')).toBeDisabled();
  const nothing = page.waitForResponse((reply) => reply.url().includes('/api/study/due-count'));
  await page.goto('/study');
  expect(JSON.stringify(await (await nothing).json())).not.toMatch(/[1-9]/);
});

test('a refused meaning goes back, though the list was asked for meanwhile', async ({ page }) => {
  let refuse = () => {};
  await page.route(`**${PREFERENCES}`, async (route) => {
    if (route.request().method() !== 'PATCH') return route.continue();
    await new Promise<void>((resolve) => (refuse = resolve));
    await route.fulfill({ status: 500, json: {} });
  });
  await page.goto('/settings');
  await page.getByTestId('settings-nav-learning').click();
  await toggle(page, 'sense-scope-uwe').click();
  const asked = page.waitForResponse(`**${PREFERENCES}`);
  await page.goBack();
  await (await asked).finished();
  refuse();
  await expect(page.getByText("Couldn't save meanings")).toBeVisible();
  await page.getByTestId('settings-nav-learning').click();
  await expect(toggle(page, 'sense-scope-uwe')).not.toBeChecked();
});

test('meanings that were chosen on another device show on return', async ({ page, api }) => {
  await page.goto('/settings/learning');
  await expect(toggle(page, 'sense-scope-common')).not.toBeChecked();
  await api.patch(PREFERENCES, { studySenseScopes: ['default', 'common'] });
  await page.evaluate(() => {
    dispatchEvent(new Event('pagehide'));
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await expect(toggle(page, 'sense-scope-common')).toBeChecked();
});

test('a note written while the old one is on its way stays, also when the page is closed over it', async ({
  page,
  api,
}) => {
  await api.patch(PREFERENCES, { dictionaryPersonalNote: 'old', autoAnalyze: true });
  const letOldNoteCome = await holdBack(page, `**${PREFERENCES}`);
  await page.goto('/settings/dictionary');
  const note = page.getByTestId('settings-personal-note');
  await note.fill('Keep it simple ');
  letOldNoteCome();
  await expect(toggle(page, 'auto-analyze-switch')).toBeChecked();
  await expect(note).toHaveValue('Keep it simple ');

  const saved = page.waitForResponse((reply) => reply.request().method() === 'PATCH');
  await page.getByTestId('settings-tiko-ask-prompt').focus();
  await saved;
  await page.reload();
  await expect(note).toHaveValue('Keep it simple');

  await note.fill('Keep it short');
  await page.reload();
  await expect(note).toHaveValue('Keep it short');
});

test('a report takes screenshots along, and one that fails leaves the others', async ({ page, faults }) => {
  await page.goto('/settings/help');
  const addScreenshots = page.getByTestId('feedback-screenshot-button');
  const choose = async (...photos: string[]) => {
    const chooser = page.waitForEvent('filechooser');
    await addScreenshots.click();
    await (await chooser).setFiles(photos);
  };
  await page.getByTestId('settings-feedback-row').click();
  await page.getByTestId('feedback-text').fill('The cat is a dog');
  await faults.add({ path: '/api/feedback/upload', delayMs: 10 });
  await faults.add({ path: '/api/feedback/upload', status: 500 });
  await choose(CAT_PHOTO, MENU_PHOTO);
  await expect(page.getByText('Image upload failed')).toBeVisible();
  await expect(addScreenshots).toHaveText('Add Screenshot (1/3)');
  await choose(MENU_PHOTO);
  await expect(addScreenshots).toHaveText('Add Screenshot (2/3)');

  const report = page.waitForRequest('**/api/feedback');
  await page.getByTestId('feedback-submit').click();
  expect((await report).postDataJSON()).toMatchObject({
    type: 'bug',
    description: 'The cat is a dog',
    imageUrls: [expect.any(String), expect.any(String)],
  });
  await expect(page.getByText('Thanks for your feedback')).toBeVisible();
  await page.getByTestId('settings-feedback-row').click();
  await expect(page.getByTestId('feedback-text')).toHaveValue('');
});

test('on a slow line, the report’s sheet stays away from the page that somebody has gone on to', async ({
  page,
}) => {
  await page.goto('/settings/help');
  const letSheetCome = await holdBack(page, '**/FeedbackSheet-*.js');
  const sheet = page.waitForResponse('**/FeedbackSheet-*.js');
  await page.getByTestId('settings-feedback-row').click();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  letSheetCome();
  await (await sheet).finished();
  // It would lie over the list.
  await page.getByTestId('settings-nav-general').click();
  await expect(page.getByTestId('settings-general-screen')).toBeVisible();
});

test('once the consent is revoked, the next AI answer asks for it', async ({ page, api }) => {
  await api.post('/api/user/ai-consent', { consent: true });
  await page.goto('/settings/privacy');
  await page.getByTestId('settings-ai-consent-revoke').click();
  await expect(page.getByTestId('settings-ai-consent-grant')).toBeVisible();
  await page.goto('/dictionary/lookup');
  await page.getByTestId('dictionary-search-input').fill('พะยูน');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Search with AI' }).click();
  await expect(page.getByTestId('ai-consent-dialog')).toBeVisible();
});

test('the settings keep their page when the window widens and narrows', async ({ page }) => {
  const font = page.getByTestId('settings-font-screen');
  const general = page.getByTestId('settings-general-screen');
  await page.goto('/settings');
  await page.getByTestId('settings-nav-general').click();
  await page.getByTestId('settings-thai-font-row').click();
  await expect(font).toBeVisible();

  await page.setViewportSize({ width: 1280, height: 844 });
  await expect(page.getByTestId('settings-nav-general')).toHaveAttribute('aria-current', 'true');
  await expect(font).toBeVisible();
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(page.getByTestId('settings-nav-general')).toBeHidden();
  await page.goBack();
  await expect(general).toBeVisible();
  await page.goBack();
  await expect(page.getByTestId('settings-nav-general')).toBeVisible();

  await page.goto('/settings/font');
  await page.setViewportSize({ width: 1280, height: 844 });
  await page.getByTestId('settings-font-screen-back').click();
  await expect(general).toBeVisible();
  await page.getByTestId('settings-nav-help').click();

  await page.setViewportSize({ width: 390, height: 844 });
  await expect(page.getByTestId('settings-help-screen')).toBeVisible();
  await page.getByTestId('settings-help-screen-back').click();
  await expect(page.getByTestId('settings-nav-general')).toBeVisible();
});

test('a new name shows everywhere', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 844 });
  await page.goto('/personal-info');
  await page.getByTestId('profile-name-input').fill(' Mali ');
  await page.getByTestId('profile-save-button').click();
  await expect(page.getByText('Saved')).toBeVisible();
  await page.getByTestId('personal-info-screen-back').click();
  for (const look of ['at once', 'after a reload']) {
    await expect(page.getByText('Mali').filter({ visible: true }), look).toHaveCount(2);
    await page.reload();
  }
});

test.describe(() => {
  test.use({ signedIn: false });

  test('an account that was deleted is gone from all devices', async ({
    page,
    account,
    browser,
    callServer,
    lastCode,
  }) => {
    await page.goto('/settings/profile');
    await signInByPassword(page, account);
    await expect(page.getByRole('tab', { name: 'Learning' })).toBeVisible();
    const baseURL = new URL(page.url()).origin;
    const otherDevice = await browser.newContext({ baseURL });
    await signIn(createCaller(otherDevice.request, baseURL), account);
    const otherPage = await otherDevice.newPage();
    await otherPage.goto('/settings/dictionary');
    await otherPage.getByTestId('settings-personal-note').fill('mine');
    await otherPage.getByTestId('settings-tiko-ask-prompt').focus();

    await page.goto('/settings/profile');
    await page.getByTestId('profile-delete-account').click();
    await page.getByTestId('delete-account-continue').click();
    await expect(page.getByTestId('delete-account-confirm')).toBeDisabled();
    await page.getByTestId('delete-account-input').fill(account.email);
    await page.getByTestId('delete-account-confirm').click();
    await signInByPassword(page, account);
    await expect(page.getByText('Invalid email or password')).toBeVisible();

    await otherPage.reload();
    await expect(otherPage.getByTestId('login-email-expand')).toBeVisible();
    await otherDevice.close();

    await callServer('POST', '/api/auth/sign-up/email', account);
    await callServer('POST', '/api/auth/email-otp/send-verification-otp', {
      email: account.email,
      type: 'email-verification',
    });
    await callServer('POST', '/api/auth/email-otp/verify-email', {
      email: account.email,
      otp: await lastCode(account.email),
    });
    await signIn(callServer, account);
    await page.goto('/settings/dictionary');
    await expect(page.getByTestId('settings-personal-note')).toHaveValue('');
  });
});
