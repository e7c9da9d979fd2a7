import { createCaller, newPhoneNumber, signInByPhone } from './accounts';
import { expect, type Page, test } from './support';

test.use({ signedIn: false });

/** Stands for the WeChat app on the phone. */
async function installWechat(page: Page, person: string) {
  await page.addInitScript((identity) => {
    const giveCode = async () => (await (await fetch(`/api/auth/test-code/wechat/${identity}`)).json()).code;
    Object.assign(globalThis, {
      __VELMARION_WECHAT__: {
        registerApp: async () => true,
        isWechatInstalled: async () => true,
        sendAuthRequest: async ({ state }: { state: string }) => ({
          errCode: 0,
          code: await giveCode(),
          state,
        }),
      },
    });
  }, person);
}

/** Stands for the carrier, which knows the phone's own number. */
async function insertSimCard(page: Page, phoneNumber: string) {
  await page.addInitScript((number) => {
    const path = `/api/auth/test-code/carrier/${encodeURIComponent(number)}`;
    Object.assign(globalThis, {
      __VELMARION_NUMBER_AUTH__: {
        init: async () => {},
        checkEnv: async () => ({ available: true, code: '600000' }),
        prelogin: async () => ({ ok: true, code: '' }),
        getLoginToken: async () => ({ status: 'success', token: (await (await fetch(path)).json()).code }),
        hideLoading: async () => ({ status: 'cancelled' }),
        quit: () => true,
        addListener: () => ({ remove() {} }),
      },
    });
  }, phoneNumber);
}

const captcha = (page: Page) => page.frameLocator('[data-testid="aliyun-captcha-webview"]');
const home = (page: Page) => page.getByTestId('dashboard-today-sheet');

async function openApp(page: Page) {
  await page.goto('/');
  await page.getByTestId('cn-launch-privacy-agree').click();
}

async function askForCode(page: Page, phoneNumber: string) {
  await page.getByTestId('phone-otp-inline-phone-input').last().fill(phoneNumber.replace('+86', ''));
  await page.getByTestId('phone-otp-inline-send-button').last().click();
}

async function passCaptcha(page: Page) {
  const digit = await captcha(page).locator('strong').innerText();
  await captcha(page).getByRole('button', { name: digit }).click();
  await expect(page.getByTestId('phone-otp-inline-sent-banner').last()).toBeVisible();
}

async function enterCode(page: Page, code: string) {
  await page.getByTestId('phone-otp-inline-code-input').last().fill(code);
  await page.getByTestId('phone-otp-inline-submit-button').last().click();
}

test('the terms can be read before anything is agreed to', async ({ page }) => {
  await page.goto('/');
  const terms = page.getByTestId('cn-launch-privacy-terms-link');
  await expect(terms).toBeVisible();
  await expect(terms).not.toBeFocused();
  await page.keyboard.press('Tab');
  await expect(terms).toBeFocused();

  const newTab = page.waitForEvent('popup');
  await terms.click();
  await expect((await newTab).getByRole('heading', { name: '用户协议' })).toBeVisible();
});

test('a phone number signs in with the code sent to it', async ({ page, lastCode }) => {
  const phoneNumber = newPhoneNumber();
  await openApp(page);
  await askForCode(page, phoneNumber);
  await page.getByRole('button', { name: '同意并继续' }).click();

  const asked = Number(await captcha(page).locator('strong').innerText());
  await captcha(page)
    .getByRole('button', { name: String((asked % 9) + 1) })
    .click();
  await expect(captcha(page).getByRole('status')).toContainText('点错了');
  await passCaptcha(page);
  await enterCode(page, await lastCode(phoneNumber));
  await expect(home(page)).toBeVisible();
  await page.reload();
  await expect(home(page)).toBeVisible();
});

test('the phone itself says whose it is', async ({ page, callServer }) => {
  const phoneNumber = newPhoneNumber();
  await insertSimCard(page, phoneNumber);
  await openApp(page);
  await page.getByTestId('login-one-tap-button').click();
  await expect(home(page)).toBeVisible();
  expect(await callServer('GET', '/api/auth/get-session')).toMatchObject({ user: { phoneNumber } });
});

for (const { owner, hasLearned } of [
  { owner: 'somebody who has learned nothing', hasLearned: false },
  { owner: 'somebody who has learned', hasLearned: true },
]) {
  test(`WeChat with the number of ${owner}`, async ({ page, request, baseURL, callServer, lastCode }) => {
    const callAsOwner = createCaller(request, baseURL!);
    const { id, phoneNumber } = await signInByPhone(callAsOwner);
    if (hasLearned) {
      await callAsOwner(
        'POST',
        '/api/word-lists',
        { name: '市场' },
        { 'X-App-Request-Source': 'webview-fetch' },
      );
    }

    await installWechat(page, phoneNumber!);
    await openApp(page);
    await page.getByTestId('cn-privacy-accept').click();
    await page.getByTestId('cn-auth-social').click();
    await page.getByTestId('cn-auth-wechat').click();
    await expect(page.getByTestId('phone-otp-bind-why')).toBeVisible();
    await askForCode(page, phoneNumber!);
    await passCaptcha(page);
    await enterCode(page, await lastCode(phoneNumber!));
    await page.getByTestId('phone-otp-merge-confirm').click();
    await expect(home(page)).toBeVisible();

    const { user } = await callServer<{ user: { id: string; phoneNumber: string } }>(
      'GET',
      '/api/auth/get-session',
    );
    expect(user.phoneNumber).toBe(phoneNumber);
    // What was learned decides which of the two accounts is left.
    expect(user.id === id).toBe(hasLearned);
  });
}
