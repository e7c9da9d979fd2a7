import { signInByPassword } from './accountScreens';
import { expect, test } from './support';

test.use({ signedIn: false });

test('a reload on the code page costs a sign-in, and nothing else', async ({ page, lastCode }) => {
  const email = `ploy-${Date.now()}@example.com`;
  await page.goto('/');
  await page.getByTestId('login-register-link').click();
  for (const [field, text] of [
    ['name', 'Ploy'],
    ['email', email],
    ['password', 'mangosteen'],
    ['confirm-password', 'mangosteen'],
  ]) {
    await page.getByTestId(`register-${field}-input`).fill(text);
  }
  await page.getByTestId('register-submit-button').click();
  await expect(page.getByTestId('verify-otp-0')).toBeFocused();
  await page.reload();
  await page.getByTestId('verify-otp-0').focus();
  await page.keyboard.type(await lastCode(email));
  await signInByPassword(page, { email, password: 'mangosteen' });
  await expect(page.getByTestId('dashboard-today-sheet')).toBeVisible();
});

test('whoever registers learns of one mistake at a time, and is at home with the code', async ({
  page,
  lastCode,
}) => {
  const email = `ploy-${Date.now()}@example.com`;
  await page.goto('/');
  await page.getByTestId('login-register-link').click();

  const field = (name: string) => page.getByTestId(`register-${name}-input`);
  const submit = page.getByTestId('register-submit-button');
  for (const [name, text, problem] of [
    ['name', '', 'Please enter your name'],
    ['name', 'Ploy', 'Please enter your email address'],
    ['email', 'ploy@example', 'Registration failed. Please check your input'],
    ['email', email, 'Password must be at least 8 characters'],
    ['password', 'mangosteen', 'Passwords do not match'],
  ]) {
    await field(name).fill(text);
    await submit.click();
    await expect(page.getByTestId('register-error-message')).toHaveText(problem);
  }
  await field('confirm-password').fill('mangosteen');
  await submit.click();

  await expect(page.getByTestId('verify-otp-0')).toBeFocused();
  await page.keyboard.type(await lastCode(email));
  await expect(page.getByTestId('dashboard-today-sheet')).toBeVisible();

  await page.reload();
  await expect(page.getByTestId('dashboard-today-sheet')).toBeVisible();
});
