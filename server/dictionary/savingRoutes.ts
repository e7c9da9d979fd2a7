import { Hono } from 'hono';

import type { DictionaryWordListChoice } from '../../src/features/words/types';
import type { ServerContext } from '../context';
import { refusal } from '../refusal';
import { readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { TEXTS } from '../wordLists/texts';
import { holds, openWordLists } from '../wordLists/wordLists';
import { findOrGuess, wordByGlobalId } from './guessedWords';
import { unknownWord } from './refusals';

/** Keeps words in the learner's word book and other lists. */
export function savingRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const wordLists = openWordLists(context);

  routes.post('/api/dictionary/save', async (c) => {
    const user = await requireUser(c, context);
    const { globalWordId, thai } = await readFields(c);
    const word = globalWordId ? wordByGlobalId(textOf(globalWordId)) : findOrGuess(textOf(thai));
    if (!word) throw unknownWord(c);
    const [wordBook] = await wordLists.listsOf(user.id);
    const isNew = await wordLists.setMembership(user.id, wordBook, word.id, true);
    return c.json({ globalWordId: word.id, alreadyExists: !isNew });
  });
  routes.delete('/api/dictionary/save', async (c) => {
    const user = await requireUser(c, context);
    const word = findOrGuess(textOf((await readFields(c)).thai));
    const [wordBook] = await wordLists.listsOf(user.id);
    if (word) await wordLists.setMembership(user.id, wordBook, word.id, false);
    // The app marks a word that another list holds as saved.
    const inMyWordLists = word !== null && (await wordLists.isInAnyList(user.id, word.id));
    return c.json({ success: true, inMyWordLists });
  });

  routes.get('/api/dictionary/word-lists', async (c) => {
    const user = await requireUser(c, context);
    const globalWordId = c.req.query('globalWordId') ?? '';
    const lists: DictionaryWordListChoice[] = (await wordLists.listsOf(user.id)).map((list) => ({
      id: list.id,
      name: list.name,
      wordCount: list.words.length,
      isDefault: list.isDefault,
      containsWord: holds(list, globalWordId),
    }));
    return c.json({ data: { lists } });
  });
  routes.put('/api/dictionary/word-lists', async (c) => {
    const user = await requireUser(c, context);
    const { globalWordId, wordListIds } = await readFields(c);
    const word = wordByGlobalId(textOf(globalWordId));
    if (!word) throw unknownWord(c);
    if (!Array.isArray(wordListIds)) throw refusal(c, 400, TEXTS.notReadable, 'WORD_LISTS_MISSING');
    const lists = await wordLists.listsOf(user.id);
    if (wordListIds.some((id) => !lists.some((list) => list.id === id))) {
      throw refusal(c, 404, TEXTS.notFound, 'WORD_LIST_NOT_FOUND');
    }
    for (const list of lists) {
      await wordLists.setMembership(user.id, list, word.id, wordListIds.includes(list.id));
    }
    return c.json({ data: { inMyWordLists: wordListIds.length > 0 } });
  });
  return routes;
}
