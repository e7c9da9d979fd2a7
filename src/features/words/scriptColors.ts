import type { ConsonantClass } from '@/ui/thai/script/initialConsonants';
import type { ToneName } from '@/ui/thai/script/toneTable';
import { hexToRgba } from '@/ui/theme/strictColors';
import { CONSONANT_CLASS_COLORS, THAI_TONE_COLORS } from '@/ui/theme/thaiColors';

import { CONSONANT_CLASS_COLOR_KEY } from './consonantClassColors';

export function consonantClassColor(consonantClass: ConsonantClass, isDark: boolean): string {
  return CONSONANT_CLASS_COLORS[CONSONANT_CLASS_COLOR_KEY[consonantClass]][isDark ? 'darkHex' : 'hex'];
}

export function toneColor(tone: ToneName, isDark: boolean): string {
  return THAI_TONE_COLORS[tone][isDark ? 'darkHex' : 'hex'];
}

/** Of a letter in its class colour; what is hardly ever used is faded. */
export function letterColor(consonantClass: ConsonantClass, isDark: boolean, isFaded: boolean): string {
  const color = consonantClassColor(consonantClass, isDark);
  return isFaded ? hexToRgba(color, 0.45) : color;
}
