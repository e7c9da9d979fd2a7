import type { TextRange } from '@/ui/thai/SelectableThaiText';

import { isThaiCombiningMark } from '../question/stimulusText';

/**
 * The letters at these positions, each with all marks above and below it; a mark stands for its letter. Neighbours make one
 * range.
 */
export function getThaiHighlightRanges(text: string, indices: readonly number[]): TextRange[] {
  const isMark = (at: number) => isThaiCombiningMark(text.charCodeAt(at));
  const ranges = [...new Set(indices)]
    .filter((index) => index >= 0 && index < text.length)
    .map((index): TextRange => {
      let start = index;
      while (start > 0 && isMark(start)) start--;
      let end = index + 1;
      while (isMark(end)) end++;
      return { start, end };
    })
    .sort((a, b) => a.start - b.start);

  const joined: TextRange[] = [];
  for (const range of ranges) {
    const last = joined.at(-1);
    if (last && range.start <= last.end) last.end = Math.max(last.end, range.end);
    else joined.push(range);
  }
  return joined;
}
