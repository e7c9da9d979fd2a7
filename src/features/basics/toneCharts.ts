import type { ConsonantClass } from '@/ui/thai/script/initialConsonants';
import { toneOf, type SyllableType, type ToneMark, type ToneName } from '@/ui/thai/script/toneTable';

export type ByClass<Value> = Record<ConsonantClass, Value>;

export function byClass<Value>(valueOf: (one: ConsonantClass) => Value): ByClass<Value> {
  return { A: valueOf('A'), B: valueOf('B'), C1: valueOf('C1'), C2: valueOf('C2') };
}

export const TONE_LIST: readonly ToneName[] = ['mid', 'low', 'falling', 'high', 'rising'];

const SYLLABLE_TYPES: SyllableType[] = ['live', 'dead-short', 'dead-long'];

export const TONE_TABLE_UNMARKED: readonly { syllable: SyllableType; byClass: ByClass<ToneName> }[] =
  SYLLABLE_TYPES.map((syllable) => ({
    syllable,
    byClass: byClass((one) => toneOf(one, null, syllable)),
  }));

type MarkedTones = Record<NonNullable<ToneMark>, ToneName | null>;

function markedTone(consonantClass: ConsonantClass, mark: ToneMark): ToneName {
  const [tone, ...others] = SYLLABLE_TYPES.map((type) => toneOf(consonantClass, mark, type));
  if (others.some((other) => other !== tone)) {
    throw new Error(`${consonantClass} + ${mark} 的活音与死音不同调，有调号表不能只取活音那条`);
  }
  return tone;
}

/** The third and fourth mark are written with class B only. */
export const TONE_TABLE_MARKED: readonly { class: ConsonantClass; byMark: MarkedTones }[] = (
  ['A', 'B', 'C1', 'C2'] as const
).map((one) => ({
  class: one,
  byMark: {
    '\u0E48': markedTone(one, '\u0E48'),
    '\u0E49': markedTone(one, '\u0E49'),
    '\u0E4A': one === 'B' ? markedTone(one, '\u0E4A') : null,
    '\u0E4B': one === 'B' ? markedTone(one, '\u0E4B') : null,
  },
}));
