/** What the cells of the two tone tables say. Both low classes always agree, so they share a column and a row. */
import type { ConsonantClass } from '@/ui/thai/script/initialConsonants';
import type { SyllableType, ToneName } from '@/ui/thai/script/toneTable';

import { found } from '../found';
import type { TONE_TABLE_MARKED, TONE_TABLE_UNMARKED } from '../toneCharts';

export const TABLE_CLASSES = ['A', 'B', 'low'] as const;
export type TableClass = (typeof TABLE_CLASSES)[number];

export const TONE_MARKS = ['\u0E48', '\u0E49', '\u0E4A', '\u0E4B'] as const;

type UnmarkedTones = typeof TONE_TABLE_UNMARKED;
type MarkedTones = typeof TONE_TABLE_MARKED;

export function lowTone<Tone extends ToneName | null>(c1: Tone, c2: Tone): Tone {
  if (c1 !== c2) throw new Error(`声调表 C1 与 C2 不同调（${c1} / ${c2}），不能合并成一列`);
  return c1;
}

export interface ToneWithCaption {
  tone: ToneName;
  /** Of the vowel, where its length decides. */
  caption: 'short' | 'long' | null;
}

export function unmarkedCell(
  table: UnmarkedTones,
  row: 'live' | 'dead',
  column: TableClass,
): ToneWithCaption[] {
  const toneFor = (syllable: SyllableType): ToneName => {
    const { byClass } = found(
      table.find((one) => one.syllable === syllable),
      `TONE_TABLE_UNMARKED 缺 ${syllable} 行`,
    );
    return column === 'low' ? lowTone(byClass.C1, byClass.C2) : byClass[column];
  };
  if (row === 'live') return [{ tone: toneFor('live'), caption: null }];
  const short = toneFor('dead-short');
  const long = toneFor('dead-long');
  if (short === long) return [{ tone: short, caption: null }];
  return [
    { tone: short, caption: 'short' },
    { tone: long, caption: 'long' },
  ];
}

export function markedRows(table: MarkedTones): { key: TableClass; byMark: MarkedTones[number]['byMark'] }[] {
  const tonesOf = (consonantClass: ConsonantClass) =>
    found(
      table.find((one) => one.class === consonantClass),
      `TONE_TABLE_MARKED 缺 ${consonantClass} 行`,
    ).byMark;
  const c1 = tonesOf('C1');
  const c2 = tonesOf('C2');
  TONE_MARKS.forEach((mark) => lowTone(c1[mark], c2[mark]));
  return [
    { key: 'A', byMark: tonesOf('A') },
    { key: 'B', byMark: tonesOf('B') },
    { key: 'low', byMark: c1 },
  ];
}
