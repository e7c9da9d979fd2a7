// Word by word Thai is "天气热很" and "商店这": a few words stand elsewhere in Chinese.
import { findWord } from '../content/wordBank';

interface Part {
  thai: string;
  /** What the word means here. */
  gloss: string;
}

const POINTING: Record<string, string> = { นี้: '这', นั้น: '那' };
const TOO = ['ไป', 'เกินไป'];

const isA = (kind: string, part: Part | undefined): part is Part =>
  part !== undefined && (findWord(part.thai)?.senses ?? []).some(({ pos }) => pos === kind);

/** "好吃的" says what something is like only before a noun. */
const asPredicate = (part: Part): Part =>
  isA('adj', part) ? { ...part, gloss: part.gloss.replace(/(?<=.)的$/, '') } : part;

export function inChineseOrder(parts: readonly Part[]): string[] {
  const ordered: Part[] = [];
  for (const part of parts.map(asPredicate)) {
    const last = ordered.at(-1);
    const { thai } = part;
    if (thai === 'มาก' && (isA('adj', last) || isA('v', last))) last.gloss = `很${last.gloss}`;
    else if (TOO.includes(thai) && isA('adj', last)) last.gloss = `太${last.gloss}`;
    else if (thai in POINTING && isA('n', last)) {
      // แมวตัวนี้: the counting word says nothing more.
      const isCounted = isA('classifier', last) && isA('n', ordered.at(-2));
      if (isCounted) ordered.pop();
      const thing = ordered.at(-1)!;
      thing.gloss = POINTING[thai] + thing.gloss;
    } else ordered.push({ ...part });
  }
  return ordered.map(({ gloss }) => gloss);
}
