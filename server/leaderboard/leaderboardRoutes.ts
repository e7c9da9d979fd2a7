// The leaderboard of XP: by week, of all time, and of an XP event.
import { Hono } from 'hono';

import { settingsFromEnvironment } from '../../appSettings';
import type {
  XpLeaderboardQuery,
  XpLeaderboardResponse,
} from '../../src/features/games/leaderboard/xpLeaderboard';
import { now } from '../clock';
import type { ServerContext } from '../context';
import { xpOfLearners } from '../learning/learningHours';
import { refusal, textFor } from '../refusal';
import { countOf } from '../requestFields';
import { requireUser } from '../session';
import { inventedNames, inventedTotalXp, inventedXp } from './invented';
import { startOfUtcWeek } from './periods';
import { type BoardRow, byValue, rankedPage } from './rankedPage';

const USUAL_ROWS = 10;
const MOST_ROWS = 50;

const TEXTS = {
  unknownBoard: ['There is no such leaderboard', '没有这个排行榜'],
  anonymous: ['Learner', '学习者'],
} as const;

async function xpRows(
  context: ServerContext,
  xpOf: (name: string) => number,
  since: Date,
  until?: Date,
): Promise<BoardRow[]> {
  const invented = inventedNames.map((name) => ({ name, userId: null, value: xpOf(name) }));
  const learners = await xpOfLearners(context, since, until);
  return byValue([
    ...invented.filter(({ value }) => value > 0),
    ...learners.map(({ userId, xp }) => ({ userId, value: xp })),
  ]);
}

type Board = (context: ServerContext, today: Date) => Promise<BoardRow[]>;

const BOARDS: Record<XpLeaderboardQuery['type'], Board> = {
  async weekly(context, today) {
    const sunday = startOfUtcWeek(today);
    return xpRows(context, (name) => inventedXp(name, sunday, today), sunday);
  },
  async all(context, today) {
    return xpRows(context, (name) => inventedTotalXp(name, today), new Date(0));
  },
  async event(context, today) {
    const { xpEventStart, xpEventEnd } = settingsFromEnvironment();
    const [start, end] = [new Date(xpEventStart ?? ''), new Date(xpEventEnd ?? '')];
    // Also where no event is set.
    if (!(start <= today && start < end)) return [];
    const latest = today < end ? today : end;
    return xpRows(context, (name) => inventedXp(name, start, latest), start, end);
  },
};

export function leaderboardRoutes(context: ServerContext): Hono {
  const routes = new Hono();

  routes.get('/api/leaderboard', async (c) => {
    const user = await requireUser(c, context);
    const { type = '', limit, offset } = c.req.query();
    if (!Object.hasOwn(BOARDS, type)) throw refusal(c, 400, TEXTS.unknownBoard);
    const ranked = await BOARDS[type as XpLeaderboardQuery['type']](context, now(user.id));
    const { rows, mine, hasMore } = await rankedPage(context, ranked, user.id, {
      limit: countOf(limit, USUAL_ROWS, MOST_ROWS),
      offset: countOf(offset, 0),
    });
    const reply: XpLeaderboardResponse = {
      entries: rows.map(({ rank, username, value, isMe }) => ({
        rank,
        username: username ?? textFor(c, TEXTS.anonymous),
        totalXP: value,
        isMe,
      })),
      ...(mine && { myRank: mine.rank, myTotalXP: mine.value }),
      hasMore,
    };
    return c.json(reply);
  });
  return routes;
}
