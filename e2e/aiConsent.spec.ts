import { expect, test } from './support';

test('the first AI search asks for consent, and the dictionary works without', async ({ page }) => {
  await page.goto('/dictionary/lookup');
  const search = async (word: string) => {
    await page.getByTestId('dictionary-search-input').fill(word);
    await page.keyboard.press('Enter');
  };
  const searchWithAi = page.getByRole('button', { name: 'Search with AI' });

  await search('พะยูน');
  await searchWithAi.click();
  await page.getByTestId('ai-consent-decline').click();
  await search('น้ำ');
  await expect(page.getByText('water').first()).toBeVisible();

  await search('พะยูน');
  await searchWithAi.click();
  await page.getByTestId('ai-consent-accept').click();
  await expect(page.getByText('คำว่าพะยูนแปลว่าอะไร')).toBeVisible();
});
