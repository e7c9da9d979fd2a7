import { getConsonantInfo } from '@/features/courseContent/assets/consonants';
import {
  type ConsonantClass,
  type InitialLetterData,
  LETTERS_BY_CLASS,
} from '@/ui/thai/script/initialConsonants';
import {
  DEFAULT_VOWEL_CARRIER,
  VOWEL_GROUPS,
  type VowelEntry,
  type VowelGroup,
} from '@/ui/thai/script/vowelGroups';

import { LETTER_SETS, type LetterTrainingGroup, type PhonemeCard } from './types';

function consonantCard({ thaiLetter, initialSound, examples }: InitialLetterData): PhonemeCard {
  const card = { id: thaiLetter, kind: 'consonant', letter: thaiLetter, ipa: initialSound } as const;
  const info = getConsonantInfo(thaiLetter);
  if (!info) return { ...card, example: examples[0] };
  return {
    ...card,
    example: info.sampleThai,
    exampleIpa: info.sampleRomanization,
    exampleTranslation: { zh: info.sampleMeaning, en: info.sampleMeaningEn },
  };
}

function vowelCard({ pattern, ipa, example }: VowelEntry): PhonemeCard {
  const letter = pattern.replaceAll('◌', DEFAULT_VOWEL_CARRIER);
  return { id: pattern, kind: 'vowel', letter, ipa, example };
}

const consonants = (letterClass: ConsonantClass) =>
  LETTERS_BY_CLASS.get(letterClass)!
    .filter((letter) => !letter.skipTraining)
    .map(consonantCard);

const vowels = (...labels: VowelGroup['label'][]) =>
  labels.flatMap((label) => VOWEL_GROUPS.find((group) => group.label === label)?.vowels ?? []).map(vowelCard);

/** All cards of a group. An unknown one has none. */
export function buildPhonemeCards(group: LetterTrainingGroup): PhonemeCard[] {
  switch (group) {
    case 'random':
      return LETTER_SETS.flatMap(buildPhonemeCards);
    case 'consonant-A':
    case 'consonant-B':
    case 'consonant-C1':
    case 'consonant-C2':
      return consonants(group.slice('consonant-'.length) as ConsonantClass);
    case 'vowel-short':
      return vowels('Short');
    case 'vowel-long':
      return vowels('Long');
    case 'vowel-diphthong':
      return vowels('Diphthong', 'Special');
    default:
      return [];
  }
}
