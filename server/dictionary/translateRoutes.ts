import { Hono } from 'hono';

import type { TranslateLanguage } from '../../src/features/dictionary/types';
import type { ServerContext } from '../context';
import { type Fields, readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { streamJson } from '../streamedReply';
import { requireAiConsent } from '../user/consent';
import { explainTranslation } from './explanations';
import { glossLanguage } from './glosses';
import { untranslatable } from './refusals';
import { translate } from './translate';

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
    await requireUser(c, context);
    const body = await readFields(c);
    const text = textOf(body.text);
    const pair = languagePair(body);
    if (!text || text.length > MAX_TEXT_LENGTH || !pair) {
      throw untranslatable(c);
    }
    const translation = translate(text, pair.from, pair.to);
    return c.json({ success: translation !== '', translation });
  });
  routes.post('/api/dictionary/translate-explain', async (c) => {
    const user = await requireUser(c, context);
    await requireAiConsent(user.id, context);
    const body = await readFields(c);
    const pair = languagePair(body);
    const thai = textOf(pair?.to === 'th' ? body.translation : body.source);
    if (!pair || thai.length > MAX_EXPLAIN_LENGTH) throw untranslatable(c);
    return streamJson(c, explainTranslation(thai, glossLanguage(body.locale)));
  });
  return routes;
}
