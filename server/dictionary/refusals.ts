import type { Context } from 'hono';
import type { HTTPException } from 'hono/http-exception';

import { refusal } from '../refusal';

/** For every feature in which a learner names a word. */
export function unknownWord(c: Context): HTTPException {
  const texts = ['This word is not in the dictionary', '词典里没有这个词'] as const;
  return refusal(c, 404, texts, 'WORD_NOT_FOUND');
}

export function missingWord(c: Context): HTTPException {
  return refusal(c, 400, ['Enter a word', '请输入一个词'], 'WORD_MISSING');
}

export function untranslatable(c: Context): HTTPException {
  const texts = ['This text can’t be translated', '这段文字无法翻译'] as const;
  return refusal(c, 400, texts, 'TRANSLATE_REQUEST_INVALID');
}
