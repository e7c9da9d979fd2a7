/** Has a line of a photo translated. */
import { failureText } from '@/platform/failures';
import { ApiError } from '@/services/apiErrors';

import { translateSentence } from '../api';
import type { LensSentenceResult } from '../types';

export type SentenceErrorKind =
  | 'network'
  | 'quota'
  | 'rate-limited'
  | 'consent'
  | 'locked'
  | 'lookup-limit'
  | 'server';

export const SENTENCE_NETWORK_ERROR = 'LENS_SENTENCE_NETWORK_ERROR';
export const SENTENCE_QUOTA_ERROR = 'LENS_SENTENCE_QUOTA_ERROR';
export const SENTENCE_RATE_LIMIT_ERROR = 'LENS_SENTENCE_RATE_LIMIT_ERROR';
export const SENTENCE_CONSENT_ERROR = 'LENS_SENTENCE_CONSENT_ERROR';
export const SENTENCE_LOCKED_ERROR = 'LENS_SENTENCE_LOCKED_ERROR';
export const SENTENCE_LOOKUP_LIMIT_ERROR = 'LENS_SENTENCE_LOOKUP_LIMIT_ERROR';
export const SENTENCE_SERVER_ERROR = 'LENS_SENTENCE_SERVER_ERROR';

const CODES: Record<SentenceErrorKind, string> = {
  network: SENTENCE_NETWORK_ERROR,
  quota: SENTENCE_QUOTA_ERROR,
  'rate-limited': SENTENCE_RATE_LIMIT_ERROR,
  consent: SENTENCE_CONSENT_ERROR,
  locked: SENTENCE_LOCKED_ERROR,
  'lookup-limit': SENTENCE_LOOKUP_LIMIT_ERROR,
  server: SENTENCE_SERVER_ERROR,
};

export class SentenceError extends Error {
  override name = 'SentenceError';
  readonly code: string;

  constructor(
    readonly kind: SentenceErrorKind,
    message: string,
  ) {
    super(message);
    this.code = CODES[kind];
  }
}

function toSentenceError(error: unknown): SentenceError {
  if (!(error instanceof ApiError)) {
    return new SentenceError('network', `Sentence translation request failed: ${failureText(error)}`);
  }
  if (error.status === 429) {
    return error.problem?.code === 'USAGE_LIMIT_EXCEEDED'
      ? new SentenceError('quota', 'Daily AI translation limit reached')
      : new SentenceError('rate-limited', 'Too many requests, slow down');
  }
  if (error.status === 451) return new SentenceError('consent', 'AI data consent required');
  if (error.isAiLocked) return new SentenceError('locked', error.userMessage);
  if (error.isLookupLimitReached) return new SentenceError('lookup-limit', error.userMessage);
  return new SentenceError('server', `Sentence translation rejected by server (HTTP ${error.status})`);
}

/** A line cut into its known words and what stands between them. Joined, the pieces are the line again. */
export function segmentTokensForSentence(text: string, tokens: readonly string[]): string[] {
  const pieces: string[] = [];
  let cursor = 0;
  for (const token of tokens) {
    const start = token ? text.indexOf(token, cursor) : -1;
    if (start < 0) continue;
    if (start > cursor) pieces.push(text.slice(cursor, start));
    pieces.push(token);
    cursor = start + token.length;
  }
  if (cursor < text.length) pieces.push(text.slice(cursor));
  return pieces.length > 0 ? pieces : [text];
}

const isText = (value: unknown): value is string => typeof value === 'string';

function isPair(value: unknown): value is { zh: string; en: string } {
  const { zh, en } = (value ?? {}) as Record<string, unknown>;
  return isText(zh) && isText(en);
}

function checkReply(reply: Record<string, unknown>): LensSentenceResult {
  const { translation, tokens, glosses } = reply;
  const isTranslated = isPair(translation) && translation.zh.trim() && translation.en.trim();
  const isCut = Array.isArray(tokens) && tokens.length > 0 && tokens.every((token) => isText(token) && token);
  if (!isTranslated || !isCut) {
    throw new SentenceError('server', 'Sentence response is missing a translation or tokens');
  }
  const areGlosses =
    glosses === null || (Array.isArray(glosses) && glosses.length === tokens.length && glosses.every(isPair));
  if (!areGlosses) throw new SentenceError('server', 'Sentence response has malformed glosses');
  return { translation, tokens, glosses };
}

export async function fetchSentenceTranslation(
  text: string,
  tokens: readonly string[],
): Promise<LensSentenceResult> {
  const reply = await translateSentence(text, segmentTokensForSentence(text, tokens)).catch(
    (error: unknown) => {
      throw toSentenceError(error);
    },
  );
  return checkReply(reply as Record<string, unknown>);
}

const TEXT_KEYS = {
  network: 'lens.sentence.error.offline',
  quota: 'lens.sentence.error.quota',
  'rate-limited': 'lens.sentence.error.rateLimited',
  consent: 'lens.sentence.error.consent',
  server: 'lens.sentence.error.server',
} as const;

export type SentenceTextKey = (typeof TEXT_KEYS)[keyof typeof TEXT_KEYS];

/** What the learner reads: the server's own words about limits, else a text of the app. */
export function sentenceErrorText(
  error: unknown,
  translate: (key: SentenceTextKey) => string,
): string | null {
  if (error === null || error === undefined) return null;
  if (!(error instanceof SentenceError)) return translate(TEXT_KEYS.server);
  if (error.kind === 'locked' || error.kind === 'lookup-limit') return error.message;
  return translate(TEXT_KEYS[error.kind]);
}

/** False for marks, punctuation and blanks alone. */
export function hasWordContent(text: string): boolean {
  return /[\p{L}\p{N}]/u.test(text);
}

/** The words to list under a line. */
export function normalizeLensWords(words: readonly string[]): string[] {
  return words.map((word) => word.trim()).filter(hasWordContent);
}
