import type { ThaiToneName, ToneDecision } from '@/features/courseContent/cardTypes';
import { toneOf } from '@/ui/thai/script/toneTable';

const MARKS = {
  'mai-ek': '\u0E48',
  'mai-tho': '\u0E49',
  'mai-tri': '\u0E4A',
  'mai-chattawa': '\u0E4B',
} as const;

type ToneFacts = Pick<ToneDecision, 'mark' | 'initialClass'> &
  Partial<Pick<ToneDecision, 'liveDead' | 'vowelLength'>>;

/** The tone that Thai spelling gives a syllable; null where the rule has none. */
export function expectedToneV3({
  mark,
  initialClass,
  liveDead,
  vowelLength,
}: ToneFacts): ThaiToneName | null {
  // Both kinds of low letters follow the same rules.
  const letterClass = initialClass === 'C' ? 'C1' : initialClass;
  if (mark !== 'none') {
    const isForMidClassOnly = mark === 'mai-tri' || mark === 'mai-chattawa';
    return isForMidClassOnly && initialClass !== 'B' ? null : toneOf(letterClass, MARKS[mark], 'live');
  }
  if (liveDead === 'live') return toneOf(letterClass, null, 'live');
  if (liveDead !== 'dead') return null;
  if (initialClass !== 'C') return toneOf(letterClass, null, 'dead-short');
  return vowelLength ? toneOf(letterClass, null, `dead-${vowelLength}`) : null;
}
