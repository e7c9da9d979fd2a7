// The calendar of what was studied, as the app's profile shades it.
import { nameOfDay } from '../home/figures';
import { startOfDay } from '../learning/schedule';

const WEEKS = 12;
const DAYS = 7;

export interface CalendarDay {
  date: string;
  value: number;
  /** 0 for nothing, up to 4. */
  level: number;
}

/** The values that a quarter, half and three quarters of the active days don't exceed. */
function thresholdsOf(values: number[]): number[] {
  const active = values.filter((value) => value > 0).sort((a, b) => a - b);
  return [0.25, 0.5, 0.75].map((share) => active[Math.floor(active.length * share)] ?? 0);
}

/** Each week from Monday to Sunday, the present one last; null for days to come. */
export function studyWeeks(days: { date: string; value: number }[], today: Date): (CalendarDay | null)[][] {
  const values = new Map(days.map(({ date, value }) => [date, value]));
  const sinceMonday = (today.getDay() + 6) % DAYS;
  const firstDay = -sinceMonday - (WEEKS - 1) * DAYS;
  const shown = Array.from({ length: 1 - firstDay }, (_, index) => {
    const date = nameOfDay(startOfDay(today, firstDay + index));
    return { date, value: values.get(date) ?? 0 };
  });
  const thresholds = thresholdsOf(shown.map(({ value }) => value));
  const levelOf = (value: number) =>
    value > 0 ? 1 + thresholds.filter((threshold) => value > threshold).length : 0;
  return Array.from({ length: WEEKS }, (_, week) =>
    Array.from({ length: DAYS }, (__, day) => {
      const found = shown[week * DAYS + day];
      return found ? { ...found, level: levelOf(found.value) } : null;
    }),
  );
}
