import { type Context, Hono } from 'hono';

import type { ServerContext } from '../context';
import { type GlossLanguage, glossLanguage } from '../dictionary/glosses';
import { problem } from '../problem';
import { refusal } from '../refusal';
import { countOf, type Fields, readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { type ImportEdits, prepareImport, previewImport } from './importWords';
import { requireList } from './library';
import { TEXTS } from './texts';
import { type ListedWord, openWordLists, type OwnDefinition, type StoredWordList } from './wordLists';

const MOST_PREVIEWED_WORDS = 100;
/** In all lists of one learner. Most of their calls read them all while others wait, and so does who opens shared lists. */
const MOST_LISTED_WORDS = 20_000;

function readEdits({ translationOverrides, suppressLineTranslations }: Fields): ImportEdits {
  const given = typeof translationOverrides === 'object' ? Object.entries(translationOverrides ?? {}) : [];
  const overrides: Record<string, OwnDefinition> = {};
  for (const [thai, value] of given as [string, Fields | null][]) {
    const zh = textOf(value?.zh);
    const en = textOf(value?.en);
    if (zh || en) overrides[thai] = zh ? { zh } : { en };
  }
  const suppressed = Array.isArray(suppressLineTranslations) ? suppressLineTranslations.map(textOf) : [];
  return { overrides, suppressed };
}

/** Owners fill their lists from pasted text: first a preview that changes nothing, then batch by batch. */
export function importRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const wordLists = openWordLists(context);

  async function importBatch(
    c: Context,
    userId: string,
    list: StoredWordList,
    body: Fields,
    language: GlossLanguage,
  ) {
    const batch = prepareImport(body.text as string, readEdits(body), language);
    const { entries, parseErrors, enrichErrors, overridesSkipped } = batch;
    if (entries.length === 0) {
      return problem(c, 400, {
        title: language === 'en' ? 'There is no word to import' : '没有可导入的词',
        code: 'NO_VALID_WORDS',
        details: { parseErrors, enrichErrors },
      });
    }
    const others = (await wordLists.listsOf(userId)).filter(({ id }) => id !== list.id);
    const room = others.reduce((left, { words }) => left - words.length, MOST_LISTED_WORDS);
    let imported: ListedWord[] = [];
    let defined: ListedWord[] = [];
    const changed = await wordLists.change(userId, list.id, (stored) => {
      const listed = new Map(stored.words.map((word) => [word.globalWordId, word]));
      imported = entries.filter((entry) => !listed.has(entry.globalWordId));
      if (imported.length > 0 && stored.words.length + imported.length > room) {
        throw refusal(c, 400, TEXTS.listFull, 'WORD_LIST_FULL');
      }
      // A word's translation may stand in a later batch than the word.
      const definitions = new Map(entries.map(({ globalWordId, own }) => [globalWordId, own]));
      const words = stored.words.map((word) => {
        const own = word.own ?? definitions.get(word.globalWordId);
        return own === word.own ? word : { ...word, own };
      });
      defined = [
        ...words.filter((word, index) => word !== stored.words[index]),
        ...imported.filter(({ own }) => own),
      ];
      return imported.length + defined.length > 0 ? { ...stored, words: [...words, ...imported] } : stored;
    });
    if (!changed) throw refusal(c, 404, TEXTS.notFound, 'WORD_LIST_NOT_FOUND');
    return c.json({
      success: true,
      data: {
        imported: imported.length,
        skipped: entries.length - imported.length + batch.repeated,
        overridesApplied: defined.length,
        overridesTruncated: defined.filter(({ own }) => own?.note).length,
        overridesSkipped,
        parseErrors,
        enrichErrors,
      },
    });
  }

  routes.post('/api/word-lists/:id/import', async (c) => {
    const user = await requireUser(c, context);
    const found = await requireList(c, context, user.id, c.req.param('id'));
    if (!found.isOwner) throw refusal(c, 403, TEXTS.notOwner, 'ACCESS_DENIED');
    const body = await readFields(c);
    if (typeof body.text !== 'string') throw refusal(c, 400, TEXTS.notReadable);
    const language = glossLanguage(body.locale);
    if (body.preview !== true) return importBatch(c, user.id, found.list, body, language);
    const page = countOf(body.previewPage, 1);
    const limit = countOf(body.previewLimit, 50, MOST_PREVIEWED_WORDS);
    const preview = await previewImport(body.text, found.list, language, { page, limit });
    return c.json({ success: true, data: preview });
  });
  return routes;
}
