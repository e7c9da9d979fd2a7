// Joining and leaving word lists, and the one that a learner studies from.
import { type Context, Hono } from 'hono';

import type { StudyWordListSummary } from '../../src/stores/currentWordListStore';
import type { ServerContext } from '../context';
import { glossLanguage } from '../dictionary/glosses';
import { learnedWords } from '../learning/learnedWords';
import { refusal } from '../refusal';
import { readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { currentListId, findList, studiedLists, subscribe, type VisibleList } from './library';
import { TEXTS } from './texts';

export function subscriptionRoutes(context: ServerContext): Hono {
  const routes = new Hono();

  async function requireList(c: Context, userId: string, id: unknown): Promise<VisibleList> {
    const found = await findList(context, userId, textOf(id));
    if (!found) throw refusal(c, 404, TEXTS.notFound, 'WORD_LIST_NOT_FOUND');
    return found;
  }

  routes.post('/api/word-lists/public', async (c) => {
    const user = await requireUser(c, context);
    const found = await requireList(c, user.id, (await readFields(c)).listId);
    await subscribe(context, user.id, found, true);
    return c.json({ success: true });
  });
  routes.delete('/api/subscriptions', async (c) => {
    const user = await requireUser(c, context);
    const found = await requireList(c, user.id, c.req.query('wordListId'));
    await subscribe(context, user.id, found, false);
    return c.json({ success: true });
  });
  routes.get('/api/subscriptions/impact', async (c) => {
    const user = await requireUser(c, context);
    const { words } = await requireList(c, user.id, c.req.query('wordListId'));
    const learned = await learnedWords(context, user.id);
    return c.json({ learnedCount: words.filter((word) => learned.has(word.globalWordId)).length });
  });

  routes.get('/api/study/word-lists', async (c) => {
    const user = await requireUser(c, context);
    const language = glossLanguage(c.req.header('X-Locale'));
    const [studied, learned] = await Promise.all([
      studiedLists(context, user.id),
      learnedWords(context, user.id),
    ]);
    const items = studied.map(({ list, words }) => ({
      id: list.id,
      name: (language === 'en' ? list.nameEn : list.nameZh) ?? list.name,
      learned: words.filter((word) => learned.has(word.globalWordId)).length,
      total: words.length,
    }));
    const reply: StudyWordListSummary = { currentId: await currentListId(context, user.id, studied), items };
    return c.json(reply);
  });
  routes.put('/api/study/current-word-list', async (c) => {
    const user = await requireUser(c, context);
    const { documents } = context.database;
    const { wordListId } = await readFields(c);
    if (wordListId === null) {
      await documents.remove(user.id, 'current-word-list');
      return c.json({ success: true });
    }
    const found = await requireList(c, user.id, wordListId);
    if (!found.isOwner && !found.isSubscribed) {
      throw refusal(c, 403, TEXTS.notSubscribed, 'CURRENT_WORD_LIST_NOT_SUBSCRIBED');
    }
    if (found.isOwner) await subscribe(context, user.id, found, true);
    await documents.write(user.id, 'current-word-list', found.list.id);
    return c.json({ success: true });
  });
  return routes;
}
