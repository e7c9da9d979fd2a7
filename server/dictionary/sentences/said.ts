// What a gap of a line is filled with: a word or more in the language that it is to be said in.
import type { BankWord } from '../../content/types';
import { findWord } from '../../content/wordBank';
import type { Language, Line } from './lines';
import type { Token } from './tokens';

/** Some sentences are only said of these. A name may be a person's or a place's. */
export type Kind = 'person' | 'food' | 'supply' | 'place' | 'name' | 'time';

export interface Said {
  text: string;
  /** Of a thing: what it is counted by. */
  classifier?: string;
  kind?: Kind;
  /** By which it was read. */
  line?: Line;
}

/** What stands in the gaps, by their names. */
export type Filled = Record<string, Said>;

/** Reads the words that stand in a gap. */
export type WordGap<From extends Language> = (tokens: Token[], language: From) => Said | null;

const PEOPLE = /family|occupation|relationship/;

export const classifierOf = (thai: string): string | undefined =>
  /\((.+?)\)/.exec(findWord(thai)?.classifier ?? '')?.[1];

export function kindOf({ senses: [{ domain = '' }], classifier = '' }: BankWord): Kind | undefined {
  if (classifier.includes('(คน)') || PEOPLE.test(domain)) return 'person';
  if (domain.includes('food')) return 'food';
  if (domain.includes('time')) return 'time';
  return domain.includes('geography') ? 'place' : undefined;
}

export const textOf = (tokens: Token[], language: Language): string =>
  tokens.map(({ text }) => text).join(language === 'en' ? ' ' : '');
