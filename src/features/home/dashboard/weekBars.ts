/** In the order of the server's figures, which count days by UTC. */
export const WEEKDAYS = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'] as const;

/** Low enough values would not be seen. */
const LEAST_HEIGHT = 6;

/** How high each day's bar is filled. Days to come stay empty. */
export function weekBars(weeklyXP: number[], today: number, trackHeight: number): number[] {
  const highest = Math.max(...weeklyXP);
  return WEEKDAYS.map((_, day) => {
    const xp = weeklyXP[day] ?? 0;
    if (day > today || xp <= 0) return 0;
    return Math.max(LEAST_HEIGHT, Math.round((xp / highest) * trackHeight));
  });
}
