import { useForcedColors } from '@/platform/forcedColors/useForcedColors';
import { useUiStore } from '@/stores/uiStore';
import {
  GAME_JUDGE_COLORS,
  GAME_JUDGE_HIGH_CONTRAST_COLORS,
  GAME_JUDGE_HIGH_CONTRAST_MARKS,
} from '@/ui/theme/thaiColors';
import type { ResolvedTheme } from '@/ui/theme/themeMode';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { KeyVerdict } from './keyboardModel';

interface VerdictColors {
  background: string;
  foreground: string;
  /** Tells verdicts apart without colours. */
  mark?: string;
}

export type GameVerdictColors = Record<KeyVerdict, VerdictColors>;

function buildVerdictColors(theme: ResolvedTheme, highContrast: boolean): GameVerdictColors {
  const plain = (verdict: KeyVerdict): VerdictColors => {
    const { container, on } = GAME_JUDGE_COLORS[verdict][theme];
    return { background: container, foreground: on };
  };
  const strong = (verdict: 'correct' | 'present'): VerdictColors => {
    const { fill, on } = GAME_JUDGE_HIGH_CONTRAST_COLORS[verdict][theme];
    return { background: fill, foreground: on, mark: GAME_JUDGE_HIGH_CONTRAST_MARKS[verdict] };
  };
  const judged = highContrast ? strong : plain;
  return { correct: judged('correct'), present: judged('present'), absent: plain('absent') };
}

/** In which colours games show their verdicts, as the player sees colours. */
export function useGameColors(): { highContrast: boolean; judge: GameVerdictColors } {
  const isWished = useUiStore((state) => state.colorBlindHighContrast);
  // Without fills only the marks are left.
  const hasNoFills = useForcedColors();
  const highContrast = isWished || hasNoFills;
  const { resolvedTheme } = useAppTheme();
  return { highContrast, judge: buildVerdictColors(resolvedTheme, highContrast) };
}
