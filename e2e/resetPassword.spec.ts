import { expect, type Page, test } from './support';

test.use({ signedIn: false });

async function signIn(page: Page, email: string, password: string): Promise<void> {
  await page.getByTestId('login-email-input').fill(email);
  await page.getByTestId('login-password-input').fill(password);
  await page.getByTestId('login-submit-button').click();
}

test('after a reset only the new password signs in', async ({ page, account, lastCode }) => {
  const { email, password } = account;
  await page.goto('/');
  await page.getByTestId('login-forgot-link').click();
  await page.getByRole('textbox', { name: 'Email Address' }).fill(email);
  await page.getByRole('button', { name: 'Send Verification Code' }).click();

  await expect(page.getByTestId('reset-otp-0')).toBeFocused();
  await page.keyboard.type(await lastCode(email));
  await page.getByTestId('reset-otp-new-password-input').fill('sticky-rice');
  await page.getByTestId('reset-otp-confirm-password-input').fill('sticky-rice');
  await page.getByTestId('reset-otp-submit-button').click();
  await expect(page.getByText('Password Reset Successful!')).toBeVisible();

  await page.getByRole('button', { name: 'Continue with email' }).click();
  await signIn(page, email, password);
  await expect(page.getByTestId('login-error-message')).toHaveText('Invalid email or password');
  await signIn(page, email, 'sticky-rice');
  await expect(page.getByTestId('tab-page-index')).toBeVisible();
});
