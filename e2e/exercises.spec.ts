import strokes from '../server/thai/strokes/strokes.json';
import type { CourseV3Card, CourseV3Question } from '../src/features/courseContent/cardTypes';
import type { CourseV3ContentEnvelope, I18nTextV3 } from '../src/features/courseContent/types';
import { parseStrokeSvgNative, samplePath } from '../src/features/exercises/writing/strokeSvg';
import { expect, type Page, startSpeaking, test } from './support';

const textIn = (en: string): I18nTextV3 => ({ en, zh: en, 'zh-Hant': en, ko: en, ja: en });
const hen = { thai: 'ไก่', ipa: 'gài', translations: textIn('chicken') };
const characterOf = (letter: 'ญ') => ({
  letter,
  sound: { thai: letter, ipa: 'gɔɔ' },
  strokeSvg: strokes[letter],
  sample: hen,
});

/** Opens a lesson with these of its cards, or others, for its steps. */
async function openLesson(
  page: Page,
  cardsFor: (unit: CourseV3ContentEnvelope['unit']) => CourseV3Card[],
  { unitId, order } = { unitId: 'LEVEL_0_UNIT_1', order: 1 },
) {
  await page.route(`**/api/course/v3/units/${unitId}/content*`, async (route) => {
    const response = await route.fetch();
    const content: CourseV3ContentEnvelope = await response.json();
    const lesson = content.unit.subLessons.find((each) => each.order === order)!;
    // The server knows a card by its step.
    lesson.flow = cardsFor(content.unit).map(
      (card, index) => lesson.flow.find((entry) => entry.card === card) ?? { step: index + 1, card },
    );
    await route.fulfill({ response, json: content });
  });
  await page.goto(`/course/v3/${unitId}/learn/${order}`);
}

type QuestionBase = Pick<CourseV3Question, 'id' | 'question'>;
const ask = (prompt: string): QuestionBase => ({ id: 'q1', question: textIn(prompt) });

interface HoldOptions {
  swipeUp?: boolean;
  /** What is to be said, which stays in sight. */
  line?: ReturnType<Page['locator']>;
}

/** Holds the record button for so long, and swipes up when told to. */
async function hold(page: Page, ms: number, { swipeUp = false, line }: HoldOptions = {}) {
  await startSpeaking(page, 'course-v3-record');
  if (line) {
    const overlay = page.getByTestId('recording-overlay');
    const roomBelow = async () => {
      const [text, sheet] = await Promise.all([line.boundingBox(), overlay.boundingBox()]);
      return sheet!.y - text!.y - text!.height;
    };
    await expect.poll(roomBelow).toBeGreaterThanOrEqual(0);
  }
  await page.waitForTimeout(ms);
  if (swipeUp) {
    await page.mouse.move(0, 0);
    await expect(page.getByText('Release to cancel')).toBeVisible();
  }
  await page.mouse.up();
}

test('a word is said aloud: thought better of, too short, then scored', async ({ page, api }) => {
  await api.post('/api/user/ai-consent', { consent: true });
  await openLesson(page, ({ vocabulary }) => [
    {
      kind: 'question',
      question: { ...ask('Say it'), type: 'speech_repeat', targetSlug: vocabulary[0].slug },
    },
  ]);
  await hold(page, 900, { swipeUp: true });
  await expect(page.getByTestId('recording-overlay')).toBeHidden();
  await expect(page.getByTestId('course-v3-speech-scored')).toBeHidden();
  await expect(async () => {
    await page.getByTestId('course-v3-record').click();
    await expect(page.getByText('Too short')).toBeVisible({ timeout: 1000 });
  }).toPass();
  // A phone on its side.
  await page.setViewportSize({ width: 844, height: 390 });
  await hold(page, 900, { swipeUp: true, line: page.getByTestId('session-hero').getByText('maa') });
  await page.setViewportSize({ width: 390, height: 844 });
  await hold(page, 1300);
  await expect(page.getByTestId('course-v3-speech-result-score')).toBeVisible();
  await expect(page.getByTestId('feedback-title')).toHaveText('You got it!');
});

test('a letter is written stroke by stroke', async ({ page }) => {
  const character = characterOf('ญ');
  await openLesson(page, () => [
    { kind: 'question', question: { ...ask('Write it'), type: 'writing_check', character } },
  ]);
  const canvas = (await page.getByTestId('course-v3-writing-canvas').boundingBox())!;
  const strokePaths = parseStrokeSvgNative(character.strokeSvg)!.paths;
  async function draw(path: string) {
    const points = samplePath(path).map(({ x, y }) => ({
      x: canvas.x + (x / 109) * canvas.width,
      y: canvas.y + (y / 109) * canvas.height,
    }));
    await page.mouse.move(points[0].x, points[0].y);
    await page.mouse.down();
    for (const { x, y } of points) await page.mouse.move(x, y);
    await page.mouse.up();
  }
  const progress = page.getByTestId('course-v3-writing-progress');
  await draw(strokePaths[1]);
  await expect(progress).toContainText(/0 \/ 2 · \d+%/);
  await draw(strokePaths[0]);
  await expect(progress).toContainText('1 / 2');
  await draw(strokePaths[1]);
  await expect(page.getByTestId('feedback-title')).toHaveText('You got it!');
});

test("a word is typed on the app's keyboard and on the computer's", async ({ page }) => {
  await openLesson(page, ({ vocabulary }) => [
    {
      kind: 'question',
      question: {
        ...ask('Type it'),
        type: 'meaning_to_writing',
        targetSlug: vocabulary[0].slug,
        expected: 'มา',
      },
    },
  ]);
  await page.getByTestId('thai-key-Comma').click();
  await page.keyboard.press('k');
  await page.keyboard.press('d');
  await page.getByTestId('thai-key-backspace').click();
  await page.getByTestId('thai-key-space').click();
  await expect(page.getByTestId('feedback-title')).toHaveText('You got it!');
  await expect(page.getByTestId('thai-keyboard-dock')).toBeHidden();
});

test('a conversation aloud goes on after a broken reply', async ({ page, api, faults, sounds }) => {
  await api.post('/api/user/ai-consent', { consent: true });
  await api.post('/api/test/course', { units: ['LEVEL_1_UNIT_3', 'LEVEL_1_UNIT_4'], lessonsOfLast: 2 });
  await openLesson(
    page,
    ({ subLessons }) =>
      subLessons
        .flatMap(({ flow }) => flow.map(({ card }) => card))
        .filter(({ kind }) => kind === 'talk_time'),
    { unitId: 'LEVEL_1_UNIT_4', order: 3 },
  );
  const lines = page.getByTestId('course-v3-talk-line');
  await expect(lines).toHaveCount(1);
  await expect.poll(() => sounds[0]?.text).toBe('สวัสดีค่ะ');
  const suggestion = page.getByTestId('course-v3-talk-suggestion');
  // A phone on its side.
  await page.setViewportSize({ width: 844, height: 390 });
  await expect(suggestion).toBeInViewport({ ratio: 0.9 });
  await page.setViewportSize({ width: 390, height: 844 });

  await faults.add({ path: '/api/course/v3/talk-time', status: 500 });
  await hold(page, 1000, { line: suggestion });
  await page.getByTestId('course-v3-talk-retry').click();
  await expect(lines).toHaveCount(2);
  await page.getByRole('button', { name: 'Talk time' }).click();
  await expect(page.getByRole('checkbox', { checked: true })).toHaveText('Say hello');

  for (const count of [3, 4, 5]) {
    await hold(page, 1000);
    await expect(lines).toHaveCount(count);
  }
  await expect(page.getByText('4/4 steps done')).toBeVisible();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(lines).toHaveCount(0);
});
