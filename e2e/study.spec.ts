import type { CourseV3Question } from '../src/features/courseContent/cardTypes';
import type { StudySessionPayload } from '../src/features/study/session/types';
import { expect, type Page, startSpeaking, test } from './support';

/** Opens a session and gives its set, which holds the answers. */
async function openSession(page: Page, query: string): Promise<StudySessionPayload> {
  const reply = page.waitForResponse(
    (response) => response.url().includes('/api/study/session/v3') && response.ok(),
  );
  await page.goto(`/study/session?${query}`);
  const set: StudySessionPayload = await (await reply).json();
  await page.getByTestId('study-start').click();
  return set;
}

async function answerChoice(page: Page, question: CourseV3Question, isRight: boolean) {
  if (!('options' in question)) throw new Error(`${question.type} has no options`);
  const option = question.options.find(({ isCorrect }) => isCorrect === isRight)!;
  await page.getByTestId(`course-v3-option-${option.id}`).click();
  await page.getByRole('button', { name: 'Submit' }).click();
}

async function goOn(page: Page) {
  await page.getByTestId('feedback-continue-button').click();
  await expect(page.getByTestId('feedback-continue-button')).toBeHidden();
}

/** Answers a set of choice questions; the places in `wrong` count from 0. */
async function answerAll(page: Page, questions: CourseV3Question[], wrong: number[] = []) {
  for (const [index, question] of questions.entries()) {
    await expect(page.getByTestId('progress-section-count')).toHaveText(`${index + 1} / ${questions.length}`);
    await answerChoice(page, question, !wrong.includes(index));
    await goOn(page);
  }
}

/** The order of new words is drawn anew each time, so the question is known by what it shows. */
async function questionOnScreen(
  page: Page,
  { questions, vocabulary }: StudySessionPayload,
): Promise<CourseV3Question> {
  const hero = await page.getByTestId('session-hero').innerText();
  const thaiOf = (slug?: string) => vocabulary?.find((word) => word.slug === slug)?.thai ?? '';
  const options = await page.getByTestId(/^course-v3-option-.$/).allInnerTexts();
  // Thai stands there twice: once to measure its width.
  const shown = options.map((text) => text.split('\n')[0].trim());
  const isShown = (question: CourseV3Question) =>
    'options' in question &&
    question.question.en.split('\n').every((line) => hero.includes(line)) &&
    hero.includes('targetSlug' in question ? thaiOf(question.targetSlug) : '') &&
    question.options.every(({ text, thai }, index) => [text?.en, thai].includes(shown[index]));
  return questions.find(isShown)!;
}

/** Studies and answers new words until the set is complete. */
async function learnAll(page: Page, set: StudySessionPayload) {
  const next = page.getByTestId('study-next-word');
  const reveal = page.getByTestId('study-learn-reveal');
  const complete = page.getByTestId('study-learn-complete');
  while (true) {
    await expect(next.or(reveal).or(complete)).toBeVisible();
    if (await complete.isVisible()) return;
    if (await next.isVisible()) {
      await next.click();
      continue;
    }
    await answerChoice(page, await questionOnScreen(page, set), true);
    await goOn(page);
  }
}

test('a new learner is led to the word lists first', async ({ page }) => {
  await page.goto('/study/session?mode=learn');
  await expect(page.getByText('No word list subscribed yet — pick one first')).toBeVisible();
  await page.getByTestId('study-browse-word-lists').click();
  await expect(page).toHaveURL(/\/word-lists$/);
});

test('a mistake comes back, and what was right rests for longer', async ({
  page,
  api,
  learnWords,
  travelTo,
}) => {
  await api.post('/api/word-lists/public', { listId: 'official-phrases' });
  await learnWords(3);
  await travelTo('2030-01-01T08:00:00');
  const { questions } = await openSession(page, 'mode=review&questionType=thai-to-chinese');
  await answerAll(page, questions, [1]);
  await expect(page.getByTestId('study-result')).toContainText('2/3');
  await page.getByRole('button', { name: 'Retry Wrong' }).click();
  await answerAll(page, [questions[1]]);
  await expect(page.getByTestId('study-result')).toContainText('3/3');
  await expect(page.getByTestId('study-result')).toContainText('+20');
  await page.getByRole('button', { name: 'Back to Home' }).click();
  await expect(page).toHaveURL(/\/study$/);

  const dueOn = async (date: string) => {
    await api.post('/api/test/date', { date: new Date(date) });
    return (await api.get<{ count: number }>('/api/study/due-count')).count;
  };
  expect(await dueOn('2030-01-01T09:00:00')).toBe(0);
  expect(await dueOn('2030-01-02T09:00:00')).toBe(1);
  expect(await dueOn('2030-01-04T09:00:00')).toBe(3);
});

test('who can’t read Thai yet hears each word of the first review, and answers without Thai letters', async ({
  page,
  api,
  learnWords,
  travelTo,
  sounds,
}) => {
  await api.post('/api/word-lists/public', { listId: 'official-phrases' });
  await learnWords(4);
  await travelTo('2030-01-01T08:00:00');
  const set = await openSession(page, 'mode=review');
  for (const question of set.questions) {
    await expect(page.getByTestId('progress-section-count')).toHaveText(/^\d/);
    const options = page.getByTestId(/^course-v3-option-.$/);
    await expect(options.first()).toBeVisible();
    expect((await options.allInnerTexts()).join()).not.toMatch(/[\u0e00-\u0e7f]/);
    const heard = [
      ...set.vocabulary!.filter(({ slug }) => 'targetSlug' in question && slug === question.targetSlug),
      ...set.practicalPhrases!.filter(({ id }) => 'phraseId' in question && id === question.phraseId),
    ];
    for (const { thai } of heard) {
      await expect.poll(() => sounds.map(({ text }) => text)).toContain(thai);
    }
    await answerChoice(page, question, true);
    await goOn(page);
  }
  await expect(page.getByTestId('study-result')).toContainText('4/4');
});

test('words known for weeks are also asked in sentences of the lessons', async ({
  page,
  api,
  travelTo,
  sounds,
}) => {
  for (const unit of [1, 2, 3]) {
    for (const subLessonOrder of [1, 2, 3]) {
      const lesson = { unitId: `LEVEL_0_UNIT_${unit}`, subLessonOrder, answers: [] };
      await api.post('/api/course/v3/progress', lesson);
    }
  }
  for (const days of [1, 1, 4, 4]) {
    await api.post('/api/test/date', { date: new Date(Date.now() + days * 24 * 60 * 60 * 1000) });
    const { session, questionMeta } = await api.get<StudySessionPayload>(
      '/api/study/session/v3?locale=en&mode=review&reviewSize=20',
    );
    for (const meta of Object.values(questionMeta)) {
      const report = { sessionId: session!.id, globalWordId: meta!.wordId, isCorrect: true, timeSpent: 900 };
      await api.post('/api/study/session', report);
    }
  }
  await travelTo(new Date(Date.now() + 12 * 24 * 60 * 60 * 1000).toISOString());
  let set = await openSession(page, 'mode=review');
  // Which words it is, and whether their sentences are heard, is drawn anew for each set.
  while (set.practicalPhrases!.length === 0) set = await openSession(page, 'mode=review');
  await answerAll(page, set.questions);
  await expect(page.getByTestId('study-result')).toContainText('10/10');
  const heard = sounds.map(({ text }) => text);
  expect(heard).toEqual(expect.arrayContaining(set.practicalPhrases!.map(({ thai }) => thai)));
});

test('every practice asks in its own way', async ({ page, api, learnWords }) => {
  test.slow();
  await api.post('/api/user/ai-consent', { consent: true });
  await api.post('/api/word-lists/public', { listId: 'official-phrases' });
  await learnWords(12);
  const practise = async (type: string) =>
    (await openSession(page, `questionType=${type}&mode=review`)).questions[0];
  const expectRight = () => expect(page.getByTestId('feedback-title')).toHaveText('You got it!');

  await answerChoice(page, await practise('thai-to-chinese'), true);
  await expectRight();

  const heard = await practise('audio-to-chinese');
  await expect(page.getByTestId('session-hero')).not.toContainText(/[ก-๙]/);
  await answerChoice(page, heard, true);
  await expectRight();

  await answerChoice(page, await practise('chinese-to-thai'), true);
  await expectRight();

  const assembled = await practise('syllable-assembly');
  if (assembled.type !== 'assemble_word') throw new Error(assembled.type);
  for (const piece of assembled.pieces) {
    await page.getByTestId('course-v3-assemble-bank').getByText(piece, { exact: true }).first().click();
  }
  await page.getByTestId('course-v3-check').click();
  await expectRight();

  const typed = await practise('chinese-to-write');
  if (typed.type !== 'meaning_to_writing') throw new Error(typed.type);
  await page.getByTestId('thai-typing-mode').click();
  await page.getByTestId('course-v3-meaning-writing-input-system').fill(typed.expected);
  await page.getByTestId('course-v3-check').click();
  await expectRight();

  await practise('oral-practice');
  await page.getByTestId('course-v3-record').hover();
  await page.mouse.down();
  await page.waitForTimeout(1300);
  await page.mouse.up();
  await expect(page.getByTestId('course-v3-speech-scored')).toBeVisible();
});

test('a drill goes on until nothing is due', async ({ page, api, learnWords, travelTo }) => {
  await api.post('/api/word-lists/public', { listId: 'official-phrases' });
  await learnWords(12);
  await travelTo('2030-01-01T08:00:00');
  await page.goto('/study/session?mode=review&questionType=thai-to-chinese');
  await page.evaluate(() => {
    const stored = JSON.parse(localStorage.getItem('ui-store') ?? '{"state":{},"version":2}');
    localStorage.setItem(
      'ui-store',
      JSON.stringify({ ...stored, state: { ...stored.state, reviewMode: 'drill' } }),
    );
  });
  const first = await openSession(page, 'mode=review&questionType=thai-to-chinese');
  expect(first.questions).toHaveLength(10);
  for (const question of first.questions.slice(0, 9)) {
    await answerChoice(page, question, true);
    await goOn(page);
  }
  await expect(page.getByTestId('progress-section-count')).toHaveText('9 answered');
  await answerChoice(page, first.questions[9], true);
  const next = page.waitForResponse((response) => response.url().includes('/api/study/session/v3'));
  await goOn(page);
  const batch: StudySessionPayload = await (await next).json();
  await answerChoice(page, batch.questions[0], true);
  await expect(page.getByTestId('progress-section-count')).toHaveText('11 answered');
});

test('a new word that couldn’t be saved is saved by one press', async ({ page, api, faults }) => {
  test.slow();
  await api.post('/api/word-lists/public', { listId: 'official-food' });
  const set = await openSession(page, 'mode=learn');
  await faults.add({ path: '/api/study/session', method: 'POST', status: 500 });

  await learnAll(page, set);
  await expect(page.getByTestId('study-unsaved')).toContainText('1 item');
  await page.getByTestId('study-retry-saving').click();
  await expect(page.getByTestId('study-unsaved')).toBeHidden();
  await expect(page.getByTestId('study-learn-figures-primary')).toContainText('5');
  await page.getByTestId('study-back-home').click();
  await expect(page.getByTestId('dashboard-today-sheet')).toBeVisible();
});

test('a word that the learner knows leaves the session, and comes back when that is undone', async ({
  page,
  api,
}) => {
  await api.post('/api/word-lists/public', { listId: 'official-food' });
  const { questionMeta, questions } = await openSession(page, 'mode=learn');
  const { wordId } = questionMeta[questions[0].id]!;
  const markOf = async () => {
    const { entries } = await api.get<{ entries: { globalWord: { id: string } }[] }>(
      '/api/study/learned?filter=mastered&page=1&limit=20',
    );
    return entries.map(({ globalWord }) => globalWord.id);
  };
  const first = await page.getByTestId('study-word-thai').innerText();
  await page.getByTestId('study-mark-known').click();
  await page.getByTestId('mark-known-confirm-ok').click();
  await expect(page.getByTestId('study-word-thai')).not.toHaveText(first);
  await expect(page.getByTestId('progress-section-count')).toHaveText('Item 2 / 5');
  expect(await markOf()).toEqual([wordId]);

  await page.getByRole('button', { name: 'Undo' }).click();
  await expect.poll(markOf).toEqual([]);
  await page.getByTestId('study-next-word').click();
  await expect(page.getByTestId('study-word-thai')).toHaveText(first);
});

test('a recording is scored, shared and heard by others', async ({ page, api }) => {
  await api.post('/api/word-lists/public', { listId: 'official-food' });
  await openSession(page, 'mode=learn');
  await page.getByTestId('study-shadow-hold').click();
  await expect(page.getByText('Hold to record')).toBeVisible();

  await startSpeaking(page, 'study-shadow-hold');
  await page.waitForTimeout(1200);
  await page.mouse.up();
  // Above the sheet, which comes up at the same time.
  await page.getByTestId('ai-consent-accept').click();
  await expect(page.getByTestId('study-shadow-score')).toBeVisible();
  await page.getByTestId('study-upload-recording').click();
  await page.getByTestId('study-share-consent-ok').click();
  await expect(page.getByTestId('study-upload-recording')).toBeHidden();
  await page.keyboard.press('Escape');

  await page.getByTestId('study-learners').click();
  const sheet = page.getByTestId('study-pronunciations');
  await expect(sheet).toContainText('My recording');
  await expect(sheet).toContainText('Noah');
  const like = sheet.getByRole('button', { name: 'Like', exact: true }).first();
  await like.click();
  await expect(sheet.getByRole('button', { name: 'Unlike' })).toBeVisible();
  await sheet.getByRole('button', { name: 'More actions' }).first().click();
  await page.getByRole('button', { name: 'Block this user' }).click();
  await expect(sheet).not.toContainText('Noah');
  await expect(sheet).toContainText('My recording');
});
