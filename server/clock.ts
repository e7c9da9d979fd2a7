/** How far tests have moved the clock of single learners, in milliseconds. */
const shifts = new Map<string, number>();

/** The time for one learner: whatever depends on the day (plans, streaks, reviews) goes by this clock. */
export function now(userId: string): Date {
  return new Date(Date.now() + (shifts.get(userId) ?? 0));
}

/** From now on it is that date for this learner, and time goes on from there. */
export function setNow(userId: string, date: Date): void {
  shifts.set(userId, date.getTime() - Date.now());
}
