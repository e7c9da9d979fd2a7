import { getWindowTier } from '@/ui/layout/windowTiers';

/** "split" has the chosen word beside the list; in the others rows open in place. */
export type WordListLayout = 'split' | 'single' | 'phone';

export function getWordListLayout(width: number, split: boolean): WordListLayout {
  const tier = getWindowTier(width);
  if (split) return 'split';
  return tier === 'compact' ? 'phone' : 'single';
}
