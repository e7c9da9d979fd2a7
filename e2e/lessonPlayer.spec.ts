import type { CourseV3Card, TrainerTile } from '../src/features/courseContent/cardTypes';
import type { CourseV3ContentEnvelope, I18nTextV3 } from '../src/features/courseContent/types';
import { signIn } from './accounts';
import { signInByPassword } from './accountScreens';
import { expect, type Page, test } from './support';

const textIn = (en: string): I18nTextV3 => ({ en, zh: en, 'zh-Hant': en, ko: en, ja: en });
const tile = (id: string, thai: string): TrainerTile => ({ id, thai, ipa: id, translations: textIn(id) });

/** The course's own unit, with these cards for its first lessons. */
async function serveLessons(
  page: Page,
  lessonsFor: (unit: CourseV3ContentEnvelope['unit']) => CourseV3Card[][],
) {
  await page.route('**/api/course/v3/units/LEVEL_0_UNIT_1/content*', async (route) => {
    const response = await route.fetch();
    const content: CourseV3ContentEnvelope = await response.json();
    lessonsFor(content.unit).forEach((cards, index) => {
      content.unit.subLessons[index].flow = cards.map((card, at) => ({ step: at + 1, card }));
    });
    await route.fulfill({ response, json: content });
  });
}

const lesson = (order: number) => `/course/v3/LEVEL_0_UNIT_1/learn/${order}`;
const answers = (page: Page) => page.getByTestId('question-pane-answer').getByRole('button');

/** Of the lesson's own questions: the server refuses answers to others. */
const QUESTION_IDS = ['l1-3', 'l1-4'];

/** Asks for the meaning of the unit's first word, whose answer stands first. */
const twoQuestions = ({ vocabulary }: CourseV3ContentEnvelope['unit']): CourseV3Card[][] => [
  QUESTION_IDS.map((id) => ({
    kind: 'question',
    question: {
      id,
      type: 'thai_to_meaning',
      question: textIn(`What does it mean? (${id})`),
      targetSlug: vocabulary[0].slug,
      options: vocabulary
        .slice(0, 3)
        .map(({ slug }, index) => ({ id: `o${index}`, isCorrect: index === 0, slug })),
    },
  })),
];

test('a lesson from the first question to the result, which is saved once the connection is back', async ({
  page,
  api,
}) => {
  await api.post('/api/user/ai-consent', { consent: true });
  await serveLessons(page, twoQuestions);
  const explanations: string[] = [];
  const saves: unknown[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/api/ai/explain')) explanations.push(request.url());
    if (request.method() === 'POST' && request.url().endsWith('/api/course/v3/progress')) {
      saves.push(request.postDataJSON().answers);
    }
  });

  await page.goto(lesson(1));
  await answers(page).nth(1).click();
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByTestId('feedback-title')).toHaveText('Look again');
  for (const tab of ['AI explain', 'Basics', 'AI explain'])
    await page.getByRole('tab', { name: tab }).click();
  await expect(page.getByTestId('course-v3-ai-explain-result')).toBeVisible();
  expect(explanations).toHaveLength(1);
  await page.getByTestId('feedback-continue-button').click();

  await page.goBack();
  await expect(page.getByText('Exit this lesson?')).toBeVisible();
  await page.getByTestId('exit-cancel-button').click();

  await answers(page).first().click();
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByTestId('feedback-title')).toHaveText('You got it!');
  await page.context().setOffline(true);
  await page.getByTestId('feedback-continue-button').click();
  await expect(page.getByTestId('course-v3-persist-status')).toContainText('check your connection');
  await page.context().setOffline(false);
  await page.getByTestId('course-v3-persist-retry').click();
  await expect(page.getByTestId('course-complete-back-to-course-button')).toBeVisible();
  expect(saves.at(-1)).toEqual([
    { questionId: QUESTION_IDS[0], answer: 'o1' },
    { questionId: QUESTION_IDS[1], answer: 'o0' },
  ]);
});

test('a lesson that ended with a sign-out is done after the next sign-in', async ({
  page,
  account,
  callServer,
  faults,
}) => {
  await signIn(callServer, account);
  await serveLessons(page, ({ vocabulary }) => [[{ kind: 'vocab', slug: vocabulary[0].slug }]]);
  await faults.add({ path: '/api/course/v3/progress', method: 'POST', status: 401 });
  await page.goto(lesson(1));
  await page.getByTestId('course-v3-continue').click();

  await signInByPassword(page, account);
  await expect(page.getByRole('tab', { name: 'Course' })).toBeVisible();
  await page.goto('/course/v3/LEVEL_0_UNIT_1');
  await expect(page.getByRole('button', { name: 'Continue lesson 2' })).toBeVisible();
});

test('on a computer the keyboard answers, and the feedback stands below the question', async ({ page }) => {
  await page.setViewportSize({ width: 1200, height: 800 });
  await serveLessons(page, (unit) => [
    [{ kind: 'vocab', slug: unit.vocabulary[0].slug }, ...twoQuestions(unit)[0]],
  ]);
  await page.goto(lesson(1));
  await expect(page.getByTestId('course-v3-continue')).toBeVisible();
  await page.keyboard.press('Enter');
  await answers(page).first().click();
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('feedback-band')).toContainText('You got it!');
  await expect(page.getByText('What does it mean? (l1-3)')).toBeVisible();
  await page.keyboard.press('Enter');
  await expect(page.getByText('What does it mean? (l1-4)')).toBeVisible();

  // Opened by its address, the lesson has nothing to go back to but its unit.
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Exit' }).click();
  await expect(page).toHaveURL(/\/course\/v3\/LEVEL_0_UNIT_1$/);
});

test('without a mouse, a wrong cut is tried again at once', async ({ page }) => {
  await serveLessons(page, ({ vocabulary }) => [
    [
      {
        kind: 'question',
        question: {
          id: QUESTION_IDS[0],
          type: 'word_boundary',
          question: textIn('Cut it into words'),
          targetSlug: vocabulary[0].slug,
          boundary: {
            correctSplit: ['มา', 'ไหม'],
            meanings: { en: [], zh: [], 'zh-Hant': [], ko: [], ja: [] },
          },
        },
      },
    ],
  ]);
  await page.goto(lesson(1));
  await page.getByTestId('course-v3-boundary-1').press('Enter');
  await page.getByTestId('course-v3-check').press('Enter');
  await expect(page.getByTestId('course-v3-boundary-retry')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(
    page.getByRole('button', { name: /Slice position/ }).and(page.locator(':focus')),
  ).toBeVisible();
});

test('on a phone on its side or a small one, whoever types still sees what it means', async ({ page }) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await serveLessons(page, () => [
    [
      {
        kind: 'question',
        question: {
          id: QUESTION_IDS[0],
          type: 'meaning_to_writing',
          question: textIn('Type it in Thai'),
          targetSlug: 'w-ma',
          expected: 'มา',
        },
      },
    ],
  ]);
  await page.goto(lesson(1));
  const field = page.getByTestId('course-v3-meaning-writing-input-system');
  await expect(field).toBeFocused();
  await page.keyboard.insertText('ม');
  await expect(page.getByTestId('thai-typed-text')).toBeInViewport();
  await expect(page.getByText('to come').last()).toBeInViewport();

  await page.setViewportSize({ width: 360, height: 600 });
  await expect(page.getByTestId('thai-keyboard')).toBeVisible();
  const input = page.getByTestId('course-v3-meaning-writing-input');
  await expect(input.getByText('to come')).toBeInViewport();
});

test('a sentence that the learner built comes back in a later lesson', async ({ page }) => {
  const intro = textIn('Say what you want');
  const build: CourseV3Card = {
    kind: 'pattern_trainer',
    trainerId: 'want',
    intro,
    trainer: {
      mode: 'substitute',
      frame: [tile('want', 'เอา'), { slotId: 'what' }],
      slots: [{ slotId: 'what', ask: textIn('What?'), tiles: [tile('water', 'น้ำ'), tile('tea', 'ชา')] }],
    },
  };
  const grow: CourseV3Card = {
    kind: 'pattern_trainer',
    trainerId: 'more',
    intro,
    trainer: {
      mode: 'snowball',
      base: { trainerId: 'want' },
      steps: [{ position: 'suffix', ask: textIn('How much?'), tiles: [tile('a glass', 'หนึ่งแก้ว')] }],
    },
  };
  await serveLessons(page, () => [[build], [grow]]);

  await page.goto(lesson(2));
  await page.getByRole('button', { name: 'Go build it' }).click();
  await page.getByTestId('course-v3-trainer-tile-tea').click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByTestId('course-complete')).toBeVisible();

  await page.goto(lesson(2));
  await expect(page.getByTestId('course-v3-trainer-sentence')).toContainText('เอาชา');
});

test('a page that has to be read goes on only from its end, also when it was long in coming', async ({
  page,
}) => {
  const lines = Array.from({ length: 60 }, (_, index) => `Line ${index}`);
  const pageOf = (content: string): CourseV3Card => ({
    kind: 'markdown',
    title: textIn('Read me'),
    content: textIn(content),
    requireReadToEnd: true,
  });
  await serveLessons(page, () => [[pageOf(lines.join('\n\n')), pageOf('Short')]]);
  await page.goto(lesson(1));
  const goOn = page.getByTestId('course-v3-continue');
  await expect(goOn).toHaveText('Scroll to the bottom to continue');
  await expect(goOn).toBeDisabled();
  await page.getByTestId('course-v3-markdown-body').hover();
  await page.mouse.wheel(0, 10_000);
  await goOn.click();
  await expect(page.getByText('Short')).toBeVisible();
  await goOn.click();
  await expect(page.getByTestId('course-complete')).toBeVisible();
});

test('a lesson that cannot be drawn leads back to its unit', async ({ page }) => {
  await page.goto(lesson(99));
  await page.getByRole('button', { name: 'Back to unit' }).press('Enter');
  await expect(page).toHaveURL(/\/course\/v3\/LEVEL_0_UNIT_1$/);
});

test("the browser's Back leads from the next unit to the level, not into the finished lesson", async ({
  page,
  api,
}) => {
  await api.post('/api/test/course', { units: ['LEVEL_0_UNIT_1'], lessonsOfLast: 2 });
  await serveLessons(page, ({ vocabulary }) => [[], [], [{ kind: 'vocab', slug: vocabulary[0].slug }]]);
  await page.goto('/course/v3/LEVEL_0_UNIT_1');
  await page.getByRole('button', { name: 'Continue lesson 3' }).click();
  await page.getByTestId('course-v3-continue').click();
  await page.getByTestId('course-complete-next-unit-button').click();
  await expect(page).toHaveURL(/\/LEVEL_0_UNIT_2$/);
  await page.goBack();
  await expect(page).toHaveURL(/\/level\/LEVEL_0$/);
});
