// Whether a right answer earns XP. The same one sent again and again earns none.
import { nameOfUtcDay } from '../leaderboard/periods';
import type { LearnedMeaning } from './schedule';

/** Nobody is asked the same thing in so many sets of a day. */
const MOST_PAID_A_DAY = 10;

/**
 * What was asked, with this answer among those that earned XP today; as it was, if it earns none. One counts for each
 * `set`; without sets each answer counts by itself. The day is that of the boards: learners name their time zone themselves,
 * and could begin a new day with each answer.
 */
export function earnIn<T extends LearnedMeaning>(asked: T, today: Date, set?: number): T {
  const day = nameOfUtcDay(today);
  const sets = asked.paid?.day === day ? asked.paid.sets : [];
  const earning = set ?? sets.length;
  if (sets.includes(earning) || sets.length >= MOST_PAID_A_DAY) return asked;
  return { ...asked, paid: { day, sets: [...sets, earning] } };
}
