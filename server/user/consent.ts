import { HTTPException } from 'hono/http-exception';

import type { ServerContext } from '../context';

/** What a model answers goes only to learners who agreed to it. */
export async function requireAiConsent(userId: string, { database }: ServerContext): Promise<void> {
  if (await database.documents.read(userId, 'ai-consent')) return;
  throw new HTTPException(451, {
    res: Response.json(
      {
        title: 'AI consent required',
        detail: 'Please agree to the AI features first',
        code: 'AI_CONSENT_REQUIRED',
      },
      { status: 451 },
    ),
  });
}
