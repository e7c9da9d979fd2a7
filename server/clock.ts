// What time and what day it is for a learner.
import {
  localMidnightUtc,
  toBusinessDayString,
  toUTCDateString,
} from '../src/features/games/leaderboard/boardDates';

/** A moment at the place where a learner is. A date without a zone is one where this machine stands. */
export type LocalTime = Date & { timeZone?: string };

const DAY_MS = 24 * 60 * 60 * 1000;

/** How far tests have moved the clock of single learners, in milliseconds. */
const shifts = new Map<string, number>();
/** As their apps named them last. */
const timeZones = new Map<string, string>();

/** The time for one learner: whatever depends on the day (plans, streaks, reviews) goes by this clock. */
export function now(userId: string): LocalTime {
  const time = new Date(Date.now() + (shifts.get(userId) ?? 0));
  return Object.assign(time, { timeZone: timeZones.get(userId) });
}

/** From now on it is that date for this learner, and time goes on from there. */
export function setNow(userId: string, date: Date): void {
  shifts.set(userId, date.getTime() - Date.now());
}

/** From now on this learner's days begin at midnight there: this machine may stand elsewhere, or its clock go by UTC. */
export function setTimeZone(userId: string, name: string | undefined): void {
  if (!name || name === timeZones.get(userId)) return;
  try {
    timeZones.set(userId, Intl.DateTimeFormat('en', { timeZone: name }).resolvedOptions().timeZone);
  } catch {
    // There is no such zone.
  }
}

/** The calendar day, as 2024-03-09. */
export const dayOf = (time: LocalTime): string => toBusinessDayString(time, time.timeZone);

export const addDays = (day: string, count: number): string =>
  toUTCDateString(new Date(Date.parse(day) + count * DAY_MS));

/** Midnight, that many days after today. */
export function startOfDay(today: LocalTime, daysLater = 0): Date {
  return localMidnightUtc(new Date(addDays(dayOf(today), daysLater)), today.timeZone);
}
