import type { CourseV3CardOf, VowelPlace } from '@/features/courseContent/cardTypes';

export type VowelParts = NonNullable<CourseV3CardOf<'vowel_position'>['parts']>;

/** What stands for the consonant in a pattern. */
const CONSONANT_PLACE = /[-\u25cc]/;

/** The pieces of a vowel by where they are written. */
export function derivePartsFromPosition(vowel: string, position: VowelPlace): VowelParts {
  if (position !== 'surround') return { [position]: vowel };
  const [first, second] = vowel.split(CONSONANT_PLACE);
  if (first && second) return { left: first, right: second };
  return { left: first || second };
}
