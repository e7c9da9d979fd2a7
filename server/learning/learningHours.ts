// What a learner did, hour by hour (UTC): the one source of XP, daily counts, calendars and leaderboards.
// Add with `addToHour(context, userId, { xp: 10 })`, read with `learningHours` or `doneToday`. What is learned and
// answered counts itself: see learnedWords.ts and scriptMastery.ts.
import { formatLocalDate } from '../../src/features/home/profile/calendarWeeks';
import { addDays, dayOf, now, startOfDay } from '../clock';
import type { ServerContext } from '../context';

interface Done {
  xp: number;
  /** Meanings that were learned. */
  learned: number;
  /** Meanings that were reviewed, each once a day. */
  reviewed: number;
  right: number;
  wrong: number;
}

export interface LearningHour extends Done {
  /** The learner's day, which no later flight changes. Older records have none: it was this machine's. */
  day?: string;
}

export type DatedHour = Required<LearningHour> & { start: Date };

type Store = Pick<ServerContext, 'database'>;

const KIND = 'learning-hour';
const HOUR_MS = 60 * 60 * 1000;
const NOTHING: Done = { xp: 0, learned: 0, reviewed: 0, right: 0, wrong: 0 };

function startOfHour(date: Date): Date {
  return new Date(Math.floor(date.getTime() / HOUR_MS) * HOUR_MS);
}

/** Adds to the present hour of this learner. Where midnight comes within the hour, as in India, another one begins then. */
export async function addToHour({ database }: Store, userId: string, done: Partial<Done>): Promise<void> {
  const today = now(userId);
  const start = Math.max(startOfHour(today).getTime(), startOfDay(today).getTime());
  await database.documents.update(
    userId,
    KIND,
    (stored) => {
      const hour = { ...NOTHING, day: dayOf(today), ...stored };
      for (const [name, count] of Object.entries(done)) hour[name as keyof Done] += count;
      return hour;
    },
    new Date(start).toISOString(),
  );
}

/** The hours in which something was done, oldest first. */
export async function learningHours({ database }: Store, userId: string, since?: Date): Promise<DatedHour[]> {
  const hours = await database.documents.list(userId, KIND, since?.toISOString());
  return hours
    .map(({ id, value }) => ({ start: new Date(id), day: formatLocalDate(new Date(id)), ...value }))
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
export async function doneToday(store: Store, userId: string): Promise<Done> {
  const sum = { ...NOTHING };
  const today = dayOf(now(userId));
  // No day begins earlier anywhere.
  for (const hour of await learningHours(store, userId, new Date(addDays(today, -1)))) {
    if (hour.day !== today) continue;
    for (const name of Object.keys(sum) as (keyof Done)[]) sum[name] += hour[name];
  }
  return sum;
}
