import { z } from 'zod';

import type { TranslateLanguage } from '../../src/features/words/types';
import type { ServerContext } from '../context';
import { askModel } from '../models/askModel';
import { hasAiConsent } from '../models/consent';
import { isInBank, translate } from './translate';

export const LANGUAGE_NAMES = { en: 'English', zh: 'Simplified Chinese', th: 'Thai' };

const schema = z.object({ translation: z.string().trim().min(1).max(5000) });

/** A look-up also waits for the word's entry, and the app for both at most 30 s. */
export const SHORT_ANSWER_MS = 14_000;

/** By the rules, or for learners who agreed to AI by a model: what the bank has stays the bank's. */
export async function translateFreely(
  context: ServerContext,
  userId: string,
  { text, from, to }: { text: string; from: TranslateLanguage; to: TranslateLanguage },
): Promise<string> {
  const { models } = context.config;
  const isForModel = models.text !== null && !isInBank(text, from) && (await hasAiConsent(userId, context));
  const answer =
    isForModel &&
    (await askModel(models, {
      task:
        `Translate from ${LANGUAGE_NAMES[from]} into ${LANGUAGE_NAMES[to]}, as people say it. ` +
        'A single word stays a single word.',
      data: { text },
      schema,
      timeLimitMs: SHORT_ANSWER_MS,
    }));
  const isUsable = answer && (to !== 'th' || /[ก-ฮ]/.test(answer.translation));
  return isUsable ? answer.translation : translate(text, from, to);
}
