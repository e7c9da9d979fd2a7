import { type Context, Hono } from 'hono';
import { z } from 'zod';

import type { DictionaryLookupResponse, ReverseLookupEntry } from '../../src/features/words/types';
import type { BankWord } from '../content/types';
import { findWord } from '../content/wordBank';
import type { ServerContext } from '../context';
import { askModel } from '../models/askModel';
import { hasAiConsent, requireAiConsent } from '../models/consent';
import { countOf, readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { spokenAddress } from '../speech/spokenAddress';
import { streamJson } from '../streamedReply';
import { typedThai } from '../thai/typedThai';
import { holds, openWordLists } from '../wordLists/wordLists';
import { withMeantOtherwise } from './chineseSearches';
import { toEntry, toSuggestion } from './entries';
import { analyseWord } from './explanations';
import { LANGUAGE_NAMES, translateFreely } from './freeTranslation';
import { glossLanguage, languageOf } from './glosses';
import { findOrGuess, guessWord, isGuessedId } from './guessedWords';
import { completions, nearWords } from './nearWords';
import { missingWord, unknownWord } from './refusals';
import { savingRoutes } from './savingRoutes';
import { thaiThatSounds } from './thaiThatSounds';
import { translateRoutes } from './translateRoutes';
import { typedMeanings } from './typedMeanings';
import { withSoundCompletions, withWordsHeard, wordsHeard } from './wordsThatSound';
import { writeEntry } from './writtenEntries';

const MAX_QUERY_LENGTH = 200;
const MOST_SUGGESTIONS = 20;
const MOST_REVERSE_ENTRIES = 10;

const THAI = /[\u0e00-\u0e7f]/;

const explanation = z.string().max(1000);
const examples = z
  .array(z.object({ thai: z.string().regex(THAI).max(300), translation: z.string().max(300) }))
  .max(5);

const analysisSchema = z.object({
  usage: z.object({ explanation, examples }),
  synonyms: z.object({ words: examples, explanation }),
  culture: explanation,
  personalNote: z.string().max(2000).nullish().describe('Only when there is a note'),
});

export function dictionaryRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const wordLists = openWordLists(context);
  routes.route('/', savingRoutes(context));
  routes.route('/', translateRoutes(context));

  async function entryReply(c: Context, userId: string, word: BankWord): Promise<DictionaryLookupResponse> {
    const [wordBook, ...others] = await wordLists.listsOf(userId);
    const isInWordBook = holds(wordBook, word.id);
    const isSaved = isInWordBook || others.some((list) => holds(list, word.id));
    const isAiResult = isGuessedId(word.id);
    return {
      outcome: 'entry',
      data: toEntry(word, spokenAddress(word.thai, c.req.url)),
      // A guessed entry gets its identifier when it is saved.
      ...((!isAiResult || isSaved) && { globalWordId: word.id }),
      isAiResult,
      source: isAiResult ? 'ai-fallback' : 'dictionary',
      savable: true,
      inMyWordLists: isSaved,
      inVocabularyBook: isInWordBook,
    };
  }

  /** An AI entry that the learner keeps is found like any other word. */
  async function savedGuess(userId: string, thai: string): Promise<BankWord | null> {
    const guess = guessWord(thai);
    if (!guess || !(await wordLists.isInAnyList(userId, guess.id))) return null;
    // It may have been saved while no model could write its entry.
    if (await hasAiConsent(userId, context)) await writeEntry(context, thai);
    return guessWord(thai);
  }

  routes.post('/api/dictionary/lookup-v2', async (c) => {
    const user = await requireUser(c, context);
    const { word, aiFallback, allowTranslate } = await readFields(c);
    const query = typedThai(textOf(word));
    if (!query || query.length > MAX_QUERY_LENGTH) throw missingWord(c);

    const known = findWord(query) ?? (await savedGuess(user.id, query));
    if (known) return c.json(await entryReply(c, user.id, known));
    if (aiFallback === true || allowTranslate === true) {
      await requireAiConsent(c, user.id, context);
      const thai = THAI.test(query)
        ? query
        : (await translateFreely(context, user.id, { text: query, from: languageOf(query), to: 'th' })) ||
          thaiThatSounds(query);
      await writeEntry(context, thai);
      const found = findOrGuess(thai);
      if (!found) throw unknownWord(c);
      return c.json(await entryReply(c, user.id, found));
    }
    const language = glossLanguage(c.req.header('X-Locale'));
    const near = THAI.test(query) ? nearWords(query) : wordsHeard(query);
    const suggestions = near.map((word) => toSuggestion(word, language));
    const reply: DictionaryLookupResponse =
      suggestions.length > 0 ? { outcome: 'suggestions', suggestions } : { outcome: 'not_found' };
    return c.json(reply);
  });

  routes.get('/api/dictionary/suggest', async (c) => {
    await requireUser(c, context);
    const query = typedThai(textOf(c.req.query('q')));
    const limit = countOf(c.req.query('limit'), 10, MOST_SUGGESTIONS);
    const language = glossLanguage(c.req.query('locale'));
    const found = query ? withSoundCompletions(completions(query, language, limit), query, limit) : [];
    return c.json({ data: found.map(({ word, sense }) => toSuggestion(word, language, sense)) });
  });

  routes.post('/api/dictionary/reverse-lookup', async (c) => {
    const user = await requireUser(c, context);
    const { word, locale, aiFallback } = await readFields(c);
    const query = typedThai(textOf(word));
    if (!query || query.length > MAX_QUERY_LENGTH) throw missingWord(c);
    const language = glossLanguage(locale);
    const writtenIn = languageOf(query);

    // Whoever reads Chinese may ask in English and the other way round.
    const found = withWordsHeard(withMeantOtherwise(typedMeanings(query, writtenIn), query), query);
    const entries: ReverseLookupEntry[] = found
      .slice(0, MOST_REVERSE_ENTRIES)
      .map(({ word: match, sense }) => ({ ...toSuggestion(match, language, sense), origin: 'dictionary' }));
    if (aiFallback === true) {
      await requireAiConsent(c, user.id, context);
      const translated = await translateFreely(context, user.id, { text: query, from: writtenIn, to: 'th' });
      const thai = translated || thaiThatSounds(query);
      const guess = found.some(({ word: match }) => match.thai === thai) ? null : guessWord(thai);
      const translation = translated ? query : guess?.senses[0][language];
      if (guess) entries.unshift({ thai, ipa: guess.ipa, translation, origin: 'ai' });
    }
    return c.json({ data: { chinese: query, entries } });
  });

  async function analysisOf(c: Context) {
    const user = await requireUser(c, context);
    await requireAiConsent(c, user.id, context);
    const { word, locale, note } = await readFields(c);
    const known = findOrGuess(textOf(word));
    if (!known) throw unknownWord(c);
    const language = glossLanguage(locale);
    const written = await askModel(context.config.models, {
      task:
        `Tell somebody who reads ${LANGUAGE_NAMES[language]}, in that language, about a Thai word: how it is used, with ` +
        'two or three examples, which words come close, and what to know of the culture. Answer their note, if there is one.',
      data: { word: known.thai, meanings: known.senses.map((sense) => sense[language]), note: textOf(note) },
      schema: analysisSchema,
    });
    if (!written) return analyseWord(known, language, textOf(note));
    return { ...written, personalNote: written.personalNote ?? undefined };
  }
  routes.post('/api/dictionary/analysis-stream', async (c) => streamJson(c, await analysisOf(c)));
  routes.post('/api/dictionary/analysis', async (c) => c.json({ data: await analysisOf(c) }));
  return routes;
}
