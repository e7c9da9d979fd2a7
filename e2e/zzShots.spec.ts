import { test, type Page } from './support';
const out = '/tmp/w2/shots';
for (const [width, height] of [[390, 844], [1280, 800]]) for (const colorScheme of ['light', 'dark'] as const)
  test.describe(() => {
    test.use({ viewport: { width, height }, colorScheme });
    test(`shots ${width} ${colorScheme}`, async ({ page, api }) => {
      test.setTimeout(200000);
      let n = 0;
      const shot = async (name: string) => { await page.waitForTimeout(900); await page.screenshot({ path: `${out}/${width}-${colorScheme}-${String(++n).padStart(2, '0')}-${name}.png` }); };
      await api.post('/api/user/ai-consent', { consent: true });
      await page.goto('/dictionary/lookup');
      const field = page.getByTestId('dictionary-search-input');
      await field.waitFor();
      await shot('empty');
      const search = async (w: string) => { await field.fill(w); await field.press('Enter'); };
      await field.fill('กิ'); await shot('suggestions');
      await search('กิน'); await page.getByTestId('dictionary-entry-thai-word').waitFor(); await shot('entry');
      await page.getByTestId('dictionary-action-analyze-button').click(); await page.getByText('Cultural Heart').waitFor(); await shot('analysis');
      await page.getByText('Cultural Heart').scrollIntoViewIfNeeded(); await shot('analysis2');
      await search('ดอกไม้'); await page.getByTestId('dictionary-entry-thai-word').waitFor(); await shot('compound');
      await page.getByTestId('dictionary-action-save-button').click(); await page.getByTestId('add-to-word-list-confirm').waitFor(); await shot('lists');
      await page.getByTestId('add-to-word-list-new').click(); await shot('newlist'); await page.getByTestId('create-word-list-cancel').click();
      await page.getByTestId('add-to-word-list-close').click();
      await search('eat'); await page.getByText('กิน').first().waitFor(); await shot('reverse');
      await search('กินน'); await page.getByTestId('dictionary-did-you-mean').waitFor(); await shot('near');
      await search('ฮฮฮฮฮ'); await page.getByTestId('dictionary-not-found').waitFor(); await shot('notfound');
      await page.getByTestId('dictionary-search-clear').click(); await shot('history');
      await page.getByText('Translate', { exact: true }).click(); await shot('translate-empty');
      await page.getByTestId('translate-source-input').fill('I want to eat rice with my friend');
      await page.getByTestId('translate-primary-button').click(); await page.getByTestId('translate-word-0').waitFor(); await shot('translated');
      await page.getByTestId(width === 390 ? 'translate-primary-button' : 'translate-explain-button').click();
      await page.getByText('Cultural note').waitFor(); await shot('explained');
      await page.getByTestId('translate-word-1').click(); await page.getByTestId('dictionary-popup-save-button').waitFor(); await shot('popup');
      await page.goto('/dev/v3-showcase');
      const word = page.getByTestId('v3-showcase-thai-sentence').getByText('ตลาดน้ำ');
      await word.hover({ position: { x: 8, y: 24 } }); await page.mouse.down(); await page.getByText('Copy', { exact: true }).waitFor(); await page.mouse.up();
      await shot('menu'); await page.getByText('Look up', { exact: true }).last().click(); await page.getByTestId('dictionary-entry-thai-word').waitFor(); await shot('quicksheet');
    });
  });
