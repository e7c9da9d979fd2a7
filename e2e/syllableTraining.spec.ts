import { CODE_TO_CHAR } from '../src/ui/thai/kedmanee';
import { expect, type Page, test } from './support';

const FRUIT = 'w-phonlamai'; // ผลไม้
const SYLLABLES = '/api/training/syllable/session';
const TYPING = '/api/training/typing/v3/session';

async function chooseTones(page: Page, ...tones: string[]) {
  for (const [row, tone] of tones.entries()) await page.getByTestId(`syllable-tone-${row}-${tone}`).click();
  await page.getByTestId('syllable-confirm-button').click();
}

test('ผลไม้ has a syllable that isn’t written: without it the answer is wrong, with it right', async ({
  page,
  api,
}) => {
  // What was wrong the last time is asked first.
  await api.post(SYLLABLES, { wordId: FRUIT, isCorrect: false });
  await page.goto('/training/syllable-quiz?unitId=LEVEL_2_UNIT_19&limit=1');
  await expect(page.getByTestId('syllable-hero-word')).toHaveText('ผลไม้');
  const confirm = page.getByTestId('syllable-confirm-button');
  await page.getByTestId('syllable-cut-2').click();
  await expect(confirm).toBeDisabled();
  await chooseTones(page, 'rising', 'high');
  await expect(page.getByTestId('feedback-title')).toHaveText('Look again');
  await expect(page.getByTestId('feedback-drawer')).toContainText('ละ');
  await page.getByTestId('feedback-continue-button').click();
  await expect(page.getByTestId('training-results-hero')).toContainText('0/ 1');

  await page.getByTestId('training-results-retry-button').click();
  await page.getByTestId('syllable-cut-2').click();
  await page.getByTestId('syllable-link-1').click();
  await chooseTones(page, 'rising', 'high', 'high');
  await expect(page.getByTestId('feedback-title')).toHaveText('You got it!');
  await page.getByTestId('feedback-continue-button').click();
  await expect(page.getByTestId('training-results-hero')).toContainText('1/ 1');
  await page.getByTestId('training-results-back-button').click();
  await expect(page).toHaveURL(/\/training\/syllable\?unitId=LEVEL_2_UNIT_19$/);
  await expect(page.getByTestId('training-setup-hero')).toContainText('1Studying');
});

const keys = new Map(
  Object.entries(CODE_TO_CHAR).flatMap(([code, { normal, shift }]): [string, string][] => [
    [normal, code],
    ...(shift ? [[shift, `Shift+${code}`] as [string, string]] : []),
  ]),
);

async function typeThai(page: Page, text: string) {
  for (const char of text) await page.keyboard.press(keys.get(char)!);
}

test('typed sentences are judged, and their words reach the server', async ({ page, api }) => {
  await page.goto('/training/typing');
  await page.getByTestId('training-limit-5').click();
  await page.getByTestId('training-start-button').click();
  const sentence = page.getByTestId('typing-training-sentence');
  const next = page.getByTestId('typing-training-next');

  await expect(sentence).toHaveText('สวัสดีครับ');
  await typeThai(page, 'สวัสดีครับ');
  await next.click();
  await expect(sentence).toHaveText('ฉันหิวแล้ว');
  await typeThai(page, 'ฉันหิวแลว');
  await page.getByTestId('typing-training-submit').click();
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('typing-training-correct')).toContainText('ฉันหิวแล้ว');
  await next.click();

  await page.getByLabel('Close').click();
  await page.getByTestId('exit-confirm-button').click();
  await expect(page.getByTestId('training-results-hero')).toContainText('1/ 2');
  await expect(page.getByText('100%')).toBeVisible();

  await expect
    .poll(async () => (await api.get<{ stats: object }>(`${TYPING}?level=1&limit=0`)).stats)
    .toMatchObject({ totalStudied: 5 });
  await page.getByTestId('training-results-back-button').click();
  await expect(page.getByTestId('training-setup-hero')).toContainText('5Studied');
});
