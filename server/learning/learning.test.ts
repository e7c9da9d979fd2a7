import { now, setTimeZone } from '../clock';
import { learnedWords, learnMeaning, learnWords, masteryLevel, reviewMeaning } from './learnedWords';
import { addToHour, doneToday, learningHours } from './learningHours';
import { isDue, justLearned, reviewed, reviewsLeftToday } from './schedule';
import { isMastered, recordAnswers, scriptMastery } from './scriptMastery';
import { openTestLearners, travelTo } from './testLearners';

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  learners = await openTestLearners();
});
afterAll(() => learners.close());

const day = (days: number, hour = 12) => new Date(2030, 2, 1 + days, hour);

test('right reviews come at longer and longer intervals, from the morning on; a wrong one goes two steps back', () => {
  let meaning = justLearned(day(0));
  let today = 0;
  for (const days of [1, 3, 7, 16, 35, 80, 180, 180]) {
    expect(isDue(meaning, day(today + days - 1, 23))).toBe(false);
    today += days;
    expect(isDue(meaning, day(today, 0))).toBe(true);
    meaning = reviewed(meaning, true, day(today));
  }
  const forgotten = reviewed(meaning, false, day(today + 180));
  expect(forgotten).toMatchObject({ step: 5, dueAt: day(today + 181, 0).toISOString() });
  const hardlyKnown = reviewed(justLearned(day(0)), false, day(1));
  expect(hardlyKnown).toMatchObject({ step: 1, dueAt: day(2, 0).toISOString() });
});

test('what was learned together comes back on different days', () => {
  const known = { ...justLearned(day(0)), step: 4 };
  const dueAt = (spread: number) => reviewed(known, true, day(1), spread).dueAt;
  expect([dueAt(0), dueAt(0.5), dueAt(1)]).toEqual([36, 33, 31].map((days) => day(days, 0).toISOString()));
});

test('an answer before its time moves nothing', () => {
  const meaning = justLearned(day(0));
  const { step, dueAt } = reviewed(reviewed(meaning, true, day(0)), false, day(0));
  expect({ step, dueAt }).toEqual({ step: 1, dueAt: meaning.dueAt });
});

test('a word is learned once, and its reviews earn XP and mastery', async () => {
  const { context } = learners;
  const learner = learners.newLearner();
  const { id } = learner;
  expect(await learnWords(context, id, ['w-nam', 'w-nam', 'w-gin'])).toBe(2);
  expect(await learnWords(context, id, ['w-gin'])).toBe(0);
  expect(await learnMeaning(context, id, 'w-nam', 'w-nam-own')).toBe(true);
  expect(await doneToday(context, id)).toEqual({ xp: 0, learned: 3, reviewed: 0, right: 0, wrong: 0 });

  for (const [days, level] of [
    [1, 'familiar'],
    [4, 'familiar'],
    [11, 'mastered'],
  ] as const) {
    travelTo(learner, days);
    await reviewMeaning(context, id, 'w-nam', 'w-nam-1', true);
    expect(masteryLevel((await learnedWords(context, id)).get('w-nam')!)).toBe(level);
  }
  await reviewMeaning(context, id, 'w-nam', 'w-nam-1', false);
  expect(await doneToday(context, id)).toEqual({ xp: 10, learned: 0, reviewed: 1, right: 1, wrong: 1 });
  expect(await reviewMeaning(context, id, 'w-ma', 'w-ma-1', true)).toBe(false);
});

test('what happens at the same moment is all counted', async () => {
  const { context } = learners;
  const { id } = learners.newLearner();
  await Promise.all(Array.from({ length: 20 }, () => addToHour(context, id, { xp: 10 })));
  expect(await learningHours(context, id)).toEqual([expect.objectContaining({ xp: 200 })]);
});

test('letters are mastered by four right answers, and come back as words do', async () => {
  const { context } = learners;
  const learner = learners.newLearner();
  const { id } = learner;
  const answer = (...answers: boolean[]) =>
    recordAnswers(
      context,
      id,
      'initial',
      answers.map((isRight) => ({ item: 'ก', isRight })),
    );
  const stored = async () => (await scriptMastery(context, id, 'initial')).get('ก')!;

  await answer(false, true, true, true);
  expect(await stored()).toMatchObject({ mastery: 60, asked: 4, right: 3, dueAt: day(1, 0).toISOString() });
  expect(isMastered(await stored())).toBe(false);

  travelTo(learner, 1);
  await Promise.all([answer(true), answer(true), answer(true)]);
  expect(await stored()).toMatchObject({ mastery: 100, asked: 7, dueAt: day(4, 0).toISOString() });
  expect(isMastered(await stored())).toBe(true);
  expect(await scriptMastery(context, id, 'final')).toEqual(new Map());
  expect(await doneToday(context, id)).toMatchObject({ right: 3, xp: 6 });

  // Sent again and again, an answer stops earning XP.
  for (let times = 0; times < 10; times++) await answer(true);
  expect(await doneToday(context, id)).toMatchObject({ right: 13, xp: 20 });
  travelTo(learner, 2);
  await answer(true);
  expect(await doneToday(context, id)).toMatchObject({ xp: 2 });
});

test('who changes the time zone gets no new day: neither XP for the same answer nor more reviews', async () => {
  const { context } = learners;
  const learner = learners.newLearner();
  const { id } = learner;
  await learnWords(context, id, ['w-nam']);
  travelTo(learner, 1);
  for (const timeZone of ['UTC', 'Europe/Paris', 'Asia/Kathmandu', 'America/New_York']) {
    setTimeZone(id, timeZone);
    await reviewMeaning(context, id, 'w-nam', 'w-nam-1', true, { set: 1 });
    const meanings = [...(await learnedWords(context, id)).values()].flatMap((word) =>
      Object.values(word.meanings),
    );
    expect(reviewsLeftToday(meanings, now(id))).toBe(59);
  }
  expect(await doneToday(context, id)).toMatchObject({ right: 1, xp: 10 });
});
