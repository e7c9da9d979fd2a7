import { Hono } from 'hono';
import { z } from 'zod';

import type { TranslateLanguage } from '../../src/features/words/types';
import type { ServerContext } from '../context';
import { askModel } from '../models/askModel';
import { requireAiConsent } from '../models/consent';
import { type Fields, readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { streamJson } from '../streamedReply';
import { explainTranslation } from './explanations';
import { LANGUAGE_NAMES, translateFreely } from './freeTranslation';
import { glossLanguage, languageOf } from './glosses';
import { untranslatable } from './refusals';

const explanationSchema = z.object({
  keyPoints: z.array(z.string().max(400)).min(1).max(6),
  register: z.string().max(400),
  culture: z.string().max(600),
});

const MAX_TEXT_LENGTH = 1000;
/** Of the Thai side, which may be longer than what was translated. */
const MAX_EXPLAIN_LENGTH = 5000;

function isLanguage(value: unknown): value is TranslateLanguage {
  return value === 'zh' || value === 'en' || value === 'th';
}

/** The languages of a translation, or null unless exactly one side is Thai. */
function languagePair({ from, to }: Fields): { from: TranslateLanguage; to: TranslateLanguage } | null {
  return isLanguage(from) && isLanguage(to) && (from === 'th') !== (to === 'th') ? { from, to } : null;
}

export function translateRoutes(context: ServerContext): Hono {
  const routes = new Hono();

  routes.post('/api/dictionary/translate-text', async (c) => {
    const user = await requireUser(c, context);
    const body = await readFields(c);
    const text = textOf(body.text);
    const pair = languagePair(body);
    if (!text || text.length > MAX_TEXT_LENGTH || !pair) {
      throw untranslatable(c);
    }
    // Whoever reads Chinese may write English and the other way round, as in the search.
    const from = pair.from === 'th' ? 'th' : languageOf(text);
    const translation = await translateFreely(context, user.id, { text, from, to: pair.to });
    return c.json({ success: translation !== '', translation });
  });
  routes.post('/api/dictionary/translate-explain', async (c) => {
    const user = await requireUser(c, context);
    await requireAiConsent(c, user.id, context);
    const body = await readFields(c);
    const pair = languagePair(body);
    const thai = textOf(pair?.to === 'th' ? body.translation : body.source);
    if (!pair || thai.length > MAX_EXPLAIN_LENGTH) throw untranslatable(c);
    const language = glossLanguage(body.locale);
    const written = await askModel(context.config.models, {
      task:
        `Explain a translation to somebody who reads ${LANGUAGE_NAMES[language]}, in that language: the two to four ` +
        'Thai words or patterns that matter, to whom one speaks like this, and what to know of the culture. Short.',
      data: { source: textOf(body.source), translation: textOf(body.translation) },
      schema: explanationSchema,
    });
    return streamJson(c, written ?? explainTranslation(thai, language));
  });
  return routes;
}
