/** In the order in which the mix of all takes them. */
export const LETTER_SETS = [
  'consonant-A',
  'consonant-B',
  'consonant-C1',
  'consonant-C2',
  'vowel-short',
  'vowel-long',
  'vowel-diphthong',
] as const;

type LetterSet = (typeof LETTER_SETS)[number];

/** What one run goes through. */
export type LetterTrainingGroup = 'random' | LetterSet;

/** As the learner chooses from them. */
export const LETTER_TRAINING_GROUPS: readonly LetterTrainingGroup[] = ['random', ...LETTER_SETS];

/** Of a mix of all groups. */
export const LETTER_TRAINING_RANDOM_SAMPLE_SIZE = 20;
/** For analytics. */
export const LETTER_TRAINING_GAME_TYPE = 'letter-training';

/** A consonant or vowel with its sound. */
export interface PhonemeCard {
  /** The letter, or the vowel's pattern. */
  id: string;
  kind: 'consonant' | 'vowel';
  /** As the learner reads it: vowels stand on อ. */
  letter: string;
  ipa: string;
  example?: string;
  exampleIpa?: string;
  exampleTranslation?: { zh: string; en: string };
}

export type PhonemeQuestionType = 'letter-to-sound' | 'sound-to-letter';

export interface PhonemeQuestion {
  /** The same for a card that is asked the same way again. */
  id: string;
  card: PhonemeCard;
  type: PhonemeQuestionType;
  options: string[];
  correctAnswer: string;
}

export interface LetterTrainingSession {
  groupId: LetterTrainingGroup;
  totalCards: number;
  /** Ids of the cards that are still to be answered right. The first is asked now. */
  queue: readonly string[];
  masteredIds: ReadonlySet<string>;
  /** Answers, without skipped questions. */
  attempts: number;
  startedAt: number;
}

export interface LetterTrainingResult {
  groupId: LetterTrainingGroup;
  totalCards: number;
  attempts: number;
  durationMs: number;
}
