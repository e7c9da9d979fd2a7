import type { OcrBlock } from '@/platform/textRecognition/types';
import { THAI_RANGE_RE } from '@/ui/thai/glyphRules';

import type { LensOcrPayload, LensToken } from '../types';
import { alignTokensToOcrText, type SourceRange } from './alignTokens';
import type { OcrTextToken } from './tokenizeOcrText';

/** Below it a recognised line is more likely noise than text. */
export const LENS_CONFIDENCE_THRESHOLD = 0.4;

/** The blocks' places in the text that joins them with line feeds. */
function blockSpans(blocks: readonly OcrBlock[]): SourceRange[] {
  let start = 0;
  return blocks.map(({ text }) => {
    const span: SourceRange = [start, start + text.length];
    start = span[1] + 1;
    return span;
  });
}

/** Ties the server's words to the recognised lines, and so to places on the photo. */
export function buildLensTokens(
  blocks: readonly OcrBlock[],
  fullText: string,
  words: readonly OcrTextToken[],
): LensOcrPayload {
  if (blocks.length === 0 || !fullText) return { tokens: [], lines: [], alignQuality: 'none' };
  const visible = words.filter(({ text }) => text.trim());
  const { ranges, quality } = alignTokensToOcrText(
    visible.map(({ text }) => text),
    fullText,
  );
  const spans = blockSpans(blocks);

  const tokens = visible.map(({ text, start, end }, index): LensToken => {
    const [charStart, charEnd] = ranges[index] ?? [start, end];
    const blockIndex =
      quality === 'failed' || charStart === charEnd
        ? -1
        : spans.findIndex((span) => charStart >= span[0] && charEnd <= span[1]);
    const confidence = blocks[blockIndex]?.confidence ?? 0;
    return {
      text,
      charStart,
      charEnd,
      blockIndex,
      confidence,
      alignQuality: blockIndex < 0 ? 'failed' : quality,
      tappable: blockIndex >= 0 && confidence >= LENS_CONFIDENCE_THRESHOLD,
    };
  });

  const lines = blocks
    .map(({ text, box, confidence }, blockIndex) => ({ blockIndex, text, box, confidence }))
    .filter(({ text, confidence }) => confidence >= LENS_CONFIDENCE_THRESHOLD && THAI_RANGE_RE.test(text))
    .map((line) => ({ ...line, tokens: tokens.filter(({ blockIndex }) => blockIndex === line.blockIndex) }));

  return { tokens, lines, alignQuality: visible.length === 0 ? 'none' : quality };
}
