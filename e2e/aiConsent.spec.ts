import { expect, test } from './support';

test('the first AI search asks for consent, and can go without', async ({ page }) => {
  await page.goto('/dictionary/lookup');
  await page.getByTestId('dictionary-search-input').fill('กขฃ');
  await page.keyboard.press('Enter');
  const aiSearch = page.getByTestId('dictionary-notfound-ai-search-button');

  await aiSearch.click();
  await page.getByTestId('ai-consent-decline').click();
  await expect(page.getByTestId('ai-consent-dialog')).toBeHidden();

  await aiSearch.click();
  await page.getByTestId('ai-consent-accept').click();
  await expect(page.getByTestId('ai-consent-dialog')).toBeHidden();
  await expect(aiSearch).toBeHidden();
});
