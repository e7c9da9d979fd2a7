/** Which sounds a training asks. */
export type SoundType = 'initials' | 'vowels' | 'finals';

export const SOUND_TYPES: readonly SoundType[] = ['initials', 'vowels', 'finals'];

export interface SoundFigures {
  learningCount?: number;
  dueCount?: number;
  masteredCount?: number;
  total?: number;
  newCount?: number;
}

/** How well the learner knows one letter or vowel, as the server says it. */
export interface SoundProgress {
  thaiLetter?: string;
  /** Of a vowel. */
  pattern?: string;
  ipa?: string;
  finalSound?: string;
  /** 0 to 100. */
  mastery?: number;
  /** Shown, but never asked. */
  skipTraining?: boolean;
  isDue?: boolean;
  /** Of a vowel. */
  length?: string;
  /** The vowel as it is written on a letter. */
  example?: string;
}

/** The list has the name of what it holds. */
export interface IpaProgressResponse {
  stats?: SoundFigures;
  letters?: SoundProgress[];
  patterns?: SoundProgress[];
  finals?: SoundProgress[];
}

export interface LetterMasteryCell extends Pick<
  SoundProgress,
  'skipTraining' | 'isDue' | 'length' | 'example'
> {
  char: string;
  ipa: string;
  mastery: number;
}

/** A word whose reading lacks one sound. */
export interface IpaTrainingQuestion {
  id: string;
  word: { id: string; thai: string; ipa: string; translation: string; audioUrl?: string };
  /** Not of vowels. */
  thaiLetter?: string;
  vowelPattern?: string;
  /** In UTF-16 units, as are the others. */
  thaiLetterIndex?: number;
  /** A vowel may be written in several places. */
  thaiLetterIndices?: number[];
  /** With underscores for the sound. */
  maskedIpa: string;
  options: string[];
  correctAnswer: string;
}

export interface IpaSessionResponse {
  questions: IpaTrainingQuestion[];
  meta?: { allMastered?: boolean };
}
