// The lines of the tables as what a sentence is compared with.
import { FORMS, NARROWER } from './gaps';
import { type Language, type Line, textsOf } from './lines';
import { parts } from './parts';
import { phrases } from './phrases';
import { readTokens } from './tokens';

interface Gap {
  /** "thing2" is another "thing". */
  name: string;
  part: string;
}

export interface Pattern {
  pieces: (string | Gap)[];
  /** Its own words. */
  words: string[];
  line: Line;
  /** The least is tried first. */
  order: number;
}

/** One may ask for the same with and without them. */
export const SOFTENERS = ['please', '请', '吧', 'นะ'];
const softened = new Set(phrases);

/**
 * First what is only words, then what another part has as a whole, then what says most itself: the lines of a table have no
 * order that one could break. Thai names the day first, whatever follows, but for what has a place for it.
 */
function orderOf(pieces: Pattern['pieces'], words: string[]): number {
  const gaps = pieces.filter((piece) => typeof piece !== 'string');
  if (gaps.length === 0) return -3;
  if (pieces.length === 1) return -2;
  const isOf = (...names: string[]) => gaps.some(({ part }) => names.includes(part));
  if (words.length > 0 && isOf('day', 'future', 'time')) return -1;
  if (isOf('day')) return 0;
  const isNarrow = gaps.some(({ part }) => !['place', 'object'].includes(part) && NARROWER[part]?.kinds);
  return 1 / (1 + words.length + (isNarrow ? 0.5 : 0));
}

/** Before what is said as a whole come the words of the bank, which has whole things such as "swimming pool". */
export const isWhole = ({ order }: Pattern): boolean => order < 0;

function readPattern(text: string, line: Line, language: Language): Pattern {
  const pieces = readTokens(text, language)
    .filter(({ base }) => !(softened.has(line) && SOFTENERS.includes(base)))
    .map(({ base }): string | Gap => {
      const [, name, part] = /^\{(([a-z]+)\d?)\}$/.exec(base) ?? [];
      return name ? { name: part in FORMS ? name.replace(part, 'action') : name, part } : base;
    });
  const words = pieces.filter((piece) => typeof piece === 'string');
  return { pieces, words, line, order: orderOf(pieces, words) };
}

const patternsOf = (lines: Line[], language: Language): Pattern[] =>
  lines
    // Some only read English or Chinese: "it is cold" is more than หนาว, which may be anybody.
    .filter(([thai, en]) => language !== 'th' || (en !== '' && (!/^\{\w+\}$/.test(thai) || thai === en)))
    .flatMap((line) =>
      textsOf(line, language).flatMap((text) => (text ? readPattern(text, line, language) : [])),
    )
    .sort((a, b) => a.order - b.order);

const compiled: Partial<Record<Language, [part: string, Pattern[]][]>> = {};

/** By the part that they are lines of, in the order in which they are tried. */
export const patternsIn = (language: Language): [part: string, Pattern[]][] =>
  (compiled[language] ??= Object.entries(parts).map(([part, lines]: [string, Line[]]) => [
    part,
    patternsOf(lines, language),
  ]));
