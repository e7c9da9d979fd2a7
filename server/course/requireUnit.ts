import type { Context } from 'hono';

import { refusal } from '../refusal';
import { findUnit, type ListedUnit } from './catalogue';

const GONE = ['This unit is no longer there', '这个单元已不存在'] as const;

/** The unit that a request names, or a 404 to the caller. */
export function requireUnit(c: Context, unitId: string): ListedUnit {
  const unit = findUnit(unitId);
  if (!unit) throw refusal(c, 404, GONE, 'COURSE_V3_UNIT_NOT_FOUND');
  return unit;
}
