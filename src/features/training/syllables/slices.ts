/** What a learner does to a written word: cut it, mark letters, choose tones. */
import {
  mapGraphemePositionsToOrthographicUnitPositions,
  splitThaiByOrthographicUnitPositions,
  splitThaiOrthographicUnits,
} from './orthographicUnits';
import { resolveSilentLetterPositions } from './questionFields';
import type { SyllableAnswerDetails, SyllableQuestion, SyllableToneType } from './types';

export interface Slices {
  /** Each before the unit of this position. */
  cuts: readonly number[];
  /** Units that are written but not heard, in the order in which they were marked. */
  silent: readonly number[];
  /** Units that are said once more with a short ะ, as the ล of ผลไม้. */
  linking: readonly number[];
  /** By row. Rows may have gone since. */
  tones: Readonly<Record<number, SyllableToneType>>;
}

export const NO_SLICES: Slices = { cuts: [], silent: [], linking: [], tones: {} };

const toggled = (positions: readonly number[], position: number): number[] =>
  positions.includes(position) ? positions.filter((one) => one !== position) : [...positions, position];

/** Other syllables have other tones. Without its cut, the unit after it loses its linking mark. */
export function withCutToggled(slices: Slices, cut: number): Slices {
  const linking = slices.cuts.includes(cut) ? slices.linking.filter((unit) => unit !== cut) : slices.linking;
  return { ...slices, cuts: toggled(slices.cuts, cut), linking, tones: {} };
}

export const withSilentToggled = (slices: Slices, unit: number): Slices => ({
  ...slices,
  silent: toggled(slices.silent, unit),
});

export const withLinkingToggled = (slices: Slices, unit: number): Slices => ({
  ...slices,
  linking: toggled(slices.linking, unit),
});

export const withTone = (slices: Slices, row: number, tone: SyllableToneType): Slices => ({
  ...slices,
  tones: { ...slices.tones, [row]: tone },
});

/** The syllables so far. A linking one follows the syllable that its letter stands in. */
export function syllableRows(thai: string, { cuts, linking }: Slices): string[] {
  const units = splitThaiOrthographicUnits(thai);
  const rows: string[] = [];
  let last = 0;
  for (const segment of splitThaiByOrthographicUnitPositions(thai, cuts)) {
    rows.push(segment);
    const next = last + splitThaiOrthographicUnits(segment).length;
    for (let unit = last; unit < next; unit++) if (linking.includes(unit)) rows.push(`${units[unit]}ะ`);
    last = next;
  }
  return rows;
}

/** Of the syllables that there are now, in their order. */
export const chosenTones = (rows: readonly string[], { tones }: Slices): SyllableToneType[] =>
  rows.flatMap((_, row) => tones[row] ?? []);

const isSame = <Item>(one: readonly Item[], other: readonly Item[]) =>
  one.length === other.length && one.every((item, index) => item === other[index]);

export function isRightlySliced(question: SyllableQuestion, slices: Slices): boolean {
  const { thai } = question.word;
  const silent = mapGraphemePositionsToOrthographicUnitPositions(
    thai,
    resolveSilentLetterPositions(question),
  );
  return (
    isSame(splitThaiByOrthographicUnitPositions(thai, slices.cuts), question.thai_segments ?? []) &&
    isSame(chosenTones(syllableRows(thai, slices), slices), question.tone_answer) &&
    isSame(
      [...slices.silent].sort((a, b) => a - b),
      silent,
    )
  );
}

export function answerDetails(thai: string, slices: Slices): SyllableAnswerDetails {
  const rows = syllableRows(thai, slices);
  return {
    userSegments: rows,
    userTones: chosenTones(rows, slices),
    userSilentPositions: [...slices.silent],
    userLinkingPositions: [...slices.linking],
  };
}
