import { type Context, Hono } from 'hono';

import type {
  DictionaryLookupResponse,
  DictionaryWordListChoice,
  ReverseLookupEntry,
} from '../../src/features/dictionary/types';
import type { BankWord } from '../content/types';
import type { ServerContext } from '../context';
import { findWord } from '../content/wordBank';
import { problem } from '../problem';
import { requireUser } from '../session';
import { streamJson } from '../streamedReply';
import { requireAiConsent } from '../user/consent';
import { holds, openWordLists } from '../wordLists/wordLists';
import { toEntry, toSuggestion } from './entries';
import { analyseWord, explainTranslation } from './explanations';
import { glossLanguage, wordsMeaning } from './glosses';
import { guessWord, isGuessedId, wordByGlobalId } from './guessedWords';
import { completions, nearWords } from './nearWords';
import { type Language, translate } from './translate';

const MAX_QUERY_LENGTH = 200;
const MAX_TRANSLATE_LENGTH = 1000;
const MOST_SUGGESTIONS = 20;
const MOST_REVERSE_ENTRIES = 10;

const THAI = /[\u0e00-\u0e7f]/;

type Body = Record<string, unknown>;

function textOf(value: unknown): string {
  return typeof value === 'string' ? value.normalize('NFC').trim() : '';
}

function refuse(c: Context, title: string, code: string): Response {
  return problem(c, 400, { title, code });
}

function unknownWord(c: Context): Response {
  return problem(c, 404, { title: 'This word is not in the dictionary', code: 'WORD_NOT_FOUND' });
}

function isLanguage(value: unknown): value is Language {
  return value === 'zh' || value === 'en' || value === 'th';
}

/** The languages of a translation, or null unless exactly one side is Thai. */
function languagePair({ from, to }: Body): { from: Language; to: Language } | null {
  return isLanguage(from) && isLanguage(to) && (from === 'th') !== (to === 'th') ? { from, to } : null;
}

function spokenAddress(c: Context, thai: string): string {
  return new URL(`/media/tts/${Buffer.from(thai, 'utf8').toString('base64url')}.mp3`, c.req.url).href;
}

export function dictionaryRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const wordLists = openWordLists(context);

  async function entryReply(c: Context, userId: string, word: BankWord): Promise<DictionaryLookupResponse> {
    const isSaved = await wordLists.isInAnyList(userId, word.id);
    const isAiResult = isGuessedId(word.id);
    return {
      outcome: 'entry',
      data: toEntry(word, spokenAddress(c, word.thai)),
      // A guessed entry gets its identifier when it is saved.
      ...((!isAiResult || isSaved) && { globalWordId: word.id }),
      isAiResult,
      source: isAiResult ? 'ai-fallback' : 'dictionary',
      savable: true,
      inMyWordLists: isSaved,
      inVocabularyBook: isSaved,
    };
  }

  routes.post('/api/dictionary/lookup-v2', async (c) => {
    const user = await requireUser(c, context);
    const { word, aiFallback, allowTranslate } = await c.req.json<Body>();
    const query = textOf(word);
    if (!query || query.length > MAX_QUERY_LENGTH) return refuse(c, 'Enter a word', 'WORD_MISSING');

    const known = findWord(query);
    if (known) return c.json(await entryReply(c, user.id, known));
    if (aiFallback === true || allowTranslate === true) {
      await requireAiConsent(user.id, context);
      const from = /[\u3400-\u9fff]/.test(query) ? 'zh' : 'en';
      const thai = THAI.test(query) ? query : translate(query, from, 'th');
      const found = findWord(thai) ?? guessWord(thai);
      return found ? c.json(await entryReply(c, user.id, found)) : unknownWord(c);
    }
    const language = glossLanguage(c.req.header('X-Locale'));
    const suggestions = nearWords(query).map((near) => toSuggestion(near, language));
    const reply: DictionaryLookupResponse =
      suggestions.length > 0 ? { outcome: 'suggestions', suggestions } : { outcome: 'not_found' };
    return c.json(reply);
  });

  routes.get('/api/dictionary/suggest', async (c) => {
    await requireUser(c, context);
    const query = textOf(c.req.query('q'));
    const limit = Math.min(Number(c.req.query('limit')) || 10, MOST_SUGGESTIONS);
    const language = glossLanguage(c.req.query('locale'));
    const found = query ? completions(query, language, limit) : [];
    return c.json({ data: found.map((word) => toSuggestion(word, language)) });
  });

  routes.post('/api/dictionary/reverse-lookup', async (c) => {
    const user = await requireUser(c, context);
    const { word, locale, aiFallback } = await c.req.json<Body>();
    const query = textOf(word);
    if (!query || query.length > MAX_QUERY_LENGTH) return refuse(c, 'Enter a word', 'WORD_MISSING');
    const language = glossLanguage(locale);
    const writtenIn = /[\u3400-\u9fff]/.test(query) ? 'zh' : 'en';

    // Whoever reads Chinese may ask in English and the other way round.
    const exact = wordsMeaning(query, writtenIn);
    const found = exact.length > 0 ? exact : completions(query, writtenIn, MOST_REVERSE_ENTRIES);
    const entries: ReverseLookupEntry[] = found
      .slice(0, MOST_REVERSE_ENTRIES)
      .map((match) => ({ ...toSuggestion(match, language), origin: 'dictionary' }));
    if (aiFallback === true) {
      await requireAiConsent(user.id, context);
      const thai = translate(query, writtenIn, 'th');
      const guess = found.some((match) => match.thai === thai) ? null : guessWord(thai);
      if (guess) entries.unshift({ thai, ipa: guess.ipa, translation: query, origin: 'ai' });
    }
    return c.json({ data: { chinese: query, entries } });
  });

  async function analysisOf(c: Context) {
    const user = await requireUser(c, context);
    await requireAiConsent(user.id, context);
    const { word, locale, note } = await c.req.json<Body>();
    const known = findWord(textOf(word)) ?? guessWord(textOf(word));
    return known && analyseWord(known, glossLanguage(locale), textOf(note));
  }
  routes.post('/api/dictionary/analysis-stream', async (c) => {
    const analysis = await analysisOf(c);
    return analysis ? streamJson(c, analysis) : unknownWord(c);
  });
  routes.post('/api/dictionary/analysis', async (c) => {
    const analysis = await analysisOf(c);
    return analysis ? c.json({ data: analysis }) : unknownWord(c);
  });

  routes.post('/api/dictionary/save', async (c) => {
    const user = await requireUser(c, context);
    const { globalWordId, thai } = await c.req.json<Body>();
    const word = globalWordId
      ? wordByGlobalId(textOf(globalWordId))
      : (findWord(textOf(thai)) ?? guessWord(textOf(thai)));
    if (!word) return unknownWord(c);
    const [wordBook] = await wordLists.listsOf(user.id);
    const isNew = await wordLists.setMembership(user.id, wordBook, word.id, true);
    return c.json({ globalWordId: word.id, alreadyExists: !isNew });
  });
  routes.delete('/api/dictionary/save', async (c) => {
    const user = await requireUser(c, context);
    const thai = textOf((await c.req.json<Body>()).thai);
    const word = findWord(thai) ?? guessWord(thai);
    const [wordBook] = await wordLists.listsOf(user.id);
    if (word) await wordLists.setMembership(user.id, wordBook, word.id, false);
    return c.json({ success: true });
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
    const { globalWordId, wordListIds } = await c.req.json<Body>();
    const word = wordByGlobalId(textOf(globalWordId));
    if (!word) return unknownWord(c);
    if (!Array.isArray(wordListIds)) return refuse(c, 'The word lists are missing', 'WORD_LISTS_MISSING');
    const lists = await wordLists.listsOf(user.id);
    if (wordListIds.some((id) => !lists.some((list) => list.id === id))) {
      return problem(c, 404, { title: 'This word list no longer exists', code: 'WORD_LIST_NOT_FOUND' });
    }
    for (const list of lists) {
      await wordLists.setMembership(user.id, list, word.id, wordListIds.includes(list.id));
    }
    return c.json({ data: { inMyWordLists: wordListIds.length > 0 } });
  });

  routes.post('/api/dictionary/translate-text', async (c) => {
    await requireUser(c, context);
    const body = await c.req.json<Body>();
    const text = textOf(body.text);
    const pair = languagePair(body);
    if (!text || text.length > MAX_TRANSLATE_LENGTH || !pair) {
      return refuse(c, 'This text cannot be translated', 'TRANSLATE_REQUEST_INVALID');
    }
    const translation = translate(text, pair.from, pair.to);
    return c.json({ success: translation !== '', translation });
  });
  routes.post('/api/dictionary/translate-explain', async (c) => {
    const user = await requireUser(c, context);
    await requireAiConsent(user.id, context);
    const body = await c.req.json<Body>();
    const pair = languagePair(body);
    if (!pair) return refuse(c, 'This text cannot be explained', 'TRANSLATE_REQUEST_INVALID');
    const thai = textOf(pair.to === 'th' ? body.translation : body.source);
    return streamJson(c, explainTranslation(thai, glossLanguage(body.locale)));
  });
  return routes;
}
