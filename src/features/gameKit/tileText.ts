/**
 * How large a text can stand on a game's tile. Measuring each text would be too slow for a whole board, so its width
 * is estimated from its characters.
 */
import { thaiLineBoxHeight } from '@/ui/thai/ThaiRNText';

/** The height of a line, in font sizes. */
export const FIT_LINE_HEIGHT_RATIO = 1.25;

const SPACE_EM = 0.28;
/** Lines may break between any two of these. */
const FULL_WIDTH = /[\u2e80-\u9fff\uac00-\ud7af\uff00-\uffef]/;

function charEm(char: string): number {
  if (FULL_WIDTH.test(char)) return 1;
  if (/[A-Z]/.test(char)) return 0.72;
  if (/[mw]/.test(char)) return 0.92;
  if (/[iljt.,;:'!|]/.test(char)) return 0.32;
  return 0.62;
}

/** A piece of text that never breaks, with the blanks after it; both in font sizes. */
interface Run {
  width: number;
  space: number;
}

function runsOf(text: string): Run[] {
  const runs: Run[] = [];
  let width = 0;
  const close = () => {
    if (width > 0) runs.push({ width, space: 0 });
    width = 0;
  };
  for (const char of text) {
    if (char === ' ') {
      close();
      if (runs.length > 0) runs.at(-1)!.space += SPACE_EM;
    } else if (FULL_WIDTH.test(char)) {
      close();
      runs.push({ width: 1, space: 0 });
    } else width += charEm(char);
  }
  close();
  return runs;
}

function lineCount(runs: Run[], fontSize: number, width: number): number {
  let lines = 1;
  let used = 0;
  for (const run of runs) {
    const runWidth = run.width * fontSize;
    if (runWidth > width) return Infinity;
    if (used > 0 && used + runWidth > width) {
      lines++;
      used = 0;
    }
    used += runWidth + run.space * fontSize;
  }
  return lines;
}

interface TextBox {
  width: number;
  height: number;
  maxLines: number;
  maxSize: number;
  /** Taken when nothing larger fits, whether or not it fits itself. */
  minSize: number;
}

export function fitFontSize(text: string, { width, height, maxLines, maxSize, minSize }: TextBox): number {
  const runs = runsOf(text);
  for (let size = Math.floor(maxSize); size > minSize; size--) {
    const lines = lineCount(runs, size, width);
    if (lines <= maxLines && lines * size * FIT_LINE_HEIGHT_RATIO <= height) return size;
  }
  return minSize;
}

/** The largest size at which one line of Thai is no higher than this. */
export function singleLineMaxSize(maxSize: number, height: number): number {
  let size = Math.floor(maxSize);
  while (size > 1 && thaiLineBoxHeight(size, true) > height) size--;
  return size;
}
