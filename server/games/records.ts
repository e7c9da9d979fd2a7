// What a learner reached in one game: the source of its leaderboards and of the games' overview.
import type { Difficulty, GameId, GameMode } from '../../src/features/gameKit/vocabulary';
import { now } from '../clock';
import type { ServerContext } from '../context';
import { nameOfUtcDay, startOfUtcWeek } from '../leaderboard/periods';

interface BestScore {
  score: number;
  playedAt: string;
}

interface BestScores {
  ever: BestScore;
  /** By day (UTC), those of the week of the latest one. */
  days: Record<string, BestScore>;
}

/** By game. */
export interface StoredGameRecord {
  /** How the latest run was begun. */
  last: { difficulty: Difficulty | null; mode: GameMode };
  /** By leaderboard variant. */
  scores: Record<string, BestScores>;
}

type Store = Pick<ServerContext, 'database'>;

const KIND = 'game-record';

const better = (a: BestScore, b: BestScore | undefined) => (b && b.score >= a.score ? b : a);

export async function keepLast(
  { database }: Store,
  userId: string,
  gameId: GameId,
  last: StoredGameRecord['last'],
): Promise<void> {
  await database.documents.update(userId, KIND, (stored) => ({ scores: {}, ...stored, last }), gameId);
}

/** Whether it is the learner's best so far on this leaderboard. */
export async function keepScore(
  { database }: Store,
  userId: string,
  gameId: GameId,
  variant: string,
  score: number,
): Promise<boolean> {
  const today = now(userId);
  const [day, sunday] = [today, startOfUtcWeek(today)].map(nameOfUtcDay);
  const achieved = { score, playedAt: today.toISOString() };
  let isBest = false;
  await database.documents.update(
    userId,
    KIND,
    (stored) => {
      if (!stored) return null;
      const { ever, days = {} } = stored.scores[variant] ?? {};
      isBest = score > (ever?.score ?? 0);
      const thisWeek = Object.entries(days).filter(([name]) => name >= sunday);
      const scores = {
        ever: better(achieved, ever),
        days: { ...Object.fromEntries(thisWeek), [day]: better(achieved, days[day]) },
      };
      return { ...stored, scores: { ...stored.scores, [variant]: scores } };
    },
    gameId,
  );
  return isBest;
}

/** The best one from that moment on; null when there is none. */
export function bestSince({ scores }: StoredGameRecord, variant: string, since: Date): BestScore | null {
  const known = scores[variant];
  if (!known) return null;
  if (since.getTime() === 0) return known.ever;
  const first = nameOfUtcDay(since);
  return Object.entries(known.days)
    .filter(([day]) => day >= first)
    .reduce<BestScore | null>((best, [, score]) => better(score, best ?? undefined), null);
}
