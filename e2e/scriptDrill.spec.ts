import { expect, type Page, test } from './support';

/** Four words. */
const LISTEN = '/training/basics-drill?kind=listen-consonant&group=c-dt-t';
const SOUNDS = '**/thai/prod/**';

const option = (page: Page, thai: string) => page.getByTestId(`basics-drill-option-${thai}`);
const anyOption = (page: Page) => page.getByTestId(/^basics-drill-option-[^-]+$/).first();
const count = (page: Page) => page.getByTestId('progress-section-count');

test('who picks the words that they hear gets to a full score', async ({ page, sounds }) => {
  await page.goto(LISTEN);
  for (let heard = 1; heard <= 4; heard++) {
    await expect(count(page)).toHaveText(`${heard} / 4`);
    await expect.poll(() => sounds[heard - 1]?.text).toBeTruthy();
    await option(page, sounds[heard - 1].text).click();
    await page.getByTestId('feedback-continue-button').click();
  }
  await expect(page.getByTestId('training-results-hero')).toContainText('100');
  await expect(page.getByTestId('training-results-hero')).toContainText('4/ 4');

  await page.getByTestId('training-results-back-button').click();
  await expect(page).toHaveURL(/basics\?seg=practice$/);
});

test('without its sound a question can be skipped, and with it one press goes on', async ({
  page,
  sounds,
}) => {
  await page.route(SOUNDS, (route) => route.abort());
  await page.goto(LISTEN);
  const note = page.getByTestId('basics-drill-audio-failed');
  await expect(note).toBeVisible();
  await expect(anyOption(page)).toBeDisabled();
  await page.getByTestId('training-skip-button').click();
  await expect(count(page)).toHaveText('2 / 4');
  await expect(note).toBeVisible();

  await page.unroute(SOUNDS);
  await page.getByTestId('basics-drill-play').click();
  await expect(note).toBeHidden();
  await expect.poll(() => sounds.at(-1)?.text).toBeTruthy();
  await option(page, sounds.at(-1)!.text).click();
  await expect(page.getByTestId('feedback-title')).toHaveText('You got it!');
});

test('a browser that plays nothing before the first tap spoils no question', async ({
  context,
  playwright,
  baseURL,
}) => {
  // Else as the other journeys' browsers.
  const strictBrowser = await playwright.chromium.launch({ args: [] });
  const page = await strictBrowser.newPage({ baseURL, storageState: await context.storageState() });
  await page.addInitScript(() => {
    const play = HTMLMediaElement.prototype.play;
    HTMLMediaElement.prototype.play = async function () {
      const outcome = play.call(this);
      console.log(
        `sound ${await outcome.then(
          () => 'played',
          (error: Error) => error.name,
        )}`,
      );
      return outcome;
    };
  });
  const outcome = (name: string) =>
    page.waitForEvent('console', (message) => message.text() === `sound ${name}`);
  // Whatever else asks the page something counts as a tap.
  const refusal = outcome('NotAllowedError');
  await page.goto(LISTEN);
  await refusal;
  await expect(anyOption(page)).toBeEnabled();
  await expect(page.getByTestId('basics-drill-audio-failed')).toBeHidden();

  const played = outcome('played');
  await page.getByTestId('basics-drill-play').click();
  await played;
  await strictBrowser.close();
});

test('letters to fill in: another kind asks before it takes the answers away', async ({ page }) => {
  await page.goto('/training/basics-drill?kind=fill-consonant');
  await expect(page.getByText('Which consonant is missing?')).toBeVisible();
  const choose = async (mode: string) => {
    await page.getByTestId('basics-fill-settings-button').click();
    await page.getByTestId(`basics-fill-mode-${mode}`).click();
  };
  // Nothing is answered yet.
  await choose('vowel');
  await expect(page.getByText('Which vowel is missing?')).toBeVisible();
  await expect(page).toHaveURL(/mode=vowel/);

  await anyOption(page).click();
  await expect(page.getByTestId('basics-fill-explanation')).toContainText('the vowel is');
  await page.getByTestId('feedback-continue-button').click();
  await choose('consonant');
  await page.getByTestId('exit-cancel-button').click();
  await expect(count(page)).toHaveText('2 / 10');
  await choose('consonant');
  await page.getByTestId('exit-confirm-button').click();
  await expect(page.getByText('Which consonant is missing?')).toBeVisible();
  await expect(count(page)).toHaveText('1 / 10');
});
