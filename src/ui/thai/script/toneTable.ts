/** Which tone a syllable has: the one place that knows, for the app and for the server. */
import type { ConsonantClass, ToneName } from '@/services/thaiTranscription';

export type { ToneName };

/**
 * Live syllables end in a sonorant or in a long vowel. The others are dead, and the length of their vowel counts.
 */
export type SyllableType = 'live' | 'dead-short' | 'dead-long';
export type ToneMark = '\u0E48' | '\u0E49' | '\u0E4A' | '\u0E4B' | null;

export interface ToneRule {
  consonantClass: ConsonantClass;
  toneMark: ToneMark;
  syllableType: SyllableType;
  tone: ToneName;
}

const SYLLABLE_TYPES: SyllableType[] = ['live', 'dead-short', 'dead-long'];

const MARKED_TONES: [ToneMark, Record<ConsonantClass, ToneName>][] = [
  ['\u0E48', { A: 'low', B: 'low', C1: 'falling', C2: 'falling' }],
  ['\u0E49', { A: 'falling', B: 'falling', C1: 'high', C2: 'high' }],
  ['\u0E4A', { B: 'high', A: 'high', C1: 'high', C2: 'high' }],
  ['\u0E4B', { B: 'rising', A: 'rising', C1: 'rising', C2: 'rising' }],
];

/** By syllable type. */
const UNMARKED_TONES: Record<ConsonantClass, ToneName[]> = {
  A: ['rising', 'low', 'low'],
  B: ['mid', 'low', 'low'],
  C1: ['mid', 'high', 'falling'],
  C2: ['mid', 'high', 'falling'],
};

function rulesOf(
  toneMark: ToneMark,
  tonesOf: (one: ConsonantClass) => ToneName[],
  classes: object,
): ToneRule[] {
  return (Object.keys(classes) as ConsonantClass[]).flatMap((consonantClass) =>
    SYLLABLE_TYPES.map((syllableType, at) => ({
      consonantClass,
      toneMark,
      syllableType,
      tone: tonesOf(consonantClass)[at],
    })),
  );
}

/** One row for each class, mark and kind of syllable. */
export const TONE_RULES: readonly ToneRule[] = [
  ...MARKED_TONES.flatMap(([mark, tones]) =>
    rulesOf(mark, (one) => SYLLABLE_TYPES.map(() => tones[one]), tones),
  ),
  ...rulesOf(null, (one) => UNMARKED_TONES[one], UNMARKED_TONES),
];

export function toneOf(
  consonantClass: ConsonantClass,
  toneMark: ToneMark,
  syllableType: SyllableType,
): ToneName {
  const rule = TONE_RULES.find(
    (one) =>
      one.consonantClass === consonantClass && one.toneMark === toneMark && one.syllableType === syllableType,
  );
  if (!rule) {
    throw new Error(`TONE_RULES 缺 ${consonantClass} / ${toneMark ?? '无调号'} / ${syllableType} 这一格`);
  }
  return rule.tone;
}

export const TONE_MARK_CHARS: ReadonlySet<string> = new Set(['\u0E48', '\u0E49', '\u0E4A', '\u0E4B']);

/** The accents with which readings write tones. */
export const TONE_DIACRITICS: Record<ToneName, string> = {
  mid: '',
  low: '\u0300',
  falling: '\u0302',
  high: '\u0301',
  rising: '\u030C',
};

const VOWELS =
  'a aa e ee i ii o oo u uu ʉ ʉʉ ə əə ɛ ɛɛ ɔ ɔɔ am ai ao ia ua ʉa iao uai rʉ rʉʉ ri rii rə rəə lʉ lʉʉ gɔ'.split(
    ' ',
  );
const FIRST_VOWEL_LETTER = /[aeiouʉəɛɔ]/;

function vowelsWith(tone: ToneName): Record<string, string> {
  const accented = (vowel: string) =>
    vowel.replace(FIRST_VOWEL_LETTER, (letter) => letter + TONE_DIACRITICS[tone]).normalize('NFC');
  return Object.fromEntries(VOWELS.map((vowel) => [vowel, accented(vowel)]));
}

/** Vowels as readings write them with each tone. */
export const TONE_VOWEL_MAP: Record<ToneName, Record<string, string>> = {
  mid: vowelsWith('mid'),
  low: vowelsWith('low'),
  falling: vowelsWith('falling'),
  high: vowelsWith('high'),
  rising: vowelsWith('rising'),
};
