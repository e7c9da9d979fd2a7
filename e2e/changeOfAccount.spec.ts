import { signInByPassword, signOut } from './accountScreens';
import { expect, type Page, test } from './support';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const profile = (page: Page) => page.getByTestId('profile-hub-user-row');
const signInPage = (page: Page) => page.getByTestId('login-email-expand');

async function openDictionary(page: Page): Promise<void> {
  await tab(page, 'Learning').click();
  await page.getByTestId('home-lookup-entry').click();
}

test('whoever signs in next sees only the device’s searches of the last user', async ({
  page,
  account,
  learner,
}) => {
  await page.goto('/');
  await openDictionary(page);
  await page.getByTestId('dictionary-search-input').fill('น้ำ');
  await page.keyboard.press('Enter');
  const entry = page.getByText('water').filter({ visible: true });
  await expect(entry.first()).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await tab(page, 'Profile').click();
  await expect(profile(page)).toContainText(learner.name);

  await signOut(page);
  await signInByPassword(page, account);
  await tab(page, 'Profile').click();
  await expect(profile(page)).toContainText(account.name);
  await openDictionary(page);
  await expect(page.getByTestId('dictionary-search-history')).toContainText('น้ำ');
  await expect(entry).toHaveCount(0);
});

test('a late answer about the last user changes nothing', async ({ page, account, learner }) => {
  const userRecord = '**/api/auth/get-session?*';
  let letAnswerCome = () => {};
  const isDue = new Promise<void>((resolve) => (letAnswerCome = resolve));
  const lateAnswer = page.waitForResponse(userRecord);
  await page.route(
    userRecord,
    async (route) => {
      const response = await route.fetch();
      expect(await response.json()).toMatchObject({ user: { email: learner.email } });
      await isDue;
      await route.fulfill({ response });
    },
    { times: 1 },
  );
  await page.goto('/profile');
  await signOut(page);
  await signInByPassword(page, account);
  await tab(page, 'Profile').click();
  await expect(profile(page)).toContainText(account.name);

  letAnswerCome();
  await (await lateAnswer).finished();
  await tab(page, 'Learning').click();
  await tab(page, 'Profile').click();
  await expect(profile(page)).toContainText(account.name);
});

test('a tab that missed the change of account shows the new one, and leaves it signed in', async ({
  page,
  context,
  account,
  learner,
}) => {
  const otherTab = await context.newPage();
  for (const each of [page, otherTab]) {
    await each.goto('/');
    await tab(each, 'Profile').click();
    await expect(profile(each)).toContainText(learner.name);
  }
  await otherTab.route('**/api/auth/**', (route) => route.abort());
  await signOut(page);
  await signInByPassword(page, account);
  await tab(page, 'Profile').click();
  await expect(profile(page)).toContainText(account.name);

  await otherTab.unroute('**/api/auth/**');
  const refusal = otherTab.waitForResponse((reply) => reply.status() === 401);
  await tab(otherTab, 'Learning').click();
  await refusal;
  await otherTab.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await tab(otherTab, 'Profile').click();
  await expect(profile(otherTab)).toContainText(account.name);

  await page.reload();
  await expect(profile(page)).toContainText(account.name);
});

test('what was begun in one tab isn’t sent under the account that another tab changed to', async ({
  page,
  context,
  account,
  api,
}) => {
  await api.post('/api/user/ai-consent', { consent: true });
  const otherTab = await context.newPage();
  await otherTab.goto('/tutor');
  const draft = otherTab.getByTestId('conversation-text-input');
  await draft.fill('For Nok alone');
  await otherTab.route('**/api/auth/**', (route) => route.abort());
  await page.goto('/profile');
  await signOut(page);
  await signInByPassword(page, account);
  await expect(tab(page, 'Profile')).toBeVisible();

  // It hears of the new account before the server refuses the old one.
  await otherTab.unroute('**/api/auth/**');
  await otherTab.route('**/api/**', (route) =>
    route.request().headers().authorization ? new Promise(() => {}) : route.continue(),
  );
  await otherTab.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(tab(otherTab, 'Learning')).toBeVisible();
  await expect(draft).toHaveCount(0);
});

test('a tab follows the language, theme and name that are chosen in another', async ({ page, context }) => {
  const otherTab = await context.newPage();
  await otherTab.goto('/profile');
  await expect(profile(otherTab)).toContainText('Nok');
  await page.goto('/personal-info');
  await page.getByTestId('profile-name-input').fill('Mali');
  await page.getByTestId('profile-save-button').click();
  await expect(profile(otherTab)).toContainText('Mali');

  await otherTab.goto('/settings/general');
  await page.goto('/settings/general');
  await page.getByTestId('settings-theme-dark').click();
  await expect(otherTab.getByTestId('settings-theme-dark')).toHaveAttribute('aria-selected', 'true');
  await page.getByTestId('settings-locale-option-zh').click();
  await expect(otherTab.getByRole('heading', { name: '通用' })).toBeVisible();
});

test('a sign-out without network holds', async ({ page, context }) => {
  await page.goto('/profile');
  // In browsers a page that was never opened can't be opened without network.
  await page.getByTestId('profile-hub-settings').click();
  await expect(page.getByTestId('settings-logout-button')).toBeVisible();
  await page.goBack();
  await expect(profile(page)).toBeVisible();
  await context.setOffline(true);
  await signOut(page);
  await expect(page.getByTestId('settings-logout-button')).toBeHidden();

  // The sign-in page may not have been fetched ahead yet.
  await context.setOffline(false);
  await expect(signInPage(page)).toBeVisible();
  await page.reload();
  await expect(signInPage(page)).toBeVisible();
});
