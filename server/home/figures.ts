// What a learner's hours come to: streaks, weeks, calendars. Days are the learner's own; only the week's XP goes by UTC, as
// leaderboards do.
import { addDays, dayOf } from '../clock';
import { DAY_MS } from '../leaderboard/periods';
import type { DatedHour } from '../learning/learningHours';

const DAYS_OF_RATE = 7;
/** Twelve weeks. */
const DAYS_OF_CALENDAR = 84;

/**
 * How many days in a row something was learned, up to today. It stands until a whole day was missed: a flight over the date
 * line leaves out a day of the calendar, but nobody misses one within 24 hours.
 */
export function streakOf(hours: DatedHour[], today: Date): number {
  const days = new Set<string>();
  let next = { day: dayOf(today), start: today };
  for (const hour of hours.toReversed()) {
    const isRightAfter = next.start.getTime() - hour.start.getTime() < DAY_MS;
    if (!isRightAfter && hour.day < addDays(next.day, -1)) break;
    days.add(hour.day);
    next = hour;
  }
  return days.size;
}

/** Of the present week, from Sunday on. */
export function weeklyXp(hours: DatedHour[], today: Date): number[] {
  const sunday = Date.UTC(
    today.getUTCFullYear(),
    today.getUTCMonth(),
    today.getUTCDate() - today.getUTCDay(),
  );
  const xp = [0, 0, 0, 0, 0, 0, 0];
  for (const hour of hours) if (hour.start.getTime() >= sunday) xp[hour.start.getUTCDay()] += hour.xp;
  return xp;
}

/** Whole percent of the answers in seven days, the last of them so many days ago; null without answers. */
function correctRate(hours: DatedHour[], today: Date, lastDayAgo: number): number | null {
  const last = addDays(dayOf(today), -lastDayAgo);
  const first = addDays(last, 1 - DAYS_OF_RATE);
  let [right, answers] = [0, 0];
  for (const hour of hours) {
    if (hour.day < first || hour.day > last) continue;
    right += hour.right;
    answers += hour.right + hour.wrong;
  }
  return answers === 0 ? null : Math.round((100 * right) / answers);
}

export function correctRates(hours: DatedHour[], today: Date) {
  const rate = correctRate(hours, today, 0);
  const before = correctRate(hours, today, DAYS_OF_RATE);
  return {
    ...(rate !== null && { correctRate: rate }),
    ...(rate !== null && before !== null && { correctRateChange: rate - before }),
  };
}

/** The answers and learned words of each day that the streak counts. A day of games alone may have none: it is worth 1. */
export function studyCalendar(hours: DatedHour[], today: Date): { date: string; value: number }[] {
  const since = addDays(dayOf(today), 1 - DAYS_OF_CALENDAR);
  const days = new Map<string, number>();
  for (const { day, right, wrong, learned } of hours) {
    if (day >= since) days.set(day, (days.get(day) ?? 0) + right + wrong + learned);
  }
  return [...days].map(([date, value]) => ({ date, value: Math.max(value, 1) }));
}

export const countDays = (hours: DatedHour[]): number => new Set(hours.map(({ day }) => day)).size;

export const totalXp = (hours: DatedHour[]): number => hours.reduce((sum, { xp }) => sum + xp, 0);
