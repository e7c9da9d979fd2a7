import { signInByPassword } from './accountScreens';
import { expect, type Page, test } from './support';

test.use({ signedIn: false });

const home = (page: Page) => page.getByTestId('dashboard-today-sheet');
const cells = (page: Page) => page.getByTestId(/^login-otp-\d$/);

async function askForCode(page: Page, email: string): Promise<void> {
  await page.goto('/');
  await page.getByTestId('login-otp-link').click();
  await page.getByTestId('login-otp-email-input').fill(email);
  await page.getByTestId('login-otp-send-button').click();
  await expect(cells(page).first()).toBeFocused();
}

test('a pasted code fills its cells and signs in', async ({ page, account, lastCode }) => {
  await askForCode(page, account.email);
  const code = await lastCode(account.email);
  const asMailed = `${code.slice(0, 2)} ${code.slice(2, 4)}-${code.slice(4)}`;
  await page.evaluate((text) => navigator.clipboard.writeText(text), asMailed);
  await page.keyboard.press('Control+V');
  await expect(home(page)).toBeVisible();
});

test('an expired code stays in its cells', async ({ page, account, lastCode, faults }) => {
  await askForCode(page, account.email);
  const code = await lastCode(account.email);
  await faults.add({ path: '/api/auth/sign-in/email-otp', status: 400, code: 'OTP_EXPIRED' });
  await page.keyboard.type(code);
  await expect(page.getByTestId('login-otp-error')).toHaveText('Code expired. Please request a new one');
  for (const [index, digit] of [...code].entries()) {
    await expect(cells(page).nth(index)).toHaveValue(digit);
  }

  await page.getByTestId('login-otp-submit-button').click();
  await expect(home(page)).toBeVisible();
});

test('an email code makes the account of whoever has none', async ({ page, lastCode }) => {
  const email = `new-${Date.now()}@example.com`;
  await askForCode(page, email);
  await page.keyboard.type(await lastCode(email));
  await expect(home(page)).toBeVisible();
});

test('a session that doesn’t come after the right password is asked for again, then by the user', async ({
  page,
  account,
}) => {
  const sessionCall = '**/api/auth/get-session*';
  await page.goto('/');
  await expect(page.getByTestId('login-email-expand')).toBeVisible();
  await page.route(sessionCall, (route) => route.abort());
  await signInByPassword(page, account);
  const retry = page.getByTestId('session-late-retry');
  await expect(retry).toBeVisible();
  await page.unroute(sessionCall);
  await retry.click();
  await expect(home(page)).toBeVisible();
});

test('Google’s window may be left, and signs in the next time', async ({ page }) => {
  await page.goto('/');
  for (const answer of ['Cancel', 'Sign in']) {
    const google = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Sign in with Google' }).click();
    await (await google).getByRole('button', { name: answer }).click();
  }
  await expect(home(page)).toBeVisible();
});
