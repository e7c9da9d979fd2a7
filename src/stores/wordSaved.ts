import { createSlot } from '@/platform/slot';

/**
 * Whoever shows whether a word is saved adds itself: the learner can change that elsewhere, on a card above it. A word is
 * saved as long as any of their lists holds it.
 */
export const wordSavedSlot = createSlot<(globalWordId: string, isSaved: boolean) => void>();

export function tellWordSaved(globalWordId: string | null | undefined, isSaved: boolean): void {
  if (globalWordId) wordSavedSlot.entries().forEach((show) => show(globalWordId, isSaved));
}
