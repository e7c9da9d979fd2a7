import { type Context, Hono } from 'hono';

import type { ServerContext } from '../context';
import { includesTyped } from '../dictionary/chineseScripts';
import { glossLanguage } from '../dictionary/glosses';
import { wordByGlobalId } from '../dictionary/guessedWords';
import { bothLanguages, type Learner, readLearner } from '../learning/learner';
import { refusal } from '../refusal';
import { countOf, readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { exportText } from './exportText';
import { importRoutes } from './importRoutes';
import {
  endSubscriptions,
  findList,
  hasSubscribers,
  listsOfLearner,
  listsOfTheApp,
  requireList,
  sharedLists,
} from './library';
import { entryPage, MASTERY_FILTERS, matchesSearch, toSharedWordList, toWordList } from './replies';
import { subscriptionRoutes } from './subscriptionRoutes';
import { TEXTS } from './texts';
import { openWordLists, type StoredWordList, WORD_BOOK_NAME } from './wordLists';

const MAX_NAME_LENGTH = 100;
const MAX_DESCRIPTION_LENGTH = 500;
const MOST_SHARED_LISTS = 48;
const MOST_FOUND_WORDS = 100;
const MOST_ENTRIES_A_PAGE = 1000;

const WORD_BOOK_NAMES = [WORD_BOOK_NAME, '生詞本'];

function readName(c: Context, typed: unknown, inputLocale: unknown) {
  const name = textOf(typed);
  if (!name) throw refusal(c, 400, TEXTS.nameMissing);
  if (name.length > MAX_NAME_LENGTH) throw refusal(c, 400, TEXTS.nameTooLong);
  const isEnglish = inputLocale === 'en';
  return { name, nameZh: isEnglish ? null : name, nameEn: isEnglish ? name : null };
}

export function wordListRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const wordLists = openWordLists(context);

  /** Only owners change a list, and nobody the word book's name, visibility or existence. */
  async function requireOwnList(c: Context, userId: string): Promise<StoredWordList> {
    const { list, isOwner } = await requireList(c, context, userId, c.req.param('id'));
    if (!isOwner) throw refusal(c, 403, TEXTS.notOwner, 'ACCESS_DENIED');
    if (list.isDefault) throw refusal(c, 400, TEXTS.wordBook, 'WORD_BOOK');
    return list;
  }

  routes.get('/api/word-lists', async (c) => {
    const user = await requireUser(c, context);
    const learner = await readLearner(context, user.id);
    const lists = await listsOfLearner(context, user.id);
    const data = lists.map((found) =>
      found.isOwner ? toWordList(found, learner) : toSharedWordList(context, found, learner),
    );
    return c.json({ data: await Promise.all(data) });
  });

  routes.post('/api/word-lists', async (c) => {
    const user = await requireUser(c, context);
    const body = await readFields(c);
    const names = readName(c, body.name, body.inputLocale);
    const description = textOf(body.description);
    if (description.length > MAX_DESCRIPTION_LENGTH) throw refusal(c, 400, TEXTS.descriptionTooLong);
    const [wordBook] = await wordLists.listsOf(user.id);
    // Whoever asks for a word book has one already.
    const list = WORD_BOOK_NAMES.includes(names.name)
      ? wordBook
      : await wordLists.create(user.id, {
          ...names,
          description: description || null,
          isPublic: body.isPublic === true,
        });
    const found = (await findList(context, user.id, list.id))!;
    return c.json({ data: toWordList(found, await readLearner(context, user.id)) });
  });

  async function communityLists(c: Context, learner: Learner) {
    const query = textOf(c.req.query('search'));
    const lists = await sharedLists(context, learner.id);
    const matching = lists.filter(({ list }) => {
      const { name, nameZh, nameEn, description, descriptionZh, descriptionEn } = list;
      const texts = [name, nameZh, nameEn, description, descriptionZh, descriptionEn];
      return texts.some((text) => text && includesTyped(text, query));
    });
    if (c.req.query('sortBy') === 'wordCount') matching.sort((a, b) => b.words.length - a.words.length);
    const limit = countOf(c.req.query('limit'), MOST_SHARED_LISTS, MOST_SHARED_LISTS);
    const start = (countOf(c.req.query('page'), 1) - 1) * limit;
    return matching.slice(start, start + limit);
  }

  routes.get('/api/word-lists/public', async (c) => {
    const user = await requireUser(c, context);
    const learner = await readLearner(context, user.id);
    if (c.req.query('tab') === 'community') {
      const lists = await communityLists(c, learner);
      return c.json({
        data: await Promise.all(lists.map((found) => toSharedWordList(context, found, learner))),
      });
    }
    const official = await listsOfTheApp(context, user.id);
    return c.json({ data: official.map((found) => toWordList(found, learner)) });
  });

  routes.get('/api/word-lists/search', async (c) => {
    const user = await requireUser(c, context);
    const query = textOf(c.req.query('search'));
    const found = new Map<string, { wordLists: object[] }>();
    for (const { list, words } of query ? await listsOfLearner(context, user.id) : []) {
      const { id, name, nameZh, nameEn } = list;
      const inList = { id, name, nameZh, nameEn };
      for (const entry of words) {
        const known = found.get(entry.globalWordId);
        known?.wordLists.push(inList);
        if (known || found.size === MOST_FOUND_WORDS || !(await matchesSearch(entry, query))) continue;
        const word = wordByGlobalId(entry.globalWordId);
        if (!word) continue;
        const { thai, ipa, senses } = word;
        const { zh, en } = entry.own ? bothLanguages(entry.own) : senses[0];
        const shown = { globalWordId: word.id, thai, ipa, translations: { zh, en } };
        found.set(word.id, { ...shown, wordLists: [inList] });
      }
    }
    return c.json({ data: [...found.values()] });
  });

  routes.route('/', subscriptionRoutes(context));
  routes.route('/', importRoutes(context));

  routes.get('/api/word-lists/:id', async (c) => {
    const user = await requireUser(c, context);
    const found = await requireList(c, context, user.id, c.req.param('id'));
    if (c.req.query('format') === 'text') {
      return c.text(await exportText(found.words, glossLanguage(c.req.query('locale'))));
    }
    const learner = await readLearner(context, user.id);
    const list = await toSharedWordList(context, found, learner);
    if (c.req.query('includeWords') !== 'true') return c.json({ data: list });
    const page = {
      page: countOf(c.req.query('page'), 1),
      limit: countOf(c.req.query('limit'), 50, MOST_ENTRIES_A_PAGE),
      filter: MASTERY_FILTERS.find((filter) => filter === c.req.query('masteryFilter')),
      search: textOf(c.req.query('search')),
    };
    return c.json({ data: { ...list, words: await entryPage(found, learner, page, c.req.url) } });
  });

  routes.put('/api/word-lists/:id', async (c) => {
    const user = await requireUser(c, context);
    const list = await requireOwnList(c, user.id);
    const { isPublic, name, inputLocale } = await readFields(c);
    const changes = typeof isPublic === 'boolean' ? { isPublic } : readName(c, name, inputLocale);
    if ('name' in changes && WORD_BOOK_NAMES.includes(changes.name)) throw refusal(c, 400, TEXTS.nameTaken);
    const changed = await wordLists.change(user.id, list.id, (stored) => ({ ...stored, ...changes }));
    if (!changed) throw refusal(c, 404, TEXTS.notFound, 'WORD_LIST_NOT_FOUND');
    if (isPublic === false) await endSubscriptions(context, list.id);
    return c.json({ data: { name: changed.name, nameZh: changed.nameZh, nameEn: changed.nameEn } });
  });

  routes.delete('/api/word-lists/:id', async (c) => {
    const user = await requireUser(c, context);
    const list = await requireOwnList(c, user.id);
    if (await hasSubscribers(context, list.id))
      throw refusal(c, 409, TEXTS.hasSubscribers, 'HAS_SUBSCRIBERS');
    await wordLists.remove(user.id, list.id);
    return c.json({ success: true });
  });

  routes.delete('/api/word-lists/:id/entries/:entryId', async (c) => {
    const user = await requireUser(c, context);
    const { list, isOwner } = await requireList(c, context, user.id, c.req.param('id'));
    if (!isOwner) throw refusal(c, 403, TEXTS.notOwner, 'ACCESS_DENIED');
    await wordLists.change(user.id, list.id, (stored) => ({
      ...stored,
      words: stored.words.filter((word) => word.id !== c.req.param('entryId')),
    }));
    return c.json({ success: true });
  });
  return routes;
}
