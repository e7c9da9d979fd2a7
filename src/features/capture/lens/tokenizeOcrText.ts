/** Has the server cut the text of a photo into words. */
import { failureText } from '@/platform/failures';
import { ApiError } from '@/services/apiErrors';
import { TRANSCRIBE_MAX_TEXT_LENGTH, transcribeThaiSentence } from '@/services/thaiTranscription';

export interface OcrTextToken {
  text: string;
  /** In the whole text, in UTF-16 units; the end is exclusive. */
  start: number;
  end: number;
}

export const TOKENIZE_SERVER_ERROR = 'TOKENIZE_SERVER_ERROR';
export const TOKENIZE_NETWORK_ERROR = 'TOKENIZE_NETWORK_ERROR';

export class TokenizeError extends Error {
  override name = 'TokenizeError';

  constructor(
    readonly code: typeof TOKENIZE_SERVER_ERROR | typeof TOKENIZE_NETWORK_ERROR,
    readonly kind: 'server' | 'network',
    message: string,
  ) {
    super(message);
  }
}

const serverError = (message: string) => new TokenizeError(TOKENIZE_SERVER_ERROR, 'server', message);

export interface TextChunk {
  start: number;
  text: string;
}

const THAI_MARK = /[\u0e31\u0e34-\u0e3a\u0e47-\u0e4e]/;

/** A cut of at most the longest length that doesn't part a letter from its marks. */
function cutPosition(text: string, start: number): number {
  let cut = start + TRANSCRIBE_MAX_TEXT_LENGTH;
  while (cut > start + 1 && THAI_MARK.test(text[cut])) cut--;
  return cut;
}

/** Whole lines as far as they fit into one request. A line feed between two chunks belongs to neither. */
export function cutIntoChunks(text: string): TextChunk[] {
  const chunks: TextChunk[] = [];
  const close = (start: number, end: number) => chunks.push({ start, text: text.slice(start, end) });
  let start = 0;
  let lineStart = 0;
  while (lineStart <= text.length) {
    const lineFeed = text.indexOf('\n', lineStart);
    const lineEnd = lineFeed < 0 ? text.length : lineFeed;
    if (lineEnd - start > TRANSCRIBE_MAX_TEXT_LENGTH && lineStart > start) {
      close(start, lineStart - 1);
      start = lineStart;
    }
    while (lineEnd - start > TRANSCRIBE_MAX_TEXT_LENGTH) {
      const cut = cutPosition(text, start);
      close(start, cut);
      start = cut;
    }
    lineStart = lineEnd + 1;
  }
  if (start < text.length) close(start, text.length);
  return chunks;
}

/** For a text that fits into one request. */
export async function tokenizeSentence(text: string): Promise<OcrTextToken[]> {
  if (!text.trim()) return [];
  const reply = await transcribeThaiSentence(text).catch((error: unknown) => {
    if (error instanceof ApiError) {
      throw serverError(`Tokenization rejected by server (HTTP ${error.status})`);
    }
    const message = `Tokenization request failed: ${failureText(error)}`;
    throw new TokenizeError(TOKENIZE_NETWORK_ERROR, 'network', message);
  });
  const words = reply?.words;
  if (!Array.isArray(words)) throw serverError('Transcribe response is missing the words array');
  return words
    .filter((word) => word?.thai)
    .map(({ thai, start, end }) => {
      if (typeof start !== 'number' || typeof end !== 'number') {
        throw serverError(`Transcribe response is missing start/end offsets for "${thai}"`);
      }
      return { text: thai, start, end };
    });
}

export async function tokenizeOcrText(text: string): Promise<OcrTextToken[]> {
  const tokens: OcrTextToken[] = [];
  for (const chunk of cutIntoChunks(text)) {
    for (const token of await tokenizeSentence(chunk.text)) {
      tokens.push({ ...token, start: token.start + chunk.start, end: token.end + chunk.start });
    }
  }
  return tokens;
}
