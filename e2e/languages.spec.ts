import { expect, holdBack, type Page, test } from './support';

const RETRY = { en: 'Retry', zh: '重试', 'zh-Hant': '重試' };
type Language = keyof typeof RETRY;

const choose = (page: Page, language: Language) =>
  page.getByTestId(`v3-showcase-language-${language}`).click();

const expectLanguage = (page: Page, language: Language) =>
  expect(page.getByTestId('v3-showcase-language-sample')).toContainText(RETRY[language]);

/** Every screen that opens by its address, and what stands on it once it is there. Each feature adds its own. */
const SCREENS: [path: string, testId: string][] = [
  ['/', 'dashboard-mission-start-course'],
  ['/course', 'course-hero'],
  ['/course/v3/level/LEVEL_0', 'course-v3-grouped-list-card'],
  ['/course/v3/LEVEL_0_UNIT_1', 'course-v3-unit-continue'],
  ['/course/v3/LEVEL_0_UNIT_1/vocabulary', 'course-v3-unit-vocabulary-screen'],
  ['/course/v3/LEVEL_0_UNIT_1/learn/1', 'course-v3-continue'],
  ['/explore', 'explore-more-grid'],
  ['/profile', 'profile-hub-user-row'],
  ['/messages', 'messages-list'],
  ['/dictionary', 'dictionary-search-input'],
  ['/webview/help', 'app-web-view'],
  ['/word-lists', 'word-list-row'],
  ['/word-lists?subTab=mine', 'my-lists-stats'],
  ['/study', 'study-start-review'],
  ['/study/session?mode=learn', 'study-learn-empty'],
  ['/study/focus-practice', 'focus-practice-oral-practice'],
  ['/learned-words', 'learned-words-empty'],
  ['/word-lists/official-phrases', 'word-row-0'],
  ['/listen?source=all&list=all', 'listen-ended'],
  ['/tutor', 'conversation-hero'],
  ['/conversation-custom-themes', 'custom-themes-empty'],
  ['/conversation-settings', 'conversation-settings-toggles'],
  ['/settings', 'settings-nav-general'],
  ['/settings/learning', 'settings-sense-scope-uwe'],
  ['/settings/help', 'settings-terms-row'],
  ['/personal-info', 'profile-name-input'],
  ['/cap/gallery', 'cap-gallery-header-back'],
  ['/training/initials', 'mastery-grid'],
  ['/training/finals', 'mastery-grid'],
  ['/training/quiz?type=vowels', 'ipa-fill-blank-hero'],
  ['/training/letter-training', 'letter-training-groups'],
  ['/training/basics', 'basics-letter-ก'],
  ['/training/basics?tab=finals', 'basics-finals-legend'],
  ['/training/basics?tab=vowels', 'basics-vowel-◌า'],
  ['/training/basics?tab=tones', 'basics-tone-marked'],
  ['/training/basics?tab=rules', 'basics-rule-leadingH'],
  ['/training/basics?tab=transcription', 'basics-transcription'],
  ['/training/basics?q=อยาก', 'basics-breakdown-tone-0'],
  ['/training/basics?seg=practice', 'basics-practice-initials'],
  ['/training/basics-drill?kind=picture', 'basics-drill-hero'],
  ['/training/basics-drill?kind=fill-consonant', 'basics-fill-word'],
  ['/training/syllable', 'training-setup-hero'],
  ['/training/syllable-quiz?unitId=LEVEL_2_UNIT_19', 'syllable-hero'],
  ['/training/typing', 'training-setup-hero'],
  ['/games', 'game-hub-list'],
  ['/games/memory-match', 'game-intro-difficulty-detail'],
  ['/leaderboard?scope=wordle', 'leaderboard-hero'],
  ['/dev', 'dev-tools'],
  ['/dev/asr-test', 'asr-test'],
  ['/dev/recorder-test', 'recorder-test'],
  ['/dev/v3-showcase', 'v3-showcase'],
];

/** What a reader would stumble over: keys and gaps in place of texts, Simplified letters among Traditional ones. */
const WRONG_TEXT = {
  en: /^[a-z]\w*(\.\w+){1,}$|\{\w+\}|[\u4e00-\u9fff]{5}/,
  zh: /^[a-z]\w*(\.\w+){1,}$|\{\w+\}/,
  'zh-Hant': /^[a-z]\w*(\.\w+){1,}$|\{\w+\}|[这说语词设单练习们]/,
};

/** Controls that stand out of the window, where nobody can scroll to them. */
const controlsOutside = (page: Page) =>
  page.evaluate(() => {
    const scrolls = (element: Element | null): boolean =>
      element !== null &&
      (/auto|scroll/.test(getComputedStyle(element).overflowX) || scrolls(element.parentElement));
    return [...document.querySelectorAll('button, a, input, textarea, [role=button], [role=tab]')]
      .filter((control) => {
        const { left, right, width } = control.getBoundingClientRect();
        return width > 0 && (left < -1 || right > innerWidth + 1) && !scrolls(control.parentElement);
      })
      .map((control) => control.outerHTML.slice(0, 200));
  });

const wrongTexts = (page: Page, language: Language) =>
  page.evaluate((pattern) => {
    const wrong: string[] = [];
    const texts = document.createTreeWalker(document.querySelector('#root')!, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) {
      const text = texts.currentNode.nodeValue!.trim();
      if (pattern.test(text)) wrong.push(text);
    }
    return wrong;
  }, WRONG_TEXT[language]);

for (const [locale, language] of [
  ['en-GB', 'en'],
  ['zh-CN', 'zh'],
  ['zh-TW', 'zh-Hant'],
] as const) {
  test.describe(() => {
    test.use({ locale });
    test(`a browser in ${locale} starts in ${language}, and every screen fits narrow and wide windows`, async ({
      page,
    }) => {
      test.setTimeout(180_000);
      for (const [path, testId] of SCREENS) {
        await page.goto(path);
        for (const width of [390, 1280]) {
          await page.setViewportSize({ width, height: 844 });
          await expect(page.getByTestId(testId).first()).toBeVisible();
          expect.soft(await controlsOutside(page), `${path} at ${width}`).toEqual([]);
          // The developers' pages have fixed texts.
          if (path.startsWith('/dev')) continue;
          expect.soft(await wrongTexts(page, language), `texts of ${path} at ${width}`).toEqual([]);
        }
      }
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
