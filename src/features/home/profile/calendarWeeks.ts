/** The twelve weeks that the profile shows, a column each. All days are those of the device. */
export const CALENDAR_WEEKS = 12;

export interface StudyDay {
  /** YYYY-MM-DD */
  date: string;
  value: number;
}

/** From nothing to much, in comparison with the other days. */
export type StudyLevel = 0 | 1 | 2 | 3 | 4;

export interface CalendarDay {
  date: string;
  level: StudyLevel;
}

const twoDigits = (count: number) => String(count).padStart(2, '0');

export function formatLocalDate(date: Date): string {
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

/** Midnight, that many days away. Days of 23 and 25 hours count as one. */
const dayFrom = (date: Date, days: number) =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);

/** The highest values of the first three levels. */
export function levelThresholds(values: number[]): [number, number, number] {
  const active = values.filter((value) => value > 0).sort((a, b) => a - b);
  const at = (share: number) => active[Math.min(Math.floor(active.length * share), active.length - 1)] ?? 0;
  return [at(0.25), at(0.5), at(0.75)];
}

function levelOf(value: number, thresholds: number[]): StudyLevel {
  if (value <= 0) return 0;
  const level = thresholds.findIndex((highest) => value <= highest);
  return (level < 0 ? 4 : level + 1) as StudyLevel;
}

/** Columns from Monday to Sunday. The days after the last one are null. */
export function buildCalendarColumns(data: StudyDay[], now: Date): (CalendarDay | null)[][] {
  const valueOf = new Map(data.map(({ date, value }) => [date, value]));
  const latest = [...valueOf.keys()].sort().at(-1);
  const today = formatLocalDate(now);
  // The server's day may have begun already.
  const lastDate = latest !== undefined && latest > today ? latest : today;
  const [year, month, day] = lastDate.split('-').map(Number);
  const end = new Date(year, month - 1, day);
  const daysSinceMonday = (end.getDay() + 6) % 7;
  const start = dayFrom(end, -daysSinceMonday - 7 * (CALENDAR_WEEKS - 1));

  const dates = Array.from({ length: 7 * CALENDAR_WEEKS }, (_, index) =>
    formatLocalDate(dayFrom(start, index)),
  );
  const thresholds = levelThresholds(dates.map((date) => valueOf.get(date) ?? 0));
  const days = dates.map((date) =>
    date > lastDate ? null : { date, level: levelOf(valueOf.get(date) ?? 0, thresholds) },
  );
  return Array.from({ length: CALENDAR_WEEKS }, (_, week) => days.slice(7 * week, 7 * week + 7));
}
