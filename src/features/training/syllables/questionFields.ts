import type { SyllableQuestion } from './types';

/** In graphemes. */
export const resolveSilentLetterPositions = (question: SyllableQuestion): number[] =>
  question.silent_letter_positions ?? question.silent_positions ?? [];

export const spokenSyllablesOf = (question: SyllableQuestion): string[] | undefined =>
  question.spoken_segments ?? question.pronunciation_segments;

export const transcriptionOf = ({ ipa, phonetic }: SyllableQuestion): string | undefined => ipa ?? phonetic;
