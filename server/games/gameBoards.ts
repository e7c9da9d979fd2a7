// The games' leaderboards, and what the hub tells of each game.
import { getGameMeta } from '../../src/features/gameKit/gameRegistry';
import { GAME_IDS, type GameId } from '../../src/features/gameKit/vocabulary';
import type {
  GameLeaderboardResponse,
  GameOverview,
  LeaderboardPeriod,
} from '../../src/features/gameKit/wireSchemas';
import { defaultVariant, parseVariant, variantOf } from '../../src/features/games/leaderboard/variants';
import { now } from '../clock';
import type { ServerContext } from '../context';
import { inventedBestScore, inventedNames, inventedScore, type ScoreScale } from '../leaderboard/invented';
import { startOfPeriod } from '../leaderboard/periods';
import { type BoardRow, byValue, rankedPage } from '../leaderboard/rankedPage';
import { bestSince, type StoredGameRecord } from './records';

/** What the best players reach in a run with the words that are due, and what scores are multiples of. */
const SCALES: Record<GameId, [top: number, step: number]> = {
  'syllable-match': [20_000, 50],
  'memory-match': [8000, 50],
  'word-pair-match': [10_000, 50],
  'word-triple-match': [90_000, 1],
  'consonant-2048': [1_500_000, 50],
  wordle: [12_000, 1],
  crossword: [12_000, 1],
};
/** What the difficulty and a long run are worth. */
const DIFFICULTY_SHARE = { easy: 1, medium: 1.5, hard: 2, expert: 3 };
const INFINITE_SHARE = 6;

function scaleOf(gameId: GameId, variant: string): ScoreScale {
  const [top, step] = SCALES[gameId];
  const { difficulty, infiniteUsed } = parseVariant(gameId, variant);
  const share = (difficulty ? DIFFICULTY_SHARE[difficulty] : 1) * (infiniteUsed ? INFINITE_SHARE : 1);
  return { board: `${gameId} ${variant}`, top: top * share, step };
}

interface Board {
  gameId: GameId;
  variant: string;
  type: LeaderboardPeriod;
  today: Date;
}

function inventedRows({ gameId, variant, type, today }: Board): BoardRow[] {
  const scale = scaleOf(gameId, variant);
  const start = startOfPeriod(type, today);
  return inventedNames.flatMap((name) => {
    const best = type === 'all' ? inventedBestScore(name, scale) : inventedScore(name, scale, start, today);
    if (!best) return [];
    const playedAt = best.playedAt < today ? best.playedAt : today;
    return { name, userId: null, value: best.score, playedAt };
  });
}

async function rankedRows({ database }: ServerContext, board: Board): Promise<BoardRow[]> {
  const { gameId, variant, type, today } = board;
  const start = startOfPeriod(type, today);
  const records = await database.documents.search('game-record', { id: gameId });
  const learners = records.flatMap(({ owner, value }) => {
    const best = bestSince(value, variant, start);
    // Runs without points aren't listed.
    return best?.score ? { userId: owner, value: best.score, playedAt: new Date(best.playedAt) } : [];
  });
  return byValue([...inventedRows(board), ...learners]);
}

/** Where the learner did best this week; else the one that they began last, or the game's first. */
function usualVariant(gameId: GameId, record: StoredGameRecord | null, today: Date): string {
  if (!record) return defaultVariant(gameId);
  const sunday = startOfPeriod('weekly', today);
  const [best] = Object.keys(record.scores)
    .flatMap((variant) => {
      const found = bestSince(record, variant, sunday);
      return found ? { variant, score: found.score } : [];
    })
    .toSorted((a, b) => b.score - a.score);
  const { difficulty, mode } = record.last;
  return best?.variant ?? variantOf(gameId, { difficulty, infiniteUsed: mode === 'infinite' });
}

export async function gameLeaderboard(
  context: ServerContext,
  userId: string,
  request: { gameId: GameId; type?: LeaderboardPeriod; variant?: string; limit: number; offset: number },
): Promise<GameLeaderboardResponse> {
  const { gameId, limit, offset } = request;
  const record = await context.database.documents.read(userId, 'game-record', gameId);
  const today = now(userId);
  const variant = request.variant ?? usualVariant(gameId, record, today);
  const type = request.type ?? getGameMeta(gameId).defaultLeaderboardPeriod;
  const ranked = await rankedRows(context, { gameId, variant, type, today });
  const { rows, mine, total, hasMore } = await rankedPage(context, ranked, userId, { limit, offset });
  return {
    gameId,
    type,
    variant,
    periodStart: startOfPeriod(type, today).toISOString(),
    entries: rows.map(({ rank, odId, username, value, playedAt, isMe }) => ({
      rank,
      odId,
      username,
      score: value,
      playedAt: playedAt!.toISOString(),
      isMe,
    })),
    myRank: mine?.rank ?? null,
    myBestScore: mine?.value ?? null,
    totalPlayers: total,
    hasMore,
    nextOffset: hasMore ? offset + rows.length : null,
  };
}

async function overviewOf(context: ServerContext, userId: string, gameId: GameId): Promise<GameOverview> {
  const record = await context.database.documents.read(userId, 'game-record', gameId);
  if (!record) return { gameId, last: null, weeklyBest: null, weeklyRank: null, played: false };
  const today = now(userId);
  const variant = usualVariant(gameId, record, today);
  const ranked = await rankedRows(context, { gameId, variant, type: 'weekly', today });
  const place = ranked.findIndex((row) => row.userId === userId);
  return {
    gameId,
    last: record.last,
    weeklyBest: bestSince(record, variant, startOfPeriod('weekly', today))?.score ?? null,
    weeklyRank: place < 0 ? null : place + 1,
    played: true,
  };
}

export const gamesOverview = async (context: ServerContext, userId: string) => ({
  games: await Promise.all(GAME_IDS.map((gameId) => overviewOf(context, userId, gameId))),
});
