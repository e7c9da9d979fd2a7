import { Hono } from 'hono';

import { LETTER_TRAINING_GROUPS } from '../../src/features/training/letters/types';
import { now } from '../clock';
import type { ServerContext } from '../context';
import { INCOMPLETE, refusal } from '../refusal';
import { countOf, readFields, textOf } from '../requestFields';
import { requireUser } from '../session';

/** How a learner cleared a group of letters the last time. */
export interface StoredLetterGroup {
  totalCards: number;
  attempts: number;
  durationMs: number;
  clearedAt: string;
}

export function letterRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  routes.post('/api/letter-training/result', async (c) => {
    const { id } = await requireUser(c, context);
    const fields = await readFields(c);
    const group = LETTER_TRAINING_GROUPS.find((one) => one === textOf(fields.groupId));
    const totalCards = countOf(fields.totalCards, 0);
    const attempts = countOf(fields.attempts, 0);
    if (!group || totalCards === 0 || attempts < totalCards) throw refusal(c, 400, INCOMPLETE);
    const cleared: StoredLetterGroup = {
      totalCards,
      attempts,
      durationMs: countOf(fields.durationMs, 0),
      clearedAt: now(id).toISOString(),
    };
    await context.database.documents.write(id, 'letter-group', cleared, group);
    return c.body(null, 204);
  });
  return routes;
}
