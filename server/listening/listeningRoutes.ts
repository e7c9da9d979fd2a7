// What a listening session plays, and how far it came.
import { randomUUID } from 'node:crypto';

import { type Context, Hono } from 'hono';

import type { ListenPreview, ListenQueuePage, ListenSource } from '../../src/features/listening/types';
import type { ServerContext } from '../context';
import { glossLanguage } from '../dictionary/glosses';
import { thaiOfGlobalId } from '../dictionary/guessedWords';
import { readLearner } from '../learning/learner';
import { readSources } from '../learning/wordSources';
import { INCOMPLETE, refusal } from '../refusal';
import { type Fields, readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { shuffled } from '../steadyChance';
import { findList } from '../wordLists/library';
import { countQueues, listeningQueues, windowOf } from './queue';
import { toQueueItem, toUnit } from './units';

/** What is kept of one source of one list, or of all lists together. */
export interface StoredListening {
  /** The word that was played last, until the queue has been played to its end. */
  wordId?: string;
  /** Gives the latest shuffled order. */
  seed?: string;
}

const KIND = 'listening';
const ALL_LISTS = 'all';
const SOURCES: readonly ListenSource[] = ['review', 'new', 'learned', 'all'];
const MOST_UNITS = 20;
const MOST_SECONDS = 60;

const TEXTS = {
  badRequest: INCOMPLETE,
  cursorGone: ['This word is no longer in the playlist', '这个单词已不在播放列表中'],
  unknownWord: ['The dictionary no longer has this word', '词典里已没有这个单词'],
} as const;

const idOf = (scope: string, source: ListenSource) => `${scope}:${source}`;

function readSource(c: Context, source: unknown): ListenSource {
  const found = SOURCES.find((known) => known === source);
  if (!found) throw refusal(c, 400, TEXTS.badRequest);
  return found;
}

/** Up to 20 words with the meanings to play, or a refusal. */
function readItems(c: Context, { items }: Fields): { wordId: string; senseKey: string }[] {
  const isFine = Array.isArray(items) && items.length > 0 && items.length <= MOST_UNITS;
  if (!isFine) throw refusal(c, 400, TEXTS.badRequest);
  return items.map((item) => {
    const wordId = textOf(item?.wordId);
    if (thaiOfGlobalId(wordId) === null) throw refusal(c, 400, TEXTS.unknownWord, 'LISTEN_INVALID_WORD');
    return { wordId, senseKey: textOf(item.senseKey) };
  });
}

export function listeningRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const { documents } = context.database;

  routes.get('/api/listen/queue', async (c) => {
    const user = await requireUser(c, context);
    const { currentWordListId, countsOnly, previewOnly, shuffle, fromStart, afterWordId, beforeWordId } =
      c.req.query();
    const learner = await readLearner(context, user.id);
    const sources = await readSources(c, context, learner, { currentListId: currentWordListId });
    const queues = listeningQueues(learner, sources);
    if (countsOnly) return c.json({ counts: countQueues(queues) });

    const source = readSource(c, c.req.query('source'));
    const id = idOf(currentWordListId || ALL_LISTS, source);
    const hasCursor = Boolean(afterWordId || beforeWordId);
    let stored = await documents.read(user.id, KIND, id);
    if (shuffle && !hasCursor) {
      // A new order each time, which the following windows go on with.
      stored = await documents.update(user.id, KIND, (latest) => ({ ...latest, seed: randomUUID() }), id);
    }
    const inOrder = queues[source]();
    const queue = shuffle ? shuffled(inOrder, stored?.seed ?? '', ({ wordId }) => wordId) : inOrder;
    const window = windowOf(queue, {
      afterWordId: afterWordId || undefined,
      beforeWordId: beforeWordId || undefined,
      placeWordId: shuffle || fromStart ? undefined : stored?.wordId,
    });
    if (!window) throw refusal(c, 404, TEXTS.cursorGone, 'LISTEN_CURSOR_NOT_FOUND');

    const { start, end } = window;
    const language = glossLanguage(c.req.header('X-Locale'));
    const toItem = (word: (typeof queue)[number]) =>
      toQueueItem(learner, word, sources.places.get(word.wordId), language);
    const total = queue.length;
    const resumed = !hasCursor && start > 0;
    if (previewOnly) {
      const preview: ListenPreview = {
        resumed,
        startOrdinal: start + 1,
        total,
        first: total > 0 ? await toItem(queue[start]) : null,
      };
      return c.json(preview);
    }
    const words = queue.slice(start, end);
    const page: ListenQueuePage = {
      items: await Promise.all(words.map(toItem)),
      startOrdinal: start + 1,
      total,
      hasPrevious: start > 0,
      prevBeforeWordId: start > 0 ? (words.at(0)?.wordId ?? null) : null,
      hasMore: end < total,
      nextAfterWordId: end < total ? (words.at(-1)?.wordId ?? null) : null,
      resumed,
    };
    return c.json(page);
  });

  routes.post('/api/listen/units', async (c) => {
    const user = await requireUser(c, context);
    const items = readItems(c, await readFields(c));
    const learner = await readLearner(context, user.id);
    const language = glossLanguage(c.req.header('X-Locale'));
    const units = await Promise.all(
      items.map(({ wordId, senseKey }) => toUnit(learner, wordId, senseKey, language, c.req.url)),
    );
    return c.json({ units: units.filter((unit) => unit !== null) });
  });

  routes.post('/api/listen/progress', async (c) => {
    const user = await requireUser(c, context);
    const { scope, source: named, seconds, current, completed } = await readFields(c);
    const source = readSource(c, named);
    const isKnownScope = scope === ALL_LISTS || (await findList(context, user.id, textOf(scope))) !== null;
    const areSecondsFine =
      Number.isInteger(seconds) && Number(seconds) >= 0 && Number(seconds) <= MOST_SECONDS;
    if (!isKnownScope || !areSecondsFine) throw refusal(c, 400, TEXTS.badRequest);
    const wordId = current ? textOf((current as Fields).wordId) : null;
    if (wordId !== null && thaiOfGlobalId(wordId) === null) throw refusal(c, 400, TEXTS.unknownWord);
    if (wordId !== null || completed === true) {
      await documents.update(
        user.id,
        KIND,
        (stored) => ({ ...stored, wordId: completed === true ? undefined : (wordId ?? undefined) }),
        idOf(textOf(scope), source),
      );
    }
    return c.json({ success: true });
  });

  return routes;
}
