import { signInByPassword, signOut } from './accountScreens';
import { expect, type Page, test } from './support';

const profile = (page: Page) => page.getByTestId('profile-account');
const signInPage = (page: Page) => page.getByTestId('login-email-expand');

test('whoever signs in next sees nothing of the last user but the device’s searches', async ({
  page,
  account,
  learner,
}) => {
  await page.goto('/dictionary/lookup');
  await page.getByTestId('dictionary-search-input').fill('น้ำ');
  await page.keyboard.press('Enter');
  await expect(page.getByText('water').first()).toBeVisible();

  // The server's answer about the first user is still on its way when the second one is there.
  let letAnswerCome = () => {};
  const isDue = new Promise<void>((resolve) => (letAnswerCome = resolve));
  const lateAnswer = page.waitForResponse('**/api/auth/get-session?*');
  await page.route(
    '**/api/auth/get-session?*',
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
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(profile(page)).toContainText(account.email);
  letAnswerCome();
  await (await lateAnswer).finished();
  await page.getByRole('tab', { name: 'Learning' }).click();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(profile(page)).toContainText(account.email);

  await page.getByRole('tab', { name: 'Learning' }).click();
  await page.getByTestId('home-dictionary').click();
  await expect(page.getByTestId('dictionary-search-history')).toContainText('น้ำ');
  await expect(page.getByText('water')).toHaveCount(0);
});

test('a second tab goes over to the new account, and leaves it signed in', async ({
  page,
  context,
  account,
  learner,
}) => {
  const otherTab = await context.newPage();
  for (const tab of [page, otherTab]) {
    await tab.goto('/profile');
    await expect(profile(tab)).toContainText(learner.email);
  }
  await signOut(page);
  await signInByPassword(page, account);
  await expect(page.getByTestId('tab-page-index')).toBeVisible();

  await otherTab.getByRole('tab', { name: 'Learning' }).click();
  await otherTab.getByTestId('home-messages').click();
  await expect(otherTab.getByTestId('msg-welcome')).toBeVisible();
  await otherTab.goto('/profile');
  await expect(profile(otherTab)).toContainText(account.email);
  await page.reload();
  await expect(page.getByTestId('tab-page-index')).toBeVisible();
});

test('a sign-out without network holds', async ({ page, context }) => {
  await page.goto('/profile');
  await expect(profile(page)).toBeVisible();
  await context.setOffline(true);
  await signOut(page);
  await expect(signInPage(page)).toBeVisible();

  await context.setOffline(false);
  await page.reload();
  await expect(signInPage(page)).toBeVisible();
});
