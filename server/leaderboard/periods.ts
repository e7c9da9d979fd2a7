// Leaderboards go by UTC, the same for learners everywhere: days from midnight, weeks from Sunday.
import type { LeaderboardPeriod } from '../../src/features/gameKit/wireSchemas';

export const DAY_MS = 24 * 60 * 60 * 1000;

const startOfUtcDay = (date: Date): Date => new Date(Math.floor(date.getTime() / DAY_MS) * DAY_MS);

export function startOfUtcWeek(date: Date): Date {
  return new Date(startOfUtcDay(date).getTime() - date.getUTCDay() * DAY_MS);
}

export function startOfPeriod(period: LeaderboardPeriod, today: Date): Date {
  if (period === 'daily') return startOfUtcDay(today);
  return period === 'weekly' ? startOfUtcWeek(today) : new Date(0);
}

/** YYYY-MM-DD */
export const nameOfUtcDay = (date: Date): string => date.toISOString().slice(0, 10);
