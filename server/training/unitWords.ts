import type { Context } from 'hono';

import type { BankWord } from '../content/types';
import { wordById } from '../content/wordBank';
import { requireUnit } from '../course/requireUnit';
import { unitContent } from '../course/unitContent';

/** What a unit of the course teaches, or a 404 to the caller. */
export function wordsOfUnit(c: Context, unitId: string): BankWord[] {
  return unitContent(requireUnit(c, unitId)).content.vocabulary.flatMap(({ slug }) => wordById(slug) ?? []);
}
