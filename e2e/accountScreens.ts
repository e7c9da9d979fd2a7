/** Signing in and out as a person does it. */
import type { Page } from '@playwright/test';

import type { Account } from './accounts';

/** From the sign-in page. */
export async function signInByPassword(page: Page, { email, password }: Pick<Account, 'email' | 'password'>) {
  const form = page.getByTestId('login-email-input').filter({ visible: true });
  const opener = page.getByRole('button', { name: 'Continue with email' });
  await form.or(opener).click();
  await form.fill(email);
  await page.getByTestId('login-password-input').fill(password);
  await page.getByTestId('login-submit-button').click();
}

/** From the profile tab. */
export async function signOut(page: Page) {
  await page.getByTestId('profile-hub-settings').click();
  await page.getByTestId('settings-logout-button').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Log Out' }).click();
}
