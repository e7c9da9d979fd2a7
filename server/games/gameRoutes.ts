// The seven games: what a run is dealt and may spend, what it was worth, and who leads.
import { randomInt } from 'node:crypto';

import { type Context, Hono } from 'hono';
import type { z } from 'zod';

import { getGameMeta } from '../../src/features/gameKit/gameRegistry';
import {
  DealRequestSchema,
  type DealResponse,
  GameLeaderboardRequestSchema,
  type LearnedEmpty,
  SettleRequestSchema,
  StartSessionRequestSchema,
  type StartSessionResponse,
  UseAssistRequestSchema,
  type UseAssistResponse,
} from '../../src/features/gameKit/wireSchemas';
import { parseVariant } from '../../src/features/games/leaderboard/variants';
import { allowLargeBody } from '../bodySize';
import { now } from '../clock';
import type { ServerContext } from '../context';
import { glossLanguage } from '../dictionary/glosses';
import { inTurn } from '../inTurn';
import { scriptMastery } from '../learning/scriptMastery';
import { INCOMPLETE, refusal } from '../refusal';
import { readFields } from '../requestFields';
import { requireUser } from '../session';
import { consonantDeal } from './dealConsonants';
import { nextDeal, whyEmpty } from './dealWords';
import { gameLeaderboard, gamesOverview } from './gameBoards';
import { newLedger, spendItem } from './items';
import { keepLast } from './records';
import { InvalidRun } from './replay';
import { hasLapsed, lapseFrom, type StoredRun } from './runs';
import { settleRun } from './settleRun';
import { readWordPool } from './wordPool';

const KIND = 'game-run';
const MAX_SETTLE_MB = 4;
/** Nobody comes back to more. */
const MOST_RUNS = 100;
/** Nobody gets through more: a run can record 15,000 actions, and a batch takes at least thirty. */
const MOST_DEALS = 500;

const TEXTS = {
  badRequest: INCOMPLETE,
  outdated: ['Please update the app to play this game', '请更新应用后再玩这个游戏'],
  notFound: ['This round is no longer there', '这一局已不存在'],
  expired: ['This round was left for more than a day', '这一局搁置超过一天，已失效'],
  closed: ['This round is over', '这一局已经结束'],
  itemLimit: ['You have used all of these in this round', '这一局的次数用完了'],
  invalid: ['This round can’t be scored', '这一局的成绩无法计入'],
} as const;

/** What the schema makes of it, or a refusal to the caller. */
function check<Schema extends z.ZodType>(c: Context, schema: Schema, value: unknown): z.output<Schema> {
  const parsed = schema.safeParse(value);
  if (!parsed.success) throw refusal(c, 400, TEXTS.badRequest, undefined, { issues: parsed.error.issues });
  return parsed.data;
}

type StartRequest = z.output<typeof StartSessionRequestSchema>;

export function gameRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const { documents } = context.database;
  allowLargeBody('/api/games/sessions/*/settle', MAX_SETTLE_MB);

  /** A long run has megabytes, so only the oldest are read, up to the first that somebody may come back to. */
  async function dropOldRuns(userId: string): Promise<void> {
    const ids = await documents.listIds(userId, KIND);
    for (const [index, id] of ids.entries()) {
      const isExcess = index <= ids.length - MOST_RUNS;
      const run = isExcess ? null : await documents.read(userId, KIND, id);
      if (run && !hasLapsed(run, now(userId))) return;
      await documents.remove(userId, KIND, id);
    }
  }

  async function beginRun(
    c: Context,
    userId: string,
    request: StartRequest,
  ): Promise<StoredRun | LearnedEmpty> {
    const { gameId, clientRequestId, mode, source } = request;
    const language = glossLanguage(c.req.header('X-Locale'));
    const startedAt = now(userId);
    const session: StoredRun['session'] = {
      id: clientRequestId,
      gameId,
      difficulty: request.difficulty ?? getGameMeta(gameId).difficulties[0] ?? null,
      mode,
      seed: randomInt(2 ** 32),
      startedAt: startedAt.toISOString(),
      expiresAt: lapseFrom(startedAt),
      items: newLedger(gameId),
    };
    const run: StoredRun = { session, source, language, deals: [], paidRequests: [], paidCards: [] };
    if (gameId === 'consonant-2048') {
      return { ...run, deals: [consonantDeal(await scriptMastery(context, userId, 'initial'))] };
    }
    const pool = await readWordPool(c, context, userId, source, language);
    const dealer = { run, pool, server: c.req.url };
    return whyEmpty(dealer) ?? { ...run, deals: [nextDeal(dealer)!] };
  }

  /** Whether a start asks for this run again because its reply got lost. */
  function isSameStart({ session, source, result }: StoredRun, request: StartRequest): boolean {
    const { gameId, difficulty = session.difficulty, mode } = request;
    const isSameGame =
      session.gameId === gameId && session.difficulty === difficulty && session.mode === mode;
    return !result && isSameGame && JSON.stringify(source) === JSON.stringify(request.source);
  }

  routes.post('/api/games/sessions', async (c) => {
    const user = await requireUser(c, context);
    const request = check(c, StartSessionRequestSchema, await readFields(c));
    if (request.rulesVersion !== getGameMeta(request.gameId).rulesVersion) {
      throw refusal(c, 409, TEXTS.outdated, 'GAME_CLIENT_OUTDATED');
    }
    await dropOldRuns(user.id);
    let empty: LearnedEmpty | null = null;
    // The run has the id of its start, so that a repeated one finds it.
    const run = await documents.update(
      user.id,
      KIND,
      async (stored) => {
        if (stored && isSameStart(stored, request)) return stored;
        const begun = await beginRun(c, user.id, request);
        if ('session' in begun) return begun;
        empty = begun;
        return stored;
      },
      request.clientRequestId,
    );
    if (empty || !run) return c.json({ kind: 'empty', empty: empty! } satisfies StartSessionResponse);
    const { session, deals } = run;
    await keepLast(context, user.id, session.gameId, { difficulty: session.difficulty, mode: session.mode });
    return c.json({ kind: 'started', session, deal: deals[0] } satisfies StartSessionResponse);
  });

  /** Changes a run that is under way, or refuses. What is asked of a run keeps it from lapsing. */
  async function changeRun(
    c: Context,
    userId: string,
    change: (run: StoredRun) => StoredRun | Promise<StoredRun>,
    allowsSettled = false,
  ): Promise<StoredRun> {
    const id = c.req.param('sessionId');
    const changed = await documents.update(
      userId,
      KIND,
      async (run) => {
        if (!run) return null;
        const today = now(userId);
        if (hasLapsed(run, today)) throw refusal(c, 410, TEXTS.expired, 'GAME_SESSION_EXPIRED');
        if (run.result && allowsSettled) return run;
        if (run.result) throw refusal(c, 409, TEXTS.closed, 'GAME_SESSION_CLOSED');
        const next = await change(run);
        return { ...next, session: { ...next.session, expiresAt: lapseFrom(today) } };
      },
      id,
    );
    if (!changed) throw refusal(c, 404, TEXTS.notFound, 'GAME_SESSION_NOT_FOUND');
    return changed;
  }

  routes.post('/api/games/sessions/:sessionId/deal', async (c) => {
    const user = await requireUser(c, context);
    const { batch } = check(c, DealRequestSchema, await readFields(c));
    const run = await changeRun(c, user.id, async (stored) => {
      const { session, source, language, deals } = stored;
      // Its reply got lost, or it skips one.
      if (batch !== deals.length + 1 || session.gameId === 'consonant-2048') return stored;
      if (deals.length >= MOST_DEALS) return stored;
      const pool = await readWordPool(c, context, user.id, source, language);
      const deal = nextDeal({ run: stored, pool, server: c.req.url });
      return deal ? { ...stored, deals: [...deals, deal] } : stored;
    });
    const deal = run.deals[batch - 1];
    const reply: DealResponse = deal
      ? { deal, expiresAt: run.session.expiresAt }
      : { deal: null, exhausted: true };
    return c.json(reply);
  });

  routes.post('/api/games/sessions/:sessionId/assist', async (c) => {
    const user = await requireUser(c, context);
    const request = check(c, UseAssistRequestSchema, await readFields(c));
    const { session } = await changeRun(c, user.id, (run) => {
      const spent = spendItem(run, request);
      if (!spent) throw refusal(c, 409, TEXTS.itemLimit, 'GAME_ITEM_LIMIT');
      return spent;
    });
    const { items, mode, expiresAt } = session;
    return c.json({ items, mode, expiresAt } satisfies UseAssistResponse);
  });

  routes.post('/api/games/sessions/:sessionId/settle', async (c) => {
    const user = await requireUser(c, context);
    const request = check(c, SettleRequestSchema, await readFields(c));
    const settle = async (run: StoredRun): Promise<StoredRun> => {
      const result = await settleRun(context, user.id, run, request);
      return { ...run, result, deals: [] };
    };
    try {
      // To play a long run again takes seconds: one learner's come one after the other.
      const { result } = await inTurn(`settle ${user.id}`, () => changeRun(c, user.id, settle, true));
      return c.json(result);
    } catch (error) {
      if (!(error instanceof InvalidRun)) throw error;
      console.warn(`A run was refused: ${error.message}`);
      throw refusal(c, 400, TEXTS.invalid, 'GAME_RESULT_INVALID');
    }
  });

  routes.get('/api/games/overview', async (c) => {
    const user = await requireUser(c, context);
    return c.json(await gamesOverview(context, user.id));
  });

  routes.get('/api/games/leaderboard', async (c) => {
    const user = await requireUser(c, context);
    const request = check(c, GameLeaderboardRequestSchema, c.req.query());
    const { gameId, variant } = request;
    try {
      if (variant !== undefined) parseVariant(gameId, variant);
    } catch {
      throw refusal(c, 400, TEXTS.badRequest);
    }
    return c.json(await gameLeaderboard(context, user.id, request));
  });
  return routes;
}
