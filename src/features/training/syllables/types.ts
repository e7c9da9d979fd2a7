/** As the server names them. */
export type SyllableToneType = 'Mid Tone' | 'Low Tone' | 'Falling Tone' | 'High Tone' | 'Rising Tone';

/** A word to cut into syllables. Some fields have an older name too. */
export interface SyllableQuestion {
  /** Another one each time that the word is asked. */
  id: string;
  word: { id: string; thai: string; translation?: string; audioUrl?: string };
  ipa?: string;
  phonetic?: string;
  /** The written syllables: the word in pieces. */
  thai_segments?: string[];
  /** The syllables as they are said: ผลไม้ has a ละ that isn't written. */
  spoken_segments?: string[];
  pronunciation_segments?: string[];
  /** One a spoken syllable. */
  tone_answer: SyllableToneType[];
  /** Counted in graphemes. */
  silent_letter_positions?: number[];
  silent_positions?: number[];
  ipa_segments?: string[];
  segmentation_answer?: string[];
}

/** What the learner made of a word. */
export interface SyllableAnswerDetails {
  userSegments: string[];
  userTones: SyllableToneType[];
  /** Units of the word, in the order in which they were marked. */
  userSilentPositions: number[];
  userLinkingPositions: number[];
}

export interface SyllableFigures {
  learningCount?: number;
  dueCount?: number;
  masteredCount?: number;
  totalStudied?: number;
  newCount?: number;
}

export interface SyllableSessionResponse {
  questions?: SyllableQuestion[];
  stats?: SyllableFigures;
  /** Why there are no questions; then the two counts are there too. */
  emptyReason?: string;
  playableCount?: number;
  minRequired?: number;
}
