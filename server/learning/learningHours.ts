// What a learner did, hour by hour (UTC): the one source of XP, daily counts, calendars and leaderboards.
// Add with `addToHour(context, userId, { xp: 10 })`, read with `learningHours` or `doneToday`. What is learned and
// answered counts itself: see learnedWords.ts and scriptMastery.ts.
import { now } from '../clock';
import type { ServerContext } from '../context';
import { startOfDay } from './schedule';

export interface LearningHour {
  xp: number;
  /** Meanings that were learned. */
  learned: number;
  /** Meanings that were reviewed, each once a day. */
  reviewed: number;
  right: number;
  wrong: number;
}

type Store = Pick<ServerContext, 'database'>;

const KIND = 'learning-hour';
const HOUR_MS = 60 * 60 * 1000;
const NOTHING: LearningHour = { xp: 0, learned: 0, reviewed: 0, right: 0, wrong: 0 };

function startOfHour(date: Date): Date {
  return new Date(Math.floor(date.getTime() / HOUR_MS) * HOUR_MS);
}

/** Adds to the present hour of this learner. */
export async function addToHour(
  { database }: Store,
  userId: string,
  done: Partial<LearningHour>,
): Promise<void> {
  await database.documents.update(
    userId,
    KIND,
    (stored) => {
      const hour = { ...NOTHING, ...stored };
      for (const [name, count] of Object.entries(done)) hour[name as keyof LearningHour] += count;
      return hour;
    },
    startOfHour(now(userId)).toISOString(),
  );
}

/** The hours in which something was done, oldest first. */
export async function learningHours(
  { database }: Store,
  userId: string,
  since = new Date(0),
): Promise<(LearningHour & { start: Date })[]> {
  const hours = await database.documents.list(userId, KIND);
  return hours
    .map(({ id, value }) => ({ start: new Date(id), ...value }))
    .filter(({ start }) => start >= startOfHour(since))
    .sort((a, b) => a.start.getTime() - b.start.getTime());
}

/** The XP of everybody who earned any in that time, in whole hours. */
export async function xpOfLearners(
  { database }: Store,
  since: Date,
  until = new Date('9999-12-31'),
): Promise<{ userId: string; xp: number }[]> {
  const found = await database.client.execute({
    sql: `SELECT owner, SUM(json_extract(value, '$.xp')) AS xp FROM documents
          WHERE kind = ? AND id >= ? AND id < ? GROUP BY owner HAVING xp > 0 ORDER BY owner`,
    args: [KIND, startOfHour(since).toISOString(), until.toISOString()],
  });
  return found.rows.map(({ owner, xp }) => ({ userId: String(owner), xp: Number(xp) }));
}

/** The sum of what was done since midnight. */
export async function doneToday(store: Store, userId: string): Promise<LearningHour> {
  const sum = { ...NOTHING };
  for (const hour of await learningHours(store, userId, startOfDay(now(userId)))) {
    for (const name of Object.keys(sum) as (keyof LearningHour)[]) sum[name] += hour[name];
  }
  return sum;
}
