// Entries that a model wrote for words which the bank lacks. Each is kept for all, so it is written from the word alone, and
// anew when somebody reports a fault in it. What they say of it stays out: it would speak to all others.
import { z } from 'zod';

import type { BankWord } from '../content/types';
import { findWord } from '../content/wordBank';
import type { ServerContext } from '../context';
import type { Database } from '../database';
import { askModel } from '../models/askModel';
import { typedThai } from '../thai/typedThai';
import { SHORT_ANSWER_MS } from './freeTranslation';

const thai = z.string().regex(/[ก-ฮ]/).max(300);
const meaning = z.string().min(1).max(200);
const PARTS_OF_SPEECH = [
  'n',
  'v',
  'adj',
  'adv',
  'prep',
  'conj',
  'pron',
  'part',
  'interj',
  'classifier',
  'num',
  'det',
] as const;

const entrySchema = z.object({
  senses: z
    .array(z.object({ pos: z.enum(PARTS_OF_SPEECH), en: meaning, zh: meaning }))
    .max(4)
    .describe('The most usual first, a few words each; none when this is no Thai word'),
  example: z
    .object({ th: thai, en: meaning, zh: meaning })
    .describe('A short everyday sentence with the word'),
  classifier: thai.nullish().describe('Of a noun, in Thai'),
});

export type WrittenEntry = Pick<BankWord, 'senses' | 'example' | 'classifier'>;

const entries = new Map<string, WrittenEntry>();

export const writtenEntry = (word: string): WrittenEntry | undefined => entries.get(word);

export async function loadWrittenEntries({ documents }: Database): Promise<void> {
  for (const { id, value } of await documents.list('server', 'written-entry')) entries.set(id, value);
}

/** To be awaited before a word is guessed for a learner who agreed to AI. Without a model nothing changes. */
export async function writeEntry(context: ServerContext, text: string): Promise<void> {
  const word = typedThai(text);
  if (findWord(word) || entries.has(word) || !/[ก-ฮ]/.test(word) || word.length > 100) return;
  await write(context, word);
}

/** After a learner reported a fault in it. Without a better one the entry stays. */
export async function mendEntry(context: ServerContext, text: string): Promise<void> {
  const word = typedThai(text);
  if (entries.has(word)) await write(context, word, entries.get(word));
}

async function write(
  { config, database }: ServerContext,
  word: string,
  faultyEntry?: WrittenEntry,
): Promise<void> {
  const written = await askModel(config.models, {
    task:
      'Write the dictionary entry of a Thai word or phrase, in English ("en") and Simplified Chinese ("zh").' +
      (faultyEntry ? ' A reader found a fault in the entry so far: check all of it.' : ''),
    data: { word, faultyEntry },
    schema: entrySchema,
    timeLimitMs: SHORT_ANSWER_MS,
  });
  if (!written?.senses.length) return;
  const { senses, example, classifier } = written;
  const entry = { senses, example, ...(classifier && { classifier }) };
  entries.set(word, entry);
  await database.documents.write('server', 'written-entry', entry, word);
}
