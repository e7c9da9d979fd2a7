/** The pieces of written Thai that no cut between syllables can part: a letter with its marks, a vowel with its letter. */
import { isThaiCombiningMark } from '@/ui/thai/glyphRules';

export interface OrthographicUnit {
  text: string;
  /** Of the word's graphemes, from 0. */
  graphemeIndices: number[];
}

const isLeadingVowel = (grapheme: string) => /^[เ-ไ]$/.test(grapheme);
const isTrailingVowel = (grapheme: string) => /^[ะาำๅ]$/.test(grapheme);
/** ฤ and ฦ are among them. */
const startsWithConsonant = (grapheme: string | undefined) => /^[ก-ฮ]/.test(grapheme ?? '');

/** In เก็บ and แข็ง the letter that ends the syllable can't be cut off. */
const SHORT_VOWEL_MARK = '็';

/** A letter with its marks above and below is one. */
export function splitThaiGraphemes(text: string): string[] {
  const graphemes: string[] = [];
  for (const char of text) {
    if (isThaiCombiningMark(char) && graphemes.length > 0) graphemes[graphemes.length - 1] += char;
    else graphemes.push(char);
  }
  return graphemes;
}

export function getThaiOrthographicUnitDetails(text: string): OrthographicUnit[] {
  const graphemes = splitThaiGraphemes(text);
  const units: OrthographicUnit[] = [];
  for (let index = 0; index < graphemes.length; index++) {
    const grapheme = graphemes[index];
    const last = units.at(-1);
    if (last && isTrailingVowel(grapheme)) {
      last.text += grapheme;
      last.graphemeIndices.push(index);
      continue;
    }
    const unit = { text: grapheme, graphemeIndices: [index] };
    const takeNext = () => {
      index++;
      unit.text += graphemes[index];
      unit.graphemeIndices.push(index);
    };
    if (isLeadingVowel(grapheme) && index + 1 < graphemes.length) {
      takeNext();
      if (unit.text.includes(SHORT_VOWEL_MARK) && startsWithConsonant(graphemes[index + 1])) takeNext();
    }
    units.push(unit);
  }
  return units;
}

export const splitThaiOrthographicUnits = (text: string): string[] =>
  getThaiOrthographicUnitDetails(text).map((unit) => unit.text);

/** Cuts before the units at these positions. Positions without a unit on both sides don't count. */
export function splitThaiByOrthographicUnitPositions(text: string, positions: readonly number[]): string[] {
  const units = splitThaiOrthographicUnits(text);
  const cuts = new Set(positions);
  const segments: string[] = [];
  for (const [index, unit] of units.entries()) {
    if (index === 0 || cuts.has(index)) segments.push(unit);
    else segments[segments.length - 1] += unit;
  }
  return segments;
}

/** The units that these graphemes stand in, each once and in their order. */
export function mapGraphemePositionsToOrthographicUnitPositions(
  text: string,
  positions: readonly number[],
): number[] {
  return getThaiOrthographicUnitDetails(text).flatMap(({ graphemeIndices }, index) =>
    graphemeIndices.some((grapheme) => positions.includes(grapheme)) ? index : [],
  );
}
