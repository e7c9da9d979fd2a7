import type { ConsonantClass } from '@/services/thaiTranscription';
import { CONSONANT_CLASS_COLORS } from '@/ui/theme/thaiColors';
import { type TonalPair, tonalPair } from '@/ui/theme/tonal';

type ClassColorKey = keyof typeof CONSONANT_CLASS_COLORS;

/** Both kinds of low consonants look the same. */
export const CONSONANT_CLASS_COLOR_KEY: Record<ConsonantClass, ClassColorKey> = {
  A: 'high',
  B: 'mid',
  C1: 'low',
  C2: 'low',
};

export const CONSONANT_CLASS_TONALS: Record<ClassColorKey, TonalPair> = {
  high: tonalPair(CONSONANT_CLASS_COLORS.high.hex),
  mid: tonalPair(CONSONANT_CLASS_COLORS.mid.hex),
  low: tonalPair(CONSONANT_CLASS_COLORS.low.hex),
};
