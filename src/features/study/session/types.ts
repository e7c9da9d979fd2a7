// A study session as the server makes it. The local server builds the same records.
import type { ThaiReading, CourseV3Question } from '@/features/courseContent/cardTypes';
import type { CourseV3PracticalPhrase, CourseV3Sentence } from '@/features/courseContent/types';
import type { StudyVocabItem } from '@/features/lessonKit/questions/types';

/** The session's route, as its address names it. */
export interface StudySessionRoute {
  /** Practises one type of question only. */
  questionType?: string;
  /** Keeps to the words of one list. */
  wordListId?: string;
  /** "learn" or "review"; absent for the daily mix of both. */
  mode?: string;
  /** Makes a route that is otherwise the same a new session. */
  retryNonce?: string;
}

export type StudySessionKind = 'daily' | 'review' | 'focus' | 'learn';

/** Where a word comes from. */
export type WordSource = { kind: 'wordList'; name: string } | { kind: string; level: number; unit: number };

export interface StudyQuestionMeta {
  /** The word's global id. */
  wordId: string;
  /** The meaning that is asked, if the question is about one. */
  senseKey?: string | null;
  isNewWord: boolean;
  appearanceCount: number;
  /** "sense" for a new meaning of a known word, "default" for a new word. */
  learnKind?: string;
  source?: WordSource;
}

export interface LearnSense {
  id: string;
  pos: string;
  translations: { zh: string; en: string };
  examples?: { th: string; zh: string; en: string } | null;
}

/** All that a learner sees of a word before it is asked. */
export interface LearnWordEntry {
  /** Absent for a word that the dictionary doesn't have. */
  globalWordId?: string | null;
  thai: string;
  ipa: string;
  /** Without it the word is spoken by text-to-speech. */
  audioUrl?: string | null;
  /** One of the learner's lists has it. */
  inVocabularyBook: boolean;
  /** How many recordings learners have shared. */
  pronunciationCount: number;
  senses: LearnSense[];
  /** The example of the sense at the same place, word by word. */
  exampleTokens: ({ th: string; ipa: string }[] | null)[];
  wordParts: ThaiReading[];
  metadata?: { synonyms?: string[] | null } | null;
}

export interface StudySessionPayload {
  /** Without an id nothing is reported. */
  session?: { id?: string; newWordsCount: number; reviewWordsCount: number } | null;
  /** In the order in which they are asked. */
  questions: CourseV3Question[];
  /** By the question's id. */
  questionMeta: Record<string, StudyQuestionMeta | undefined>;
  /** By the word's id; for learning only. */
  wordEntries?: Record<string, LearnWordEntry | undefined> | null;
  vocabulary?: StudyVocabItem[] | null;
  /** For words that are asked in a sentence. */
  sentences?: CourseV3Sentence[] | null;
  /** Sentences that are only heard. */
  practicalPhrases?: CourseV3PracticalPhrase[] | null;
  /** The address of a recording, by a word's slug or a sentence's id. */
  audioIndex?: Record<string, string> | null;
  meta?: {
    /** More words are due after this set. */
    hasDueReview?: boolean;
    learnEmptyReason?: string | null;
    reviewEmptyReason?: string | null;
  } | null;
  /** Why there is nothing to ask. */
  message?: string | null;
}

export interface StudyAnswerReport {
  sessionId: string;
  globalWordId: string;
  isCorrect: boolean;
  /** Milliseconds. */
  timeSpent: number;
  /** Not sent for words that have just been learned. */
  isNewWord?: boolean;
  senseKey?: string;
}
