/** The consonants that can end a syllable, and what they sound like there. */
import { keyWith } from './initialConsonants';
import { FINAL_TEXTS } from './letterTexts';

const LETTERS_OF_SOUND = {
  ng: 'ง',
  m: 'ม',
  n: 'นณญรลฬ',
  k: 'กคขฆ',
  t: 'ดตจฏฐฑฒถทธศษสชซฌฎฮ',
  p: 'บปพฟภผ',
  o: 'ว',
  i: 'ย',
};

/** As readings write it. */
export type FinalSound = keyof typeof LETTERS_OF_SOUND;

const SOUNDS_OF_TYPE = {
  nasal: ['ng', 'm', 'n'],
  stop: ['k', 't', 'p'],
  glide: ['o', 'i'],
} satisfies Record<string, FinalSound[]>;

/** A stop makes a dead syllable, the others a live one. */
export type FinalType = keyof typeof SOUNDS_OF_TYPE;

export interface FinalLetterData {
  thaiLetter: string;
  finalSound: FinalSound;
  type: FinalType;
  /** How the sound is made, in Chinese. */
  description: string;
  descriptionEn: string;
  /** Words with this letter as a final; a few letters have none. */
  examples: string[];
}

const FINAL_TYPES = Object.keys(SOUNDS_OF_TYPE) as FinalType[];

export const FINAL_LETTERS_DATA: readonly FinalLetterData[] = FINAL_TEXTS.map(
  ([thaiLetter, description, descriptionEn, examples]) => {
    const finalSound = keyWith(LETTERS_OF_SOUND, thaiLetter);
    return {
      thaiLetter,
      finalSound,
      type: FINAL_TYPES.find((type) => (SOUNDS_OF_TYPE[type] as FinalSound[]).includes(finalSound))!,
      description,
      descriptionEn,
      examples: examples.split(' ').filter(Boolean),
    };
  },
);

export const ALL_FINAL_SOUNDS = Object.keys(LETTERS_OF_SOUND) as readonly FinalSound[];

export const FINAL_DATA_BY_LETTER: ReadonlyMap<string, FinalLetterData> = new Map(
  FINAL_LETTERS_DATA.map((letter) => [letter.thaiLetter, letter]),
);

export const FINAL_SOUND_BY_LETTER: ReadonlyMap<string, FinalSound> = new Map(
  FINAL_LETTERS_DATA.map(({ thaiLetter, finalSound }) => [thaiLetter, finalSound]),
);

export const LETTERS_BY_FINAL_SOUND: ReadonlyMap<FinalSound, readonly FinalLetterData[]> = new Map(
  ALL_FINAL_SOUNDS.map((sound) => [
    sound,
    FINAL_LETTERS_DATA.filter(({ finalSound }) => finalSound === sound),
  ]),
);

export const LETTERS_BY_TYPE: ReadonlyMap<FinalType, readonly FinalLetterData[]> = new Map(
  FINAL_TYPES.map((one) => [one, FINAL_LETTERS_DATA.filter(({ type }) => type === one)]),
);

export const FINAL_TYPE_LABELS: Record<FinalType, string> = {
  nasal: '鼻音尾（活音节）',
  stop: '塞音尾（死音节）',
  glide: '滑音尾（活音节）',
};

/** Sounds that learners take for each other. */
export const FINAL_CONFUSABLES: ReadonlyMap<FinalSound, readonly FinalSound[]> = new Map([
  ['ng', ['n', 'm']],
  ['n', ['ng', 'm']],
  ['m', ['n', 'ng']],
  ['k', ['t', 'p']],
  ['t', ['k', 'p']],
  ['p', ['k', 't']],
  ['o', ['i', 'ng']],
  ['i', ['o', 'n']],
]);
