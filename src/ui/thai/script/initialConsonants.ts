/** The consonants as the beginning of a syllable. */
import type { ConsonantClass } from '@/services/thaiTranscription';

import { INITIAL_TEXTS } from './letterTexts';

export type { ConsonantClass };

/** In the order in which sounds are listed. */
const LETTERS_OF_SOUND = {
  g: 'ก',
  j: 'จ',
  d: 'ดฎ',
  dt: 'ตฏ',
  b: 'บ',
  bp: 'ป',
  k: 'ขคฆฃฅ',
  ch: 'ฉชฌ',
  t: 'ถทธฐฑฒ',
  p: 'ผพภ',
  f: 'ฝฟ',
  s: 'ศษสซ',
  h: 'หฮ',
  ng: 'ง',
  n: 'นณ',
  m: 'ม',
  y: 'ยญ',
  r: 'ร',
  l: 'ลฬ',
  w: 'ว',
  ʔ: 'อ',
};

/** As readings write it. */
export type InitialSound = keyof typeof LETTERS_OF_SOUND;

const LETTERS_OF_CLASS: Record<ConsonantClass, string> = {
  A: 'ขฉถผฝศษสหฐฃ',
  B: 'กจดฎตฏบปอ',
  C1: 'งนณมยญรลฬว',
  C2: 'คฆชฌทธฑฒพภฟซฮฅ',
};

/** ข and ค have taken their places. */
const OBSOLETE = 'ฃฅ';

export interface InitialLetterData {
  thaiLetter: string;
  initialSound: InitialSound;
  class: ConsonantClass;
  /** How the sound is made, in Chinese. */
  description: string;
  descriptionEn: string;
  /** Words with this letter, none for the obsolete ones. */
  examples: string[];
  /** Obsolete. */
  skipTraining?: true;
}

/** The key whose letters include this one. */
export function keyWith<Key extends string>(lettersOf: Record<Key, string>, letter: string): Key {
  return (Object.keys(lettersOf) as Key[]).find((key) => lettersOf[key].includes(letter))!;
}

export const INITIAL_LETTERS_DATA: readonly InitialLetterData[] = INITIAL_TEXTS.map(
  ([thaiLetter, description, descriptionEn, examples]) => ({
    thaiLetter,
    initialSound: keyWith(LETTERS_OF_SOUND, thaiLetter),
    class: keyWith(LETTERS_OF_CLASS, thaiLetter),
    description,
    descriptionEn,
    examples: examples.split(' ').filter(Boolean),
    ...(OBSOLETE.includes(thaiLetter) && { skipTraining: true }),
  }),
);

export const ALL_INITIAL_SOUNDS = Object.keys(LETTERS_OF_SOUND) as readonly InitialSound[];
export const ALL_IPA_INITIALS = ALL_INITIAL_SOUNDS;

/** Sounds that learners take for each other. */
export const INITIAL_CONFUSABLES: ReadonlyMap<InitialSound, readonly InitialSound[]> = new Map([
  ['g', ['k', 'j', 'd']],
  ['k', ['g', 'ch', 't']],
  ['d', ['dt', 't', 'g']],
  ['dt', ['d', 't', 'b']],
  ['b', ['bp', 'p', 'd']],
  ['bp', ['b', 'p', 'dt']],
  ['j', ['ch', 's', 'g']],
  ['ch', ['j', 's', 't']],
  ['f', ['p', 'h', 's']],
  ['s', ['ch', 'f', 'h']],
  ['h', ['f', 's', 'k']],
  ['m', ['n', 'ng', 'b']],
  ['n', ['m', 'ng', 'l']],
  ['ng', ['n', 'm', 'g']],
  ['l', ['r', 'n', 'y']],
  ['r', ['l', 'y', 'n']],
  ['w', ['y', 'm', 'b']],
  ['y', ['w', 'j', 'l']],
]);

export const INITIAL_DATA_BY_LETTER: ReadonlyMap<string, InitialLetterData> = new Map(
  INITIAL_LETTERS_DATA.map((letter) => [letter.thaiLetter, letter]),
);

export const INITIAL_SOUND_BY_LETTER: ReadonlyMap<string, InitialSound> = new Map(
  INITIAL_LETTERS_DATA.map(({ thaiLetter, initialSound }) => [thaiLetter, initialSound]),
);
export const IPA_BY_THAI_LETTER = INITIAL_SOUND_BY_LETTER;

/** The sounds as they first occur in the table. */
export const LETTERS_BY_INITIAL_SOUND: ReadonlyMap<InitialSound, readonly InitialLetterData[]> = new Map(
  INITIAL_LETTERS_DATA.map(({ initialSound }) => [
    initialSound,
    INITIAL_LETTERS_DATA.filter((letter) => letter.initialSound === initialSound),
  ]),
);

export const LETTERS_BY_CLASS: ReadonlyMap<ConsonantClass, readonly InitialLetterData[]> = new Map(
  (['A', 'B', 'C1', 'C2'] as const).map((one) => [
    one,
    INITIAL_LETTERS_DATA.filter((letter) => letter.class === one),
  ]),
);
export const INITIALS_BY_CLASS = LETTERS_BY_CLASS;

export const TRAINABLE_INITIAL_LETTERS: readonly InitialLetterData[] = INITIAL_LETTERS_DATA.filter(
  (letter) => !letter.skipTraining,
);

/** One sound with all its letters. Class and descriptions are those of the first. */
export interface InitialSoundData {
  ipa: InitialSound;
  thaiLetters: string[];
  class: ConsonantClass;
  description: string;
  descriptionEn: string;
  examples: string[];
  /** All its letters are obsolete. */
  skipTraining: boolean;
}

const EXAMPLES_OF_SOUND = 3;

export const INITIALS_DATA: readonly InitialSoundData[] = [...LETTERS_BY_INITIAL_SOUND].map(
  ([ipa, letters]) => ({
    ipa,
    thaiLetters: letters.map(({ thaiLetter }) => thaiLetter),
    class: letters[0].class,
    description: letters[0].description,
    descriptionEn: letters[0].descriptionEn,
    examples: letters.flatMap(({ examples }) => examples).slice(0, EXAMPLES_OF_SOUND),
    skipTraining: letters.every((letter) => letter.skipTraining === true),
  }),
);

export const INITIAL_BY_IPA: ReadonlyMap<InitialSound, InitialSoundData> = new Map(
  INITIALS_DATA.map((sound) => [sound.ipa, sound]),
);
