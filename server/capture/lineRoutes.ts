import { Hono } from 'hono';
import { z } from 'zod';

import type { LensSentenceResult, WordBrief } from '../../src/features/capture/types';
import { findWord } from '../content/wordBank';
import type { ServerContext } from '../context';
import { type GlossLanguage, glossLanguage } from '../dictionary/glosses';
import { askModel } from '../models/askModel';
import { requireAiConsent } from '../models/consent';
import { refusal } from '../refusal';
import { readFields, textOf } from '../requestFields';
import { requireUser } from '../session';
import { segmentThai } from '../speech/segmentThai';
import { transcribeWord } from '../speech/transcribe';
import { typedThai } from '../thai/typedThai';
import { spellOut, translateLine } from './signs';
import { TEXTS } from './texts';

const MAX_LINE_LENGTH = 1000;
const MAX_WORD_LENGTH = 100;
const MOST_WORDS = 50;

const meaning = z.string().trim().min(1).max(3000);
const lineSchema = z.object({
  translation: z.object({ en: meaning, zh: meaning }),
  words: z.array(z.object({ thai: z.string(), en: z.string().max(100), zh: z.string().max(100) })),
});

/** Empty for a word that the bank lacks. */
function gloss(thai: string): { zh: string; en: string } {
  const { zh, en } = findWord(thai)?.senses[0] ?? { zh: '', en: '' };
  return { zh, en };
}

function briefOf(text: string, language: GlossLanguage): WordBrief {
  const thai = typedThai(text);
  const word = findWord(thai);
  return word
    ? { ipa: word.ipa, translation: word.senses[0][language], inDictionary: true }
    : { ipa: transcribeWord(thai, false).ipa || null, translation: null, inDictionary: false };
}

const isWord = (value: unknown): value is string =>
  typeof value === 'string' && value.length > 0 && value.length <= MAX_WORD_LENGTH;

/** Explains the lines of a photographed text. */
export function lineRoutes(context: ServerContext): Hono {
  const routes = new Hono();

  routes.post('/api/lens/sentence', async (c) => {
    const user = await requireUser(c, context);
    await requireAiConsent(c, user.id, context);
    const line = typedThai(textOf((await readFields(c)).text));
    if (!line || line.length > MAX_LINE_LENGTH) throw refusal(c, 400, TEXTS.notReadable);
    const text = spellOut(line);
    // The signs that repeat or shorten a word are nothing to look up.
    const tokens = segmentThai(text.replace(/ฯลฯ|[ๆฯ]/g, ' ')).map((token) => token.text);
    const glosses = tokens.map(gloss);
    const written = await askModel(context.config.models, {
      task:
        'Translate a line from a photographed Thai sign, menu or page into English ("en") and Simplified Chinese ("zh"), ' +
        'and say what each of the unknown words means in it.',
      data: {
        line: text,
        unknownWords: tokens.filter((token, at) => /[ก-ฮ]/.test(token) && !glosses[at].en),
      },
      schema: lineSchema,
    });
    for (const { thai, en, zh } of written?.words ?? []) {
      tokens.forEach((token, at) => token === thai && !glosses[at].en && (glosses[at] = { zh, en }));
    }
    const translation = written?.translation ?? {
      zh: translateLine(text, 'zh'),
      en: translateLine(text, 'en'),
    };
    if (!translation.zh || !translation.en) throw refusal(c, 422, TEXTS.unknownLine);
    const reply: LensSentenceResult = { translation, tokens, glosses };
    return c.json(reply);
  });

  routes.post('/api/dictionary/batch', async (c) => {
    await requireUser(c, context);
    const { words } = await readFields(c);
    if (!Array.isArray(words) || words.length > MOST_WORDS || !words.every(isWord)) {
      throw refusal(c, 400, TEXTS.notReadable);
    }
    const language = glossLanguage(c.req.header('X-Locale'));
    return c.json({ entries: Object.fromEntries(words.map((word) => [word, briefOf(word, language)])) });
  });
  return routes;
}
