import {
  FIXED_WORD_READINGS,
  TRANSCRIPTION_EXAMPLE_READINGS,
  type BilingualText,
  type WordReading,
} from '@/ui/thai/script/letterReadings';

import { found } from '../found';

/** A word that the reference pages show and speak. */
export interface BasicsExampleWord {
  thai: string;
  ipa: string;
  meaning: BilingualText;
}

const toEntry = ({ thai, ipa, meaning }: WordReading): BasicsExampleWord => ({ thai, ipa, meaning });

const wordsOf = (readings: ReadonlyMap<string, WordReading>, words: string): readonly BasicsExampleWord[] =>
  words.split(' ').map((word) => toEntry(found(readings.get(word), `没有 ${word} 的读音`)));

/** All words that are written with ใ. */
export const MAI_MUAN_WORDS = wordsOf(
  FIXED_WORD_READINGS,
  'ใกล้ ใคร ใคร่ ใจ ใช่ ใช้ ใด ใต้ ใน ใบ ใบ้ ใฝ่ ใย สะใภ้ ใส ใส่ ให้ ใหญ่ ใหม่ หลงใหล',
);

/** All words in which a silent อ leads ย. */
export const O_NAM_WORDS = wordsOf(FIXED_WORD_READINGS, 'อย่า อยู่ อย่าง อยาก');

/** One word of three syllables, and two words. */
export const TRANSCRIPTION_EXAMPLE_WORDS = wordsOf(TRANSCRIPTION_EXAMPLE_READINGS, 'สวัสดี มีสติ');
