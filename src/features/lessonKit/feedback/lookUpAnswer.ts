import { hapticImpact } from '@/stores/haptics';
import { THAI_RANGE_RE } from '@/ui/thai/glyphRules';
import { lookUpSlot } from '@/ui/thai/textActions';

export function lookUpAnswer(text: string): void {
  hapticImpact('light');
  lookUpSlot.entries().forEach(({ triggerDictionaryLookup }) => triggerDictionaryLookup(text));
}

/** For the press on an answer: only Thai ones can be looked up. */
export function lookupOnPress(text: string): (() => void) | undefined {
  return THAI_RANGE_RE.test(text) ? () => lookUpAnswer(text) : undefined;
}
