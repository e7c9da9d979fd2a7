import { expect, type Page, test } from './support';

async function translate(page: Page, text: string): Promise<void> {
  await page.goto('/dictionary?tab=translate');
  await page.getByTestId('translate-source-input').fill(text);
  await page.getByTestId('translate-primary-button').click();
}

for (const width of [390, 1280]) {
  test.describe(`${width} wide`, () => {
    test.use({ viewport: { width, height: 844 } });
    const explain = (page: Page) =>
      page.getByTestId(width === 390 ? 'translate-primary-button' : 'translate-explain-button');

    test('a translation, one of its words, and why it reads so', async ({ page, api }) => {
      await api.post('/api/user/ai-consent', { consent: true });
      await translate(page, 'Hello');
      await page.getByTestId('translate-word-0').click();
      const popup = page.getByTestId('dictionary-popup-sheet');
      await expect(popup).toContainText('สวัสดี');
      await expect(popup).toContainText('hello');
      await page.keyboard.press('Escape');
      await expect(popup).toBeHidden();

      // The reply ends in the middle of its text.
      await page.route('**/api/dictionary/translate-explain', (route) =>
        route.fulfill({ contentType: 'text/plain', body: '{"keyPoints":["สวัสดี' }),
      );
      await explain(page).click();
      await expect(page.getByText('Explanation failed, please try again')).toBeVisible();
      await page.unroute('**/api/dictionary/translate-explain');
      await explain(page).click();
      await expect(page.getByTestId('translate-explanation')).toContainText('Cultural note');
      await expect(page.getByTestId('translate-explaining-tiko')).toBeHidden();
      await expect(page.getByText('Explanation failed, please try again')).toBeHidden();
    });
  });
}

test('the first explanation asks for consent and goes on with it', async ({ page }) => {
  await translate(page, 'I want to eat rice');
  await expect(page.getByTestId('translate-result')).toContainText('ฉันอยากกินข้าว');
  await page.getByTestId('translate-primary-button').click();
  await page.getByTestId('ai-consent-accept').click();
  await expect(page.getByTestId('translate-explanation')).toContainText('Cultural note');
});
