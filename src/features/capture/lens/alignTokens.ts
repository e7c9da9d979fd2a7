/** Finds words again in the text that a recogniser read, although both may spell the same letters differently. */
import type { AlignQuality } from '../types';

/** All offsets are UTF-16 units; ends are exclusive. */
export type SourceRange = [start: number, end: number];

export interface NormalizedIndexMap {
  text: string;
  /** For each character of `text`, what part of the source it came from. */
  startMap: number[];
  endMap: number[];
}

export interface TokenAlignment {
  /** One a token, or none at all when the words could not be found. */
  ranges: SourceRange[];
  quality: AlignQuality;
}

const MIN_SIMILARITY = 0.8;
/** Bounds the table of the edit distance to some 16 MB. */
const MOST_CELLS = 4_000_000;

const CLUSTER = /\P{M}\p{M}*|^\p{M}+/gu;
const SARA_AM_IN_PARTS = /\u0e4d([\u0e48-\u0e4b]?)\u0e32/g;
/** White space and the invisible joiners. */
const SEPARATOR = /[\s\u200b-\u200d]/;

const emptyMap = (): NormalizedIndexMap => ({ text: '', startMap: [], endMap: [] });

function append(map: NormalizedIndexMap, text: string, rangeOf: (index: number) => SourceRange): void {
  map.text += text;
  for (let index = 0; index < text.length; index++) {
    const [start, end] = rangeOf(index);
    map.startMap.push(start);
    map.endMap.push(end);
  }
}

/** The composed form of a text, with its way back. */
function composeWithMap(source: string): NormalizedIndexMap {
  const composed = source.normalize('NFC');
  const map = emptyMap();
  const clusters = source.match(CLUSTER) ?? [];
  let next = 0;
  let start = 0;
  while (next < clusters.length) {
    let piece = clusters[next++];
    // Some letters compose across clusters.
    while (!composed.startsWith(piece.normalize('NFC'), map.text.length) && next < clusters.length) {
      piece += clusters[next++];
    }
    const form = piece.normalize('NFC');
    const from = start;
    const end = from + piece.length;
    const found = composed.startsWith(form, map.text.length);
    if (found && form === piece) append(map, form, (index) => [from + index, from + index + 1]);
    else append(map, found ? form : composed.slice(map.text.length), () => [from, end]);
    start = end;
  }
  return map;
}

/** Sara am written as ring and stem, with or without a tone mark between them, becomes one letter after the mark. */
function foldSaraAm(map: NormalizedIndexMap): NormalizedIndexMap {
  const folded = emptyMap();
  const copy = (from: number, to: number) =>
    append(folded, map.text.slice(from, to), (index) => [
      map.startMap[from + index],
      map.endMap[from + index],
    ]);
  let copied = 0;
  for (const { index, 0: run, 1: toneMark } of map.text.matchAll(SARA_AM_IN_PARTS)) {
    const last = index + run.length - 1;
    copy(copied, index);
    if (toneMark) copy(index + 1, index + 2);
    append(folded, '\u0e33', () => [map.startMap[index], map.endMap[last]]);
    copied = last + 1;
  }
  copy(copied, map.text.length);
  return folded;
}

export function buildNormalizedIndexMap(source: string): NormalizedIndexMap {
  return foldSaraAm(composeWithMap(source));
}

function withoutSeparators(map: NormalizedIndexMap): NormalizedIndexMap {
  const kept = emptyMap();
  for (let index = 0; index < map.text.length; index++) {
    if (SEPARATOR.test(map.text[index])) continue;
    append(kept, map.text[index], () => [map.startMap[index], map.endMap[index]]);
  }
  return kept;
}

const prepare = (source: string) => withoutSeparators(buildNormalizedIndexMap(source));

/**
 * For each character of `words` the one of `text` that it pairs with at the lowest edit distance, -1 for none. Null
 * when the two are too different, or too long to compare.
 */
function pairCharacters(text: string, words: string): Int32Array | null {
  const rows = text.length;
  const columns = words.length;
  if (rows * columns > MOST_CELLS) return null;

  const width = columns + 1;
  const distance = new Int32Array((rows + 1) * width);
  for (let i = 0; i <= rows; i++) distance[i * width] = i;
  for (let j = 0; j <= columns; j++) distance[j] = j;
  for (let i = 1; i <= rows; i++) {
    for (let j = 1; j <= columns; j++) {
      const cell = i * width + j;
      const substitution = text[i - 1] === words[j - 1] ? 0 : 1;
      distance[cell] = Math.min(
        distance[cell - width - 1] + substitution,
        distance[cell - width] + 1,
        distance[cell - 1] + 1,
      );
    }
  }
  const similarity = 1 - distance[rows * width + columns] / Math.max(rows, columns);
  if (similarity < MIN_SIMILARITY) return null;

  const pairs = new Int32Array(columns).fill(-1);
  let i = rows;
  let j = columns;
  while (i > 0 || j > 0) {
    const cell = i * width + j;
    const diagonal = i > 0 && j > 0 ? distance[cell - width - 1] : Infinity;
    const isSame = i > 0 && j > 0 && text[i - 1] === words[j - 1] && distance[cell] === diagonal;
    if (isSame || distance[cell] === diagonal + 1) {
      pairs[--j] = --i;
    } else if (j > 0 && distance[cell] === distance[cell - 1] + 1) {
      j--;
    } else {
      i--;
    }
  }
  return pairs;
}

const FAILED: TokenAlignment = { ranges: [], quality: 'failed' };

/** Where each word stands in a recognised text. */
export function alignTokensToOcrText(tokens: readonly string[], text: string): TokenAlignment {
  const prepared = prepare(text);
  const words = tokens.map((token) => prepare(token).text);
  const joined = words.join('');
  if (!joined || !prepared.text) return FAILED;

  const toSource = (start: number, end: number): SourceRange => {
    const from = prepared.startMap[start] ?? text.length;
    return [from, end > start ? prepared.endMap[end - 1] : from];
  };

  let cursor = 0;
  if (joined === prepared.text) {
    const ranges = words.map((word) => {
      const start = cursor;
      cursor += word.length;
      return toSource(start, cursor);
    });
    return { ranges, quality: 'exact' };
  }

  const pairs = pairCharacters(prepared.text, joined);
  if (!pairs) return FAILED;
  let taken = 0;
  const ranges = words.map((word) => {
    const found = pairs.subarray(taken, taken + word.length).filter((position) => position >= 0);
    taken += word.length;
    if (found.length === 0) return toSource(cursor, cursor);
    // Pairs only ever go forwards.
    const start = Math.max(found[0], cursor);
    const end = Math.max(found[found.length - 1] + 1, start);
    cursor = end;
    return toSource(start, end);
  });
  return { ranges, quality: 'fuzzy' };
}
