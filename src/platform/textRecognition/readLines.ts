import type { OcrBlock, OcrResult } from './types';

/** What server/textReader/engine.js finds in a picture that it drew at some scale. */
export interface Reading {
  /** Of the scaled picture, in pixels. */
  width: number;
  height: number;
  lines: FoundLine[];
}

export interface FoundLine {
  text: string;
  /** 0 to 100 */
  confidence: number;
  bbox: { x0: number; y0: number; x1: number; y1: number };
}

export type ReadPicture = (scale: number) => Promise<Reading>;

/** The recogniser makes the fewest mistakes with lines of this height, in pixels. */
const BEST_LINE_HEIGHT = 23;
/**
 * 0 to 100. Text is read with more, even when it is dark, blurred or tilted; what leaves, fur or cables look like mostly
 * with less.
 */
const LEAST_CONFIDENCE = 75;
/** Around a line, as a share of its height. */
const AIR = 0.15;
/** What a phone's browser still draws. */
const MOST_PIXELS = 12_000_000;

const THAI = /[\u0e00-\u0e7f]/;
/** A lone letter is seldom one. */
const WORD = /[\p{L}\p{M}\p{N}]{2}/u;

/** What the recogniser makes of water, boiled dishes and oranges. Signs and menus hardly ever mean the aunt in น้า. */
const MISREAD = [
  [/(?<!ห|คะ|โน้ม)น้า/g, 'น้ำ'],
  [/ตัม/g, 'ต้ม'],
  [/สัม(?![ผพภมฤ])/g, 'ส้ม'],
] as const;

/** Sara am as one letter, however the recogniser spelled it: with a tone mark inside, or with its ring taken for one. */
export function cleanLine(text: string): string {
  const spelled = text
    .replace(/\u0e4d([\u0e48-\u0e4b]?)\u0e32/g, '$1\u0e33')
    .replace(/([\u0e48-\u0e4b])[\u0e48-\u0e4b]\u0e32/g, '$1\u0e33');
  return MISREAD.reduce((line, [misread, meant]) => line.replace(misread, meant), spelled)
    .replace(/\s+/g, ' ')
    .trim();
}

const isSure = ({ confidence }: FoundLine) => confidence >= LEAST_CONFIDENCE;

/** Null when there is no Thai text to measure. */
function bestScale({ width, height, lines }: Reading): number | null {
  const thai = lines.filter(({ text }) => THAI.test(text));
  const sure = thai.filter(isSure);
  // Letters of an unusual size may all be unsure the first time.
  const heights = (sure.length > 0 ? sure : thai).map(({ bbox }) => bbox.y1 - bbox.y0).sort((a, b) => a - b);
  const median = heights[Math.floor(heights.length / 2)];
  if (!median) return null;
  return Math.min(BEST_LINE_HEIGHT / median, Math.sqrt(MOST_PIXELS / (width * height)));
}

/** As fractions of the picture, with a little air: the recogniser's own boxes cut into the letters' edges. */
function boxAround({ x0, y0, x1, y1 }: FoundLine['bbox'], { width, height }: Omit<Reading, 'lines'>) {
  const air = (y1 - y0) * AIR;
  const x = Math.max(x0 - air, 0) / width;
  const y = Math.max(y0 - air, 0) / height;
  return {
    x,
    y,
    w: Math.min(x1 + air, width) / width - x,
    h: Math.min(y1 + air, height) / height - y,
  };
}

/** Reads a picture twice: the first time to learn how large its letters are. */
export async function readLines(read: ReadPicture): Promise<OcrResult> {
  const first = await read(1);
  const scale = bestScale(first);
  const { width, height, lines } = scale === null ? first : await read(scale);
  const blocks = lines
    .filter(isSure)
    .map(({ text, confidence, bbox }): OcrBlock => ({
      text: cleanLine(text),
      box: boxAround(bbox, { width, height }),
      confidence: confidence / 100,
    }))
    .filter(({ text }) => WORD.test(text));
  return { blocks, fullText: blocks.map(({ text }) => text).join('\n') };
}

/** The recogniser is missing or broke, whatever the picture shows. */
export function engineFailure(cause: unknown): Error {
  return Object.assign(new Error('The text recogniser is not available'), { code: 'OCR_UNAVAILABLE', cause });
}
