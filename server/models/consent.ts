import type { Context } from 'hono';

import type { ServerContext } from '../context';
import { refusal } from '../refusal';

const MISSING = [
  'Please agree to the AI features first, in Settings under Privacy',
  '请先同意 AI 功能：我的 → 隐私',
] as const;

export async function hasAiConsent(userId: string, { database }: ServerContext): Promise<boolean> {
  return Boolean(await database.documents.read(userId, 'ai-consent'));
}

/** What a model answers goes only to learners who agreed to it. */
export async function requireAiConsent(c: Context, userId: string, context: ServerContext): Promise<void> {
  if (await hasAiConsent(userId, context)) return;
  throw refusal(c, 451, MISSING, 'AI_CONSENT_REQUIRED');
}
