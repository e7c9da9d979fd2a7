/** Cuts the texts of a grammar point, which hold all formulas or all rules in one. */

const FORMULA_END = /[|；;\n]/;

export function splitFormulaCards(text: string): string[] {
  return text
    .split(FORMULA_END)
    .map((formula) => formula.trim())
    .filter((formula) => formula !== '');
}

/** A full stop within "e.g." or a number ends nothing. */
const SENTENCE_END = /[。！？]|(?<!\be\.g|\bi\.e)[.!?](?=\s|$)/i;
/** Shorter ones are remarks like "OK", no rules. */
const SHORTEST_RULE = 8;

export function splitRulePoints(text: string): string[] {
  return text
    .split(SENTENCE_END)
    .map((point) => point.trim())
    .filter((point) => Array.from(point).length >= SHORTEST_RULE);
}

export interface ThaiKeyword {
  text: string;
  /** In UTF-16 units. */
  start: number;
}

/** Thai words, as opposed to single letters and whole sentences. */
export function thaiKeywords(text: string): ThaiKeyword[] {
  return Array.from(text.matchAll(/[\u0e00-\u0e7f]+/g), ({ 0: run, index }) => ({
    text: run,
    start: index,
  })).filter(({ text: { length } }) => length >= 2 && length <= 10);
}

export interface KeywordSegment {
  kind: 'plain' | 'thai';
  text: string;
}

/** Together they spell the text. */
export function segmentThaiKeywords(text: string): KeywordSegment[] {
  const segments: KeywordSegment[] = [];
  const addPlain = (start: number, end?: number) => {
    const between = text.slice(start, end);
    if (between !== '') segments.push({ kind: 'plain', text: between });
  };
  let at = 0;
  for (const { text: keyword, start } of thaiKeywords(text)) {
    addPlain(at, start);
    segments.push({ kind: 'thai', text: keyword });
    at = start + keyword.length;
  }
  addPlain(at);
  return segments.length > 0 ? segments : [{ kind: 'plain', text }];
}
