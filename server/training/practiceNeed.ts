// Which items of a practice a learner should meet next, and the figures of its set-up page.
import { isDue } from '../learning/schedule';
import { isMastered, type ScriptMastery } from '../learning/scriptMastery';

type Known = ReadonlyMap<string, ScriptMastery>;

/** What was forgotten comes first, then what is new. */
export type Need = 'again' | 'new' | 'none';

export function needOf(known: ScriptMastery | undefined, today: Date): Need {
  if (!known) return 'new';
  return known.mastery === 0 || isDue(known, today) ? 'again' : 'none';
}

const RANK: Record<Need, number> = { again: 0, new: 1, none: 2 };

/** Among those without need, the weakest and then the longest unasked ones come first; else the order stays. */
export function inOrderOfNeed(items: readonly string[], known: Known, today: Date): string[] {
  const rank = (item: string) => RANK[needOf(known.get(item), today)];
  return [...items].sort((a, b) => {
    const byRank = rank(a) - rank(b);
    const [one, other] = [known.get(a), known.get(b)];
    if (byRank !== 0 || !one || !other) return byRank;
    return one.mastery - other.mastery || (one.reviewedAt ?? '').localeCompare(other.reviewedAt ?? '');
  });
}

export function practiceFigures(items: readonly string[], known: Known, today: Date) {
  const begun = items.flatMap((item) => known.get(item) ?? []);
  return {
    total: items.length,
    studied: begun.length,
    mastered: begun.filter(isMastered).length,
    due: begun.filter((one) => isDue(one, today)).length,
  };
}
