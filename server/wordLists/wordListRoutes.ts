import { type Context, Hono } from 'hono';

import type { WordList } from '../../src/features/wordLists/types';
import type { StudyWordLists } from '../../src/stores/currentWordListStore';
import type { DailyWordUsage } from '../../src/stores/dailyWordUsage';
import type { ServerContext } from '../context';
import { problem } from '../problem';
import { readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { openWordLists, type StoredWordList } from './wordLists';

const MAX_NAME_LENGTH = 100;
const MAX_DESCRIPTION_LENGTH = 500;

/** A list of the learner's own, as replies give it. */
function toWordList(list: StoredWordList): WordList {
  const { id, name, nameZh, nameEn, description, isPublic, words } = list;
  return {
    id,
    name,
    nameZh,
    nameEn,
    description,
    isPublic,
    isOfficial: false,
    isOwner: true,
    isSubscribed: true,
    wordCount: words.length,
    learnedCount: 0,
    dueReviewCount: 0,
  };
}

function refuse(c: Context, text: string): Response {
  return problem(c, 400, { title: text, error: text });
}

export function wordListRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const wordLists = openWordLists(context);

  routes.post('/api/word-lists', async (c) => {
    const user = await requireUser(c, context);
    const body = await readFields(c);
    const name = textOf(body.name);
    const description = textOf(body.description);
    if (!name) return refuse(c, 'The word list needs a name');
    if (name.length > MAX_NAME_LENGTH) return refuse(c, 'The name is too long');
    if (description.length > MAX_DESCRIPTION_LENGTH) return refuse(c, 'The description is too long');
    const list = await wordLists.create(user.id, {
      name,
      nameZh: body.inputLocale === 'en' ? null : name,
      nameEn: body.inputLocale === 'en' ? name : null,
      description: description || null,
      isPublic: body.isPublic === true,
    });
    return c.json({ data: toWordList(list) });
  });

  // Nothing can be studied here yet: no list is the current one, and no word was learned.
  routes.get('/api/study/word-lists', async (c) => {
    const user = await requireUser(c, context);
    const lists = await wordLists.listsOf(user.id);
    const items = lists.map(({ id, name, words }) => ({ id, name, learned: 0, total: words.length }));
    const reply: StudyWordLists = { currentId: null, items };
    return c.json(reply);
  });
  routes.get('/api/study/daily-usage', async (c) => {
    await requireUser(c, context);
    const reply: DailyWordUsage = { learnedToday: 0 };
    return c.json(reply);
  });
  return routes;
}
