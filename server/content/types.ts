// The records of the local server's word bank. Everything that the server tells about Thai words comes from these.
import type { ConsonantClass, ToneName } from '../../src/services/thaiTranscription';

export type { ConsonantClass, ToneName };

/** One spoken syllable of a word, with the reasons for its tone. */
export interface BankSyllable {
  /** As written in the word. */
  thai: string;
  /** As spoken, respelt with letters that say every sound: สนุก is written สนุก and spoken สะ + หฺนุก. */
  spoken: string;
  /** With the tone as an accent and long vowels doubled: "náam". */
  ipa: string;
  tone: ToneName;
  initial: string;
  consonantClass: ConsonantClass;
  /** Where the class comes from: the letter's own, a leading ห, a leading consonant that lends its class, or an irregular word. */
  classSource: 'own' | 'leading-h' | 'boss' | 'special';
  finalSound: string | null;
  finalLetter: string | null;
  finalLetterClass: ConsonantClass | null;
  syllableType: 'live' | 'dead';
  vowelLength: 'short' | 'long';
  /** One combining mark, or null. */
  toneMark: string | null;
}

export interface BankSense {
  /** n v adj adv prep conj pron part interj classifier num det */
  pos: string;
  /** Field of use, codes separated by ";", such as "food". */
  domain?: string;
  zh: string;
  en: string;
}

export interface BankWord {
  /** Stable: everything else refers to a word by it. */
  id: string;
  thai: string;
  /** The syllables' readings joined by hyphens. */
  ipa: string;
  syllables: BankSyllable[];
  senses: BankSense[];
  example: { th: string; zh: string; en: string };
  /** Such as "tua (ตัว)". */
  classifier?: string;
  synonyms?: string[];
}
