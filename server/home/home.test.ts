import { addDays, setNow } from '../clock';
import { taughtWords } from '../content/wordBank';
import { finishUnits } from '../course/progress';
import { learnWords, reviewMeaning } from '../learning/learnedWords';
import { addToHour, type DatedHour } from '../learning/learningHours';
import { openTestLearners, travelTo } from '../learning/testLearners';
import { listeningRoutes } from '../listening/listeningRoutes';
import { correctRates, streakOf, studyCalendar, weeklyXp } from './figures';
import { homeRoutes } from './homeRoutes';

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
  learners.app.route('/', homeRoutes(learners.context)).route('/', listeningRoutes(learners.context));
});
afterAll(() => learners.close());

// A Wednesday.
const today = new Date(2030, 2, 13, 9);

/** At noon, that many days ago. */
const hour = (daysAgo: number, done: Partial<DatedHour> = {}) => ({
  start: new Date(2030, 2, 13 - daysAgo, 12),
  day: addDays('2030-03-13', -daysAgo),
  xp: 0,
  learned: 0,
  reviewed: 0,
  right: 0,
  wrong: 0,
  ...done,
});

test.each<[string, number[], number]>([
  ['nothing yet', [], 0],
  ['today', [0], 1],
  ['up to yesterday', [3, 2, 1], 3],
  ['a missed day', [4, 3, 1, 0], 2],
  ['yesterday was missed', [3, 2], 0],
])('the streak after %s', (_, days, streak) => {
  expect(
    streakOf(
      days.map((daysAgo) => hour(daysAgo)),
      today,
    ),
  ).toBe(streak);
});

test('the week begins on Sunday, and rates compare seven days with the seven before', () => {
  const hours = [
    hour(13, { right: 1, wrong: 1, xp: 7 }),
    hour(7, { right: 1, wrong: 1, learned: 2 }),
    hour(4, { xp: 5 }),
    hour(3, { xp: 10 }),
    hour(0, { right: 2, wrong: 1, xp: 20 }),
  ];
  expect(weeklyXp(hours, today)).toEqual([10, 0, 0, 20, 0, 0, 0]);
  expect(correctRates(hours, today)).toEqual({ correctRate: 67, correctRateChange: 17 });
  expect(correctRates(hours.slice(-2), today)).toEqual({ correctRate: 67 });
  expect(correctRates([], today)).toEqual({});
  expect(studyCalendar([hour(84, { right: 1 }), ...hours], today)).toEqual([
    { date: '2030-02-28', value: 2 },
    { date: '2030-03-06', value: 4 },
    { date: '2030-03-09', value: 1 },
    { date: '2030-03-10', value: 1 },
    { date: '2030-03-13', value: 3 },
  ]);
});

test('days begin at midnight where the learner is, and a flight changes none of those before', async () => {
  const learner = learners.newLearner();
  const learnAt = async (time: string, timeZone: string) => {
    setNow(learner.id, new Date(time));
    const headers = { user: learner.id, 'X-Time-Zone': timeZone };
    const figures = async () => (await learners.app.request('/api/dashboard', { headers })).json();
    const { newWordsCompleted: before } = await figures();
    await addToHour(learners.context, learner.id, { learned: 1 });
    return { before, streak: (await figures()).streak };
  };
  expect(await learnAt('2030-03-01T23:50+05:45', 'Asia/Kathmandu')).toEqual({ before: 0, streak: 1 });
  expect(await learnAt('2030-03-02T00:05+05:45', 'Asia/Kathmandu')).toEqual({ before: 0, streak: 2 });
  expect(await learnAt('2030-03-03T08:00-08:00', 'America/Los_Angeles')).toEqual({ before: 0, streak: 3 });
  expect(await learnAt('2030-03-03T23:50-08:00', 'America/Los_Angeles')).toEqual({ before: 1, streak: 3 });
  // There was no 4 March between the evening there and the morning in Bangkok. A day later one would have been missed.
  expect(await learnAt('2030-03-05T08:00+07:00', 'Asia/Bangkok')).toEqual({ before: 0, streak: 4 });
  expect(await learnAt('2030-03-07T08:00+07:00', 'Asia/Bangkok')).toEqual({ before: 0, streak: 1 });
});

test('home and profile agree with study and course', async () => {
  const { context } = learners;
  const learner = learners.newLearner();
  expect(await learner('GET', '/api/dashboard')).toMatchObject({
    streak: 0,
    learnedWords: 0,
    wordsToReview: 0,
    hasClassicProgress: false,
    courseV3Progress: {
      started: false,
      overallProgress: 0,
      currentUnit: { unitId: 'LEVEL_0_UNIT_1', order: 1 },
    },
  });

  await learner('POST', '/api/word-lists/public', { listId: 'official-food' });
  await finishUnits(context, learner.id, ['LEVEL_0_UNIT_1', 'LEVEL_0_UNIT_2'], 1);
  await learnWords(context, learner.id, ['w-nam']);
  travelTo(learner, 1);
  await learnWords(context, learner.id, ['w-gin']);
  await addToHour(context, learner.id, { xp: 30 });
  const dashboard = await learner('GET', '/api/dashboard');
  expect(await learner('GET', '/api/study/due-count')).toMatchObject({ count: 1 });
  expect(dashboard).toMatchObject({
    streak: 2,
    newWordsCompleted: 1,
    wordsToReview: 1,
    weeklyXP: [0, 0, 0, 0, 0, 0, 30],
    courseV3Progress: { started: true, completedUnits: 1, currentUnit: { unitId: 'LEVEL_0_UNIT_2' } },
  });

  await reviewMeaning(context, learner.id, 'w-nam', 'w-nam-1', true);
  expect(await learner('GET', '/api/statistics')).toMatchObject({
    vocabMastered: 0,
    totalLearningDays: 2,
    learnedToday: 1,
    reviewedToday: 1,
    totalXP: 40,
    correctRate: 100,
    calendarData: [
      { date: '2030-03-01', value: 1 },
      { date: '2030-03-02', value: 2 },
    ],
  });
  expect(await learner('GET', '/api/dashboard?currentWordListId=gone')).toMatchObject({
    status: 403,
    code: 'CURRENT_WORD_LIST_NOT_SUBSCRIBED',
  });
});

test('after a month away every place offers the same 60 words, until they are answered', async () => {
  const learner = learners.newLearner();
  const words = taughtWords.slice(0, 100);
  const { data: list } = await learner('POST', '/api/word-lists', { name: 'All' });
  const text = words.map(({ thai }) => thai).join('\n');
  await learner('POST', `/api/word-lists/${list.id}/import`, { text, preview: false });
  await learnWords(
    learners.context,
    learner.id,
    words.map(({ id }) => id),
  );
  const counts = async () => [
    (await learner('GET', '/api/dashboard')).wordsToReview,
    (await learner('GET', '/api/study/due-count')).count,
    (await learner('GET', `/api/word-lists/${list.id}`)).data.dueReviewCount,
    (await learner('GET', '/api/listen/queue?countsOnly=1')).counts.review,
  ];
  const reviewSet = async () => {
    const set = await learner('GET', '/api/study/session/v3?mode=review&reviewSize=20');
    for (const { wordId: globalWordId, senseKey } of Object.values<Record<string, string>>(
      set.questionMeta,
    )) {
      const report = { sessionId: set.session.id, globalWordId, senseKey, isCorrect: true };
      expect(await learner('POST', '/api/study/session', report)).toMatchObject({ status: 200 });
    }
    return set.meta.hasDueReview;
  };

  travelTo(learner, 30);
  expect(await counts()).toEqual([60, 60, 60, 60]);
  expect(await reviewSet()).toBe(true);
  expect(await counts()).toEqual([40, 40, 40, 40]);
  expect([await reviewSet(), await reviewSet(), await reviewSet()]).toEqual([true, true, false]);
  expect(await counts()).toEqual([0, 0, 0, 0]);
  travelTo(learner, 31);
  expect(await counts()).toEqual([40, 40, 40, 40]);
});
