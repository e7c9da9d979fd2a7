import type { IpaProgressResponse, LetterMasteryCell, SoundType } from './types';

/** Empty for a reply without a list. */
export function masteryCells(
  type: SoundType,
  { letters, patterns, finals }: IpaProgressResponse,
): LetterMasteryCell[] {
  return (letters ?? patterns ?? finals ?? []).map((one) => ({
    char: one.thaiLetter ?? one.pattern ?? '',
    ipa: one.ipa ?? one.finalSound ?? '',
    mastery: one.mastery ?? 0,
    skipTraining: one.skipTraining,
    isDue: one.isDue,
    ...(type === 'vowels' && { length: one.length, example: one.example }),
  }));
}
