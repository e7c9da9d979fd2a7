import type { Context } from 'hono';

import type { BankWord } from '../content/types';
import { wordById } from '../content/wordBank';
import { findUnit } from '../course/catalogue';
import { unitContent } from '../course/unitContent';
import { refusal } from '../refusal';

const TEXTS = { noUnit: ['This unit is no longer there', '这个单元已不存在'] } as const;

/** What a unit of the course teaches, or a 404 to the caller. */
export function wordsOfUnit(c: Context, unitId: string): BankWord[] {
  const unit = findUnit(unitId);
  if (!unit) throw refusal(c, 404, TEXTS.noUnit, 'COURSE_V3_UNIT_NOT_FOUND');
  return unitContent(unit).content.vocabulary.flatMap(({ slug }) => wordById(slug) ?? []);
}
