import { createSlot } from '@/platform/slot';

import type { ApiError } from '../apiErrors';

/** Shows the user what the server says about the day's limit of spoken texts. */
export const dailyLimitSlot = createSlot<(message: string) => void>();

const INTERVAL_MS = 10_000;
let lastShownAt = 0;

/** A screen may ask for many sounds at once; the user is told only once. */
export function showDailyLimit(error: ApiError): void {
  if (Date.now() - lastShownAt < INTERVAL_MS) return;
  lastShownAt = Date.now();
  dailyLimitSlot.entries().forEach((show) => show(error.userMessage));
}
