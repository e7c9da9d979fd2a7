// What a learner's hours come to: streaks, weeks, calendars. Days are those of this machine, which is the learner's own;
// only the week's XP goes by UTC, as leaderboards do.
import { formatLocalDate } from '../../src/features/home/profile/calendarWeeks';
import type { LearningHour } from '../learning/learningHours';
import { startOfDay } from '../learning/schedule';

type Hour = LearningHour & { start: Date };

const DAYS_OF_RATE = 7;
/** Twelve weeks. */
const DAYS_OF_CALENDAR = 84;

/** How many days in a row something was learned, up to today. It stands until a whole day was missed. */
export function streakOf(hours: Hour[], today: Date): number {
  const days = new Set(hours.map(({ start }) => formatLocalDate(start)));
  const isActive = (daysAgo: number) => days.has(formatLocalDate(startOfDay(today, -daysAgo)));
  const latest = isActive(0) ? 0 : 1;
  let daysAgo = latest;
  while (isActive(daysAgo)) daysAgo++;
  return daysAgo - latest;
}

/** Of the present week, from Sunday on. */
export function weeklyXp(hours: Hour[], today: Date): number[] {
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
function correctRate(hours: Hour[], today: Date, lastDayAgo: number): number | null {
  const [from, to] = [startOfDay(today, 1 - lastDayAgo - DAYS_OF_RATE), startOfDay(today, 1 - lastDayAgo)];
  let [right, answers] = [0, 0];
  for (const hour of hours) {
    if (hour.start < from || hour.start >= to) continue;
    right += hour.right;
    answers += hour.right + hour.wrong;
  }
  return answers === 0 ? null : Math.round((100 * right) / answers);
}

export function correctRates(hours: Hour[], today: Date) {
  const rate = correctRate(hours, today, 0);
  const before = correctRate(hours, today, DAYS_OF_RATE);
  return {
    ...(rate !== null && { correctRate: rate }),
    ...(rate !== null && before !== null && { correctRateChange: rate - before }),
  };
}

/** The answers and learned words of each day that the streak counts. A day of games alone may have none: it is worth 1. */
export function studyCalendar(hours: Hour[], today: Date): { date: string; value: number }[] {
  const since = startOfDay(today, 1 - DAYS_OF_CALENDAR);
  const days = new Map<string, number>();
  for (const { start, right, wrong, learned } of hours) {
    const date = formatLocalDate(start);
    if (start >= since) days.set(date, (days.get(date) ?? 0) + right + wrong + learned);
  }
  return [...days].map(([date, value]) => ({ date, value: Math.max(value, 1) }));
}

export const countDays = (hours: Hour[]): number =>
  new Set(hours.map(({ start }) => formatLocalDate(start))).size;

export const totalXp = (hours: Hour[]): number => hours.reduce((sum, { xp }) => sum + xp, 0);
