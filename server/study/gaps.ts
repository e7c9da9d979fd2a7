import type { BankWord } from '../content/types';
import { glossesOf } from '../dictionary/glosses';

const spaced = (english: string): string => ` ${english.toLowerCase().replace(/[^a-z0-9]+/g, ' ')}`;

/**
 * Whether the translation tells which word is missing: "How much is this?" leaves open which classifier it is, "This car is
 * new" asks for the car.
 */
export function canBeLeftOut(
  word: BankWord,
  [, en, zh]: readonly [th: string, en: string, zh: string],
): boolean {
  return (
    glossesOf(word, 'en').some((gloss) => spaced(en).includes(spaced(gloss))) &&
    glossesOf(word, 'zh').some((gloss) => zh.includes(gloss))
  );
}
