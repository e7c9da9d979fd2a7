// What the course teaches of a word: the bank's first sense and example, unless its unit names others.
import { pictureOf } from '../pictures';
import type { BankSense, BankWord } from '../types';
import { levels } from './plan';
import type { TaughtSense } from './types';

const named = new Map<string, TaughtSense>(
  levels.flatMap(({ units }) => units.flatMap(({ senses = {} }) => Object.entries(senses))),
);

/** Counted from 1. */
export const taughtOrdinal = (wordId: string): number => named.get(wordId)?.sense ?? 1;

export const taughtSense = ({ id, senses }: BankWord): BankSense => senses[taughtOrdinal(id) - 1];

export function taughtExample({ id, example }: BankWord): [th: string, en: string, zh: string] {
  return named.get(id)?.example ?? [example.th, example.en, example.zh];
}

/** Pictures show the first sense. */
export const taughtPicture = (wordId: string): string | null =>
  taughtOrdinal(wordId) === 1 ? pictureOf(wordId) : null;
