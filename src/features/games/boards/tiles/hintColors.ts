import { GAME_HINT_PAIRS } from '@/ui/theme/thaiColors';
import type { ResolvedTheme } from '@/ui/theme/useAppTheme';

/** A word's colours on the board: the tenth word takes those of the first. */
export const hintColors = (colorIndex: number, theme: ResolvedTheme) =>
  GAME_HINT_PAIRS[colorIndex % GAME_HINT_PAIRS.length][theme];
