import type { Context } from 'hono';
import { HTTPException } from 'hono/http-exception';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

import { glossLanguage } from './dictionary/glosses';

/** In the language that the learner reads. */
export function textFor(c: Context, [en, zh]: readonly [en: string, zh: string]): string {
  return glossLanguage(c.req.header('X-Locale')) === 'en' ? en : zh;
}

/** For requests that the app never sends. */
export const INCOMPLETE = ['The request is incomplete', '请求不完整'] as const;
export const NO_RECORDING = ['This is no recording', '录音无法识别'] as const;

/** To throw when a learner can't have what they ask for; they read the text in their own language. */
export function refusal(
  c: Context,
  status: ContentfulStatusCode,
  texts: readonly [en: string, zh: string],
  code?: string,
  fields: object = {},
): HTTPException {
  const text = textFor(c, texts);
  return new HTTPException(status, {
    res: Response.json({ title: text, error: text, code, ...fields }, { status }),
  });
}
