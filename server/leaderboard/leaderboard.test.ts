import { setNow } from '../clock';
import { addToHour } from '../learning/learningHours';
import { openTestLearners } from '../learning/testLearners';
import { leaderboardRoutes } from './leaderboardRoutes';

let learners: Awaited<ReturnType<typeof openTestLearners>>;
beforeAll(async () => {
  process.env.XP_EVENT_START = '2030-03-04T00:00:00Z';
  process.env.XP_EVENT_END = '2030-03-06T00:00:00Z';
  learners = await openTestLearners();
  learners.app.route('/', leaderboardRoutes(learners.context));
});
afterAll(() => learners.close());

interface Row {
  rank: number;
  totalXP: number;
  isMe: boolean;
}

test('XP counts from Sunday, midnight UTC, and during an event', async () => {
  const learner = learners.newLearner();
  const at = (time: string) => setNow(learner.id, new Date(time));
  const earn = async (time: string, xp: number) => {
    at(time);
    await addToHour(learners.context, learner.id, { xp });
  };
  const xpOn = async (type: string) => (await learner('GET', `/api/leaderboard?type=${type}`)).myTotalXP;

  await earn('2030-03-02T23:59:00Z', 100);
  expect(await xpOn('event')).toBeUndefined();
  await earn('2030-03-03T00:01:00Z', 20);
  expect([await xpOn('weekly'), await xpOn('all'), await xpOn('event')]).toEqual([20, 120, undefined]);
  await earn('2030-03-05T12:00:00Z', 3);
  await earn('2030-03-07T12:00:00Z', 1);
  expect([await xpOn('weekly'), await xpOn('all'), await xpOn('event')]).toEqual([24, 124, 3]);
});

test('a board comes in pages, with the learner at their place', async () => {
  const learner = learners.newLearner();
  const page = (query: string) => learner('GET', `/api/leaderboard?type=weekly&${query}`);
  expect((await page('')).entries).toHaveLength(10);
  expect(await page('')).not.toHaveProperty('myRank');
  await addToHour(learners.context, learner.id, { xp: 150 });

  const rows: Row[] = [];
  for (let hasMore = true; hasMore;) {
    const next = await page(`limit=50&offset=${rows.length}`);
    rows.push(...next.entries);
    hasMore = next.hasMore;
  }
  expect(rows.length).toBeGreaterThan(100);
  expect(rows.map(({ rank }) => rank)).toEqual(rows.map((_, index) => index + 1));
  expect(rows.map(({ totalXP }) => totalXP)).toEqual(
    rows.map(({ totalXP }) => totalXP).toSorted((a, b) => b - a),
  );
  const [me] = rows.filter(({ isMe }) => isMe);
  expect(await page('limit=1')).toMatchObject({ myRank: me.rank, myTotalXP: 150 });
  expect(await learner('GET', '/api/leaderboard?type=monthly')).toMatchObject({ status: 400 });
});
