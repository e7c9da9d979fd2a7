/** When boards start over. Their days and weeks are UTC's; people read the times of their own clock. */
import type { TFunction } from 'i18next';

const DAY_MS = 86_400_000;
const WEEK_MS = 7 * DAY_MS;

export type ResetPeriod = 'daily' | 'weekly';

/** As 2024-03-09. */
export const toUTCDateString = (date: Date): string => date.toISOString().slice(0, 10);

/** The beginning of the date's UTC day. */
export const toUTCDate = (date: Date): Date => new Date(toUTCDateString(date));

export const getTodayDateUTC = (): Date => toUTCDate(new Date());
export const getTomorrowDateUTC = (): Date => new Date(getTodayDateUTC().getTime() + DAY_MS);

/** Weeks begin on Sunday. */
export function getWeekStartDateUTC(): Date {
  const today = getTodayDateUTC();
  return new Date(today.getTime() - today.getUTCDay() * DAY_MS);
}

export function getMonthStartDateUTC(): Date {
  const today = getTodayDateUTC();
  return new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth()));
}

/** The date's calendar day in a time zone, else in that of this device, as 2024-03-09. */
export const toBusinessDayString = (date: Date, timeZone?: string): string =>
  toUTCDateString(new Date(date.getTime() + zoneOffset(date.getTime(), timeZone)));

/** Today's calendar date in a time zone, as the beginning of that date in UTC. */
export const getBusinessDay = (timeZone: string): Date => new Date(toBusinessDayString(new Date(), timeZone));
export const getTomorrowBusinessDay = (timeZone: string): Date =>
  new Date(getBusinessDay(timeZone).getTime() + DAY_MS);

const clocks = new Map<string | undefined, Intl.DateTimeFormat>();

/** Each is made once: that takes longer than to read it twenty times. */
function clockIn(timeZone?: string): Intl.DateTimeFormat {
  const known = clocks.get(timeZone);
  if (known) return known;
  const clock = new Intl.DateTimeFormat('en-US', {
    timeZone,
    hourCycle: 'h23',
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
    second: 'numeric',
  });
  clocks.set(timeZone, clock);
  return clock;
}

/** How far the zone's clock is ahead of UTC at this instant. */
function zoneOffset(instant: number, timeZone?: string): number {
  const parts = new Map(
    clockIn(timeZone)
      .formatToParts(instant)
      .map(({ type, value }) => [type, Number(value)]),
  );
  const read = (name: Intl.DateTimeFormatPartTypes) => parts.get(name)!;
  const shown = Date.UTC(
    read('year'),
    read('month') - 1,
    read('day'),
    read('hour'),
    read('minute'),
    read('second'),
  );
  return shown - Math.floor(instant / 1000) * 1000;
}

/** When a clock in the time zone shows what the date shows in UTC. */
export function localMidnightUtc(date: Date, timeZone?: string): Date {
  const wanted = date.getTime();
  // The second look is for a change to or from summer time in between.
  const guess = wanted - zoneOffset(wanted, timeZone);
  return new Date(wanted - zoneOffset(guess, timeZone));
}

/** `periodStart`: as the server gives it; without it the present period counts. */
export function nextResetAt(period: ResetPeriod, periodStart?: string): Date {
  const length = period === 'daily' ? DAY_MS : WEEK_MS;
  if (periodStart !== undefined) return new Date(new Date(periodStart).getTime() + length);
  return period === 'daily' ? getTomorrowDateUTC() : new Date(getWeekStartDateUTC().getTime() + WEEK_MS);
}

const FORMAT_LOCALES: Readonly<Partial<Record<string, string>>> = { 'zh-Hant': 'zh-TW', zh: 'zh-CN' };

export function formatResetLine(
  t: TFunction<'leaderboard'>,
  language: string,
  period: ResetPeriod,
  at: Date,
): string {
  const locale = FORMAT_LOCALES[language] ?? language;
  const time = at.toLocaleTimeString(locale, { hour: 'numeric', minute: '2-digit' });
  if (period === 'daily') return t('native.reset.daily', { time });
  return t('native.reset.weekly', { weekday: at.toLocaleDateString(locale, { weekday: 'short' }), time });
}
