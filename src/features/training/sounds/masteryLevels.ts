import { foregroundForFill } from '@/ui/theme/foregroundForFill';
import { mixHex as mixTowards } from '@/ui/theme/mixColors';
import type { SurfaceTokens } from '@/ui/theme/surfaceTokens';

import type { LetterMasteryCell } from './types';

/** As the legend lists them. */
export const MASTERY_LEVELS = ['none', 'low', 'mid', 'high'] as const;
export type MasteryLevel = (typeof MASTERY_LEVELS)[number];

const COMPLETE = 100;

export function masteryLevelOf({ mastery, skipTraining }: LetterMasteryCell): MasteryLevel {
  if (skipTraining || mastery < 20) return 'none';
  if (mastery < 50) return 'low';
  return mastery < 80 ? 'mid' : 'high';
}

export const isDueReview = ({ isDue, skipTraining, mastery }: LetterMasteryCell): boolean =>
  !!isDue && !skipTraining && mastery < COMPLETE;

/** `weight` is the share of the first colour. */
export const mixHex = (first: string, second: string, weight: number): string =>
  mixTowards(first, second, 1 - weight);

const LEARNING_WEIGHT = 0.55;

export function masteryCellColors(
  level: MasteryLevel,
  surface: SurfaceTokens,
): { background: string; text: string } {
  switch (level) {
    case 'none':
      return { background: surface.muted, text: surface.text };
    case 'low':
      return { background: surface.successBackground, text: surface.text };
    case 'mid': {
      const background = mixHex(surface.primary, surface.cardBackground, LEARNING_WEIGHT);
      return { background, text: foregroundForFill(background) };
    }
    case 'high':
      return { background: surface.primary, text: surface.primaryForeground };
  }
}
