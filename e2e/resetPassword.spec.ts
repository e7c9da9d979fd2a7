import { signInByPassword } from './accountScreens';
import { expect, test } from './support';

test.use({ signedIn: false });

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

  await signInByPassword(page, { email, password });
  await expect(page.getByTestId('login-error-message')).toHaveText('Invalid email or password');
  await signInByPassword(page, { email, password: 'sticky-rice' });
  await expect(page.getByTestId('dashboard-today-sheet')).toBeVisible();
});
