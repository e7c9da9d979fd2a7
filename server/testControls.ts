import { type Context, Hono, type MiddlewareHandler } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

import { lastCodeFor } from './accounts/outbox';
import { type AccountUser, openSession } from './accounts/users';
import { setNow } from './clock';
import { words } from './content/wordBank';
import type { ServerContext } from './context';
import { finishUnits } from './course/progress';
import { learnWords } from './learning/learnedWords';
import { addToHour } from './learning/learningHours';
import { fitsPath } from './pathPattern';
import { problem } from './problem';
import { readFields } from './requestFields';
import { currentUser, requireUser } from './session';
import { wishReplies } from './tutor/streamReply';

export interface Fault {
  /** A path, in which "*" stands for anything. */
  path: string;
  method?: string;
  /** Without a status the reply is only delayed. */
  status?: number;
  code?: string;
  detail?: string;
  delayMs?: number;
  /** Every reply until reset; else the next one only. */
  always?: boolean;
}

/** Names the journey that a request belongs to. Journeys run side by side, and each has faults of its own. */
export const JOURNEY_HEADER = 'X-Test-Journey';

interface SetFault extends Fault {
  /** Whose requests fail; everybody's when the fault was set without a name. */
  journey?: string;
}

let faults: SetFault[] = [];

/** By learner. */
const silentWords = new Map<string, string[]>();

const journeyOf = (c: Context) => c.req.header(JOURNEY_HEADER);

function matches(fault: SetFault, c: Context): boolean {
  const { method, path } = c.req;
  if (fault.journey && fault.journey !== journeyOf(c)) return false;
  if (fault.method && fault.method !== method) return false;
  return fitsPath(fault.path, path);
}

/** What tests need and nobody else may have. Mounted only when the server is started for tests. */
export function testControlRoutes(context: ServerContext): Hono {
  const routes = new Hono();

  // Signs somebody new in. The way through a password takes the server most of a second for hashing.
  routes.post('/api/test/session', async (c) => {
    const { name, email } = await readFields(c);
    const { internalAdapter } = await context.auth.$context;
    const newUser = { name: String(name), email: String(email), emailVerified: true };
    const user = await internalAdapter.createUser(newUser, { method: 'email' });
    return c.json(await openSession(c, context, user as unknown as AccountUser));
  });
  // Sets the date at which the signed-in learner studies.
  routes.post('/api/test/date', async (c) => {
    const user = await requireUser(c, context);
    const date = new Date(String((await readFields(c)).date));
    if (Number.isNaN(date.getTime())) return problem(c, 400, { title: 'This is no date' });
    setNow(user.id, date);
    return c.json({ date });
  });
  // Finishes units of the course for the signed-in learner, or the first lessons of the last one:
  // {units: ['LEVEL_0_UNIT_1', 'LEVEL_0_UNIT_2'], lessonsOfLast: 1}
  routes.post('/api/test/course', async (c) => {
    const user = await requireUser(c, context);
    const { units, lessonsOfLast } = await readFields(c);
    return c.json(
      await finishUnits(context, user.id, units as string[], lessonsOfLast as number | undefined),
    );
  });
  // The signed-in learner has learned the first words of the bank: {count: 30}
  routes.post('/api/test/learned-words', async (c) => {
    const user = await requireUser(c, context);
    const { count } = await readFields(c);
    const ids = words.slice(0, Number(count)).map((word) => word.id);
    return c.json({ learned: await learnWords(context, user.id, ids) });
  });
  // The signed-in learner earns XP, for a place on the leaderboard: {xp: 100}
  routes.post('/api/test/xp', async (c) => {
    const user = await requireUser(c, context);
    const xp = Number((await readFields(c)).xp);
    await addToHour(context, user.id, { xp });
    return c.json({ xp });
  });
  // How Tiko's next replies to the signed-in learner go: {pauseMs: 500, failingTool: 'lookupVocab', breaksOff: true}
  routes.post('/api/test/tutor-replies', async (c) => {
    const user = await requireUser(c, context);
    const wished = await readFields(c);
    wishReplies(user.id, wished);
    return c.json(wished);
  });
  // Words that can't be listened to: {wordIds: ['w-nam']}
  routes.post('/api/test/silent-words', async (c) => {
    const user = await requireUser(c, context);
    const { wordIds } = await readFields(c);
    silentWords.set(user.id, wordIds as string[]);
    return c.json({ wordIds });
  });
  routes.use('/api/listen/units', async (c, next) => {
    await next();
    const silent = silentWords.get((await currentUser(c, context))?.id ?? '');
    if (!silent || !c.res.ok) return;
    const { units } = (await c.res.json()) as { units: { wordId: string }[] };
    c.res = Response.json({ units: units.filter(({ wordId }) => !silent.includes(wordId)) });
  });
  routes.get('/api/test/last-otp', (c) => {
    const code = lastCodeFor(c.req.query('to') ?? '');
    return code ? c.json({ code }) : problem(c, 404, { title: 'No code was sent there' });
  });
  routes.post('/api/test/faults', async (c) => {
    faults.push({ ...(await c.req.json<Fault>()), journey: journeyOf(c) });
    return c.json({ faults });
  });
  routes.delete('/api/test/faults', (c) => {
    const journey = journeyOf(c);
    faults = faults.filter((fault) => journey !== undefined && fault.journey !== journey);
    return c.json({ faults });
  });
  return routes;
}

export const injectFaults: MiddlewareHandler = async (c, next) => {
  const fault = faults.find((candidate) => matches(candidate, c));
  if (!fault) return next();
  if (!fault.always) faults = faults.filter((other) => other !== fault);
  if (fault.delayMs) await new Promise((resolve) => setTimeout(resolve, fault.delayMs));
  if (!fault.status) return next();
  const { status, code, detail } = fault;
  return problem(c, status as ContentfulStatusCode, {
    title: `Test fault ${status}`,
    message: detail,
    detail,
    code,
    serverTime: Date.now(),
  });
};
