import type { ThaiToneName, ToneDecision, ToneMarkName } from '@/features/courseContent/cardTypes';

type ToneByMark = Partial<Record<ToneMarkName, ThaiToneName>>;

const MARKED: Record<ToneDecision['initialClass'], ToneByMark> = {
  B: { 'mai-ek': 'low', 'mai-tho': 'falling', 'mai-tri': 'high', 'mai-chattawa': 'rising' },
  A: { 'mai-ek': 'low', 'mai-tho': 'falling' },
  C: { 'mai-ek': 'falling', 'mai-tho': 'high' },
};

const LIVE: Record<ToneDecision['initialClass'], ThaiToneName> = { B: 'mid', A: 'rising', C: 'mid' };

type ToneFacts = Pick<ToneDecision, 'mark' | 'initialClass'> &
  Partial<Pick<ToneDecision, 'liveDead' | 'vowelLength'>>;

/** The tone that Thai spelling gives a syllable; null where the rule has none. */
export function expectedToneV3({
  mark,
  initialClass,
  liveDead,
  vowelLength,
}: ToneFacts): ThaiToneName | null {
  if (mark !== 'none') return MARKED[initialClass][mark] ?? null;
  if (liveDead === 'live') return LIVE[initialClass];
  if (liveDead !== 'dead') return null;
  if (initialClass !== 'C') return 'low';
  if (!vowelLength) return null;
  return vowelLength === 'short' ? 'high' : 'falling';
}
