import { expect, type Page, test } from './support';

const field = (page: Page) => page.getByTestId('dictionary-search-input');
const headword = (page: Page) => page.getByTestId('dictionary-entry-thai-word');

async function search(page: Page, text: string): Promise<void> {
  await page.goto('/dictionary/lookup');
  await field(page).fill(text);
  await field(page).press('Enter');
}

/** Gives how many lengths a text has had since. */
async function watchTextLength(page: Page, testId: string): Promise<() => Promise<number>> {
  const lengths = await page.evaluateHandle((id) => {
    const seen = new Set<number>();
    new MutationObserver(() => {
      const text = document.querySelector(`[data-testid="${id}"]`)?.textContent;
      if (text) seen.add(text.length);
    }).observe(document.body, { subtree: true, childList: true, characterData: true });
    return seen;
  }, testId);
  return () => lengths.evaluate((seen) => seen.size);
}

for (const [locale, meaning, recentSearches] of [
  ['en-GB', 'to eat', 'Recent Searches'],
  ['zh-CN', '吃；喝', '最近查询'],
  ['zh-TW', '吃；喝', '最近查詢'],
]) {
  for (const width of [390, 1280]) {
    test.describe(() => {
      test.use({ locale, viewport: { width, height: 844 } });
      test(`a word in ${locale}, ${width} wide`, async ({ page, sounds }) => {
        const suggested: (string | null)[] = [];
        page.on('request', (request) => {
          const { pathname, searchParams } = new URL(request.url());
          if (pathname === '/api/dictionary/suggest') suggested.push(searchParams.get('q'));
        });
        await page.goto('/dictionary/lookup');
        await expect(field(page)).toBeFocused();
        await page.keyboard.insertText('กิน');
        await expect(page.getByRole('button', { name: /^กิน, gin/ })).toBeVisible();
        await page.keyboard.press('Enter');

        await expect(headword(page)).toHaveText('กิน');
        await expect(page.getByTestId('dictionary-entry-ipa')).toHaveText('gin');
        await expect(page.getByTestId('tone-breakdown-syllable-0')).toContainText('กิน');
        await expect(page.getByTestId('dictionary-entry-body')).toContainText(meaning);
        expect(suggested).toEqual(['กิน']);

        await page.getByTestId('play-word-button').click();
        await expect.poll(() => sounds).toEqual([{ text: 'กิน', state: 'finished' }]);

        await page.getByTestId('dictionary-search-clear').click();
        const history = page.getByTestId('dictionary-search-history');
        await expect(history).toContainText(recentSearches);
        await history.getByText('กิน').click();
        await expect(headword(page)).toHaveText('กิน');
      });
    });
  }
}

test('words that no lesson teaches are found and spoken', async ({ page, sounds }) => {
  const words = { ผู้: 'person', ระบบ: 'system', สังคม: 'society' };
  for (const [word, meaning] of Object.entries(words)) {
    await search(page, word);
    await expect(headword(page)).toHaveText(word);
    await expect(page.getByTestId('dictionary-entry-body')).toContainText(meaning);
    await page.getByTestId('play-word-button').click();
    await expect.poll(() => sounds.at(-1)).toEqual({ text: word, state: 'finished' });
  }
});

test('the field keeps its cursor when typing brings a scrolled page back to its top', async ({ page }) => {
  await search(page, 'กิน');
  await headword(page).hover();
  await page.mouse.wheel(0, 40);
  await expect(field(page)).not.toBeInViewport({ ratio: 1 });
  await field(page).click();
  await page.keyboard.press('Backspace');
  await expect(page.getByRole('button', { name: /^กินข้าว,/ })).toBeVisible();
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('dictionary-did-you-mean')).toBeVisible();
});

test('a search that failed is repeated with one press', async ({ page, faults }) => {
  await faults.add({ path: '/api/dictionary/lookup-v2', status: 500 });
  await search(page, 'กิน');
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(headword(page)).toHaveText('กิน');

  await faults.add({ path: '/api/dictionary/reverse-lookup', status: 429 });
  await search(page, 'eat');
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByTestId('reverse-lookup-hero-query')).toHaveText('eat');
});

test('an English word leads to Thai ones', async ({ page }) => {
  await search(page, 'eat');
  await expect(page.getByTestId('reverse-lookup-hero-query')).toHaveText('eat');
  await page.getByRole('button', { name: 'กิน', exact: true }).click();
  await expect(headword(page)).toHaveText('กิน');
  await expect(field(page)).toHaveValue('กิน');
});

test.describe(() => {
  test.use({ viewport: { width: 1280, height: 800 } });
  test('on a wide window the Thai words stay beside the entry', async ({ page }) => {
    await search(page, 'eat');
    const candidates = page.getByTestId('dictionary-list-sheet');
    for (const word of ['กิน', 'ทาน']) {
      await candidates.getByRole('button', { name: word, exact: true }).click();
      await expect(headword(page)).toHaveText(word);
      await expect(page.getByTestId('reverse-lookup-row-selected')).toContainText(word);
    }
    await expect(field(page)).toHaveValue('eat');
  });
});

for (const width of [390, 1280]) {
  test.describe(`${width} wide`, () => {
    test.use({ viewport: { width, height: 844 } });

    test('near words stay when the AI search has no network', async ({ page, api }) => {
      await api.post('/api/user/ai-consent', { consent: true });
      await search(page, 'กินน');
      const nearWords = page.getByTestId('dictionary-did-you-mean');
      await expect(nearWords).toContainText('กิน');

      await page.route('**/api/dictionary/lookup-v2', (route) => route.abort());
      const searchWithAi = page.getByTestId('dictionary-ai-search-button');
      await searchWithAi.click();
      await expect(page.getByText('AI search failed')).toBeVisible();
      await expect(nearWords).toContainText('กิน');

      await page.unroute('**/api/dictionary/lookup-v2');
      await searchWithAi.click();
      await expect(headword(page)).toHaveText('กินน');
      await expect(page.getByText('AI-generated')).toBeVisible();
    });

    test('an analysis grows while it is written', async ({ page, api }) => {
      await api.post('/api/user/ai-consent', { consent: true });
      await search(page, 'กิน');
      const analyze = page.getByTestId('dictionary-action-analyze-button');
      await expect(analyze).toBeVisible();
      const lengths = await watchTextLength(page, 'dictionary-analysis');
      await analyze.click();
      await expect(page.getByText('Cultural Heart')).toBeVisible();
      await expect(page.getByTestId('analysis-pulse-dot')).toBeHidden();
      await expect(analyze).toBeEnabled();
      // Empty, whole, and something in between.
      expect(await lengths()).toBeGreaterThan(2);
    });

    test('a word goes into two lists, one of them made on the way', async ({ page }) => {
      await search(page, 'น้ำ');
      const save = page.getByTestId('dictionary-action-save-button');
      await save.click();
      await expect(page.getByTestId('add-to-word-list-title')).toHaveText('Saved to lists: 1');
      await page.getByTestId('add-to-word-list-new').click();
      await expect(page.getByTestId('create-word-list-name')).toBeFocused();
      await page.keyboard.type('Drinks');
      await page.getByTestId('create-word-list-submit').click();
      await expect(page.getByTestId('add-to-word-list-title')).toHaveText('Saved to lists: 2');
      await page.getByTestId('add-to-word-list-confirm').click();
      await expect(page.getByText('Word lists updated')).toBeVisible();
      await expect(save).toHaveText('Added');
      await expect(save).toBeFocused();

      await save.click();
      const drinks = page.getByRole('checkbox', { name: 'Drinks' });
      await expect(drinks).toBeChecked();
      await expect(page.getByRole('checkbox', { name: 'Word Book' })).toBeChecked();

      const path = '**/api/dictionary/word-lists';
      await page.route(path, (route) => route.abort());
      await drinks.click();
      const done = page.getByTestId('add-to-word-list-confirm');
      await done.click();
      const failure = page.getByText("Couldn't save changes. Please try again.");
      await expect(failure).toBeVisible();
      await page.unroute(path);
      // The message leaves the button free.
      await done.click({ timeout: 2000 });
      await expect(page.getByTestId('add-to-word-list-title')).toBeHidden();
    });

    test('a word is reported', async ({ page }) => {
      await search(page, 'น้ำ');
      await page.getByTestId('dictionary-report-button').click();
      const dialog = page.getByTestId('dictionary-report-dialog');
      await dialog.getByRole('textbox').fill('The tone is wrong');
      const sent = page.waitForResponse('**/api/feedback');
      await dialog.getByText('Submit', { exact: true }).click();
      const reply = await sent;
      expect(reply.status()).toBe(201);
      expect(reply.request().postDataJSON()).toMatchObject({
        type: 'word_report',
        description: 'The tone is wrong',
        wordThai: 'น้ำ',
      });
      await expect(page.getByText('Feedback received')).toBeVisible();
      await expect(dialog).toBeHidden();
    });
  });
}

test('a consent that the server no longer has is asked for again', async ({ page, api, faults }) => {
  await api.post('/api/user/ai-consent', { consent: true });
  await search(page, 'กิน');
  const analyze = page.getByTestId('dictionary-action-analyze-button');
  await faults.add({ path: '/api/dictionary/analysis-stream', status: 451, code: 'AI_CONSENT_REQUIRED' });
  await analyze.click();
  await page.getByTestId('ai-consent-accept').click();
  await expect(page.getByTestId('ai-consent-accept')).toBeHidden();
  await analyze.click();
  await expect(page.getByText('Cultural Heart')).toBeVisible();
});

/** Chooses "Look up" from the menu of a Thai word under a long press. */
async function lookUpByLongPress(page: Page, word: ReturnType<Page['getByText']>): Promise<void> {
  await word.hover({ position: { x: 8, y: 24 } });
  await page.mouse.down();
  const lookUp = page.getByText('Look up', { exact: true }).last();
  await expect(page.getByText('Copy', { exact: true })).toBeVisible();
  await page.mouse.up();
  await lookUp.click();
}

test('a long press on Thai text opens the dictionary over the page, which saves the word', async ({
  page,
  api,
}) => {
  await api.patch('/api/user/preferences', { autoAddToWordbook: true });
  await page.goto('/dev/v3-showcase');
  await lookUpByLongPress(page, page.getByTestId('v3-showcase-thai-sentence').getByText('ตลาดน้ำ'));
  await expect(headword(page)).toHaveText('ตลาด');
  await expect(page.getByTestId('dictionary-action-save-button')).toHaveText('Added');
  await page.getByTestId('quick-dictionary-sheet-close').click();
  await expect(headword(page)).toBeHidden();
  await expect(page).toHaveURL(/showcase/);
});

test('on the dictionary page a long press looks the word up there', async ({ page }) => {
  await search(page, 'กิน');
  const example = page.getByTestId('dictionary-entry-body').getByText('เราไป');
  await lookUpByLongPress(page, example);
  await expect(headword(page)).toHaveText('เรา');
  await expect(page).toHaveURL(/\/dictionary\/lookup$/);
});

test('the page begins anew after a search in the quick sheet', async ({ page }) => {
  await page.goto('/settings/dictionary');
  await page.getByTestId('settings-floating-ball-switch').click();
  await page.goto('/course');
  await page.getByTestId('dictionary-floating-ball').click();
  await field(page).fill('กิน');
  await field(page).press('Enter');
  await expect(headword(page)).toHaveText('กิน');
  await page.getByTestId('quick-dictionary-sheet-close').click();

  await page.getByRole('tab', { name: 'Learning' }).click();
  await page.getByTestId('home-lookup-entry').click();
  await expect(field(page)).toHaveValue('');
  await expect(field(page)).toBeFocused();
});
