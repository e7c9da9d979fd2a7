// The word lists that a learner studies from, and the current one.
import { Hono } from 'hono';

import type { StudyWordListSummary } from '../../src/stores/currentWordListStore';
import type { ServerContext } from '../context';
import { glossLanguage } from '../dictionary/glosses';
import { learnedWords } from '../learning/learnedWords';
import { refusal } from '../refusal';
import { readFields } from '../requestFields';
import { requireUser } from '../session';
import { currentListId, requireList, studiedLists, subscribe } from '../wordLists/library';
import { TEXTS } from '../wordLists/texts';

export function studyListRoutes(context: ServerContext): Hono {
  const routes = new Hono();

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
    const found = await requireList(c, context, user.id, wordListId);
    if (!found.isOwner && !found.isSubscribed) {
      throw refusal(c, 403, TEXTS.notSubscribed, 'CURRENT_WORD_LIST_NOT_SUBSCRIBED');
    }
    if (found.isOwner) await subscribe(context, user.id, found, true);
    await documents.write(user.id, 'current-word-list', found.list.id);
    return c.json({ success: true });
  });
  return routes;
}
