import { getConsonantAudioText } from '../src/features/courseContent/assets/consonants';
import { buildPhonemeCards } from '../src/features/training/letters/letterCards';
import type { IpaProgressResponse, IpaSessionResponse } from '../src/features/training/sounds/types';
import { expect, type Page, test } from './support';

const goOn = (page: Page) => page.getByTestId('feedback-continue-button').click();
const results = (page: Page) => page.getByTestId('training-results-hero');

test('a quiz of five sounds ends with its score, and the letters in it count as begun', async ({
  page,
  api,
}) => {
  await page.goto('/training/initials');
  await expect(page.getByTestId('training-setup-hero')).toContainText('0/ 42');
  await page.getByTestId('training-limit-5').click();
  const session = page.waitForResponse('**/api/initials/training/session?limit=5');
  await page.getByTestId('training-start-button').click();
  const { questions } = (await (await session).json()) as IpaSessionResponse;

  for (const [index, { options, correctAnswer }] of questions.entries()) {
    const picked = index === 0 ? options.find((option) => option !== correctAnswer) : correctAnswer;
    await page.getByRole('button', { name: `/${picked}/`, exact: true }).click();
    await expect(page.getByTestId('feedback-title')).toHaveText(index === 0 ? 'Look again' : 'You got it!');
    await goOn(page);
  }
  await expect(results(page)).toContainText('80');
  await expect(results(page)).toContainText('4/ 5');

  const asked = new Set(questions.map(({ thaiLetter }) => thaiLetter)).size;
  const { stats } = await api.get<IpaProgressResponse>('/api/initials/progress');
  expect(stats?.newCount).toBe(42 - asked);
  await page.getByTestId('training-results-back-button').click();
  await expect(page.getByTestId('training-setup-hero')).toContainText(`${stats?.learningCount}Studying`);
});

test('who leaves a quiz on the way sees their score', async ({ page, faults }) => {
  await page.goto('/training/quiz?type=vowels&mode=continuous');
  await page.getByTestId('training-skip-button').click();
  await expect(page.getByTestId('progress-section-count')).toHaveText('2');
  await page.goBack();
  await page.getByTestId('exit-cancel-button').click();
  await page.getByLabel('Close').click();
  await page.getByTestId('exit-confirm-button').click();
  await expect(results(page)).toContainText('0/ 1');

  await faults.add({ path: '/api/vowels/training/session', status: 503, always: true });
  await page.getByTestId('training-results-retry-button').click();
  await expect(page.getByText('Test fault 503')).toBeVisible();
  await expect(results(page)).toContainText('0/ 1');
});

test('a quiz that can’t be loaded can be tried again', async ({ page, faults }) => {
  await faults.add({ path: '/api/finals/training/session', status: 503 });
  await page.goto('/training/quiz?type=finals');
  await page.getByTestId('page-error-retry').click();
  await expect(page.getByTestId('ipa-fill-blank-hero')).toBeVisible();
});

test('a group of letters is cleared once each was answered right', async ({ page, sounds }) => {
  const cards = buildPhonemeCards('consonant-B');
  await page.goto('/training/letter-training');
  await page.getByTestId('letter-training-group-consonant-B').click();
  const count = page.getByTestId('progress-section-count');
  const result = page.waitForRequest('**/api/letter-training/result');

  for (let heard = 1; heard <= cards.length + 1; heard++) {
    // The first answer is wrong, so that its letter comes again.
    const cleared = Math.max(0, heard - 2);
    await expect(count).toHaveText(`${cleared} / 9`);
    await expect.poll(() => sounds[heard - 1]?.text).toBeTruthy();
    const card = cards.find(({ letter }) => getConsonantAudioText(letter) === sounds[heard - 1].text)!;
    const right = page.getByRole('button', {
      name: new RegExp(`^(${card.letter}|${card.ipa}${card.letter === 'อ' ? '|\\(silent\\)' : ''})$`),
    });
    const isFirstOption = (await right.getAttribute('data-testid')) === 'question-option-0';
    const wrong = page.getByTestId(`question-option-${isFirstOption ? 1 : 0}`);
    await (heard === 1 ? wrong : right).click();
    await page.getByTestId('question-check-button').click();
    await goOn(page);
  }
  await expect(page.getByText("You've mastered all 9 letters in B · Mid Class")).toBeVisible();
  await expect(results(page)).toContainText('90');
  expect((await result).postDataJSON()).toMatchObject({
    groupId: 'consonant-B',
    totalCards: 9,
    attempts: 10,
  });
  await page.getByTestId('training-results-retry-button').click();
  await expect(page.getByTestId('letter-training-groups')).toBeVisible();
});

test('a phone that lies on its side shows a question and its answers at once', async ({ page }) => {
  await page.setViewportSize({ width: 844, height: 390 });
  for (const [path, answer] of [
    ['/training/quiz?type=initials', 'question-option-3'],
    ['/training/basics-drill?kind=listen-consonant&group=c-dt-t', /^basics-drill-option-/],
    ['/training/basics-drill?kind=fill-consonant', 'basics-fill-blank'],
    ['/training/syllable-quiz?unitId=LEVEL_2_UNIT_19', 'syllable-link-0'],
  ] as const) {
    await page.goto(path);
    await expect(page.getByTestId(answer).first()).toBeInViewport({ ratio: 1 });
    await expect(page.getByRole('heading').last()).toBeInViewport({ ratio: 1 });
  }
});
