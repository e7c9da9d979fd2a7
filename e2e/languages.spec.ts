import { expect, holdBack, type Page, test } from './support';

const RETRY = { en: 'Retry', zh: '重试', 'zh-Hant': '重試' };
type Language = keyof typeof RETRY;

const choose = (page: Page, language: Language) =>
  page.getByTestId(`v3-showcase-language-${language}`).click();

const expectLanguage = (page: Page, language: Language) =>
  expect(page.getByTestId('v3-showcase-language-sample')).toContainText(RETRY[language]);

for (const [locale, language] of [
  ['zh-TW', 'zh-Hant'],
  ['en-GB', 'en'],
  ['zh-CN', 'zh'],
] as const) {
  test.describe(() => {
    test.use({ locale });
    test(`a browser in ${locale} starts in ${language}`, async ({ page }) => {
      await page.goto('/dev/v3-showcase');
      await expectLanguage(page, language);
    });
  });
}

test('a language that does not load leaves the old one, and works once it does', async ({ page }) => {
  await page.goto('/dev/v3-showcase');
  await expectLanguage(page, 'en');
  await page.route('**/*.js', (route) => route.abort());
  await choose(page, 'zh-Hant');
  await expect(page.getByText('This language could not be loaded.')).toBeVisible();
  await expectLanguage(page, 'en');

  await page.unroute('**/*.js');
  await choose(page, 'zh-Hant');
  await expectLanguage(page, 'zh-Hant');
});

test('the last of two quick choices wins', async ({ page }) => {
  await page.goto('/dev/v3-showcase');
  await expectLanguage(page, 'en');
  const letTablesLoad = await holdBack(page, '**/*.js');
  const tables = page.waitForResponse('**/*.js');
  await choose(page, 'zh-Hant');
  await choose(page, 'zh');
  await expectLanguage(page, 'zh');
  letTablesLoad();
  await (await tables).finished();
  // The tables have arrived, and run before the next choice is handled.
  await choose(page, 'en');
  await expectLanguage(page, 'en');
  await choose(page, 'zh');
  await expectLanguage(page, 'zh');
});
