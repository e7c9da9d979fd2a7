import { buildCourseV3VocabImageUrl } from '@/features/course/assets/assetUrls';
import { CONSONANT_BY_LETTER } from '@/features/courseContent/assets/consonants';
import { resolvePublicMediaOrigin } from '@/services/mediaOrigin';
import { FINAL_DATA_BY_LETTER, type FinalSound } from '@/ui/thai/script/finalConsonants';
import {
  INITIAL_SOUND_BY_LETTER,
  type ConsonantClass,
  type InitialSound,
} from '@/ui/thai/script/initialConsonants';
import { LETTER_READINGS, type BilingualText } from '@/ui/thai/script/letterReadings';

import { CONSONANT_CHART, isObsolete, lettersOf } from './consonantCharts';
import { found } from './found';
import type { ByClass } from './toneCharts';

const PAIR_CLASS: ByClass<'A' | 'C2' | null> = { A: 'C2', B: null, C1: null, C2: 'A' };

interface LetterPosition {
  class: ConsonantClass;
  /** The letters of the same class and sound, itself among them. */
  column: string[];
  pairClass: 'A' | 'C2' | null;
  pairs: string[];
}

function pairedLetters(pairClass: ConsonantClass, sound: InitialSound): string[] {
  const row = found(
    CONSONANT_CHART.find((one) => one.class === pairClass),
    `辅音表没有 ${pairClass} 行`,
  );
  const column = row.columns.find((one) => one.sound === sound);
  return lettersOf(found(column, `辅音表 ${pairClass} 行没有 ${sound} 列`));
}

const positionByLetter: ReadonlyMap<string, LetterPosition> = new Map(
  CONSONANT_CHART.flatMap((row) =>
    row.columns.flatMap((column) => {
      const pairClass = PAIR_CLASS[row.class];
      const position: LetterPosition = {
        class: row.class,
        column: lettersOf(column),
        pairClass,
        pairs: pairClass ? pairedLetters(pairClass, column.sound) : [],
      };
      return position.column.map((letter): [string, LetterPosition] => [letter, position]);
    }),
  ),
);

export interface LetterInfo {
  letter: string;
  class: ConsonantClass;
  name: string;
  nameIpa: string;
  /** None for the obsolete letters. */
  sample: { thai: string; ipa: string; meaning: BilingualText; imageUrl: string | null } | null;
  initialSound: InitialSound;
  finalSound: FinalSound | null;
  /** Letters of the same class and sound. */
  homophones: string[];
  /** The other class that has the same sounds. */
  pairClass: 'A' | 'C2' | null;
  pairs: string[];
  obsolete: boolean;
}

/** The address of a word's picture. */
export const vocabImageUrl = (assetId: string): string =>
  buildCourseV3VocabImageUrl(assetId, { environment: 'prod', cdnOrigin: resolvePublicMediaOrigin() });

const readingByLetter = new Map(LETTER_READINGS.map((reading) => [reading.letter, reading]));

function sampleOf(letter: string): LetterInfo['sample'] {
  const sample = readingByLetter.get(letter)?.sample;
  if (!sample) return null;
  const { sampleMeaning, sampleMeaningEn } = CONSONANT_BY_LETTER.get(letter)!;
  return {
    thai: sample.thai,
    ipa: sample.ipa,
    meaning: { zh: sampleMeaning, en: sampleMeaningEn },
    imageUrl: vocabImageUrl(sample.imageAssetId),
  };
}

export function getLetterInfo(letter: string): LetterInfo {
  const position = found(positionByLetter.get(letter), `${letter} 不是辅音字母`);
  const { name } = found(
    readingByLetter.get(letter),
    `没有 ${letter} 的读音，重跑 apps/web/scripts/gen-basics-data`,
  );
  return {
    letter,
    class: position.class,
    name: name.thai,
    nameIpa: name.ipa,
    sample: sampleOf(letter),
    initialSound: INITIAL_SOUND_BY_LETTER.get(letter)!,
    finalSound: FINAL_DATA_BY_LETTER.get(letter)?.finalSound ?? null,
    homophones: position.column.filter((one) => one !== letter),
    pairClass: position.pairClass,
    pairs: [...position.pairs],
    obsolete: isObsolete(letter),
  };
}
