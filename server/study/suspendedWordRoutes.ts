// The words that a learner has learned, and those that they marked as known.
import { type Context, Hono } from 'hono';

import { now } from '../clock';
import type { ServerContext } from '../context';
import { isWordId, wordByGlobalId, wordInTurn } from '../dictionary/guessedWords';
import { unknownWord } from '../dictionary/refusals';
import { masteryLevel, masteryOf, suspendWord, unsuspendWord } from '../learning/learnedWords';
import { isWanted, readLearner } from '../learning/learner';
import { refusal } from '../refusal';
import { countOf, readFields } from '../requestFields';
import { letOthersIn, requireUser } from '../session';
import { toShownWord } from '../wordLists/replies';

const PATH = '/api/study/suspended-words';
const MOST_WORDS_AT_ONCE = 500;
/** So often others get their turn: to write hundreds takes a second or two. */
const WORDS_A_TURN = 10;
const PAGE_SIZE = 20;
const MOST_WORDS_A_PAGE = 100;

const TEXTS = {
  notSuspended: ['This word isn’t marked as mastered', '这个词没有标记为已掌握'],
  badRequest: ['Name up to 500 words', '一次最多 500 个词'],
} as const;

/** Up to 500 texts, else a refusal. */
function readWordIds(c: Context, ids: unknown): string[] {
  const isFine =
    Array.isArray(ids) && ids.length <= MOST_WORDS_AT_ONCE && ids.every((id) => typeof id === 'string');
  if (!isFine) throw refusal(c, 400, TEXTS.badRequest);
  return [...new Set(ids as string[])];
}

export function suspendedWordRoutes(context: ServerContext): Hono {
  const routes = new Hono();

  routes.put(`${PATH}/:wordId`, async (c) => {
    const user = await requireUser(c, context);
    const word = wordByGlobalId(c.req.param('wordId'));
    if (!word) throw unknownWord(c);
    await suspendWord(context, user.id, word.id);
    return c.json({ success: true });
  });

  // Marking keeps what was learned, so an undo and a plain unmark are the same.
  routes.delete(`${PATH}/:wordId`, async (c) => {
    const user = await requireUser(c, context);
    const result = await unsuspendWord(context, user.id, c.req.param('wordId'));
    if (!result) throw refusal(c, 404, TEXTS.notSuspended, 'WORD_NOT_SUSPENDED');
    return c.json(result);
  });

  async function suspendAll(userId: string, ids: string[]) {
    const suspendedAt = now(userId).toISOString();
    const suspendedIds: string[] = [];
    const skippedIds: string[] = [];
    for (const [index, id] of ids.entries()) {
      if (index % WORDS_A_TURN === 0) await letOthersIn();
      if (!isWordId(id)) skippedIds.push(id);
      else if (await suspendWord(context, userId, id, suspendedAt)) suspendedIds.push(id);
    }
    return { suspendedIds, skippedIds, suspendedAt };
  }

  async function undoAll(userId: string, ids: string[]) {
    const restoredIds: string[] = [];
    const deletedIds: string[] = [];
    const skippedIds: string[] = [];
    for (const [index, id] of ids.entries()) {
      if (index % WORDS_A_TURN === 0) await letOthersIn();
      const result = await unsuspendWord(context, userId, id);
      if (!result) skippedIds.push(id);
      else (result.nextReview ? restoredIds : deletedIds).push(id);
    }
    return { restoredIds, deletedIds, skippedIds };
  }

  routes.post(PATH, async (c) => {
    const user = await requireUser(c, context);
    const { action, globalWordIds } = await readFields(c);
    const ids = readWordIds(c, globalWordIds);
    if (action === 'suspend') return c.json(await suspendAll(user.id, ids));
    if (action === 'undo') return c.json(await undoAll(user.id, ids));
    throw refusal(c, 400, TEXTS.badRequest);
  });

  routes.get('/api/study/learned', async (c) => {
    const user = await requireUser(c, context);
    const learner = await readLearner(context, user.id);
    const { filter, page, limit } = c.req.query();
    const size = countOf(limit, PAGE_SIZE, MOST_WORDS_A_PAGE);
    const start = (countOf(page, 1) - 1) * size;
    // The latest first.
    const learned = [...learner.learned].reverse();
    const mastered = learned.filter(([, word]) => masteryLevel(word) === 'mastered');
    const learning = learned.filter(([, word]) => masteryLevel(word) !== 'mastered');
    const matching = filter === 'mastered' ? mastered : filter === 'learning' ? learning : learned;
    const toLearnedEntry = async ([id, progress]: (typeof learned)[number]) => {
      const { globalWord, boundSense } = toShownWord((await wordInTurn(id))!, learner, c.req.url);
      const { suspendedAt, meanings } = progress;
      const studied = globalWord.senses.find(({ id: key }) => meanings[key] && isWanted(learner, id, key));
      return {
        id,
        globalWord: { id, ...globalWord },
        boundSense: studied ? { translations: studied.translations } : boundSense,
        suspendedAt,
        mastery: masteryOf(progress),
      };
    };
    return c.json({
      entries: await Promise.all(matching.slice(start, start + size).map(toLearnedEntry)),
      stats: { total: learned.length, masteredCount: mastered.length },
      pagination: { hasMore: start + size < matching.length },
    });
  });
  return routes;
}
