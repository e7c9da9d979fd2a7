import { HTTPException } from 'hono/http-exception';

import type { ServerContext } from '../context';

export async function hasAiConsent(userId: string, { database }: ServerContext): Promise<boolean> {
  return Boolean(await database.documents.read(userId, 'ai-consent'));
}

/** What a model answers goes only to learners who agreed to it. */
export async function requireAiConsent(userId: string, context: ServerContext): Promise<void> {
  if (await hasAiConsent(userId, context)) return;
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
