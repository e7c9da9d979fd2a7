/** Which letters of which syllable are silent, and where a learner saw it otherwise. All positions are units of the word. */
import { splitThaiOrthographicUnits } from './orthographicUnits';

/** One list a syllable, counted within it. Skipped syllables aren't written and get none. */
export function computeSilentIndicesPerSegment(
  segments: readonly string[],
  silentUnits: readonly number[],
  skipped: ReadonlySet<number> = new Set(),
): number[][] {
  let offset = 0;
  return segments.map((segment, index) => {
    if (skipped.has(index)) return [];
    const start = offset;
    offset += splitThaiOrthographicUnits(segment).length;
    return silentUnits.filter((unit) => unit >= start && unit < offset).map((unit) => unit - start);
  });
}

/** The linking syllables that these marks add, in the word's order. */
export function collectLinkingInsertions(thaiWord: string, linkingPositions: readonly number[]): string[] {
  const units = splitThaiOrthographicUnits(thaiWord);
  return [...linkingPositions]
    .sort((a, b) => a - b)
    .flatMap((position) => (units[position] === undefined ? [] : `${units[position]}ะ`));
}

/** Which of the syllables only the marks added: the others make up the word. */
export function findLinkingInsertionIndices(
  thaiWord: string,
  segments: readonly string[],
  linkingPositions: readonly number[],
): Set<number> {
  const expected = collectLinkingInsertions(thaiWord, linkingPositions);
  const found = new Set<number>();
  let rest = thaiWord;
  for (const [index, segment] of segments.entries()) {
    if (rest.startsWith(segment)) rest = rest.slice(segment.length);
    else if (segment === expected[found.size]) found.add(index);
  }
  return found;
}

export function computeUserSilentIndicesPerSegment(
  thaiWord: string,
  userSegments: readonly string[],
  userSilentPositions: readonly number[],
  userLinkingPositions: readonly number[],
): number[][] {
  const linking = findLinkingInsertionIndices(thaiWord, userSegments, userLinkingPositions);
  return computeSilentIndicesPerSegment(userSegments, userSilentPositions, linking);
}

/** Of the syllables as they are said. Those that aren't written have none; the others take theirs in order. */
export function spokenSilentIndices(
  written: readonly string[],
  spoken: readonly string[],
  silentUnits: readonly number[],
): number[][] {
  const ofWritten = computeSilentIndicesPerSegment(written, silentUnits);
  if (spoken.length <= written.length) return spoken.map((_, index) => ofWritten[index] ?? []);
  const left = [...ofWritten];
  return spoken.map((syllable) => (written.includes(syllable) ? (left.shift() ?? []) : []));
}

export interface SilenceMistakes {
  /** Marked, but heard. */
  heard: string;
  /** Silent, but not marked. */
  missed: string;
}

export function silenceMistakes(
  thaiWord: string,
  marked: readonly number[],
  silentUnits: readonly number[],
): SilenceMistakes {
  const units = splitThaiOrthographicUnits(thaiWord);
  const textOf = (positions: readonly number[]) =>
    positions.flatMap((position) => units[position] ?? []).join(' ');
  return {
    heard: textOf(marked.filter((unit) => !silentUnits.includes(unit))),
    missed: textOf(silentUnits.filter((unit) => !marked.includes(unit))),
  };
}
