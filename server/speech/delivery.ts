// How a syllable is said at its place in a phrase: how long, how high and how loud.
import type { ToneName } from '../content/types';
import { isLongVowel, type SpokenSyllable } from './reading';
import type { Speaker } from './voices';

/**
 * The last syllable of a phrase is said in full, the others quicker: "strong" the one before a polite ending,
 * "weak" those that lean on the next one.
 */
export type Stress = 'full' | 'strong' | 'plain' | 'weak';

const MEAN_PITCH: Record<Speaker, number> = { woman: 205, man: 125 };

/** Next to the speaker's mean pitch, at moments from 0 to 1. */
export type Melody = [moment: number, pitch: number][];

export const MELODIES: Record<ToneName, Melody> = {
  mid: [
    [0, 1],
    [0.7, 0.985],
    [1, 0.95],
  ],
  low: [
    [0, 0.92],
    [0.5, 0.8],
    [1, 0.73],
  ],
  falling: [
    [0, 1.16],
    [0.3, 1.25],
    [1, 0.73],
  ],
  high: [
    [0, 1.05],
    [0.4, 1.1],
    [0.9, 1.29],
    [1, 1.28],
  ],
  rising: [
    [0, 0.89],
    [0.4, 0.77],
    [0.95, 1.21],
    [1, 1.21],
  ],
};

function melodyAt(points: Melody, moment: number): number {
  const next = Math.max(
    1,
    points.findIndex(([at]) => at >= moment),
  );
  const [fromMoment, from] = points[next - 1];
  const [toMoment, to] = points[next];
  const way = (1 - Math.cos((Math.PI * (moment - fromMoment)) / (toMoment - fromMoment))) / 2;
  return from + (to - from) * way;
}

const RANGE: Record<Stress, number> = { full: 1, strong: 0.9, plain: 0.75, weak: 0.55 };
const LOUDNESS: Record<Stress, number> = { full: 1, strong: 1, plain: 0.95, weak: 0.8 };

/** From the first to the last syllable of a long phrase the pitch sinks by this part. */
const DEEPEST_FALL = 0.16;
const FALL_A_SYLLABLE = 0.025;

/** `place` is the syllable's among the `count` of its phrase, `moment` goes from 0 to 1 over vowel and final. */
export function pitchAt(
  speaker: Speaker,
  melody: Melody,
  stress: Stress,
  [place, count]: [place: number, count: number],
  moment: number,
): number {
  const fall = Math.min(DEEPEST_FALL, FALL_A_SYLLABLE * (count - 1));
  const sunk = 1 + fall * (0.5 - (place + moment) / count);
  return MEAN_PITCH[speaker] * sunk * melodyAt(melody, moment) ** RANGE[stress];
}

/** What ends a phrase fades. */
export const loudnessAt = (stress: Stress, moment: number) =>
  LOUDNESS[stress] * (stress === 'full' ? 1 - 0.3 * moment : 1);

/** In seconds. */
export interface Lengths {
  /** Silence while lips or tongue are closed, after another syllable. */
  closure: number;
  /** Of the first consonant before the voice sets in. */
  noise: number;
  consonant: number;
  vowel: number;
  final: number;
}

/** Short and long vowels before different endings. */
const VOWELS: Record<Stress, Record<'open' | 'stopped' | 'voiced', [short: number, long: number]>> = {
  full: { open: [0.14, 0.32], stopped: [0.1, 0.21], voiced: [0.11, 0.24] },
  strong: { open: [0.11, 0.24], stopped: [0.085, 0.175], voiced: [0.09, 0.19] },
  plain: { open: [0.075, 0.155], stopped: [0.07, 0.135], voiced: [0.07, 0.135] },
  weak: { open: [0.06, 0.12], stopped: [0.06, 0.11], voiced: [0.06, 0.11] },
};
/** A final consonant makes up for a short vowel. */
const FINALS: Record<Stress, [afterShort: number, afterLong: number]> = {
  full: [0.14, 0.1],
  strong: [0.1, 0.075],
  plain: [0.07, 0.05],
  weak: [0.055, 0.045],
};
const CONSONANT: Record<Stress, number> = { full: 0.07, strong: 0.065, plain: 0.055, weak: 0.045 };

/** Bursts and breaths of first consonants in full syllables: what tells "bp" from "p" and "dt" from "t". */
const NOISES: Record<string, number> = {
  bp: 0.014,
  dt: 0.016,
  g: 0.026,
  j: 0.04,
  p: 0.075,
  t: 0.075,
  k: 0.085,
  ch: 0.09,
  h: 0.07,
  f: 0.1,
  s: 0.12,
};
const NOISE_PART: Record<Stress, number> = { full: 1, strong: 0.92, plain: 0.84, weak: 0.72 };
const STOPS = ['bp', 'dt', 'g', 'j', 'p', 't', 'k', 'ch'];

/** Closed lips or tongue before a syllable, after one that ended so, and the catch before a vowel. */
const CLOSURE = { before: 0.045, after: 0.035, vowel: 0.02 };

/** Short phrases are said with more care. */
const CAREFUL_BELOW = 5;
const CARE_A_SYLLABLE = 0.08;

const isStop = (final: string) => ['k', 't', 'p'].includes(final);

/** `previous` is the syllable right before, if no pause lies between; `count` that of the phrase. */
export function lengthsOf(
  { onset, vowel, final }: SpokenSyllable,
  stress: Stress,
  count: number,
  previous?: SpokenSyllable,
): Lengths {
  const long = isLongVowel(vowel) ? 1 : 0;
  const ending = !final ? 'open' : isStop(final) ? 'stopped' : 'voiced';
  const care = stress === 'full' ? 1 : 1 + CARE_A_SYLLABLE * Math.max(0, CAREFUL_BELOW - count);
  const [consonant] = /^(bp|dt|ch|.)?/.exec(onset)!;
  const closureBefore = STOPS.includes(consonant) ? CLOSURE.before : onset ? 0 : CLOSURE.vowel;
  const closureAfter = previous && isStop(previous.final) ? CLOSURE.after : 0;
  return {
    closure: previous ? closureBefore + closureAfter : 0,
    noise: (NOISES[consonant] ?? 0) * NOISE_PART[stress],
    consonant: CONSONANT[stress] * care,
    vowel: VOWELS[stress][ending][long] * care,
    final: ending === 'voiced' ? FINALS[stress][long] * care : 0,
  };
}

/** At the end of a phrase a long vowel and a hummed consonant die away, while a short vowel is caught in the throat. */
export function fadeSeconds({ vowel, final }: SpokenSyllable): number {
  return isStop(final) || (!final && !isLongVowel(vowel)) ? 0.012 : 0.07;
}
